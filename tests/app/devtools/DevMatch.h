#pragma once

#include "devtools/tour/Sight.h"
#include "host/system/Input.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {

/// A match with the developers' tools, which a finger opens.
class DevMatch : public testing::Test, public RunningMatch
{
protected:
    static bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }
    static std::string Texts(std::string_view path)
    {
        return sight::Texts(need(sight::Find(path), "seen node"));
    }
    static bool WasLogged(std::string_view part)
    {
        return std::ranges::any_of(host::EngineLog::Entries(),
                                   [&](const host::LogEntry& entry) { return Has(entry.text, part); });
    }

    void Tap(const std::string& path)
    {
        const Vector2 point = sight::TouchPoint(need(sight::Find(path), path.c_str())).value();
        host::Input::PressPointer(0, point);
        RunFrames(1);
        host::Input::ReleasePointer(0, point);
        RunFrames(2);
    }
    void OpenTool(const std::string& name)
    {
        Tap("DevMenu/Open");
        Tap("DevMenu/" + name);
    }

    /// The text of the file below the persistent folder that has this in its name; the file goes. Empty when
    /// there is none.
    static std::string TakeFile(std::string_view part)
    {
        for (const auto& file : std::filesystem::recursive_directory_iterator(host::Files::persistent)) {
            if (!Has(file.path().filename().string(), part)) continue;
            const std::string text = host::Files::Read(file.path());
            std::filesystem::remove(file.path());
            return text;
        }
        return "";
    }
};

} // namespace zolt
