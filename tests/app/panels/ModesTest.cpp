#include "tests/app/panels/MatchWithPanels.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "host/outside/DesktopJava.h"
#include "host/outside/Outside.h"
#include "host/system/Device.h"
#include "host/ui/Image.h"
#include "panels/modes/UIShiQiPanel.h"
#include "tables/texts/TableTexts.h"
#include "tests/app/Seen.h"

namespace zolt {

namespace {

using Message = BeShareUIWindowData;

/// A match of a mode, which keeps the commands that the scripts send.
class Mode : public MatchWithPanels
{
public:
    explicit Mode(std::string setup, std::string_view window) : m_window(window)
    {
        if (!Begin({.match = std::move(setup)})) throw std::runtime_error("no match: " + Errors());
        RunScript(R"(local send = Match.Send
            sent = ""
            function Match.Send(command, format, ...)
                sent = sent .. table.concat({ ... }, " ") .. "|"
                return send(command, format, ...)
            end)");
        RunFrames(30);
    }

    host::Node& operator[](std::string_view path) const { return Part(m_window, path); }
    void Use(std::string_view window) { m_window = window; }
    bool IsOpen() const { return UIManager::Instance().GetRaceUI(m_window)->IsVisible(); }
    static void Send(Message message) { UIManager::Instance().AddNewWindowData(message); }
    void SkipTo(int second) { SkipSeconds(second - GeMain::Instance().GetGameTime() / 1000.0); }

    /// Their values, since the last time.
    std::string Commands()
    {
        const auto commands = LuaManage::Instance().mkLuaEnv().Get<std::string>("sent");
        RunScript("sent = ''");
        return commands;
    }
    void Swipe(const host::Node& node, float pixels)
    {
        const Vector2 start = sight::MiddleOf(node), dragged = start + Vector2{0, 30};
        host::Input::PressPointer(0, start);
        for (const Vector2 point : {start, dragged, dragged + Vector2{pixels, 0}}) {
            host::Input::MovePointer(0, point);
            RunFrames(1);
        }
        host::Input::ReleasePointer(0, dragged + Vector2{pixels, 0});
        RunFrames(1);
    }

private:
    std::string_view m_window;
};

std::string ChildNames(const host::Node& node)
{
    std::string names;
    for (const host::Node* child : node.Children())
        names += child->Name();
    return names;
}

TEST(Brawl, TheOwnCampStandsFirstAndTheLeaderOut)
{
    Mode brawl("Brawl", "UIBigFightingScorePanel");
    const auto scores = [&] {
        std::string all;
        for (const char* row : {"ACamp", "BCamp", "CCamp", "DCamp"}) {
            const auto& score = *brawl[Format("{0}/CurScore", row)].Get<host::Text>();
            all += Format("{0}@{1} ", score.GetText(), score.FontSize());
        }
        return all;
    };
    brawl.Send(
        {.eWindowType = BWT_DALUANDOU_CAMPSCORE, .iID = 29, .iSkillID = 5, .iResID = 0, .iUnitID = 12});
    EXPECT_EQ(scores(), "29@26 12@26 5@26 0@26 ");
    brawl.Send(
        {.eWindowType = BWT_DALUANDOU_CAMPSCORE, .iID = 30, .iSkillID = 5, .iResID = 0, .iUnitID = 30});
    brawl.Race().SetSelfCamp(SRPC_CAMPC);
    EXPECT_EQ(scores(), "5@30 30@30 30@40 0@30 ");

    const int end = GeMain::Instance().GetGameTime() + 3723000;
    brawl.Send({.eWindowType = BWT_DALUANDOU_CAMPSCORE, .iRemoveTime = end, .bRemove = true, .iValue1 = 80});
    EXPECT_EQ(brawl.Texts(*brawl["LeftTime"].Parent()), "01 : 02 : 03|0|/80|0|/80|0|/80|0|/80|");
}

TEST(Duel, AHelperIsAskedForOnceAndOnlyItsSideShowsIt)
{
    Mode duel("Duel", "UIZhuJiuPanel");
    const auto isOn = [&](const char* path) { return duel[path].Get<host::Graphic>()->IsEnabled(); };
    const int now = GeMain::Instance().GetGameTime();
    const std::string requests = duel.Texts(duel["HelpPanel"]);
    duel.Send({.eWindowType = BWT_ZHUJIU_S_UI,
               .iSkillID = 1,
               .iRemoveTime = now + 60000,
               .bRemove = true,
               .fValue1 = 2.5f,
               .fValue2 = static_cast<float>(duel.Hero(1).GetID()),
               .fValue3 = static_cast<float>(now + 30000)});
    EXPECT_EQ(duel.Texts(duel["RightYuanZhuCount"]), "2.5|");
    EXPECT_TRUE(isOn("RightYuanZhuIcon") && !isOn("LeftYuanZhuIcon"));
    EXPECT_EQ(duel.Texts(duel["HelpPanel"]), requests);

    for (const char* button : {"BtnFanying", "BtnHelp", "BtnHelp"})
        duel.Tap(duel[button]);
    EXPECT_EQ(duel.Commands(), "1 5 0|");
    ASSERT_TRUE(duel.RunUntil([&] { return isOn("LeftYuanZhuIcon"); }, 10));
    duel.SkipSeconds(5.5);
    EXPECT_TRUE(isOn("LeftYuanZhuTextCD") && isOn("LeftYuanDefaultIcon") && isOn("YuanZhuCD"));
    EXPECT_FLOAT_EQ(duel["LeftHp"].Get<host::Image>()->FillAmount(),
                    duel.Hero().GetCurHp() / duel.Hero().GetMaxHp());
    duel.Hero(1).SetLevel(9);
    EXPECT_EQ(duel.Texts(duel["RightLevel"]), "9|");

    duel.RunScript("Match.Leave()"); // while a fill and two waits still run
    for (int frame = 0; frame < 4; ++frame)
        host::Host::Step(10);
    EXPECT_EQ(duel.Errors(), "");
}

TEST(Modes, ShowTheSkillThatChangesShapeOnlyWithTheChoiceOfShapes)
{
    for (const char* setup : {"Duel", "Brawl", "Forest"}) {
        MatchWithPanels match;
        ASSERT_TRUE(match.Begin({.match = setup, .hero = "U105"})) << match.Errors();
        match.RunFrames(10);
        const bool isShown = sight::Find("UISkillPanel/skillButton_10") != nullptr;
        EXPECT_EQ(isShown, UIManager::Instance().GetRaceUI("UISkillMorphSelectPanel") != nullptr) << setup;
    }
}

TEST(Duel, AnOpenShopCoversItsButtons)
{
    Mode duel("Duel", "UIZhuJiuPanel");
    const Vector2 place = sight::MiddleOf(duel["BtnHelp"]);
    duel.Tap(duel.Part("UIWidgetPanel", "BtShop"));
    duel.RunFrames(10);
    duel.Commands();
    duel.TapAt(place);
    EXPECT_EQ(duel.Commands(), "");
}

TEST(Duel, ASideWithoutAHeroIsEmpty)
{
    Mode duel("Duel", "UIZhuJiuPanel");
    const std::string time = duel.Texts(duel["Time"]);
    duel.Send(
        {.eWindowType = BWT_ZHUJIU_S_UI, .iUnitID = duel.Hero().GetID(), .bRemove = true, .fValue1 = 7});
    EXPECT_FALSE(duel["LeftHp"].Get<host::Image>()->IsEnabled());
    EXPECT_EQ(duel.Texts(duel["CountNum"]), Format(GetText("LC723"), 7) + "|");
    EXPECT_EQ(duel.Texts(duel["Time"]), time);
    EXPECT_EQ(duel.Errors(), "");
}

TEST(Forest, AFollowerWaitsForTheLeaderAndLaterWatchesTheOthers)
{
    Mode forest("Forest", "UISelectRelivePoint");
    Raise(events::AddUnit, forest.Hero(0)); // its view is made again
    forest.SkipTo(29);
    EXPECT_FALSE(forest.IsSeen(forest["Bg"]));
    forest.SkipTo(31);
    forest.Commands(); // of the respawn tip
    forest.Tap(forest["Point/4"]);
    forest.Tap(forest["Follow"]);
    forest.Tap(forest["BtnOk"]);
    EXPECT_TRUE(forest.IsSeen(forest["LeaderSelectTitle"]));
    EXPECT_EQ(forest.Commands(), "");
    forest.SkipTo(37);
    EXPECT_EQ(forest.Commands(), "2 9 0|");
    EXPECT_FALSE(forest.IsOpen());

    forest.RunScript("SendGuanQiaCMD('fall', 0, 0)");
    forest.SkipTo(38);
    EXPECT_EQ(forest.Commands(), Format("fall 0 0|{0}|", forest.Hero(2).GetID()));
    forest.Use("UITaoLinWatch");
    EXPECT_EQ(forest.Texts(forest["Hero_0"]) + forest.Texts(forest["Hero_1"]), "梧桐|白桦|");
    EXPECT_FALSE(
        forest.IsSeen(forest.Part("UIHeroDeadPanel", "RebirthTime"))); // who is out waits for nothing
    forest.Tap(forest["Hero_0"]);
    ASSERT_TRUE(forest.LoseLink());
    EXPECT_EQ(forest.Commands(), Format("{0}|REFRESHSTATUS 1 0|", forest.Hero(0).GetID()))
        << "the choice holds";
    forest.Tap(forest["Hero_1"]);
    EXPECT_EQ(forest.Commands(), Format("{0}|", forest.Hero(2).GetID()));
    forest.SkipTo(44); // the watched one is out too
    for (const char* control : {"Hero_1", "Hero_0"})
        forest.Tap(forest[control]);
    for (const char* answer : {"KeptMatch/Return", "KeptMatch/Abandon"}) {
        forest.Tap(forest["BtnExit"]);
        forest.Tap(Seen(answer));
    }
    EXPECT_EQ(forest.Commands(), Format("{0}|0 8 0|", forest.Hero(0).GetID()));
    forest.SkipSeconds(15);
    EXPECT_EQ(forest.State(), GCS_STATICTIC);
}

TEST(Forest, TheBestEquippedLeadsAndTheChoiceEndsAtSecond45)
{
    Mode forest("Forest", "UISelectRelivePoint");
    forest.RunScript("Match.Send = function(_, _, ...) sent = sent .. table.concat({ ... }, ' ') end");
    for (const int seat : {1, 2})
        forest.Race().SetRacePlayerEquipScore(seat, 500);
    Raise(events::AddUnit, forest.Hero(2));
    forest.SkipTo(31);
    forest.Commands();                             // of the respawn tip
    EXPECT_FALSE(forest.IsSeen(forest["Follow"])); // the player leads
    forest.Send({.eWindowType = BWT_SELECTMAPAREA, .iID = 5, .iUnitID = 1});
    EXPECT_NE(forest.Errors().find("下标不正确5"), std::string::npos);
    forest.Tap(forest["Point/3"]);
    forest.Tap(forest["BtnOk"]);
    EXPECT_EQ(forest.Commands(), "3 9 0");
    forest.SkipTo(41);
    ASSERT_TRUE(forest.LoseLink()); // the choices of the others are told again
    EXPECT_EQ(forest["Point/2/Place_0"].ChildCount() + forest["Point/2/Place_1"].ChildCount(), 2u);
    EXPECT_TRUE(forest.IsOpen());
    const auto flags = forest.Part("UIMinimap", "MonsterNode").Children();
    EXPECT_EQ(std::ranges::count(flags, "ModelNode(Clone)", &host::Node::Name), 0) << "it has no monsters";
    forest.SkipTo(44);
    EXPECT_TRUE(forest.IsOpen());
    forest.SkipSeconds(1.4);
    EXPECT_FALSE(forest.IsOpen());
}

TEST(Forest, TheRecordSortsItsRowsAndTheRulesAreSwiped)
{
    Mode forest("Forest", "UITaoLinRecord");
    forest.Tap(forest.Part("UIWidgetPanel", "HeroKillStatusPanel"));
    EXPECT_EQ(ChildNames(forest["Content"]), "120345");
    for (const int seat : {2, 3})
        Raise(events::CannotRelive, seat, true);
    EXPECT_EQ(ChildNames(forest["Content"]), "120453");
    EXPECT_TRUE(forest.IsSeen(forest["2/OutFlag"]) && !forest.IsSeen(forest["0/OutFlag"]));
    forest.Race().SetPlayerAllCure(4, 1234);
    forest.RunFrames(20);
    EXPECT_EQ(forest.Texts(forest["4/DataText/Figure_6"]), "1234|");
    forest.SkipTo(17); // when this player has killed the local one
    EXPECT_FALSE(Sees("DeadInfo/BtnBuy")) << "no gold buys the way back";
    forest.RunFrames(20);
    EXPECT_EQ(forest.Texts(forest["4/DataText/Figure_7"]), "3|");
    forest.Tap(forest["BG/Close"]);

    forest.Tap(forest["btnHelp"]);
    EXPECT_FALSE(sight::TouchPoint("UIMinimap/JumpImage")) << "the page covers the map";
    for (const auto& [pixels, title] :
         {std::pair{60.f, "LCE27"}, {-49.f, "LCE27"}, {-50.f, "LCE28"}, {50.f, "LCE27"}}) {
        forest.Swipe(forest["UIHelp/bg"], pixels);
        EXPECT_EQ(forest["UIHelp/bg/Title"].Get<host::Text>()->GetText(), GetText(title)) << pixels;
    }
    EXPECT_FALSE(forest.IsSeen(forest["BtnLeft"]));
    EXPECT_EQ(forest.Errors(), "");
}

TEST(Forest, ThreeTipsStandInTheOrderOfTheirIds)
{
    Mode forest("Forest", "UITaoLinTips");
    forest.SkipTo(6);
    const std::string tips = forest.Texts(forest["TopPanel"]);
    EXPECT_EQ(std::ranges::count(tips, '|'), 3);
    ASSERT_TRUE(forest.LoseLink());
    forest.RunFrames(10);
    EXPECT_EQ(forest.Texts(forest["TopPanel"]), tips);

    forest.SkipTo(14);
    for (const int id : {3, 1, 2, 4})
        forest.Send({.eWindowType = BWT_DEBUGSTR_SPECIAL2,
                     .iID = id,
                     .iSkillID = 1,
                     .kDebugStr = std::to_string(id)});
    EXPECT_EQ(forest.Texts(forest["TopPanel"]), "1|2|3|");
    for (const int id : {2, 4})
        forest.Send({.eWindowType = BWT_DEBUGSTR_SPECIAL2, .iID = id, .bRemove = true});
    EXPECT_EQ(forest.Texts(forest["TopPanel"]), "1|3|");
    ASSERT_TRUE(forest.LoseLink());
    EXPECT_EQ(forest.Texts(forest["TopPanel"]), "") << "they may have been removed meanwhile";
}

TEST(OpenedMap, NoOtherWindowTakesItsTouches)
{
    // The scripts bring up what the match shows near the map only later.
    constexpr std::pair<const char*, const char*> kCases[] = {
        {"Duel", ""},
        {"Brawl", "Cards.Grant('IS03')"},
        {"Gallery", "GeDataMgr.Instance.Race:SetCampShiQi(1, 30)"}};
    for (const auto& [setup, script] : kCases) {
        Mode match(setup, "UIMinimap");
        match.RunScript(script);
        match.Tap(match["Zoom"]);
        match.RunFrames(10);

        const host::Node& window = *UIManager::Instance().GetRaceUI("UIMinimap")->gameObject;
        const Rect map = match["MapBox"].GetRect()->ScreenBounds();
        std::string others;
        for (float x = map.x; x < map.XMax(); x += 20)
            for (float y = map.y; y < map.YMax(); y += 20) {
                const host::Node& touched = host::Canvas::FindGraphicAt({x, y})->Owner();
                if (!touched.IsChildOf(window)) others += touched.Name() + " ";
            }
        EXPECT_EQ(others, "") << setup;
    }
}

TEST(Morale, ItShowsItsDistanceFromTheMiddleAndTellsOfARise)
{
    Mode gallery("Gallery", "UIShiQiPanel");
    UIShiQiPanel& panel = *RaceUI<UIShiQiPanel>();
    const auto setMorale = [&](int morale) {
        gallery.Race().SetCampShiQi(SRPC_CAMPA, morale);
        panel.RefreshShiQiUI();
        return gallery.Texts(*panel.gameObject);
    };
    const auto tips = [&] {
        gallery.RunFrames(3);
        return gallery.Texts(*UIManager::Instance().GetRaceUI("UIPopUpPanel")->gameObject);
    };
    EXPECT_EQ(setMorale(20), "");
    EXPECT_EQ(setMorale(27), "+7|");
    EXPECT_EQ(setMorale(20), "");
    EXPECT_EQ(setMorale(27), "+7|");
    EXPECT_EQ(tips().find("蓝方"), std::string::npos);
    EXPECT_EQ(setMorale(36), "+16|");
    EXPECT_NE(tips().find("红方"), std::string::npos);
    EXPECT_EQ(setMorale(10), "-10|");

    gallery.Race().SetCampShiQi(SRPC_CAMPB, 30);
    EXPECT_EQ(panel.GetShiQiDes(false), "我方伤害-25%\n敌方伤害+25%，减伤+10%");
}

TEST(Guide, EachStepWaitsForItsTapAndAllMomentsAreTracked)
{
    Mode guide("Guide", "UINewPlayerGuide5v5MapPanel");
    ASSERT_TRUE(guide.RunUntil([&] { return guide.IsSeen(guide["Welcome"]); }));
    guide.Tap(guide.Part("UIWidgetPanel", "FightInfo"));
    EXPECT_FALSE(UIManager::Instance().GetRaceUI("UIRaceHeroPropertyPanel")->IsVisible());
    guide.Tap(guide["Next"]);
    EXPECT_FALSE(guide.IsSeen(guide["Twinkle/Inner"]));
    ASSERT_TRUE(guide.RunUntil([&] { return guide.IsSeen(guide["Learn"]); }));
    EXPECT_TRUE(guide.IsSeen(guide["Twinkle/Inner"]));
    const host::Node& learn = guide.Part("UISkillPanel", "AddSkillPointButton");
    host::thisDevice.screenWidth = 1600;
    guide.RunFrames(3);
    EXPECT_LT(Distance(sight::MiddleOf(guide["Mask/Corners"]), sight::MiddleOf(learn)), 5);
    guide.Tap(learn);
    guide.SkipSeconds(5);
    EXPECT_EQ(guide.Commands(), "1 11 0|");
    for (const int skill : {0, 1, 2}) {
        EXPECT_TRUE(guide.IsSeen(guide["Learning/Text"]));
        guide.Tap(guide.Part("UISkillPanel", Format("skillButton_{0}/UITouchTrigger", skill)));
    }
    guide.RunFrames(20);
    EXPECT_EQ(guide.Commands(), "2 11 0|");
    const auto& towers = GeUnitMgr::Instance().GetUnitCamp(SRPC_CAMPB).GetCampBuildings();
    GeUnit& tower = need(*std::ranges::find(towers, String2ID("B008"), &GeUnit::GetTypeID), "tower");
    for (const int name : {2, 9}) { // as if it were an inner one, and one of the base
        tower.UserData.SetUD_Int(UDK_TowerName, name);
        Raise(events::AddKillEffectkData,
              {.iAttackerID = guide.Hero().GetID(), .iDeathID = tower.GetID(), .eType = BKT_Building});
    }
    tower.UserData.SetUD_Int(UDK_TowerName, 0);
    guide.RunScript(Format("Match.Send(SeRaceCmdType.SRC_HERO_ATTACK_UNIT, 'i4', {0})", tower.GetID()));
    guide.SkipSeconds(70);
    ASSERT_EQ(guide.State(), GCS_STATICTIC);

    auto& java = dynamic_cast<host::DesktopJava&>(*host::Outside::Instance().java);
    java.Flush();
    std::string steps;
    for (const auto& [method, arguments] : java.told.Take())
        if (method == "track" && std::get<std::string>(arguments.at(0)) == "guidestep")
            for (const auto& [key, value] : std::get<host::JavaMap>(arguments.at(1)))
                if (key == "step_id") steps += value + " ";
    EXPECT_EQ(steps, "1 2 M008_1 M008_4 M008_5 M008_6 M008_3 M008_7 ");
    EXPECT_EQ(guide.Errors(), "");
}

TEST(Guide, AHeroThatPlaysByItselfFollowsItToo)
{
    MatchWithPanels guide;
    ASSERT_TRUE(guide.Begin({.match = "Guide", .isAutomatic = true})) << guide.Errors();
    const auto countSoldiers = [] {
        return std::ranges::count(GeUnitMgr::Instance().AllUnits(), String2ID("US01"), &GeUnit::GetTypeID);
    };
    for (int second = 0; second < 40 && countSoldiers() == 0; ++second)
        guide.SkipSeconds(1);
    for ([[maybe_unused]] const char* automatic : {"off", "on"}) {
        guide.Tap(guide.Part("UITuoGuanPanel", "BtnTuoGuan"));
        guide.SkipSeconds(1);
    }
    EXPECT_EQ(countSoldiers(), 3) << "they come once";
    for (const char* next : {"Replay.Watch(Replay.LAST)", "Match.Enter('Guide', { isAutomatic = true })"}) {
        guide.SkipSeconds(90);
        guide.RunScript(Format("Lobby.Enter(); {0}", next));
        ASSERT_TRUE(guide.RunUntilPlaying()) << next << guide.Errors();
    }
    guide.SkipSeconds(90);
    EXPECT_EQ(guide.State(), GCS_STATICTIC) << "they come in each match";
    EXPECT_EQ(guide.Errors(), "");
}

TEST(Guide, AHeroThatPlaysByItselfWinsAlsoWhenThePlayerTaps)
{
    MatchWithPanels guide;
    ASSERT_TRUE(guide.Begin({.match = "Guide", .isAutomatic = true})) << guide.Errors();
    const host::Node& last = guide.Part("UINewPlayerGuide5v5MapPanel", "Tower");
    ASSERT_TRUE(guide.RunUntil([&] { return guide.IsSeen(last); }));
    guide.Tap(guide.Part("UINewPlayerGuide5v5MapPanel", "Next"));
    guide.SkipSeconds(90);
    EXPECT_EQ(guide.State(), GCS_STATICTIC);
    EXPECT_EQ(guide.Errors(), "");
}

TEST(Guide, AHeroThatPlaysByItselfOnlyAfterTheLastStepWinsToo)
{
    MatchWithPanels guide;
    ASSERT_TRUE(guide.Begin({.match = "Guide", .isAutomatic = true})) << guide.Errors();
    const auto isAt = [&](std::string_view step) {
        return guide.IsSeen(guide.Part("UINewPlayerGuide5v5MapPanel", step));
    };
    const auto pressAuto = [&] { guide.Tap(guide.Part("UITuoGuanPanel", "BtnTuoGuan")); };
    ASSERT_TRUE(guide.RunUntil([&] { return isAt("Score"); }));
    ASSERT_TRUE(guide.RunUntil([&] { return !isAt("Score"); }));
    pressAuto();
    ASSERT_TRUE(guide.RunUntil([&] { return isAt("Tower"); }));
    guide.Tap(guide.Part("UINewPlayerGuide5v5MapPanel", "Next"));
    guide.SkipSeconds(10);
    ASSERT_TRUE(guide.LoseLink());
    EXPECT_FALSE(isAt("Tower")) << "the last step is done";
    pressAuto();
    guide.SkipSeconds(60);
    EXPECT_EQ(guide.State(), GCS_STATICTIC);
    EXPECT_EQ(guide.Errors(), "");
}

} // namespace

} // namespace zolt
