#include "app/GameManage.h"
#include "app/MainApp.h"
#include "app/Wiring.h"
#include "base/Singleton.h"
#include "engine/core/LocalArchive.h"
#include "host/Files.h"
#include "host/Host.h"
#include "host/Input.h"
#include "host/Scene.h"
#include "script/LuaManage.h"
#include "tables/TableMgr.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

/// The client as the program runs it, with its real content.
class StartTest : public testing::Test
{
protected:
    StartTest()
    {
        host::Files::data = "content";
        host::Files::Write(host::Files::persistent + "/EnableLog", "");
        host::Host::Start();
        ConnectFloors();
        host::Scenes::Load("Login");
    }
    ~StartTest() override
    {
        host::Host::End();
        Singletons::EndAll();
    }

    static bool RunUntil(const bool& isOver)
    {
        for (int frame = 0; frame < 1000 && !isOver; ++frame)
            host::Host::Step(0.033);
        return isOver;
    }

    static std::string Log() { return host::Files::Read(LocalArchive::fullFileName()); }

    host::TestFolder m_folder;
};

TEST_F(StartTest, TheClientComesUpInItsOrderAndGoesDown)
{
    ASSERT_TRUE(RunUntil(GameManage::Instance().GameInitIsOver)) << Log();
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

    host::Host::End();
    EXPECT_NE(Log().find("the scripts end"), std::string::npos);
}

TEST_F(StartTest, TheBackKeyAsksFirstAndQuitsWhenItIsPressedAgainSoon)
{
    ASSERT_TRUE(RunUntil(GameManage::Instance().GameInitIsOver)) << Log();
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

} // namespace
} // namespace zolt
