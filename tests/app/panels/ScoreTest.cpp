#include "tests/app/panels/MatchWithPanels.h"

#include "host/outside/DesktopVoice.h"
#include "host/outside/Outside.h"
#include "host/scene/Scene.h"
#include "panels/score/UIRaceHeroPropertyPanel.h"
#include "panels/score/UIRacePlayerInfoPanel.h"
#include "tests/app/Seen.h"
#include "tests/support/AllocationCount.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr std::string_view kBoard = "UIRaceHeroPropertyPanel", kDetail = "UIRacePlayerInfoPanel";

TEST(ScorePlacing, RowsGoToSidesOrCamps)
{
    using Places = std::vector<RowPlace>;
    const std::vector<Standing> standings = {{3, 1, 50}, {0, 1, 10}, {1, 3, 20}, {2, 1, 50}, {4, 7, 90}};
    EXPECT_EQ(PlaceOnSides(standings, SortBtnStateType::Index),
              (Places{{0, 0, 0}, {1, 1, 0}, {2, 0, 1}, {3, 0, 2}, {4, 1, 1}}));
    EXPECT_EQ(PlaceInCamps(standings, SortBtnStateType::Gold),
              (Places{{2, 0, 0}, {3, 0, 1}, {1, 2, 0}, {0, 0, 2}}));
}

TEST(Scoreboard, FollowsTheMatchSortsAndMutes)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.SkipSeconds(1);
    RaceUI<UIRaceHeroPropertyPanel>()->Open();
    const auto row = [&](int seat, std::string_view part = {}) -> host::Node& {
        host::Node& node =
            need(Common::FindChild(&match.Part(kBoard, "PropertyPanel"), Format("Seat_{0}", seat)), "row");
        return part.empty() ? node : need(node.Find(part), "part of a row");
    };
    const auto height = [&](int seat) { return row(seat).Position().y; };

    // Armour alone keeps off as much of a spell as of a blow.
    EXPECT_NEAR(match.Race().GetPlayerAttackedMagicArmor(0), match.Race().GetPlayerAttackedPhysicArmor(0),
                0.01f);

    match.Race().SetPlayerAllMoney(3, 99999);
    EXPECT_EQ(match.Texts(row(3, "Txt_Coin")), "<color=#FFD747FF>99999</color> |");
    match.Race().SetPlayerAllGold(3, 99999);
    RaceUI<UIRaceHeroPropertyPanel>()->UpdatePanelItemInfo();
    match.RunFrames(1);
    EXPECT_GT(height(0), height(3));
    EXPECT_EQ(row(5).Parent()->Name(), "Right");

    EXPECT_FALSE(match.IsSeen(row(0, "ShieldChat_UIToggle")));
    EXPECT_FALSE(match.IsSeen(row(5, "ShieldSound_UIToggle")));
    match.Tap(row(1, "ShieldSound_UIToggle"));
    match.Tap(row(6, "ShieldChat_UIToggle"));
    EXPECT_TRUE(match.Race().IsMuteRemoteAudio(1));
    EXPECT_TRUE(match.Race().IsMuteRemoteTextChat(6));

    match.Tap(match.Part(kBoard, "SortBtn"));
    match.Race().SetPlayerAllGold(3, 99999);
    RaceUI<UIRaceHeroPropertyPanel>()->UpdatePanelItemInfo();
    EXPECT_GT(height(3), height(0));

    const size_t allocations = AllocationCount();
    RaceUI<UIRaceHeroPropertyPanel>()->OnUpdate(66);
    EXPECT_EQ(AllocationCount(), allocations);

    match.Hero(2).Data.fMaxDamage = 777;
    match.Race().SetPlayerMagicNum(2, 2);
    match.Tap(match.Part(kBoard, "Tgl_HeroInfo"));
    EXPECT_FALSE(match.IsSeen(row(0)));
    EXPECT_PRED2(Has, match.Texts(match.Part(kBoard, "HeroPanel")), "|777|200%|");
    match.Tap(match.Part(kBoard, "Btn_Close"));
    match.Tap(match.Part("UIWidgetPanel", "VoiceButton"));
    auto& voice = dynamic_cast<host::DesktopVoice&>(*host::Outside::Instance().voice);
    EXPECT_EQ(std::ranges::count(voice.told.Take(), "mute 2 True"), 1) << "muted before the chat was on";
    RaceUI<UIRaceHeroPropertyPanel>()->Open();
    EXPECT_TRUE(match.IsSeen(row(0)));
    EXPECT_FALSE(match.IsSeen(match.Part(kBoard, "HeroPanel")));
    EXPECT_EQ(match.Errors(), "");
}

TEST(Scoreboard, DetailsShowWhatAHeroHasAndTheCampSees)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    auto& teammate = const_cast<UnitTable&>(match.Hero(1).Row());
    teammate.fOrgMaxMP = 0;
    teammate.uiPrimary = UNIT_PRIMARY_UNKOWN;
    match.Hero(1).Data.fMaxMp = 0;
    match.Hero(1).SetLevel(30); // the own hero's skills have fewer levels
    std::string mana;
    for (const int seat : {0, 1}) {
        RaceUI<UIRacePlayerInfoPanel>()->Show(seat, {});
        match.RunFrames(10);
        mana += match.Texts(match.Part(kDetail, "MPProgress"));
        EXPECT_EQ(match.IsSeen(match.Part(kDetail, "BasicInfo/Primary")), seat == 0);
    }
    EXPECT_PRED2(Has, match.Texts(match.Part(kDetail, "LevelProgress")), "30|");
    const int own = toInt(match.Hero().GetMaxMp());
    EXPECT_EQ(mana, Format("{0} / {1}|0 / 0|", toInt(match.Hero().GetCurMp()), own));

    std::string life;
    for (const int seat : {1, 6}) { // a teammate, and an enemy in the fog
        match.Hero(seat).SetCurHp(100);
        RaceUI<UIRacePlayerInfoPanel>()->Show(seat, {});
        match.RunFrames(10);
        life += match.Texts(match.Part(kDetail, "HPProgress"));
    }
    const auto whole = [&](int seat) { return toInt(match.Hero(seat).GetMaxHp()); };
    EXPECT_EQ(life, Format("100 / {0}|{1} / {1}|", whole(1), whole(6)));
}

TEST(Scoreboard, DetailsLeadBackToItUntilTheMatchIsOver)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.SkipSeconds(1);
    match.Race().SetRacePlayerSeatFlag(1, 0);
    match.Race().SetSingleGame(false);
    UIRaceHeroPropertyPanel& board = *RaceUI<UIRaceHeroPropertyPanel>();
    const UIRacePlayerInfoPanel& detail = *RaceUI<UIRacePlayerInfoPanel>();
    match.Tap(match.Part("UIWidgetPanel", "FightInfo"));
    ASSERT_TRUE(board.IsVisible());
    const host::Node& teammate =
        need(Common::FindChild(&match.Part(kBoard, "PropertyPanel"), "Seat_1"), "row");
    match.Tap(teammate);
    ASSERT_TRUE(detail.IsVisible());
    EXPECT_FALSE(board.IsVisible());
    match.Tap(match.Part(kDetail, "Close"));
    EXPECT_TRUE(board.IsVisible());

    match.Tap(teammate);
    match.Tap(match.Part(kDetail, "ReportButton"));
    EXPECT_TRUE(board.IsVisible());
    match.Tap(need(host::Scenes::FindActive("Report/Box/Choices/Rude"), "reason"));
    match.Tap(teammate);
    EXPECT_FALSE(match.IsSeen(match.Part(kDetail, "ReportButton")));

    match.Tap(match.Part(kDetail, "LookEquipButton"));
    EXPECT_FALSE(board.IsVisible());
    match.Tap(need(host::Scenes::FindActive("Equipment/Box/Close"), "menu"));

    board.Open();
    match.Tap(teammate);
    ASSERT_TRUE(detail.IsVisible());
    match.Race().SetRaceOver(true);
    RaceUI<UIRacePlayerInfoPanel>()->Hide();
    EXPECT_FALSE(board.IsVisible());
    EXPECT_EQ(match.Errors(), "");
}

} // namespace

} // namespace zolt
