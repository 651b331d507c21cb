#include "base/flow/Clock.h"
#include "controls/casts/AimCamera.h"
#include "controls/operates/AimMarks.h"
#include "core/events/Raise.h"
#include "core/events/Subscriptions.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "tests/controls/ControlledScene.h"
#include "tests/support/AllocationCount.h"
#include "ui/windows/UIConfig.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using enum OperateTipConditionType;

bool ShowsAnyMark()
{
    for (int type = E_CIRCLE; type <= E_FAN_LOCK; ++type)
        if (Mark(static_cast<IndicatorType>(type)).visible()) return true;
    return false;
}

TEST(Casts, EachKindTapsDragsAndCancels)
{
    ControlledScene scene;
    scene.Add(6, "U102", 2, {300, 0});
    scene.Add(21, "US11", 2, {0, 400});
    const struct
    {
        const char* skill;
        IndicatorType mark;
        const char *tapped, *dragged; // half of the way north
    } kinds[] = {
        {"H302", E_CIRCLE, "unit 0", "unit 0"},         {"H301", E_RECT, "unit 6", "at 0 80"},
        {"H103", E_RECT, "unit 6", "at 0 80"},          {"H104", E_FAN_SECTOR120, "unit 6", "at 0 40"},
        {"H203", E_CIRCLE_RANGE, "at 30 0", "at 0 40"}, {"H303", E_FAN_LOCK, "unit 6", "unit 21"},
    };
    for (const auto& kind : kinds) {
        SCOPED_TRACE(kind.skill);
        scene.Hold(kind.skill, 800, 200);
        scene.skill->iEffectAngle = {};
        EXPECT_EQ(scene.Tap(), kind.tapped);

        scene.Press();
        scene.Drag(90, 0.5f);
        EXPECT_TRUE(Mark(kind.mark).visible());
        EXPECT_EQ(Mark(kind.mark).color(), kTargetNothingColor);
        const size_t allocations = AllocationCount();
        scene.Drag(90, 0.5f);
        EXPECT_EQ(AllocationCount(), allocations);
        EXPECT_EQ(scene.Release(), kind.dragged);

        scene.Press().SetCurrentOperateValid(false);
        scene.Drag(90);
        EXPECT_EQ(Mark(kind.mark).color(), kTargetInvalidColor);
        EXPECT_EQ(scene.Release(), "");
        EXPECT_FALSE(ShowsAnyMark());
        EXPECT_EQ(scene.Operates().CurrentRaceOperate(), nullptr);
    }
    EXPECT_EQ(scene.Errors(), "");
}

TEST(Casts, TheRuleSaysWhereATappedAreaLands)
{
    ControlledScene scene;
    scene.Hold("H203", 800, 200);
    const auto tap = [&](uint32_t rule) {
        scene.Rule("T001").uiSkillTargetPosType = rule;
        return scene.Tap();
    };
    EXPECT_EQ(tap(0), "");
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_MAXDISTANCECAST), "at 80 0");
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_MAXDISTANCECAST |
                  TARGETSELECTION_SKILLTARGETPOSTYPE_DONOTHING),
              "");
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_MINDISTANCECAST), "at 2 0");

    scene.Add(21, "US11", 2, {0, 700});
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETFRONT), "at 0 50");
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_TARGETBEHIND), "at 0 80");
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_MINDISTANCEANYWAY), "at 2 0");
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_AREABESTPOS), "at 0 70");
    scene.Add(22, "US11", 2, {-300, 700});
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_AREABESTPOS), "at -15 70");
    scene.Add(6, "U102", 2, {200, 700});
    EXPECT_EQ(tap(TARGETSELECTION_SKILLTARGETPOSTYPE_AREABESTPOS), "at 20 70") << "a hero is worth the crowd";
}

TEST(Casts, TheMarksShowReachAndAreaAndGoWithTheHero)
{
    ControlledScene scene;
    const GeUnit& hero = *ControlledUnit();
    const struct
    {
        const char* skill;
        IndicatorType mark;
        float size; // metres
    } marks[] = {{"H302", E_CIRCLE, 4}, {"H203", E_CIRCLE, 16}, {"H203", E_CIRCLE_RANGE, 4}};
    for (const auto& [skill, mark, size] : marks) {
        SCOPED_TRACE(skill);
        scene.Hold(skill, 800, 200);
        scene.Press();
        scene.Send(hero, {.iChangeFlag = BSUDCF_POSX, .fPosX = hero.GetX() + 100, .fPosY = hero.GetY()});
        scene.Run(5 * scene.kFrame);
        scene.Operates().Update(scene.kFrame);
        EXPECT_FLOAT_EQ(Mark(mark).go()->LocalScale().x, size);
        EXPECT_NEAR(Mark(mark).GetPosition().x, hero.GetDisplayX() / 100, 0.01f);
        scene.Release();
    }
}

TEST(Casts, TheStickPicksAHeroBeforeANearerSoldier)
{
    ControlledScene scene;
    scene.Hold("H303", 800, -1);
    const GeUnit& soldier = scene.Add(21, "US11", 2, Heading(0.1f) * 400);
    const GeUnit& hero = scene.Add(6, "U102", 2, Heading(0.45f) * 400);

    scene.Press();
    scene.Drag(0);
    EXPECT_TRUE(hero.Marks.IsSelected());
    scene.Drag(-15);
    EXPECT_TRUE(soldier.Marks.IsSelected());
    EXPECT_FALSE(hero.Marks.IsSelected());
    scene.Drag(180);
    EXPECT_EQ(scene.Release(), "");
    EXPECT_EQ(scene.tips, std::vector{Operate_No_Target});

    scene.Hold("H401", 700, -1);
    scene.Press().SetSpellToSelf(true);
    scene.Drag(180);
    EXPECT_EQ(scene.Release(), "unit 1");
}

TEST(Casts, AChargeStretchesTheDash)
{
    ControlledScene scene;
    scene.Hold("H103", 600, 100);
    RaceData().SetXuLiMaxHeight(0, 1000, scene.kSlot);
    for (const auto& [needed, metres] : {std::pair{200, 8.0f}, {50, 10.0f}, {0, 10.0f}}) {
        RaceData().SetXuLiPerfectTime(0, needed, scene.kSlot);
        RaceData().SetXuLiStartTime(toInt(Clock::time * 1000) - (needed ? 100 : 0));
        scene.Press();
        EXPECT_FLOAT_EQ(Mark(E_RECT).go()->LocalScale().z, metres);
        EXPECT_EQ(scene.Release(), "at 60 0");
    }
}

TEST(Casts, TheCameraRisesAndFollowsTheAimAndComesBack)
{
    ControlledScene scene;
    FeGamera& camera = FeGamera::Instance();
    camera.SetCameraHeight(22, true, false);
    scene.Hold("H301", 900, 100);
    scene.Rule("T001").iCameraChange = {30, 31, 32, 33, 300}; // cut short
    scene.Rule("T001").uiSkillTargetPosType = TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVE;
    const auto distanceAfter = [&](int tenths) {
        for (int tenth = 0; tenth < tenths; ++tenth)
            TimerManager::Instance().Update(100);
        return camera.CurDistance;
    };

    scene.Press();
    scene.Drag(0);
    EXPECT_TRUE(GeRaceCamera::Instance().HasCommand(CameraPriority::Bind));
    EXPECT_FLOAT_EQ(distanceAfter(1), 24);
    EXPECT_FLOAT_EQ(distanceAfter(10), 30);
    scene.Release();
    EXPECT_FALSE(GeRaceCamera::Instance().HasCommand(CameraPriority::Bind));
    EXPECT_FLOAT_EQ(distanceAfter(3), 30);
    EXPECT_FLOAT_EQ(distanceAfter(10), 22);
}

TEST(Casts, TheCameraGoesToTheSideOfAFarAim)
{
    UIConfig& config = UIConfig::Instance();
    config.OperateCameraLeftRightMinDis = 900;
    config.OperateCameraLeftRightMaxDis = 1600;
    EXPECT_EQ(GetCastCameraFocusPos({}, {1500, 0}), (Vector2{600, 0}));
    EXPECT_EQ(GetCastCameraFocusPos({}, {-1500, 0}), (Vector2{-600, 0}));
}

/// The camera looks past the point on which it is focused.
class MapScene : public ControlledScene
{
public:
    MapScene()
    {
        FeGamera::Instance().SetCameraParamFormTable(false, 0, 0, 0, 0, 1, 2, 3, 0, 0, 0);
        ControlsServices::Instance().minimap = {[this] { return isOpen; }, [this] { return isOpen = true; },
                                                [this] { isOpen = false; }};
        m_events.Add(events::UI_UpdateSkillButtonTowerDefense, [this](const UIEvent&) { ++cancels; });
    }

    void Look(Vector2 offset)
    {
        FeGamera::Instance().SetFoucsPos(kMiddle.x + offset.x, kMiddle.y + offset.y);
        Operates().Update(kFrame);
    }
    std::string TapMap(Vector2 offset, bool isOnMap = true)
    {
        Look(offset);
        Raise(events::UI_Minimap_MapCastEvent, {.BoolParam = isOnMap});
        return Sent();
    }

    bool isOpen = false;
    int cancels = 0;

private:
    Subscriptions m_events;
};

TEST(MapCasts, TheMapStaysOpenUntilAPlaceInReachIsTapped)
{
    MapScene scene;
    scene.Hold("H502", 3000, 300);
    EXPECT_EQ(scene.Tap(), "");
    EXPECT_EQ(scene.TapMap({3100, 0}), "");
    EXPECT_TRUE(scene.isOpen);
    EXPECT_EQ(Mark(E_CIRCLE_RANGE).color(), kTargetInvalidColor);
    EXPECT_FLOAT_EQ(Mark(E_CIRCLE_RANGE).GetPosition().x, (MapScene::kMiddle.x + 3100) / 100);
    EXPECT_EQ(scene.TapMap({2000, 1000}), "at 200 100");
    EXPECT_FALSE(scene.isOpen || ShowsAnyMark());
    EXPECT_EQ(scene.cancels, 0);

    scene.Tap();
    EXPECT_EQ(scene.TapMap({}, false), "");
    EXPECT_EQ(scene.TapMap({}), "");
    EXPECT_EQ(scene.cancels, 1);
    EXPECT_EQ(scene.tips, (std::vector{Operate_Out_Range, Operate_Map_Cancel}));

    scene.Tap();
    GeRaceCamera& camera = GeRaceCamera::Instance();
    camera.PushCommand(std::make_shared<BindPosCameraCommand>(std::make_shared<CameraBindPosition>()));
    camera.UpdateRaceCamara(MapScene::kFrame);
    ControlledUnit()->m_iDeathStartTime = 1; // the flag follows later
    scene.Operates().CurrentRaceOperate()->Reset();
    EXPECT_FALSE(camera.HasCommand(CameraPriority::BindPosition));
    EXPECT_EQ(camera.GetCurrentX(), MapScene::kMiddle.x) << "it is back at the dead hero";
}

TEST(MapCasts, TheAimAndTheCameraRestWithTheStick)
{
    MapScene scene;
    GeRaceCamera& camera = GeRaceCamera::Instance();
    scene.Hold("H504", 2000, 300);
    scene.skill->fValueG = {};
    scene.Rule("T001").uiSkillTargetPosType = TARGETSELECTION_SKILLTARGETPOSTYPE_CAMERAMOVE;
    camera.SetEngineCamera(MapScene::kMiddle.x, MapScene::kMiddle.y);
    scene.Press();
    for (int frame = 0; frame < 10; ++frame) {
        scene.Drag(0, 0);
        camera.UpdateRaceCamara(MapScene::kFrame);
    }
    EXPECT_EQ(camera.GetCurrentX(), MapScene::kMiddle.x);
    scene.Drag(0, 0.5f);
    EXPECT_EQ(scene.Release(), "at 100 0");
}

TEST(MapCasts, ASecondTapSendsATeleportHome)
{
    MapScene scene;
    scene.Hold("H502", 3000, 300);
    scene.Tap();
    EXPECT_EQ(scene.Tap(), "");
    EXPECT_EQ(scene.tips, std::vector{Operate_Map_Cancel});

    scene.Hold("IA01", 30000, 300);
    scene.skill->uiOperateType = SKILL_OPERATETYPE_MAPSKILL;
    scene.Tap();
    EXPECT_EQ(scene.Tap(), "at -672 -672");
    EXPECT_FALSE(scene.isOpen);
}

TEST(MapCasts, AUnitIsPickedOnTheMapOrWithTheStick)
{
    MapScene scene;
    scene.Hold("H503", 3000, 800);
    scene.Add(6, "U102", 2, {2000, 0});
    scene.Add(21, "US11", 2, {2300, 0});
    scene.Add(22, "US11", 2, {0, 500});

    scene.Tap();
    EXPECT_EQ(scene.TapMap({-2000, 0}), "");
    EXPECT_EQ(scene.TapMap({2200, 0}), "unit 21");
    EXPECT_EQ(scene.tips, std::vector{Operate_No_Target});

    scene.Tap();
    scene.Look({3100, 0}); // the stick aims round the hero all the same
    scene.Press();
    scene.Drag(90);
    EXPECT_FALSE(scene.isOpen);
    EXPECT_EQ(scene.Release(), "unit 22");
    EXPECT_EQ(scene.cancels, 1); // by the second reset, with the stick still held
}

TEST(MapCasts, TheShopAtHomeStandsForTheHome)
{
    MapScene scene;
    scene.Hold("H503", 3000, 800);
    scene.skill->uiTargetType = ~0u;
    scene.Add(21, "B007", 1, {2000, 0});
    scene.Tap();
    EXPECT_EQ(scene.TapMap({2000, 0}), "at -672 -672");
}

} // namespace
} // namespace zolt
