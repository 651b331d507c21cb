#pragma once

#include "feed/model/GeDataMgr.h"
#include "host/outside/DesktopJava.h"
#include "host/outside/Outside.h"
#include "host/system/EngineLog.h"
#include "script/CallLuaFunctions.h"
#include "script/binding/LuaMachine.h"
#include "tests/support/RunTest.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace zolt {

/// A run with the desktop forms of the outside services and an empty log.
struct PlatformTest : RunTest
{
    PlatformTest()
    {
        host::EngineLog::InstallAsLogger();
        host::EngineLog::Clear();
    }

    static int CountLogged(std::string_view part)
    {
        const auto has = [&](const host::LogEntry& entry) {
            return entry.text.find(part) != std::string::npos;
        };
        return static_cast<int>(std::ranges::count_if(host::EngineLog::Entries(), has));
    }

    /// The delay of the match, which the data model passes on to the scripts.
    static void SetDelay(int milliseconds)
    {
        LuaMachine scripts;
        scripts.Run("function RaceSockMgr_SetPingValue() end");
        CallLuaFunctions::RaceSockMgr_SetPingValue.function.Bind(scripts);
        GeDataMgr::Instance().Race.SetPingValue(milliseconds);
    }

    /// What the Java side was told since the last time: "method(text, {key=value}, null, object)".
    std::vector<std::string> JavaCalls()
    {
        java.Flush();
        std::vector<std::string> calls;
        for (const auto& [method, arguments] : java.told.Take()) {
            std::string call = method + "(";
            for (const host::JavaValue& argument : arguments)
                call += (&argument == &arguments[0] ? "" : ", ") + TextOf(argument);
            calls.push_back(call + ")");
        }
        return calls;
    }

    static std::string TextOf(const host::JavaValue& value)
    {
        if (const auto* text = std::get_if<std::string>(&value)) return *text;
        const auto* map = std::get_if<host::JavaMap>(&value);
        if (!map) return value.index() == 0 ? "null" : "object";
        std::string pairs;
        for (const auto& [key, text] : *map)
            pairs += (pairs.empty() ? "" : " ") + key + "=" + text;
        return "{" + pairs + "}";
    }

    host::TestFolder folder;
    host::DesktopJava& java = dynamic_cast<host::DesktopJava&>(*host::Outside::Instance().java);
};

using Texts = std::vector<std::string>;

} // namespace zolt
