// The window messages that need no panel, in a running match.

#include "actors/table/FeActorManager.h"
#include "app/match/windows/MatchWindows.h"
#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/components/UnitProperties.h"
#include "match/effects/GeEffectMgr.h"
#include "script/CallLuaFunctions.h"
#include "tests/support/RunTest.h"
#include "tests/support/RunningMatch.h"

namespace zolt {
namespace {

std::string Words(const WindowMessage& message) { return Format("message{0}", message.eWindowType); }
std::string Words(Color color) { return Format("{0} {1} {2} {3}", color.r, color.g, color.b, color.a); }
std::string Words(const auto& value) { return Format("{0}", value); }

class RoutesTest : public RunTest
{
protected:
    void SetUp() override { ASSERT_TRUE(match.Begin()) << match.Errors(); }

    static void Send(WindowMessage message) { UIManager::Instance().AddNewWindowData(message); }
    static int In(int milliseconds) { return GeMain::Instance().GetGameTime() + milliseconds; }
    static std::vector<const GeEffect*> EffectsOf(int model)
    {
        std::vector<const GeEffect*> found;
        for (const GeEffect* effect : GeEffectMgr::Instance().GetAllEffect())
            if (effect->GetShareData().iModleName == model) found.push_back(effect);
        return found;
    }
    template<class... Args>
    void Hear(const Event<Args...>& event)
    {
        listeners.Add(event, [this, event](Args... args) {
            heard += event.name;
            ((heard += " " + Words(args)), ...);
            heard += ";";
        });
    }

    RunningMatch match;
    Subscriptions listeners;
    std::string heard;
};

TEST_F(RoutesTest, MessagesBecomeEventsAndCallsOfTheScripts)
{
    using namespace events;
    std::apply([this](auto... event) { (Hear(event), ...); },
               std::tuple(ShowTaoLinTips, PlayerLink, ZhuJiuUIInit, ZhuJiuYuanZhu, UpdateYuanZhuInit,
                          OnShowDuiZhan, OnShowHelpPanel, UpdateSelectPoint, CannotRelive, OnPlayerSuspend,
                          UpdateGuanQiaProgress, ChangeMiniMap, UpdateLightColor, OnChangeScenceShaderColor,
                          OnChangeSceneMaterial, RaceStartCountDown, UI_MapMechinismInfo_Update, BossAnger,
                          UpDataBossHpValue, UpdataWorldBoss, GuanQiaShowNoticTitle, PlayLineAni,
                          RemoveMiniMapFlyEffect, MapLineCast, AddSurrenderMessage, ClearTaskState,
                          UpdateTaskState));
    LuaManage::Instance().mkLuaEnv().Set(
        "hear", Handler<std::string_view>([&](std::string_view words) { heard += words; }));
    match.RunScript(R"(
        local function teller(name) return function(...) hear(table.concat({ name, ... }, " ") .. ";") end end
        OnNewPlayerGuide5v5Map, UIRaceSelectHero_UpdateValid = teller("lead"), teller("select")
        Ovra_SendNewPlayerMapData, SendWatchPoint = teller("step"), teller("watch")
        LuaManage.Instance.SetSurrenderTime, LuaManage.Instance.InitCameraHeight = teller("surrender"), teller("height"))");
    CallLuaFunctions::Init();
    CallLuaFunctions::boundLater.Bind(LuaManage::Instance().mkLuaEnv());

    const std::pair<WindowMessage, std::string> cases[] = {
        {{.eWindowType = 13}, "ShowTaoLinTips message13;"},
        {{.eWindowType = 25}, "PlayerLink message25;"},
        {{.eWindowType = 29, .iUnitID = 9999}, "ClearTaskState 9999;"},
        {{.eWindowType = 29, .iID = 2, .iUnitID = 9999}, "UpdateTaskState 9999 2;"},
        {{.eWindowType = 30, .bRemove = true}, "ZhuJiuUIInit message30;OnShowDuiZhan True;"},
        {{.eWindowType = 30, .iSkillID = 1, .bRemove = true, .fHeight = 0},
         "ZhuJiuYuanZhu message30;OnShowDuiZhan False;"},
        {{.eWindowType = 30}, "OnShowHelpPanel True;UpdateYuanZhuInit message30;"},
        {{.eWindowType = 32, .iID = 1, .iRemoveTime = 3, .iResID = 5, .iUnitID = 2, .iValue1 = 4},
         "lead 1 2 3 4 5;"},
        {{.eWindowType = 34, .iID = 2, .iUnitID = 1}, "UpdateSelectPoint 1 2;"},
        {{.eWindowType = 35, .iUnitID = 3}, "BWT_UNITCANNRELIVE 3 False;"},
        {{.eWindowType = 36}, "OnPlayerSuspend message36;"},
        {{.eWindowType = 41}, "UpdateGuanQiaProgress message41;"},
        {{.eWindowType = 42, .iRemoveTime = 7}, "surrender 7;"},
        {{.eWindowType = 44}, "watch 0.0 0.0;"},
        {{.eWindowType = 47, .iValue1 = 1}, Format("height {0};", match.Race().GetRaceMapID())},
        {{.eWindowType = 50, .kDebugStr = "cave"}, "ChangeMiniMap cave;"},
        {{.eWindowType = 51}, ""},
        {{.eWindowType = 52, .iSkillID = 255, .iUnitID = 255}, "UpdateLightColor 1 0 0 1;"},
        {{.eWindowType = 53, .iID = 255, .iUnitID = 0, .bRemove = true},
         "OnChangeScenceShaderColor 0 1 0 0;"},
        {{.eWindowType = 53, .iSkillID = 1}, "OnChangeSceneMaterial 1;"},
        {{.eWindowType = 55, .iRemoveTime = In(0)}, "RaceStartCountDown 0;"},
        {{.eWindowType = 55, .iRemoveTime = In(-1)}, ""},
        {{.eWindowType = 56}, "UI_MapMechinismInfo_Update message56;"},
        {{.eWindowType = 57, .iUnitID = 4, .fValue1 = 0.5f}, "BossAnger 4 0.5;"},
        {{.eWindowType = 59}, "UpdataWorldBoss message59;"},
        {{.eWindowType = 59, .iID = 8}, "UpDataBossHpValue 8;UpdataWorldBoss message59;"},
        {{.eWindowType = 62, .fValue1 = 1, .kDebugStr = "go"}, "GuanQiaShowNoticTitle True go;"},
        {{.eWindowType = 62, .kDebugStr = "go"}, "GuanQiaShowNoticTitle False ;"},
        {{.eWindowType = 64, .iRemoveTime = In(1)}, "PlayLineAni message64;"},
        {{.eWindowType = 64, .iRemoveTime = In(0)}, ""},
        {{.eWindowType = 65, .iRemoveTime = 6, .fValue1 = 1.5f}, "select 6 1.5;"},
        {{.eWindowType = 77}, "MapLineCast message77;"},
        {{.eWindowType = 77, .iResID = 3, .bRemove = true}, "RemoveMiniMapFlyEffect 3;"},
        {{.eWindowType = 89, .iSkillID = 12}, "step 12;"},
        {{.eWindowType = 90, .iRemoveTime = 9, .iValue1 = 1}, "AddSurrenderMessage 1 9;"},
    };
    for (const auto& [message, expected] : cases) {
        Send(message);
        EXPECT_EQ(std::exchange(heard, {}), expected) << message.eWindowType;
    }
}

TEST_F(RoutesTest, MessagesChangeSeatsAndMissions)
{
    const GeUnit& enemy = match.Hero(5);
    Send({.eWindowType = BWT_ONLINE_STATU, .iUnitID = enemy.GetID()});
    EXPECT_FALSE(match.Race().GetPlayerOnline(5));
    Send({.eWindowType = BWT_HERO_SEAT, .iID = enemy.GetID(), .iValue1 = 1});
    EXPECT_EQ(&match.Hero(1), &enemy);
    EXPECT_EQ(match.Race().GetPlayerCamp(1), enemy.GetCamp());

    const auto& quests = GeDataMgr::Instance().Town.GetGuanQiaQuestInfo();
    const auto report = [&](const char* id) {
        Send({.eWindowType = BWT_RACEMISSIONUI,
              .iSkillID = static_cast<int>(String2ID(id)),
              .iResID = 2,
              .iUnitID = 1});
        const BeQuestInfo& quest = quests.At(String2ID(id));
        return Format("{0} {1}/{2}", quest.kMissionName, quest.iNum, quest.iNeedNum);
    };
    EXPECT_EQ(report("Q101"), "驱赶狼群 2/4");
    EXPECT_EQ(match.Errors(), "");
    EXPECT_EQ(report("Q999"), " 2/9999");
    EXPECT_NE(match.Errors().find("this is no id:Q999"), std::string::npos);
}

TEST_F(RoutesTest, AUnitHasOneTaskMarkAtATimeAndABossNoticeEnds)
{
    const int unit = match.Hero().GetID();
    for (const int end : {1000, -1000}) // the second has passed
        Send({.eWindowType = BWT_BOSS_FRESHTIME, .iRemoveTime = In(end), .fValue1 = 2000, .fValue2 = 3000});
    Send({.eWindowType = BWT_RACEMISSIONNPCFLAG, .iID = 1, .iUnitID = unit});
    Send({.eWindowType = BWT_RACEMISSIONNPCFLAG, .iID = 3, .iUnitID = unit});
    match.RunFrames(10);
    EXPECT_TRUE(EffectsOf(30000).empty());
    EXPECT_EQ(EffectsOf(41054).at(0)->GetPosY(), 3000);

    match.SkipSeconds(3);
    EXPECT_TRUE(EffectsOf(41054).empty());
    EXPECT_EQ(EffectsOf(30002).at(0)->GetShareData().iTarUnitID, unit);
    Send({.eWindowType = BWT_RACEMISSIONNPCFLAG, .iID = 4, .iUnitID = unit});
    match.RunFrames(10);
    EXPECT_TRUE(EffectsOf(30002).empty());
    EXPECT_EQ(match.Errors(), "");
}

TEST_F(RoutesTest, EachUnitHasItsTaskMarkAgainAfterALostLink)
{
    const auto countMarks = [this] {
        for (const int seat : {0, 1, 2})
            Send({.eWindowType = BWT_RACEMISSIONNPCFLAG, .iID = 1, .iUnitID = match.Hero(seat).GetID()});
        match.RunFrames(10);
        return EffectsOf(30000).size();
    };
    ASSERT_EQ(countMarks(), 3u);
    ASSERT_TRUE(match.LoseLink());
    GeEffectMgr::Instance().AddClientEffect(1000, 30001, 0, 0, 0, 0); // so that the marks get other ids
    EXPECT_EQ(countMarks(), 3u);
}

TEST_F(RoutesTest, AUnitIsTintedForAWhileAndLearnsItsDefences)
{
    const GeUnit& hero = match.Hero();
    const int unit = hero.GetID();
    constexpr uint32_t kRed = 0xFFFF0000;
    Send({.eWindowType = BWT_UNITCOLOR,
          .iRemoveTime = In(1500),
          .iResID = In(100),
          .iUnitID = unit,
          .iValue1 = kRed});
    match.RunFrames(15);
    EXPECT_EQ(hero.Tint.Current().color, kRed);
    match.RunFrames(45);
    EXPECT_EQ(hero.Tint.Current().color, COLOR_DEFAULT);

    Send({.eWindowType = BWT_QUERY_UNIT_ATTR, .iUnitID = unit, .aiDatas = {150, 250, 0, 0, 50}});
    Send({.eWindowType = BWT_QUERY_UNIT_ATTR, .iUnitID = unit, .aiDatas = {1, 2, 3, 4}});
    const auto& values =
        need(FeActorManager::GetActor(hero.Body.GetActor())->Get<UIUnitProperty>(), "values");
    EXPECT_EQ((Vector3{values.Armor, values.MagicArmor, values.RegenMP}), (Vector3{1.5f, 2.5f, 0.5f}));
    EXPECT_EQ(match.Errors(), "");
}

TEST_F(RoutesTest, TheCameraFliesTurnsShakesIsLockedAndComesBack)
{
    const GeRaceCamera& commands = GeRaceCamera::Instance();
    const FeGamera& camera = FeGamera::Instance();
    const auto focus = [&] { return Vector2{camera.GetFoucsPos2().x, camera.GetFoucsPos2().y}; };
    const auto wayTo = [&](Vector2 point) { return std::hypot(focus().x - point.x, focus().y - point.y); };

    match.RunFrames(30);
    const Vector2 home = focus();
    Send({.eWindowType = BWT_CAMARA_SET, .bRemove = true});
    Send({.eWindowType = BWT_CAMARA_AToB,
          .iSkillID = 40,
          .iRemoveTime = In(200),
          .iResID = 25,
          .fValue1 = 4000,
          .fValue2 = 4000,
          .fValue3 = 6000,
          .fValue4 = 7000});
    match.RunFrames(4);
    EXPECT_GT(camera.CurDistance, 30);
    match.RunFrames(8);
    EXPECT_LT(wayTo({6000, 7000}), 1);

    Send({.eWindowType = BWT_CAMARA_ROTATE, .iID = 1, .iRemoveTime = In(200), .iUnitID = 0, .fValue1 = 10});
    Send({.eWindowType = BWT_CAMARA_SHAKE, .iID = 5, .iRemoveTime = In(200)});
    EXPECT_TRUE(commands.HasCommand(CameraPriority::Rotate) && commands.HasCommand(CameraPriority::Shake));
    match.RunFrames(12);

    FeGamera::Instance().OnDistance(-10);
    Send({.eWindowType = BWT_CAMARA_RESET});
    match.RunFrames(30);
    EXPECT_LT(wayTo(home), 10);
    EXPECT_FLOAT_EQ(camera.CurDistance, camera.DefaultDistance);

    Send({.eWindowType = BWT_CAMARA_LOCK, .iID = 1, .fValue1 = 1, .fValue2 = 2, .fValue3 = 3, .fValue4 = 4});
    EXPECT_EQ(
        (Vector4{camera.GetLockLeft(), camera.GetLockRight(), camera.GetLockTop(), camera.GetLockBottom()}),
        (Vector4{1, 2, 3, 4}));
    EXPECT_LT(wayTo({2, 3}), 1) << "at once, though the hero stands";
    Send({.eWindowType = BWT_CAMARA_LOCK});
    EXPECT_LT(wayTo(home), 10);
    FeGamera::Instance().SetRotateX(70);
    Send({.eWindowType = BWT_CAMARA_LOCK});
    EXPECT_NEAR(camera.GetRotateX(), 70, 0.1f) << "a turned camera stays turned";
    EXPECT_EQ(match.Errors(), "");
}

} // namespace
} // namespace zolt
