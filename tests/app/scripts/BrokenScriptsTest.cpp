#include "host/system/LogErrors.h"
#include "tests/support/RunningMatch.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

/// Lets every function that the client calls fail when it has done its work. Scripts that call it are spared,
/// and so are callers that want a result. The client repeats OnBindRaceShop until it succeeds.
constexpr std::string_view kFailAll = R"lua(
    failed = {}
    for name in declared:gmatch('{%s*"([^"]+)"') do
        local work = _G[name]
        if type(work) == "function" and name ~= "OnBindRaceShop" then
            _G[name] = function(...)
                local result, caller = work(...), debug.getinfo(2, "S")
                if result ~= nil or caller and caller.what == "Lua" then return result end
                failed[name] = true
                error("broken " .. name)
            end
        end
    end)lua";

/// Functions without which the samples still load a match.
constexpr std::string_view kForget = R"(
    for name in ([[
        InitCameraHeight InitVoiceChat SendMapMessage GuanQiaCheat OnGameStart SendWatchPoint
        OnTownLoadProgressChanged UIGuanQiaFightPanel_Init]]):gmatch("%S+") do
        _G[name] = nil
    end)";

class BrokenScripts : public testing::TestWithParam<const char*>, public RunningMatch, public Living
{
protected:
    BrokenScripts() { host::EngineLog::onMessage.Add(bind<&BrokenScripts::Hear>(this)); }

    /// Adds a script to the end of the samples.
    static void AddScript(std::string_view source)
    {
        const std::string last = "/LuaProj/Logic/Trials.lua.txt";
        host::Files::Write(
            host::Files::persistent + last,
            host::Files::Read(host::Files::data + "/Resources" + last) + "\nlocal declared = [==[" +
                host::Files::Read("src/script/CallLuaFunctions.h") + "]==]" + std::string(source));
    }

    /// An error is harmless when it is logged by the call of the function itself. Anywhere else it has ended
    /// some work of the client's.
    void Hear(const host::LogEntry& entry)
    {
        const std::string function = entry.text.substr(0, entry.text.find(':'));
        const bool isHarmless =
            entry.text.find(": broken " + function) != std::string::npos ||
            entry.text.find("missing: script function " + function + ",") != std::string::npos;
        if (host::IsError(entry) && !isHarmless) harm += entry.text + "\n";
    }

    std::string harm;
};

TEST_P(BrokenScripts, LeaveAMatchWhole)
{
    AddScript(kFailAll);
    ASSERT_TRUE(Begin({.match = GetParam()})) << Errors();
    RunFrames(60);
    EXPECT_EQ(harm, "");
    RunScript("assert(failed.InitCameraHeight and failed.SendCR_RaceLoadEnd and failed.OnGameStart)");
}

INSTANTIATE_TEST_SUITE_P(Of, BrokenScripts,
                         testing::Values("Race", "Stage", "Boss", "Forest", "Duel", "Brawl", "Guide",
                                         "Watch"));

TEST_F(BrokenScripts, LeaveTheTownWhole)
{
    AddScript(kFailAll);
    ASSERT_TRUE(Start()) << Errors();
    RunScript("Login.As('You')");
    ASSERT_TRUE(RunUntil([] { return State() == GCS_TOWN; })) << Errors();
    RunFrames(60);
    EXPECT_EQ(harm, "");
    RunScript("assert(failed.InitCameraHeight and failed.OnTownLoadEnd and TownMgr.Instance.TownGridMgr)");
}

TEST_F(BrokenScripts, MayLackFunctions)
{
    AddScript(kForget);
    ASSERT_TRUE(Begin({.match = "Stage"})) << Errors();
    RunFrames(60);
    EXPECT_EQ(harm, "");
    EXPECT_NE(Errors(), "");
}

} // namespace
} // namespace zolt
