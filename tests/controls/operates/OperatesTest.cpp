#include "controls/operates/AimMarks.h"
#include "controls/operates/GeUtility.h"
#include "core/events/Events.h"
#include "core/events/Subscriptions.h"
#include "match/dispatch/GeMain.h"
#include "tests/controls/ControlledScene.h"
#include "ui/windows/UIConfig.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(Operates, AnotherSlotCancelsTheOneThatIsHeld)
{
    ControlledScene scene;
    scene.Hold("H301", 900, 100);
    RaceOperate& held = scene.Press();
    for (const auto& [slot, type] : {std::pair{2, SKILL_OPERATETYPE_XIANXING}, {3, SKILL_OPERATETYPE_QUYU}}) {
        scene.Drag(90);
        scene.Operates().SetCurrentOperate(slot, scene.Operates().GetOperate(type));
        EXPECT_FALSE(held.GetStickControl()) << "or the next tap would go north";
    }
    EXPECT_EQ(held.GetLogicIndex(), -1);
    EXPECT_FALSE(Mark(E_RECT).visible());
    EXPECT_EQ(scene.Release(), "");
    EXPECT_EQ(scene.Operates().CurrentOperateIndex(), 3);
}

TEST(Operates, TheyMayBeReplacedInTheMiddleOfACast)
{
    ControlledScene scene;
    scene.Hold("H301", 900, 100);
    Subscriptions listeners;
    listeners.Add(events::ResetLastSendJoyTime, [&] { scene.Operates().RegisterOperates(false, false); });
    const Ref<RaceOperate> first = &scene.Press();
    EXPECT_EQ(scene.Release(), "at 90 0");
    host::Host::Step(0);
    EXPECT_FALSE(first);

    EXPECT_EQ(scene.Tap(), ""); // by touch nothing is aimed
    EXPECT_EQ(scene.Operates().GetOperate(SKILL_OPERATETYPE_MAPSKILL), nullptr);
}

TEST(Operates, ThePlayersSettingChoosesTheRuleOfOneSkill)
{
    ControlledScene scene;
    scene.Hold("H301", 900, 100);
    SkillTableMgr::Get().AddTable(String2ID("IA25"), scene.skill);
    RaceData().GetSkillInfo(scene.kSlot, -1).m_iSkillId = String2ID("IA25");
    scene.Rule("T003").uiSkillTargetPosType = TARGETSELECTION_SKILLTARGETPOSTYPE_DONOTHING;
    TargetSelectionTableMgr::Get().AddTable(String2ID("T009"), &scene.Rule("T003"));
    TargetSelectionTableMgr::Get().AddTable(String2ID("T080"), &scene.Rule("T001"));

    EXPECT_EQ(scene.Tap(), "at 90 0");
    GeDataMgr::Instance().Global.SetSettingSetCast(1);
    EXPECT_EQ(scene.Tap(), "");
}

TEST(Operates, AnAttackLocksWhatTheStickPointsAt)
{
    ControlledScene scene;
    scene.Add(21, "US11", 2, {0, 500});
    RaceOperate& attack = *scene.Operates().GetOperate(kAttackOperateType);
    const auto aim = [&](float radians) {
        attack.OnTouchBegin(kAttackOperateType, AttackFromType::Attack);
        scene.Sent();
        attack.OnTouchMove();
        attack.SetTargetDirection(radians);
        scene.Operates().Update(0);
        attack.OnTouchEnd();
        return scene.Sent();
    };
    EXPECT_EQ(aim(1.5f), "unit 21");
    attack.OnTouchBegin(kAttackOperateType, AttackFromType::Attack);
    attack.OnTouchEnd();
    EXPECT_EQ(scene.Sent(), "unit 21");
    scene.Units().PureDelUnit(21, true);
    attack.OnTouchBegin(kAttackOperateType, AttackFromType::Attack);
    attack.OnTouchEnd();
    EXPECT_EQ(scene.Sent(), "attack 1") << "it is gone";
    scene.Add(21, "US11", 2, {0, 500});

    GeMain::Instance().SetAttackOperateType(E_AT_ADVANCED_BUBING);
    GeDataMgr::Instance().Global.SetAttackTargetSelection(1);
    EXPECT_EQ(aim(1.5f), "attack 13");

    EXPECT_EQ(aim(0), "");
    EXPECT_EQ(RaceData().GetTargetUnitID(true), 0);
}

TEST(Operates, AChoiceOfShapesOpensItsWindowAndCastsNothing)
{
    ControlledScene scene;
    scene.Hold("H505", -1, -1);
    UIConfig::Instance().UnitMophSelectSkillIDList = {String2ID("H505")};
    int opened = 0;
    ControlsServices::Instance().toggleMorphSelect = [&](int, int slot) { opened = slot; };
    EXPECT_EQ(scene.Tap(), "");
    EXPECT_EQ(opened, scene.kSlot);
}

TEST(SendUnitSpell, ResolvesRefusesAndConverts)
{
    using enum AttackFromType;
    ControlledScene scene;
    const auto cast = [&](int slot, AttackFromType from, Vector2 offset, int unit = 0) {
        const TargetType type = unit ? TargetType::Unit : TargetType::Range;
        const bool isSent = GeUtility::SendUnitSpell(slot, unit, true, scene.kMiddle + offset, 0, type, from);
        const std::string sent = scene.Sent();
        EXPECT_EQ(isSent, !sent.empty());
        return sent;
    };
    scene.Hold("H301", 900, 100);
    RaceData().SetItemTypeId(0, String2ID("I401"), 2);
    scene.Add(6, "U102", 2, {0, -300});

    EXPECT_EQ(cast(18, ItemSkill, {}), "item 2 at 0 0");
    EXPECT_EQ(cast(17, ItemSkill, {}), "");
    EXPECT_EQ(cast(15, ItemSkill, {}), "");
    EXPECT_EQ(cast(1, Attack, {}), "");
    EXPECT_EQ(cast(1, Skill, {40000, -50000}), "at 2477 -4077");

    EXPECT_EQ(cast(1, Skill, {}, 6), "unit 6");
    scene.skill->uiTargetSelectionID = String2ID("T001");
    scene.Rule("T001").uiSkillTargetPosType = TARGETSELECTION_SKILLTARGETPOSTYPE_MAXDISTANCECASTTARGET;
    EXPECT_EQ(cast(1, Skill, {}, 6), "at 0 -90");

    ControlledUnit()->SetUnitCarryFlag(BUCF_CANNOTCONTROL);
    EXPECT_EQ(cast(1, Skill, {}), "");
    EXPECT_EQ(cast(18, ItemSkill, {}), "item 2 at 0 0"); // what isn't aimed still goes
}

TEST(SendUnitSpell, SingleSkillsHaveRulesOfTheirOwn)
{
    using enum OperateTipConditionType;
    ControlledScene scene;
    scene.Hold("H301", 900, 400);
    scene.skill->fValueA = {300};
    SkillTableMgr::Get().AddTable(String2ID("S206"), scene.skill);
    SkillTableMgr::Get().AddTable(String2ID("S225"), scene.skill);
    const auto canUse = [&](const char* skill, float ahead) {
        return GeUtility::UnitCanUseSkill(scene.kSlot, static_cast<int>(String2ID(skill)),
                                          scene.kMiddle + Vector2{ahead, 0});
    };
    EXPECT_FALSE(canUse("S225", 299));
    EXPECT_TRUE(canUse("S225", 300));
    EXPECT_FALSE(canUse("S206", 0));
    scene.Add(21, "US11", 2, {0, 300});
    EXPECT_TRUE(canUse("S206", 0));
    EXPECT_EQ(scene.tips,
              (std::vector{UnitUseSkillResultType_ERROR_S225, UnitUseSkillResultType_ERROR_S206}));
}

} // namespace
} // namespace zolt
