#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "devtools/trials/GameJoyUITest.h"
#include "host/system/Input.h"
#include "tests/app/devtools/DevMatch.h"
#include "ui/windows/UIManager.h"

namespace zolt {
namespace {

using TrialsTest = DevMatch;

TEST_F(TrialsTest, TheStickOfTheTestMapCastsAtTheNearestTarget)
{
    ASSERT_TRUE(Begin({.match = "Test"})) << Errors();
    std::vector<int> casts; // their times
    Subscriptions events;
    events.Add(events::ResetLastSendJoyTime, [&] { casts.push_back(GeMain::Instance().GetGameTime()); });
    RunFrames(75);
    EXPECT_EQ(need(RaceUI<GameJoyUITest>(), "stick").GetAreaUnits(0).size(), 2);
    ASSERT_GE(casts.size(), 2);
    EXPECT_NEAR(casts[1] - casts[0], 534, 33);
    EXPECT_LT(Hero(1).GetHPPercent(), Hero(2).GetHPPercent());

    const Vector2 stick = sight::Find("BackStick")->GetRect()->ScreenBounds().Center();
    host::Input::PressPointer(0, stick);
    RunFrames(1);
    host::Input::MovePointer(0, stick + Vector2{-60, 0});
    ASSERT_TRUE(RunUntil([] { return Hero().IsMoving(); }, 30));
    casts.clear();
    RunFrames(20);
    EXPECT_TRUE(casts.empty());
    EXPECT_EQ(Errors(), "");
}

TEST_F(TrialsTest, TestPanelsReachScriptsEventsAndItems)
{
    ASSERT_TRUE(Begin({.match = "Practice", .hasDevTools = true})) << Errors();
    const auto press = [this](int number) { Tap(Format("QuickButtons/Button#{0}", number)); };
    OpenTool("Trials");
    press(1);
    for (const int timer : {1, 2, 3, 5, 6, 7})
        press(timer);
    RunFrames(35);
    for (const std::string timer :
         {"left", "second", "frame", "script second", "script frame", "script left"})
        EXPECT_TRUE(WasLogged("timer test: " + timer)) << timer;
    press(4);
    host::EngineLog::Clear();
    press(8);
    EXPECT_FALSE(WasLogged("timer test"));

    std::vector<bool> heard;
    Subscriptions events;
    events.Add(events::UI_New_Player_Map_Shop_Close, [&](bool isOn) { heard.push_back(isOn); });
    press(3);
    press(3);
    press(4);
    EXPECT_EQ(heard, (std::vector{true, false}));
    Race().SetItemTypeId(0, String2ID("I501"), 1);
    host::Input::PressKey(host::Key{'r'});
    press(13);
    EXPECT_EQ(Race().GetItemTypeId(1, 0), 0);

    press(6);
    EXPECT_FALSE(sight::Find("QuickButtons/Button"));
    EXPECT_EQ(Errors(), "");
}

} // namespace
} // namespace zolt
