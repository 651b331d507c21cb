#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "host/scene/Template.h"
#include "host/ui/Image.h"
#include "panels/kit/PanelTexts.h"
#include "panels/notices/KillBanner.h"
#include "panels/notices/KillEffect.h"
#include "panels/notices/UIPopUpPanel.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "tables/NamedTables.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "tests/app/panels/MatchWithPanels.h"
#include "ui/text/RichText.h"

namespace zolt {

namespace {

TEST(KillBanners, FollowTheKindOfTheKill)
{
    const struct
    {
        BeShareKillHeroData kill;
        Fighter victim;
        KillBanner banner;
    } kCases[] = {
        {{.iDeathID = 1, .eType = BKT_KillHero, .iComboKill = 2}, {2}, {1, 1}},
        {{.iDeathID = 1, .eType = BKT_KillHero, .iComboKill = 4}, {2}, {3, 3}},
        {{.iDeathID = 1, .eType = BKT_KillHero, .iComboKill = -1}, {2}, {9, 4}},
        {{.iDeathID = 1, .eType = BKT_KillHero, .iComboKill = 5, .iAttackerContinueKill = 3}, {2}, {12, 2}},
        {{.iDeathID = 1, .eType = BKT_KillHero, .iAttackerContinueKill = 12}, {2}, {19, 4}},
        {{.iDeathID = 1, .eType = BKT_FirstBlood}, {1}, {1, 1}},
        {{.iDeathID = 1, .eType = BKT_FirstBlood}, {2, 0, UNIT_CLASSTYPE_BOSS}, {1, 1}},
        {{.iDeathID = 1, .eType = BKT_Building}, {1, 0, UNIT_CLASSTYPE_BUILDING}, {26, 1}},
        {{.iDeathID = 1, .eType = BKT_TuanMie}, {2}, {23, 1, true}},
        {{.iDeathID = 0, .eType = BKT_KillHero}, {1}, {22, 1, true}},
    };
    for (const auto& each : kCases)
        EXPECT_EQ(ChooseKillBanner(each.kill, {{1}, each.victim, 1}), each.banner) << &each - kCases;
    EXPECT_FALSE(ChooseKillBanner({.iDeathID = 1, .eType = BKT_TuanMie}, {{2}, {1}, 1}));
}

TEST(Notices, KillsAreToldInTheFeedAndAnnouncedInTurn)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const auto kill = [&](int killer, int victim, int kind, int campStreak) {
        Raise(events::AddKillEffectkData, {.iAttackerID = match.Hero(killer).GetID(),
                                           .iDeathID = match.Hero(victim).GetID(),
                                           .eType = kind,
                                           .iAttackerGroupComboKill = campStreak});
    };
    const auto banner = [&] {
        const host::Node& text = match.Part("UIRacePopPanel", "KillText");
        return match.IsSeen(text) ? text.Get<host::Image>()->SpriteName() : "";
    };
    match.Race().SetCampAKill(1);
    kill(1, 5, BKT_FirstBlood, 0);
    kill(6, 2, BKT_KillHero, 6);
    match.RunFrames(10);

    EXPECT_EQ(banner(), "jisha-20");
    const std::string feed = match.Texts(match.Part("UIRaceInfoPanel", "Info"));
    EXPECT_TRUE(feed.starts_with("<color=#00FF37FF>梧桐 【")) << feed;
    EXPECT_NE(feed.find("|<color=#FF0000FF>小榛 【"), std::string::npos) << feed;
    EXPECT_NE(feed.find(GetText("T0112")), std::string::npos) << feed;

    match.RunFrames(45);
    EXPECT_EQ(banner(), "");
    EXPECT_TRUE(match.IsSeen(match.Part("UIRacePopPanel", "SelfScore")));
    match.RunFrames(95);
    EXPECT_EQ(banner(), "jisha-1");
    match.RunFrames(90);
    EXPECT_EQ(banner(), "");
    EXPECT_EQ(match.Texts(match.Part("UIRaceInfoPanel", "Info")), "");
    EXPECT_EQ(match.Errors(), "");
}

TEST(Notices, TheScoreHasTheKillsOfBothCamps)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.Race().SetCampAKill(6);
    match.Race().SetCampBKill(3);
    match.Race().SetSelfCamp(SRPC_CAMPB); // as a spectator does
    match.Race().SetCampBKill(5);
    match.Race().SetCampAKill(7);
    match.RunFrames(2);
    const host::Node& score = match.Part("UIRacePopPanel", "Score");
    EXPECT_EQ(score.Get<host::CanvasGroup>()->alpha, 1);
    EXPECT_EQ(match.Texts(score), "5|7|");
    match.Race().SetSelfCamp(SRPC_CAMPA);
    EXPECT_EQ(match.Texts(score), "7|5|");
}

TEST(Notices, SpecialUnitsAreToldAsTheirMapHasIt)
{
    RunningClient client;
    ASSERT_TRUE(client.Start()) << client.Errors();
    const struct
    {
        std::string_view victim;
        bool isYuLeMap, isGuanDuMap;
        size_t lines;
    } kCases[] = {
        {"C023", true, false, 2},  {"C023", false, true, 1}, {"C051", false, true, 2},
        {"C052", false, true, 2},  {"C052", true, false, 1}, {"C053", false, true, 3},
        {"C053", false, false, 2},
    };
    for (const auto& each : kCases) {
        const Fighter victim{14, String2ID(each.victim), UNIT_CLASSTYPE_BOSS};
        const auto lines =
            KillLines({.eType = BKT_BOSS}, {{1}, victim, 1, 0, each.isYuLeMap, each.isGuanDuMap});
        EXPECT_EQ(lines.size(), each.lines) << &each - kCases;
    }
    EXPECT_EQ(client.Errors(), "");
}

TEST(Notices, AKillerWithoutAPlayerHasOnlyItsOwnName)
{
    RunningClient client;
    ASSERT_TRUE(client.Start()) << client.Errors();
    const Fighter hero{1, 0, UNIT_CLASSTYPE_HERO, false, "Birch", "Gale"};
    const Fighter tower{1, 0, UNIT_CLASSTYPE_BUILDING, false, "", "Tower"};
    const Fighter soldier{2, 0, UNIT_CLASSTYPE_SOLIDER, false, "", "Bowman"};
    for (const Fighter& victim : {hero, tower}) {
        const auto lines = KillLines({.eType = BKT_KillHero}, {soldier, victim, 1});
        ASSERT_EQ(lines.size(), 1u);
        EXPECT_TRUE(lines[0].starts_with("<color=#FF0000FF>" + UnitLabel("Bowman") + "</color>")) << lines[0];
    }
}

TEST(Notices, APlainKillBannerStandsAndFades)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const auto source = host::Template::Read(R"(
        node Banner {
            node SelfIcon { Image { } }
            node EnemyIcon { Image { } }
            node KillText { Text { } }
            KillEffect { }
        })",
                                             "Banner");
    host::Node& banner = source->Root().Clone(nullptr);
    const host::Text& text = *banner.GetInChildren<host::Text>();
    banner.Get<KillEffect>()->Play({.iAttackerID = 9999, .iDeathID = match.Hero(5).GetID()});
    EXPECT_EQ(text.GetColor().a, 0);

    banner.Get<KillEffect>()->Play({.iAttackerID = match.Hero(1).GetID(), .iDeathID = match.Hero(5).GetID()});
    EXPECT_TRUE(text.GetText().starts_with(match.Hero(1).GetName())) << text.GetText();
    match.SkipSeconds(1.5);
    EXPECT_EQ(text.GetColor().a, 1);
    match.SkipSeconds(3);
    EXPECT_EQ(text.GetColor().a, 0);
    EXPECT_EQ(match.Errors(), "");
}

TEST(Notices, TheFeedKeepsHornsAboveTheNewestTexts)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunScript(R"(
        for line = 1, 5 do UIRaceInfoPanel.AddInfo(tostring(line), false) end
        UIManager.Instance:GetRaceUI("UIRaceInfoPanel"):AddRaceInfo("6", 9, false)
        UIRaceInfoPanel.AddInfo(RaceInfoLineType.PurpleHorn, "horn", 9))");
    Raise(events::AddHornMessage, "Ash", "<size=900>hi");
    match.RunFrames(30);
    const host::Node& feed = match.Part("UIRaceInfoPanel", "Info");
    EXPECT_EQ(match.Texts(feed), "horn|Ash:" + MakeHarmless("<size=900>hi") + "|4|5|6|");

    UIRaceInfoPanel::AddInfo(std::string(40, '\n') + "too tall", false);
    match.RunFrames(4);
    EXPECT_EQ(match.Texts(feed), "horn|Ash:" + MakeHarmless("<size=900>hi") + "|");
}

TEST(Notices, APickUpIsNoNewsWhenTheMatchTellsItAgain)
{
    constexpr int kAnnounced = String2ID("I729");
    ItemTable item;
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    item = *ItemTableMgr::Get().GetTable(String2ID("I401"));
    ItemTableMgr::Get().AddTable(kAnnounced, &item);
    const auto linesAfterPickUp = [&](int slot) {
        match.Race().SetItemTypeId(1, kAnnounced, slot);
        match.RunFrames(4);
        return std::ranges::count(match.Texts(match.Part("UIRaceInfoPanel", "Info")), '|');
    };
    EXPECT_EQ(linesAfterPickUp(0), 1);
    match.Receive(SRC_RELINKBEGIN, {});
    EXPECT_EQ(linesAfterPickUp(0), 1);
    ASSERT_TRUE(match.LoseLink()); // before the match has told everything
    EXPECT_EQ(linesAfterPickUp(1), 2);
    EXPECT_EQ(match.Errors(), "");
}

TEST(Notices, ScriptsAndCardsWriteIntoTheFeed)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    match.RunScript(R"(
        local feed = UIManager.Instance:GetRaceUI("UIRaceInfoPanel")
        local kill = BeShareKillHeroData()
        kill.iComboKill = 3
        assert(feed:GetAttackerContinueKill(kill) == "" and feed:GetActionString(kill) == feed:GetComboKillString(kill))
        local line = RaceInfoTextData()
        line.TextString = UIRaceInfoPanel.GetPlayerString("first", "hero", true)
        UIRaceInfoPanel.AddInfo(line)
        assert(RaceInfoPurpleHornData().LineType == RaceInfoLineType.PurpleHorn)
        UIRaceInfoPanel.AddInfo(GeDataMgr.Instance.Race:GetHeroIDBySeat(1), "second")
        UIRaceInfoPanel.AddInfo("player", "hero", "third", 2.5, true)
        UIRaceInfoPanel.AddPickItemRaceInfo(false, "player", "hero", "fourth"))");
    BeShareUIWindowData card{.eWindowType = BWT_GET_JINNANGITEM, .iSkillID = String2ID("I501")};
    card.iID = String2ID("I101");
    UIManager::Instance().AddNewWindowData(card);
    BeShareUIWindowData offline{.eWindowType = BWT_ONLINE_STATU, .iUnitID = match.Hero(1).GetID()};
    UIManager::Instance().AddNewWindowData(offline); // without a text, as after a lost link
    match.RunFrames(15);
    const std::string feed = match.Texts(match.Part("UIRaceInfoPanel", "Info"));
    EXPECT_EQ(std::ranges::count(feed, '|'), 5) << feed;
    for (const char* word : {"first", "梧桐", "second", "third", "fourth", "换得"})
        EXPECT_NE(feed.find(word), std::string::npos) << feed;

    match.RunScript("UIRaceInfoPanel.AddPickItemRaceInfo_YanMoZhiYan(true, 'player', 'hero')");
    match.RunFrames(5);
    EXPECT_EQ(match.Texts(match.Part("UIRaceInfoPanel", "Info")).find('{'), std::string::npos);
    EXPECT_EQ(match.Errors(), "");
}

TEST(Notices, TipsStackRenewAndEnd)
{
    MatchWithPanels match;
    ASSERT_TRUE(match.Begin()) << match.Errors();
    const host::Node& tips = *RaceUI<UIPopUpPanel>()->gameObject;
    match.RunScript(R"(
        for _, text in ipairs({ "a", "b", "c", "", "d" }) do UIPopTipUtility.AddTip(text, 0) end
        UIPopTipUtility.AddShopTip("c", 2, nil)
        UIPopTipUtility.AddGuanqiaTip(nil)
        UIPopTipUtility.AddTip(nil, 1)
        UIPopTipUtility.AddOperateTip(OperateTipConditionType.Area_Use_Skill_Exist_Target, 1))");
    EXPECT_EQ(match.Texts(tips), "d|b|c|");
    match.RunFrames(40);
    EXPECT_EQ(match.Texts(tips), "c|");
    match.RunFrames(30);

    BeShareUIWindowData message{.eWindowType = BWT_OPERATE_TIP, .ullResID = String2ULongId("T0030")};
    UIManager::Instance().AddNewWindowData(message);
    EXPECT_EQ(match.Texts(tips), GetText("T0030") + "|");

    message = {.eWindowType = BWT_CSD_UI, .kDebugStr = "dragon"};
    UIManager::Instance().AddNewWindowData(message);
    EXPECT_TRUE(match.IsSeen(match.Part("UIPopUpChatPanel", "Image")));
    match.RunFrames(100);
    EXPECT_FALSE(match.IsSeen(match.Part("UIPopUpChatPanel", "Image")));
    EXPECT_EQ(match.Errors(), "");
}

} // namespace

} // namespace zolt
