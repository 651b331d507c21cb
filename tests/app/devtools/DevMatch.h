#pragma once

#include "tests/app/Seen.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {

/// A match with the developers' tools, which a finger opens.
class DevMatch : public testing::Test, public RunningMatch
{
protected:
    static bool WasLogged(std::string_view part)
    {
        return std::ranges::any_of(host::EngineLog::Entries(),
                                   [&](const host::LogEntry& entry) { return Has(entry.text, part); });
    }

    void Tap(const std::string& path) { TapAt(sight::TouchPoint(Seen(path)).value()); }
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
