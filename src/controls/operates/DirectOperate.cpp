/*
 * Casts skills at release without a direction or point, as unit casts with the id 0. The slot
 * index doubles as the sign that a press is held: the press sets it and Reset clears it, so the
 * cast has to come before Reset.
 */
#include "controls/operates/DirectOperate.h"

#include "controls/ControlsServices.h"
#include "controls/operates/AimMarks.h"
#include "feed/model/MatchFacts.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/SkillTable.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

void DirectOperate::OnTouchBegin(int operateIndex, AttackFromType attackFromType)
{
    if (IsOperated()) return;
    RaceOperate::OnTouchBegin(operateIndex, attackFromType);
    const GeUnit* self = ControlledUnit();
    // Without a hero the circle gets a fixed place until Update can move it.
    Mark(E_CIRCLE).SetPosition(self ? self->GetDisplayPosition() : Vector3{0, -10, 0});
    ShowMark(E_CIRCLE, 2 * GetEffectScope());
}

void DirectOperate::Update()
{
    const GeUnit* self = ControlledUnit();
    if (!IsOperated() || !SlotSkill() || !self) return;
    // The scope is read again in each update, so the circle follows a change while the button is
    // held.
    const float scope = GetEffectScope();
    IndicatorObject& circle = Mark(E_CIRCLE);
    circle.SetScale(Vector3{2, 2, 2} * scope);
    circle.SetPosition(self->GetDisplayPosition());
    circle.SetColor(AimColor());
}

void DirectOperate::OnTouchEnd()
{
    if (!IsOperated()) return;
    // Skills in this list toggle the morph selection instead of being cast, whether or not the
    // operate is valid.
    if (std::ranges::count(UIConfig::Instance().UnitMophSelectSkillIDList, SlotSkillID()) > 0)
        ControlsServices::Instance().toggleMorphSelect(SlotSkillID(), m_logicIndex);
    else if (m_isValid)
        CastAtUnit(0, true);
    Reset();
}

void DirectOperate::Reset()
{
    MiaoBianBaseOperate::Reset();
    Mark(E_CIRCLE).Hide();
}

void SwitchOperate::OnTouchBegin(int operateIndex, AttackFromType attackFromType)
{
    if (!IsOperated()) RaceOperate::OnTouchBegin(operateIndex, attackFromType);
}

void SwitchOperate::OnTouchEnd()
{
    // If no press is held, the slot is -1 and SendUnitSpell refuses the cast.
    if (m_isValid) CastAtUnit(0, true);
    Reset();
}

bool SwitchOperate::IsOperateNeedMana(int logicIndex) const
{
    const SkillTable* skill =
        zolt::GetSkillTable(static_cast<uint32_t>(RaceData().GetSkillIDAt(logicIndex, -1)));
    const GeUnit* self = ControlledUnit();
    if (!skill || !self || skill->iBufferID.At(0) < 1) return true;
    // Having any one of the skill's buffs means that it is on, so this press switches it off. A
    // skill without buffs, or a missing hero, counts as needing mana.
    return std::ranges::none_of(skill->iBufferID, [self](int buff) { return self->Buffs.HasBuffer(buff); });
}

} // namespace zolt
