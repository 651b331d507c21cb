#include "app/start/AppStartupProgress.h"
#include "app/start/GameManage.h"
#include "app/start/MainArtist.h"
#include "app/wiring/Wiring.h"
#include "base/Singleton.h"
#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/events/UIEventManager.h"
#include "core/log/LocalArchive.h"
#include "host/Host.h"
#include "host/draw/MeshRenderer.h"
#include "host/motion/ParticleSystem.h"
#include "host/scene/Scene.h"
#include "host/store/Assets.h"
#include "host/store/Files.h"
#include "host/system/Input.h"
#include "script/LuaManage.h"
#include "tables/TableMgr.h"
#include "tests/support/RunTest.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace zolt {
namespace {

/// The client as the program runs it, with its real content.
class StartTest : public RunTest
{
protected:
    StartTest()
    {
        host::Files::data = "content";
        host::Files::Write(host::Files::persistent + "/EnableLog", "");
        ConnectFloors();
        host::Scenes::Load("Login");
    }

    /// Until the client runs, or can't.
    static bool RunStart(double frameSeconds = 0.033)
    {
        const bool& isOver = GameManage::Instance().GameInitIsOver;
        for (int frame = 0; frame < 1000 && !isOver && !host::Host::IsQuitting(); ++frame)
            host::Host::Step(frameSeconds);
        return isOver;
    }

    static std::string Log() { return host::Files::Read(LocalArchive::fullFileName()); }

    host::TestFolder folder;
};

TEST_F(StartTest, TheLogFileGoesOnAfterTheFirstScene)
{
    ASSERT_TRUE(RunStart());
    host::Scenes::Load("Empty");
    host::EngineLog::Write(host::LogType::Log, "in another scene");
    EXPECT_NE(Log().find("in another scene"), std::string::npos);
}

TEST_F(StartTest, TheClientComesUpInItsOrderAndGoesDown)
{
    ASSERT_TRUE(RunStart()) << Log();
    const std::string log = Log();
    size_t place = 0;
    for (const char* step :
         {"load table UnitTableMgr", "show login ui backgroud", "DllInterfaceMgr.Instance.Init",
          "Init load table LanguageTableMgr", "TableMgr.Instance.Init", "Localization.Init",
          "game start, use seconds", "the scripts start"}) {
        const size_t found = log.find(step, place);
        ASSERT_NE(found, std::string::npos) << step << " is missing or too early in\n" << log;
        place = found;
    }
    EXPECT_EQ(log.find("missing:"), std::string::npos) << log;
    EXPECT_TRUE(host::Scenes::FindActive("RootBG/BG"));

    int heard = 0;
    EventManager::AddListener(events::UI_Self_HP_Change, [&heard](const UIEvent&) { ++heard; });
    UIEventManager::DispatchEventDelay(events::UI_Self_HP_Change, {});
    host::Host::Step(0.1);
    EXPECT_EQ(heard, 1);

    host::Host::End();
    EXPECT_NE(Log().find("the scripts end"), std::string::npos);
}

TEST_F(StartTest, TheLoginsBackgroundComesAliveWhenTheScriptsAreReached)
{
    auto& login = *host::Scenes::FindFirst<AppStartupProgress>();
    host::Node& background = host::Node::Create("background");
    auto& surface = background.Add<host::MeshRenderer>();
    surface.SetSharedMaterial(std::make_shared<host::Material>());
    auto& sparks = host::Node::Create("sparks", &background).Add<host::ParticleSystem>();
    login.LoginRoot = login.LoginBg = &background;

    const auto flowSpeed = [&surface] { return surface.SharedMaterial()->Get("_FlowSpeed", -1.0f); };
    for (int frame = 0; frame < 50; ++frame)
        host::Host::Step(0.033);
    EXPECT_EQ(flowSpeed(), 0);
    EXPECT_TRUE(sparks.HasStopped());
    ASSERT_TRUE(RunStart()) << Log();
    for (int frame = 0; frame < 10; ++frame)
        host::Host::Step(0.033);
    EXPECT_EQ(flowSpeed(), 0.3f);
    EXPECT_FALSE(sparks.HasStopped());
}

TEST_F(StartTest, ASceneThatIsOpenedByItselfStartsTheClient)
{
    host::Scenes::Register("Arena", [] { host::Node::Create("ground").Add<MainArtist>(); });
    host::Scenes::Load("Arena");
    ASSERT_TRUE(RunStart()) << Log();
    EXPECT_EQ(host::Scenes::Active().Name(), "Login");
    host::Scenes::Load("Arena");
    host::Host::Step(0.033);
    EXPECT_EQ(host::Scenes::Active().Name(), "Arena");
}

TEST_F(StartTest, AClientThatCantStartQuitsAndSaysWhy)
{
    host::TestAssets assets;
    assets.files["LuaProj/Logic/Start.lua.txt"] = "error('no way')";
    EXPECT_FALSE(RunStart());
    EXPECT_NE(host::Host::ExitCode(), 0);
    EXPECT_NE(Log().find("Logic/Start:1: no way"), std::string::npos) << Log();
}

TEST_F(StartTest, TheBackKeyAsksFirstAndQuitsWhenItIsPressedAgainSoon)
{
    ASSERT_TRUE(RunStart(0.01)) << Log();
    ASSERT_LT(Clock::time, 1.9); // also who presses it at once is asked
    const auto pressBack = [](double afterSeconds) {
        host::Host::Step(afterSeconds);
        host::Input::PressKey(host::Key::Escape);
        host::Host::Step(0.033);
        host::Input::ReleaseKey(host::Key::Escape);
        host::Host::Step(0.033);
    };
    pressBack(0);
    pressBack(2.5);
    EXPECT_FALSE(host::Host::IsQuitting());
    pressBack(1.5);
    EXPECT_TRUE(host::Host::IsQuitting()) << Log();
}

TEST_F(StartTest, AScriptsExitEndsTheRunInOrderAndItsFinalizersFindTheClientWhole)
{
    ASSERT_TRUE(RunStart()) << Log();
    LuaManage::Instance().mkLuaEnv().Run(R"(
        GeDataMgr.Instance.Race:SetPlayerName(0, "the last one")
        local race = GeDataMgr.Instance.Race
        last = setmetatable({}, {__gc = function()
            BeUtility.GCAll()
            Q7Debug.LogError(race:GetPlayerName(0))
        end})
        os.exit(3))");
    EXPECT_EQ(host::Host::ExitCode(), 3);
    host::Host::End();
    EXPECT_EQ(std::ranges::count(host::EngineLog::Entries(), "[Error] the last one", &host::LogEntry::text),
              1);
}

} // namespace
} // namespace zolt
