#include "app/FrameLoop.h"
#include "controls/sticks/GameJoyUI.h"
#include "host/system/Gamepad.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableIndexes.h"
#include "tests/support/RunningClient.h"
#include "ui/windows/UIManager.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

namespace zolt {
namespace {

namespace fs = std::filesystem;
using host::Files;

/// On the sample's library, whose clock is the machine's then, and on the least one: as a process loads one
/// library only, CMake starts this test once more.
TEST(Least, ScriptsLetTheHeroWalk)
{
    RunningClient client;
    fs::copy("content/Least", Files::persistent, fs::copy_options::recursive);
    const char* library = std::getenv("OWN_LIBRARY");
    if (library) fs::create_symlink(library, Files::persistent + "/libClientDLL.so");

    ASSERT_TRUE(client.Start()) << client.Errors();
    host::Gamepad::Instance().deviceStick = Vector2{1, 0}; // pushed while the match loads
    ASSERT_TRUE(client.RunUntil([] { return ControlledUnit(); }, 100000)) << client.Errors();
    EXPECT_TRUE(GetHeroSkinConfigTableByIndex(101)); // these scripts make the tables' indexes themselves
    host::Gamepad::Instance().deviceStick.reset();
    client.RunFrames(1);
    const float start = ControlledUnit()->GetDisplayX();
    const host::Node& stick = *RaceUI<GameJoyUI>()->FindChild("BackStick");
    host::Input::PressPointer(0, stick.GetRect()->ScreenBounds().Center() + Vector2{60, 0});
    EXPECT_TRUE(client.RunUntil([=] { return ControlledUnit()->GetDisplayX() > start + 100; }, 100000));

    if (library) { // the least one connects each time to a new match
        client.RunScript("NetMgr.Instance:ConnectToRS('Race', 1, true, eSockRouteType.GNET_SOCK_NULL)");
        client.RunFrames(3);
        EXPECT_EQ(MatchTime(), 0);
    }
    EXPECT_EQ(client.Errors(), "");
}

TEST(Least, ARunWithoutAWindowEndsWhenNoMatchBegins)
{
    RunningClient client;
    Files::Write(Files::persistent + "/LuaProj/Logic/Start.lua.txt",
                 "require('Logic/UIConfig')\n"
                 "GeDataMgr.Instance.Global:SetClientState(GE_CLIENT_STATE.GCS_TOWN)");
    ASSERT_TRUE(client.Start()) << client.Errors();
    app::Options options;
    options.headless = true;
    options.launch.match = "Race";
    app::FrameLoop loop(options);
    const auto run = [&] {
        while (Clock::realtime < 100 && loop.RunFrame()) {
        }
    };
    EXPECT_THROW(run(), Error);
}

/// A library that is worse than any should be.
class Extreme : public testing::Test, public RunningClient
{
protected:
    void SetUp() override
    {
        const char* library = std::getenv("OWN_LIBRARY");
        if (!library) GTEST_SKIP() << "CMake starts this test once more, with the library";
        fs::copy("content/Least", Files::persistent, fs::copy_options::recursive);
        fs::create_symlink(library, Files::persistent + "/libClientDLL.so");
        ASSERT_TRUE(Start()) << Errors();
    }
};

TEST_F(Extreme, NumbersOfALibraryEndNothing)
{
    ASSERT_TRUE(RunUntil([] { return MatchTime() > 1000000000; }, 100000)) << Errors();
    RunFrames(30);
    EXPECT_EQ(Errors(), "");
}

TEST_F(Extreme, UnitsDieAlsoWhenTheLibraryCantTellOfALostLink)
{
    ASSERT_TRUE(RunUntil([] { return ControlledUnit(); }, 100000)) << Errors();
    GeUnitMgr::Instance().LogicUpdateUnitDataWithContext(
        {}, {.iChangeFlag = BSUDCF_FLAG, .iUnitLogicID = ControlledUnit()->GetID(), .iFlag = BUF_DEAD});
    EXPECT_TRUE(ControlledUnit()->IsDead());
    EXPECT_EQ(Errors(),
              "IsReLink: MissingObject: missing: entry of the match library: GeServerModle_IsReLink\n");
}

TEST_F(Extreme, APathThatTheLibraryCantTakeBackIsWalkedAllTheSame)
{
    for (int i = 0; i < 2; ++i)
        RunScript(R"(
            local result, points = Pathfinder.FindPath(100, 200, 300, 400, 0, 2, 1)
            assert(result == FindResult.BFR_DIRECT and points[0].x == 300 and points[0].y == 400)
        )");
    EXPECT_EQ(Errors(),
              "end of a path: MissingObject: missing: entry of the match library: FreePathResultMemery\n");
}

} // namespace
} // namespace zolt
