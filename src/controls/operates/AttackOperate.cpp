/*
 * Turns touches of the attack buttons into attack commands. A press attacks at once and draws the
 * reach; in the double stick mode a drag starts the aiming, where each update stores the enemy in
 * the stick's direction as the target in RaceData. The release attacks through the same function
 * as the press, which reads the target back from there, so the aim has to be updated before it.
 */
#include "controls/operates/AttackOperate.h"

#include "controls/operates/AimMarks.h"
#include "controls/targets/Directions.h"
#include "feed/link/ClientCommand.h"
#include "feed/model/MatchFacts.h"
#include "match/dispatch/GeMain.h"
#include "match/registry/GeUnitMgr.h"

namespace zolt {

namespace {

// The search, the fan and the aiming circle share this radius, so that the marks match the area
// that is searched.
constexpr float kLockRadius = 800;

} // namespace

void AttackOperate::OnTouchBegin(int, AttackFromType)
{
    m_isValid = true;
    m_firstLockUnitID = -1;
    const GeUnit* self = ControlledUnit();
    // A touch that begins without a living hero leaves the state Idle, so its moves and updates do
    // nothing.
    if (!self || self->IsDead()) return;
    AttackScheduleHandler();
    if (m_state == State::Idle) m_state = State::Pressed;
}

void AttackOperate::OnTouchMove()
{
    if (m_state == State::Pressed && RaceData().GetAttackDoubleStickMode()) m_state = State::BeginsToAim;
}

void AttackOperate::OnTouchEnd()
{
    if (m_state > State::Pressed) {
        Update(); // the aim may be a frame old
        // A release that is invalid or points at nobody sends no attack, and clears the target
        // with 0.
        if (m_isValid && m_firstLockUnitID > 0)
            AttackScheduleHandler();
        else
            RaceData().SetTargetUnitID(0, true, true);
    }
    Reset();
}

void AttackOperate::Update()
{
    const GeUnit* self = m_state == State::Idle ? nullptr : ControlledUnit();
    if (!self) return;
    if (m_state == State::Pressed) return ShowReach(*self);

    // Runs once per drag: ShowReach sized the circle for the attack range, and here it becomes
    // 1600 across.
    if (std::exchange(m_state, State::Aiming) == State::BeginsToAim) ShowMark(E_CIRCLE, 2 * kLockRadius);
    AttackJoyStickAngleSelectTarget(*self);
}

void AttackOperate::Reset()
{
    HideMarks({E_CIRCLE, E_CIRCLE_RANGE, E_FAN_LOCK});
    m_state = State::Idle;
    m_firstLockUnitID = -1;
    m_mark.Select(nullptr);
}

void AttackOperate::AttackScheduleHandler()
{
    const GeUnit* self = ControlledUnit();
    if (!self || self->HasUnitCarryFlag(BUCF_CANNOTATTACK)) return;
    const int target = RaceData().GetTargetUnitID(true);
    // Repeated presses while the hero runs to the same target send no new command, unless sending
    // is forced.
    if (IsAttacking(*self, target) && !GeMain::Instance().ForceSendAttackOperate) return;

    m_lastAttackUnitID = target;
    const AttackOperateType type = GeMain::Instance().GetAttackOperateType();
    // Only these two types name a unit. Other attacks are sent with position 0, 0, and the type
    // alone carries the player's preference for the nearest.
    if (target > 0 && (type == E_AT_DEFAULT_ATTACK || type == E_AT_ADVANCED_ATTACK)) {
        ClientCommand::SendHeroAttackUnit(self->GetID(), target);
        return;
    }
    const bool prefersNearest = GlobalData().GetAttackTargetSelection() == 1;
    const int attackType = prefersNearest ? type + E_AT_ATTACK_MIN_DISTANCE : type;
    ClientCommand::SendHeroAttackPos(self->GetID(), 0, 0, static_cast<uint8_t>(attackType));
}

/// Whether the hero is on its way to the target of the last attack.
bool AttackOperate::IsAttacking(const GeUnit& self, int target) const
{
    return target >= 1 && target == m_lastAttackUnitID && target == RaceData().GetAttackingUnitID(-1) &&
           self.GetActionType() == BUA_ATTACK && self.IsMoving();
}

void AttackOperate::ShowReach(const GeUnit& self) const
{
    IndicatorObject& circle = Mark(E_CIRCLE);
    circle.SetColor(GeMain::Instance().GetAttackStartTime() != 0 ? kAttackInvalidColor : kAttackValidColor);
    circle.SetPosition(self.GetDisplayPosition());
    // The size is set only when the circle appears. A range of 600 and a collision of 50 give a
    // diameter of 1300.
    if (!circle.visible())
        ShowMark(E_CIRCLE, 2 * (self.GetAttackRange() + static_cast<float>(self.GetCollision())));
}

void AttackOperate::AttackJoyStickAngleSelectTarget(const GeUnit& self)
{
    Mark(E_CIRCLE).SetPosition(self.GetDisplayPosition());
    ShowLockFan(self, kLockRadius);
    ColorMarks({E_CIRCLE, E_FAN_LOCK}, m_isValid ? kTargetNothingColor : kTargetInvalidColor);

    const Units& enemies = FindTargets(self, UnitAreas::kPlainAttack, self.GetPosition(), kLockRadius);
    GeUnit* target = GetFaceTarget(self, enemies, m_targetDirection, m_spellToSelf);
    m_firstLockUnitID = target ? target->GetID() : -1;
    // If no enemy is found, the earlier target stays in RaceData until the release clears it.
    if (target) RaceData().SetTargetUnitID(m_firstLockUnitID, true, true);
    m_mark.Select(target);
}

} // namespace zolt
