#include "script/LuaManage.h"
#include "base/flow/Clock.h"
#include "script/CallLuaFunctions.h"
#include "tests/support/LoggedErrors.h"
#include "tests/support/RunTest.h"
#include "tests/support/ZipFile.h"

#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <map>

namespace zolt {
namespace {

class LuaManageTest : public RunTest
{
protected:
    LuaManageTest()
    {
        Clock::Reset();
        Singletons::EndAll();
        ScriptSources& sources = LuaManage::Instance().sources;
        sources.external = Place("external ");
        sources.streaming = Place("streaming ");
        sources.assets = Place("assets ");
    }

    ScriptSources::Place Place(const std::string& name)
    {
        return [this, name](const std::string& path) -> ScriptSources::File {
            asked.push_back(name + path);
            const auto file = files.find(asked.back());
            if (file == files.end()) return {};
            return {true, file->second};
        };
    }

    void Frame()
    {
        Clock::Advance(0.5);
        runner.Update();
        runner.EndFrame();
    }

    std::map<std::string, std::optional<std::string>> files;
    std::vector<std::string> asked;
    RoutineRunner runner{RoutineRunner::FirstStep::AtOnce, RoutineRunner::Order::Started};
};

TEST_F(LuaManageTest, StartsStepsAndEndsTheScripts)
{
    files["assets LuaProj/Logic/Start.lua"] = R"(
        log = ''
        function update(...) log = log .. table.concat({...}, ',') .. ';' end
        function OnAppFocus(isFocus) log = log .. tostring(isFocus) .. ';' end
        function ondestroy() log = log .. 'end' end
        function awake()
            return coroutine.create(function()
                coroutine.yield()
                function InitCameraHeight(map) log = log .. 'map ' .. map .. ';' end
            end)
        end
        function Answer() return 'text' end
    )";
    LuaManage& scripts = LuaManage::Instance();
    scripts.gameTime = [] { return 33; };
    scripts.Update(1);
    EXPECT_EQ(scripts.Traceback(), "lua traceback not be set");

    runner.StartCoroutine(scripts.Init());
    runner.EndFrame();
    EXPECT_FALSE(CallLuaFunctions::InitCameraHeight);
    Frame();
    Frame();
    EXPECT_TRUE(runner.IsEmpty());

    CallLuaFunctions::InitCameraHeight(7);
    scripts.Update(16);
    scripts.OnApplicationFocus(true);
    EXPECT_FALSE(scripts.CallLuaFunction("Nobody", 1));
    EXPECT_EQ(scripts.CallLuaRetFunction<std::string>("Answer"), "text");
    EXPECT_FALSE(scripts.CallLuaRetFunction<Routine>("Answer"));
    scripts.Destroy();
    EXPECT_EQ(scripts.mkLuaEnv().Get<std::string>("log"), "map 7;16.0,1.0,1.0,33;true;end");
}

TEST_F(LuaManageTest, LooksForAScriptInItsPlacesInOrder)
{
    const LuaManage& scripts = LuaManage::Instance();
    EXPECT_FALSE(scripts.CustomLoaderMethod("Logic.Start"));
    const std::vector<std::string> places = {
        "external LuaProj/Logic.Start.lua.txt",  "external Logic/Start.lua.txt",
        "streaming LuaProj/Logic.Start.lua.txt", "streaming LuaProj/Logic/Start.lua.txt",
        "assets LuaProj/Logic.Start.lua",        "assets Logic/Start.lua"};
    EXPECT_EQ(asked, places);

    files[places[5]] = "last";
    files[places[3]] = std::nullopt; // can't be read
    EXPECT_EQ(scripts.CustomLoaderMethod("Logic.Start"), "last");
    files[places[1]] = std::nullopt;
    EXPECT_FALSE(scripts.CustomLoaderMethod("Logic.Start"));
}

std::string Zip(const std::map<std::string, std::string>& entries)
{
    const std::string path = testing::TempDir() + "scripts.zip";
    WriteZipFile(path, entries);
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

TEST_F(LuaManageTest, ReadsPackedScripts)
{
    LuaManage& scripts = LuaManage::Instance();
    EXPECT_FALSE(scripts.CustomLoaderMethodWithZipFile("Logic.Long"));

    const std::string source(10000, 'x');
    std::string archive = Zip({{"Logic/Long.lua.txt", source}, {"Broken.lua.txt", "broken"}});
    archive.replace(archive.find("broken"), 6, "BROKEN");
    files["assets lua"] = archive;
    EXPECT_EQ(scripts.CustomLoaderMethodWithZipFile("Logic.Long"), source);
    EXPECT_FALSE(scripts.CustomLoaderMethodWithZipFile("Missing"));
    EXPECT_THROW(scripts.CustomLoaderMethodWithZipFile("Broken"), Error);
}

TEST_F(LuaManageTest, BindsTheFunctionsThatTheClientCalls)
{
    LuaMachine& lua = LuaManage::Instance().mkLuaEnv();
    lua.Run(R"(
        function LuaEventDispatcher_dispatchEvent(...) last = table.concat({...}, ' ') end
        _G['Global.AppConfigs.GetLoginRegion'] = function() return 7 end
        Global = { AppConfigs = { GetLoginRegion = function() return 8 end } }
        function OpenShopQuickBuyWindow(item, bought, closed) bought(item + 1) last = closed end
        function GetRaceContinueState() return 0 end
        function AwakeStep2Async() return print end
    )");
    CallLuaFunctions::Init();
    CallLuaFunctions::OnLuaEventDispatcherdispatchEvent4("opened", "text");
    EXPECT_EQ(lua.Get<std::string>("last"), "opened text");
    CallLuaFunctions::OnLuaEventDispatcherdispatchEventInt("opened", 5);
    EXPECT_EQ(lua.Get<std::string>("last"), "opened 5");
    EXPECT_EQ(CallLuaFunctions::GetLoginRegion(), 7);
    int bought = 0;
    CallLuaFunctions::OpenShopQuickBuyWindow(3, [&](int item) { bought = item; }, nullptr);
    EXPECT_EQ(bought, 4);
    EXPECT_EQ(lua.Get<std::optional<int>>("last"), std::nullopt);

    EXPECT_FALSE(CallLuaFunctions::IsChannel());
    EXPECT_FALSE(CallLuaFunctions::GetRaceContinueState());
    EXPECT_FALSE(CallLuaFunctions::AwakeStep2Async());
    EXPECT_EQ(LoggedErrors(), "IsChannel: MissingObject: missing: script function IsChannel, when the client "
                              "looked for it\n"
                              "GetRaceContinueState: WrongValue: result of script function "
                              "GetRaceContinueState: boolean expected, got number\n"
                              "AwakeStep2Async: WrongValue: result of script function: coroutine expected, "
                              "got function\n");
    EXPECT_THROW(CallLuaFunctions::CheckStringBanWord("text"), MissingObject);

    lua.Run("function OnCheckArtifactItem(item) return item == 1 end");
    runner.StartCoroutine(CallLuaFunctions::Init2());
    EXPECT_TRUE(CallLuaFunctions::OnCheckArtifactItem(1));
}

} // namespace
} // namespace zolt
