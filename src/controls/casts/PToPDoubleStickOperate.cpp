#include "controls/casts/PToPDoubleStickOperate.h"

#include "controls/ControlsServices.h"
#include "controls/operates/AimMarks.h"
#include "match/registry/MatchUnits.h"
#include "match/units/UnitTargets.h"

namespace zolt {

void PToPDoubleStickOperate::OnTouchBegin(int operateIndex, AttackFromType attackFromType)
{
    if (IsOperated()) return;
    RaceOperate::OnTouchBegin(operateIndex, attackFromType);
    if (!ControlledUnit()) return;
    ShowMark(E_CIRCLE, 2 * GetSpellDistance());
    Update();
}

void PToPDoubleStickOperate::Update()
{
    GeUnit* self = ControlledUnit();
    if (!self || !IsOperated()) return;
    const float reach = GetSpellDistance();

    Units& candidates = GetAreaUnits(*self, self->GetPosition(), reach);
    if (m_isStickControl) {
        m_unitID = PickWithStick(*self, candidates);
        ShowLockFan(*self, reach);
    }
    MarkTarget(*self, candidates, m_unitID);
    Mark(E_CIRCLE).SetPosition(self->GetDisplayPosition());
    ColorMarks({E_CIRCLE, E_FAN_LOCK}, AimColor());
}

void PToPDoubleStickOperate::OnTouchEnd()
{
    if (IsOperated() && m_isValid) {
        if (const GeUnit* target = FinalTarget())
            CastAtUnit(target->GetID(), true);
        else
            AddOperateTip(OperateTipConditionType::Operate_No_Target);
    }
    Reset();
}

const GeUnit* PToPDoubleStickOperate::FinalTarget()
{
    const GeUnit* self = ControlledUnit();
    if (!self) return nullptr;
    const GeUnit* picked = FindUnit(m_unitID);
    if (IsTargetUnit(*self, SlotSkill(), picked)) return picked;
    return m_isStickControl ? nullptr : GetSkillTarget(*self);
}

void PToPDoubleStickOperate::Reset()
{
    MiaoBianBaseOperate::Reset();
    HideMarks({E_CIRCLE, E_FAN_LOCK});
    m_unitID = 0;
}

} // namespace zolt
