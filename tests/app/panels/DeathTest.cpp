#include "tests/app/panels/MatchWithPanels.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "host/draw/Camera.h"
#include "host/ui/Image.h"
#include "match/camera/CameraManager.h"

namespace zolt {

namespace {

constexpr std::string_view kPanel = "UIHeroDeadPanel";

TEST(Death, APlayerReadsWhyAndBuysTheWayBack)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin({.match = "Race\nat 20: kill @0 @5"})) << match.Errors();
    const host::Node& content = match.Part(kPanel, "DeadInfo");
    const host::Node& buy = match.Part(kPanel, "BtnBuy");
    const auto canBuy = [&] { return match.IsSeen(content) && buy.Get<host::Image>()->touchable; };
    EXPECT_FALSE(match.IsSeen(content));
    match.SkipSeconds(21);
    ASSERT_TRUE(canBuy());

    match.Tap(match.Part(kPanel, "BtnDeadInfo"));
    match.RunFrames(10);
    EXPECT_TRUE(match.IsSeen(match.Part(kPanel, "Kill_0/KillInfo/KillInfoItem0")));
    EXPECT_FALSE(sight::TouchPoint("UIMinimap/JumpImage")) << "the page covers the map";
    match.Tap(match.Part(kPanel, "BtnClose"));
    EXPECT_FALSE(match.IsSeen(match.Part(kPanel, "DetailMessage")));

    const int gold = match.Race().GetPlayerMoney(0), dueAt = match.Hero().GetDeathEndTime();
    const std::string offer = match.Texts(buy);
    const int price = std::stoi(offer.substr(offer.find_first_of("0123456789")));
    match.Tap(buy);
    match.RunFrames(10);
    EXPECT_FALSE(match.Hero().IsDead());
    EXPECT_LT(GeMain::Instance().GetGameTime(), dueAt);
    EXPECT_NEAR(match.Race().GetPlayerMoney(0), gold - price + 4, 4)
        << "the price falls while the button shows it, and gold comes in";
    EXPECT_GT(match.Race().GetLocalPlayReliveBuyCDTime(0), dueAt);
    EXPECT_FALSE(match.IsSeen(content));
    EXPECT_EQ(match.Errors(), "");
}

TEST(Death, ABoughtReturnIsNoNewDeathOnASlowMachine)
{
    for (const int before : {0, 10, 20}) { // the players' values are sent once a second
        MatchWithPanels match;
        ASSERT_TRUE(match.Begin({.match = "Race\nat 20: kill @0 @5"})) << match.Errors();
        match.RunFrames(before);
        match.SkipSeconds(21);
        match.RunScript("SendReliveHero()");
        match.SkipSeconds(2);
        EXPECT_FALSE(match.Hero().IsDead());
        EXPECT_FALSE(match.IsSeen(match.Part(kPanel, "DeadInfo"))) << "it covers the stick, " << before;
    }
}

TEST(Death, TheDetailShowsTheItemsOfTheKillerThatWasTapped)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const auto id = [](std::string_view text) { return static_cast<int>(String2ID(text)); };
    match.Race().SetDeathDamageInfo(
        0, {{{id("U102"), {}, {{0, 5}}}, {}, {id("U103"), {0, id("I101")}, {{0, 7}, {id("H301"), 90}}}}});
    match.Race().SetLocalPlayReliveBuyCDTime(0, 60000);
    match.Hero().SetDeathEndTime(20000);
    Raise(events::SelfHeroDeadTime);
    EXPECT_FALSE(match.Part(kPanel, "BtnBuy").Get<host::Image>()->touchable);

    match.Tap(match.Part(kPanel, "BtnDeadInfo"));
    match.RunFrames(10);
    match.Tap(match.Part(kPanel, "Kill_2"));
    match.Tap(match.Part(kPanel, "Kill_1"));
    EXPECT_EQ(match.Part(kPanel, "SelectImage").Parent()->Name(), "Kill_2");
    EXPECT_FALSE(match.IsSeen(match.Part(kPanel, "EquipPanel/0/EquipIcon")));
    EXPECT_TRUE(match.IsSeen(match.Part(kPanel, "EquipPanel/1/EquipIcon")));
    EXPECT_NE(match.Texts(match.Part(kPanel, "Kill_2/KillInfo/KillInfoItem0")).find("90"), std::string::npos);
    EXPECT_FALSE(match.IsSeen(match.Part(kPanel, "Kill_2/KillInfo/KillInfoItem2")));

    Raise(events::SelfHeroRelive);
    match.Race().SetDeathDamageInfo(0, {{{id("U104"), {}, {{0, 5}}}}});
    match.Race().SetPlayerDeathEndTime(0, 40000);
    match.RunFrames(10);
    EXPECT_FALSE(match.IsSeen(match.Part(kPanel, "Kill_2/KillInfo/KillInfoItem0"))) << "of the death before";
    EXPECT_EQ(match.Errors(), "");
}

TEST(Death, TeammatesHaveOneRowAndEnemiesOnlyWhileDead)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const host::Node& own = match.Part("UIWidgetPanel", "OwnCamp");
    const host::Node& enemies = match.Part("UIWidgetPanel", "EnemyCamp");
    EXPECT_TRUE(match.IsSeen(own.Child(3)));
    EXPECT_EQ(match.Texts(own) + match.Texts(enemies), "");

    const auto die = [&](int seat, int milliseconds) {
        match.Hero(seat).SetDeathEndTime(GeMain::Instance().GetGameTime() + milliseconds);
        Raise(events::AddUnit, match.Hero(seat));
        Raise(events::SetDeathCDTime, match.Hero(seat));
    };
    die(7, 9500);
    die(5, 4500);
    die(1, 1500);
    EXPECT_EQ(match.Texts(enemies), "9|4|");
    EXPECT_EQ(match.Texts(own), "1|");
    Raise(events::OnUnitRespawn, match.Hero(7));
    match.RunFrames(15);
    for (const char* seconds : {"4|", "3|", "2|", "1|"}) {
        EXPECT_EQ(match.Texts(enemies), seconds);
        match.RunFrames(30);
    }
    EXPECT_EQ(match.Texts(own), "");
}

TEST(Death, ASignShowsWhichTeammateSpeaks)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const host::Node& rows = match.Part("UIWidgetPanel", "OwnCamp");
    match.Race().GetRacePlayerData(2)->iCurPlayerID = 4'000'000'000;
    OrderedMap<std::string, bool> speaking;
    speaking.Add("4000000000", true);
    Raise(events::OnVolumeIndication, speaking);
    EXPECT_TRUE(match.IsSeen(need(rows.Child(1).Find("chat"), "sign")));
    EXPECT_FALSE(match.IsSeen(need(rows.Child(0).Find("chat"), "sign")));
}

TEST(Death, ATeammatesUltimateStaysReadyWhenItsCooldownIsCutShort)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunFrames(10);
    const host::Node& flag =
        need(match.Part("UIWidgetPanel", "OwnCamp").Child(0).Find("Skill/SkillFull"), "flag");
    EXPECT_FALSE(match.IsSeen(flag)) << "nobody has learned it yet";
    match.Race().SetSkillAllCDTime(1, 60000, 3);
    match.Race().SetSkillEnterCDTime(1, 1, 3);
    EXPECT_FALSE(match.IsSeen(flag));
    match.Race().SetSkillAllCDTime(1, 1, 3);
    match.RunFrames(40);
    EXPECT_TRUE(match.IsSeen(flag));
}

TEST(GameEnd, TheCameraCutsToTheBaseBeforeTheResult)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin({.match = "Race\n"
                                      "at 0: window BWT_SPELL_CAST iSkillID=H104 iValue1=1 iRemoveTime=+60"}))
        << match.Errors();
    EXPECT_TRUE(match.IsSeen(match.Part("UIGameEndPanel", "UIWinCondition")));
    match.Tap(match.Part("HUDPanel", "SkillCastBar/ViewChange")); // looks at the target of the cast
    const GeUnit* base = GeUnitMgr::Instance().GetUnitByTypeID(String2ID("B014"));
    ASSERT_TRUE(base);
    const Vector2 place = base->GetPosition();
    BeShareUIWindowData message{
        .eWindowType = BWT_RACEOVERUI, .iSkillID = 4, .iValue1 = static_cast<uint32_t>(base->GetID())};
    UIManager::Instance().AddNewWindowData(message);

    const auto eye = [] { return CameraManager::Instance().GetMainCamera()->Owner().Position().x; };
    const float start = eye();
    for (int frame = 0; frame < 100 && eye() == start; ++frame)
        host::Host::Step(0.005); // a frame after one that came late is short
    EXPECT_NEAR(eye(), place.x / 100, 15);
    const host::Node& victory = match.Part("UIGameEndPanel", "UI_Victory");
    match.RunFrames(100);
    EXPECT_FALSE(match.IsSeen(victory));
    ASSERT_TRUE(match.RunUntil([&] { return match.IsSeen(victory); }, 200));
    EXPECT_NEAR(eye(), place.x / 100, 15);
    EXPECT_FALSE(match.IsSeen(match.Part("UIGameEndPanel", "UI_Defeat")));
    EXPECT_EQ(match.Errors(), "");
}

} // namespace

} // namespace zolt
