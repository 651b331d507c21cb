// What the frame of a match shows only when it is told to: bosses, stages, casts, words over units.

#include "base/containers/CommonObjPool.h"
#include "base/flow/CoroutineMgr.h"
#include "base/text/Ids.h"
#include "core/resources/GameResource.h"
#include "devtools/tour/Sight.h"
#include "feed/link/DllInterfaceMgr.h"
#include "host/system/Input.h"
#include "hud/minimap/FeMapFow.h"
#include "hud/minimap/UIMinimap.h"
#include "hud/pops/PopMessageManager.h"
#include "hud/pops/UINpcName.h"
#include "hud/pops/UINpcTalk.h"
#include "hud/status/HUDPanel.h"
#include "hud/status/UIHeroGroupDialogPanel.h"
#include "hud/status/UIWidgetPanel.h"
#include "match/camera/FeGamera.h"
#include "script/CallLuaFunctions.h"
#include "tests/support/RunningMatch.h"
#include "ui/windows/UIManager.h"

#include <gtest/gtest.h>
#include <thread>

namespace zolt {

namespace {

class FrameMessagesTest : public testing::Test
{
protected:
    void Begin(LaunchWishes wishes = {.match = "Practice"})
    {
        ASSERT_TRUE(match.Begin(std::move(wishes))) << match.Errors();
        match.RunFrames(10);
    }
    void TearDown() override { EXPECT_EQ(match.Errors(), ""); }

    static void Send(BeShareUIWindowData message) { UIManager::Instance().AddNewWindowData(message); }
    static int In(int milliseconds) { return GeMain::Instance().GetGameTime() + milliseconds; }
    static const std::string& TextOf(const UIBase& window, const char* child)
    {
        return need(window.FindChild<host::Text>(child), "a text").GetText();
    }
    static float FillOf(const UIBase& window, const char* child)
    {
        return need(window.FindChild<host::Image>(child), "an image").FillAmount();
    }

    /// The match is no stage, so the window is made while it is taken for one.
    template<class Window>
    void InitAsOnAStage(Window& window, const char* name)
    {
        const int map = match.Race().GetRaceMapID();
        match.Race().SetRaceMapID(static_cast<int>(String2ID("G101")));
        const auto source = GameResource::Load<host::Template>("UI/UIRace", name);
        window.Init(source->Root().Clone(RaceUI<Window>()->gameObject->Parent()));
        match.Race().SetRaceMapID(map);
    }

    RunningMatch match;
};

TEST_F(FrameMessagesTest, TheBarOfAFinalBossFollowsItsLifeWhileItIsNear)
{
    Begin();
    HUDPanel& panel = *RaceUI<HUDPanel>();
    const UIBossHp& bar = *panel.FindChild<UIBossHp>("BossHp");
    GeUnit& boss = match.Hero(2);
    const_cast<UnitTable&>(boss.Row()).uiProperty |= UNIT_PROPERTY_FINALBOSS;
    panel.AddHudItem(boss.GetID());
    Send({.eWindowType = BWT_RACEFBOSS_NUQIUI, .iUnitID = boss.GetID(), .fValue1 = 0.5f});
    match.RunFrames(4);
    ASSERT_TRUE(bar.IsShown());
    EXPECT_EQ(TextOf(panel, "HpNum"), "X5");
    EXPECT_EQ(FillOf(panel, "SkillCd"), 0.5f);

    boss.SetCurHp(boss.GetMaxHp() / 2);
    panel.OnUpdate(66);
    EXPECT_GT(boss.UserData.GetUD_Float(UDK_LastHp), boss.GetCurHp());
    for (int pass = 0; pass < 2000; ++pass)
        panel.OnUpdate(66);
    EXPECT_EQ(TextOf(panel, "HpNum"), "X3");

    match.RunScript(R"(UIManager.Instance:GetRaceUI("UIMinimap"):DragBeginMoveMap(3000, 3000))");
    match.RunFrames(6);
    EXPECT_FALSE(bar.IsShown());
}

TEST_F(FrameMessagesTest, AStageShowsItsProgressAndScore)
{
    Begin();
    HUDPanel panel;
    InitAsOnAStage(panel, "HUDPanel");
    host::Node& progress = *panel.FindChild("GuanQiaJinDu");
    EXPECT_FALSE(progress.IsActive());
    Send({.eWindowType = BWT_GUANQIASBARUI,
          .iRemoveTime = In(65000),
          .fValue1 = 1,
          .fValue2 = 4,
          .fValue3 = 1,
          .kDebugStr = "1/4"});
    Send({.eWindowType = BWT_GUANQIASBARUI, .iID = 1, .fValue1 = 3, .kDebugStr = "3/4"});
    EXPECT_EQ(FillOf(panel, "GuanQiaJinDuBar/Progress"), 0.75f);
    EXPECT_EQ(TextOf(panel, "GuanQiaJinDuBar/ValueText"), "3/4");
    EXPECT_EQ(TextOf(panel, "GuanQiaJinDuBar/Time"), "01 : 05");

    const auto markers = [&] { return progress.GetAllInChildren<host::Animation>().size(); };
    for (int marker = 0; marker < 7; ++marker)
        Send({.eWindowType = BWT_UIANIMATION, .iRemoveTime = In(1000)});
    match.RunFrames(10);
    panel.OnUpdate(66);
    EXPECT_EQ(markers(), 7u);
    match.SkipSeconds(5);
    panel.OnUpdate(66);
    EXPECT_EQ(markers(), 0u);
    Send({.eWindowType = BWT_GUANQIASBARUI, .iID = 2});
    EXPECT_FALSE(progress.IsActive());
    panel.Finialize();

    UIWidgetPanel hub;
    InitAsOnAStage(hub, "UIWidgetPanel");
    match.Race().SetPlayerMVPScore(0, 10000);
    match.RunFrames(20);
    EXPECT_EQ(TextOf(hub, "Txt_ScoreGrade"), "5");
    const auto& drawn = hub.FindChild<host::Text>("Txt_ScoreGrade")->GetLayout().Units();
    EXPECT_EQ(drawn.size(), 3u) << "SS and its end";
    EXPECT_NE(TextOf(hub, "Txt_ScoreValue").find("10000"), std::string::npos);
    hub.Finialize();
}

TEST_F(FrameMessagesTest, TheCastBarPassesOverShortCastsAndEndsWithItsOwn)
{
    Begin();
    const SkillCastBar& bar = *RaceUI<HUDPanel>()->FindChild<SkillCastBar>("SkillCastBar");
    const auto skill = static_cast<int>(String2ID("H101"));
    const auto cast = [&](int type, int length) {
        Send({.eWindowType = type,
              .iSkillID = skill,
              .iRemoveTime = In(length),
              .fValue3 = static_cast<float>(In(0))});
        return bar.IsShow;
    };
    EXPECT_FALSE(cast(BWT_SPELL_CAST, 499));
    EXPECT_FALSE(cast(BWT_SPELL_EFFECT, 749));
    EXPECT_TRUE(cast(BWT_TPBAR, 100));
    EXPECT_TRUE(cast(BWT_SPELL_EFFECT, 2000)); // the same skill goes on, and another one has to wait
    Send({.eWindowType = BWT_SPELL_CAST, .iSkillID = skill + 1, .iRemoveTime = In(9000)});
    match.RunFrames(4);
    EXPECT_TRUE(TextOf(*RaceUI<HUDPanel>(), "SkillCastBar/Time").ends_with("/2.0"));
    Send({.eWindowType = BWT_SPELL_CAST, .iSkillID = skill + 1, .bRemove = true});
    EXPECT_TRUE(bar.IsShow);
    Send({.eWindowType = BWT_SPELL_CAST, .iSkillID = skill, .bRemove = true});
    EXPECT_FALSE(bar.IsShow);
}

TEST_F(FrameMessagesTest, TheViewOfACastAcrossTheMapGoesThereAndBack)
{
    FeGamera& camera = FeGamera::Instance();
    Begin();
    camera.SetCameraParamFormTable(false, 0, 0, 0, 0, 1, 2, 3, 0, 0, 0); // it looks past its point
    camera.SetFoucsPos(8000, 7000);
    Send({.eWindowType = BWT_SPELL_CAST,
          .iSkillID = static_cast<int>(String2ID("H101")),
          .iRemoveTime = In(9000),
          .iValue1 = 1,
          .fValue1 = 9000,
          .fValue2 = 6000});
    match.RunFrames(2);
    for (const float x : {9000, 8000, 9000}) {
        match.TapAt(sight::TouchPoint("SkillCastBar/ViewChange").value());
        match.RunFrames(2);
        EXPECT_EQ(camera.GetFocusedPoint().x, x);
    }
}

TEST_F(FrameMessagesTest, HeroesGreetShopsAreNamedAndUnitsTalk)
{
    Begin({});
    EXPECT_EQ(RaceUI<UINpcName>()->gameObject->GetAllInChildren<host::Text>().size(), 1u); // the own fountain

    match.Race().GetRacePlayerData(0)->iHeroTypeID = String2ID("U101");
    match.Race().GetRacePlayerData(1)->iHeroTypeID = String2ID("U104");
    const UIHeroGroupDialogPanel& dialog = *RaceUI<UIHeroGroupDialogPanel>();
    EXPECT_TRUE(match.RunUntil([&] { return dialog.IsVisible(); }, 400)) << "after the win condition";
    EXPECT_NE(TextOf(dialog, "Panel/Text_2"), "");
    EXPECT_FALSE(dialog.FindChild("Head_3")->IsActive());

    Send({.eWindowType = BWT_TALKUI,
          .iRemoveTime = In(2000),
          .iUnitID = match.Hero().GetID(),
          .kDebugStr = "halt"});
    EXPECT_EQ(TextOf(*RaceUI<UINpcTalk>(), "Body/content"), "halt");
}

TEST_F(FrameMessagesTest, APopThatOutlivesItsPoolOrItsMatchGoesQuietly)
{
    Begin({});
    match.RunFrames(30); // until the camera has found the hero
    const auto pop = [&](float milliseconds) {
        Send({.eWindowType = BWT_BUDONG,
              .iUnitID = match.Hero().GetID(),
              .fValue1 = milliseconds,
              .kDebugStr = "held"});
        return Ref<HUDPopCustomTween>(
            PopMessageManager::Instance().Owner().GetInChildren<HUDPopCustomTween>());
    };
    const auto first = pop(200);
    ASSERT_TRUE(first && first->IsPlaying());
    CommonObjPoolMgr<Ref<host::Node>>::Instance().Clear();
    match.RunFrames(12);
    EXPECT_FALSE(first);

    const auto second = pop(600000);
    ASSERT_TRUE(second);
    ASSERT_TRUE(match.Surrender());
    EXPECT_FALSE(second);
}

TEST_F(FrameMessagesTest, TheFogKeepsItsVisionWhenTheLibraryGivesNone)
{
    Begin();
    const auto fogAfterTwoBuilds = [&] {
        for (int build = 0; build < 2; ++build) {
            const auto before = FeMapFow::Instance().GetFowMapTexture();
            EXPECT_TRUE(match.RunUntil([&] {
                std::this_thread::sleep_for(std::chrono::milliseconds(10)); // the worker keeps real time
                return FeMapFow::Instance().GetFowMapTexture() != before;
            }));
        }
        return std::ranges::count(FeMapFow::Instance().GetFowMapTexture()->Pixels(), kFogged);
    };
    const auto fogged = fogAfterTwoBuilds();
    constexpr int kNoSuchCamp = 99;
    void* vision = nullptr;
    ASSERT_FALSE(DllInterfaceMgr::GeVisionMgr_GetVision(&vision, kNoSuchCamp, 256 * 256));
    // Stops the scripts, which would ask after that camp, and with them a build of the fog.
    for (int frame = 0; frame < 12; ++frame) {
        CoroutineMgr::Instance().Race.StopAllCoroutines();
        match.RunFrames(1);
    }
    match.Race().SetSelfCamp(kNoSuchCamp);
    EXPECT_NEAR(static_cast<double>(fogAfterTwoBuilds()), static_cast<double>(fogged), 200);
}

TEST_F(FrameMessagesTest, ASecondAimAtTheSamePlaceIsReportedAgain)
{
    Begin();
    UIMinimap& map = *RaceUI<UIMinimap>();
    match.RunScript("looks = 0; function SendWatchPoint(x) if x > 0 then looks = looks + 1 end end");
    CallLuaFunctions::Init();
    for (int aim = 0; aim < 2; ++aim) {
        map.SetMapMode(UIMM_Cast);
        match.RunFrames(2);
        const Vector2 middle = map.Input.MapBox().ScreenBounds().Center() + Vector2{100, 0};
        match.TapAt(middle, 2);
    }
    match.RunScript(R"(assert(looks == 2, looks)
        local map = UIManager.Instance:GetRaceUI("UIMinimap")
        local isOnMap, point = map:ScreenToMapPoint(Vector2(-500, 0), nil)
        assert(not isOnMap and point.x < 0 and map:LimitPos(point).x > 0))");
}

TEST_F(FrameMessagesTest, WhoLooksAgainWhereHeLookedWhileDeadIsReportedAgain)
{
    Begin();
    match.RunScript("looks = 0; function SendWatchPoint(x) if x > 0 then looks = looks + 1 end end");
    CallLuaFunctions::Init();
    for (const uint32_t flags : {uint32_t{BUF_DEAD | BUF_RELIVE}, 0u}) {
        match.Hero().LogicUpdateUnitDataWithContext({}, {.iChangeFlag = BSUDCF_FLAG, .iFlag = flags}, false);
        match.TapAt(RaceUI<UIMinimap>()->Input.MapBox().ScreenBounds().Center());
    }
    match.RunScript("assert(looks == 2, looks)");
}

} // namespace

} // namespace zolt
