/*
 * Finds and marks the targets for operates that aim. A search fills one shared list, which the
 * callers filter in place and hand to the rule of the skill, and the unit chosen is remembered as
 * the auto target. The stick's direction comes before any automatic choice, and the direction in
 * use is kept in m_targetDirection for the later steps. As each search reuses the list, results
 * must be used before the next one.
 */
#include "controls/operates/MiaoBianBaseOperate.h"

#include "controls/operates/AimMarks.h"
#include "controls/operates/RaceOperateMgr.h"
#include "controls/targets/AutoTarget.h"
#include "controls/targets/Directions.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "match/units/UnitTargets.h"
#include "tables/lookup/TableExtension.h"
#include "tables/rows/TargetSelectionTable.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

void MiaoBianBaseOperate::Reset()
{
    m_mark.Select(nullptr);
    RaceOperateMgr& registry = RaceOperateMgr::Instance();
    if (registry.CurrentOperateIndex() == m_logicIndex) registry.SetCurrentOperate(-1, nullptr);
    // Cleared last, because the comparison with the current operate needs the slot.
    m_logicIndex = -1;
}

MiaoBianBaseOperate::Units& MiaoBianBaseOperate::FindTargets(const GeUnit& self, int skill, Vector2 center,
                                                             float radius)
{
    GeUnitMgr::Instance().GetAreaUnitGroup(m_found, center.x, center.y, radius, &self, skill, false);
    return m_found;
}

MiaoBianBaseOperate::Units& MiaoBianBaseOperate::GetAreaUnits(const GeUnit& self, Vector2 center,
                                                              float radius)
{
    std::erase_if(FindTargets(self, SlotSkillID(), center, radius),
                  [](const GeUnit* unit) { return unit->IsClientHide(); });
    return m_found;
}

GeUnit* MiaoBianBaseOperate::GetSkillTarget(const GeUnit& self)
{
    // Cleared first, so that a search that finds nothing leaves no earlier target behind.
    m_skillAutoTarget = -1;
    const SkillTable* skill = GetSkillTable();
    if (!skill) return nullptr;
    const bool needsTarget =
        skill->uiOperateType == SKILL_OPERATETYPE_DANTI || skill->uiOperateType == SKILL_OPERATETYPE_QUYU;
    // Skills of other types search for a target only if auto skill is on.
    if (!needsTarget && !RaceData().IsAutoSkill()) return nullptr;

    const int reach = toInt(GetSpellDistance()), alert = AlertMargin();
    // The alert margin caps the extension, and is never negative, as the clamp requires. With a
    // reach of 600, a margin of 200 and an extension of 100, targets count as in range up to 700
    // and as extended up to 800.
    const int extension =
        std::clamp(skill->iSkillExtendDistance.At(std::max(LevelIndex(), 0), 100), 0, alert);
    int radius = reach + alert;
    // This widens only the search. The two ranges given to GetAutoTarget stay the same.
    if (HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_DISAPPEARCHECK))
        radius = std::max(radius, UIConfig::Instance().EnemyDisappearCheckRadius);

    const Units& near =
        FindTargets(self, GetAutoTargetSkillID(), self.GetPosition(), static_cast<float>(radius));
    GeUnit* target = GetAutoTarget(self, near, reach + extension, reach + alert);
    if (target) m_skillAutoTarget = target->GetID();
    return target;
}

GeUnit* MiaoBianBaseOperate::GetAutoTarget(const GeUnit& self, const Units& units, int inRange,
                                           int extendedRange) const
{
    const TargetSelectionTable* rule = GetSkillTargetSelection();
    if (!rule) return nullptr;
    return ChooseAutoTarget(
        {self, *rule, GetSkillTable(), static_cast<float>(inRange), static_cast<float>(extendedRange)},
        units);
}

bool MiaoBianBaseOperate::SeeksBestArea() const
{
    return !m_isStickControl && HasTargetPosType(TARGETSELECTION_SKILLTARGETPOSTYPE_AREABESTPOS);
}

float MiaoBianBaseOperate::GetOrientation(const GeUnit& self, bool seeksBest)
{
    if (m_isStickControl) return m_targetDirection;
    if (const std::optional<float> best = seeksBest ? FindBestDirection(self) : std::nullopt)
        return m_targetDirection = *best;

    const GeUnit* target = GetSkillTarget(self);
    // The hero has no direction to itself, so as its own target it uses its cast face, as it does
    // without a target.
    return m_targetDirection = target && target != &self ? ShownDirection(self, *target) : GetCastFace(self);
}

std::optional<float> MiaoBianBaseOperate::FindBestDirection(const GeUnit& self)
{
    if (!SeeksBestArea()) return std::nullopt;
    const Vector2 from = self.GetPosition();
    Units& group = FindTargets(self, SlotSkillID(), from, std::trunc(GetAlertDistance()));
    // One hero within the alert distance is enough to give up the best direction, even if it is
    // out of reach. GetOrientation then turns to the auto target.
    if (std::ranges::any_of(group, &GeUnit::IsHero)) return std::nullopt;

    const float reach = std::trunc(GetSpellDistance());
    std::erase_if(group, [&](const GeUnit* unit) {
        return SquaredDistance(unit->GetPosition(), from) > reach * reach;
    });
    // A single unit needs no search for the best direction, as aiming at it does the same.
    const GeUnit* target = group.size() > 1 ? GetAutoTarget(self, group, toInt(reach), 0) : nullptr;
    if (!target) return std::nullopt;

    m_bestDirection.Clear();
    // The directions are measured from the hero, so positions go in as offsets, and so does the
    // target that Find receives below.
    for (const GeUnit* unit : group)
        m_bestDirection.Add(unit->GetPosition() - from);
    m_skillAutoTarget = -1; // otherwise the cast would go to an earlier target
    return m_bestDirection.Find(target->GetPosition() - from, GetEffectScope());
}

int MiaoBianBaseOperate::PickWithStick(const GeUnit& self, Units& candidates) const
{
    GeUnit* picked = GetFaceTarget(self, candidates, m_targetDirection, m_spellToSelf);
    // The list ends up with one unit or none, so callers can go on using it as their candidates.
    candidates.assign(picked ? 1 : 0, picked);
    return picked ? picked->GetID() : 0;
}

void MiaoBianBaseOperate::ShowLockFan(const GeUnit& self, float radius) const
{
    PlaceMark(E_FAN_LOCK, self.GetDisplayPosition(), m_targetDirection);
    // The radius applies only when the fan appears; later calls just move and turn it.
    if (!Mark(E_FAN_LOCK).visible()) ShowMark(E_FAN_LOCK, radius);
}

GeUnit* MiaoBianBaseOperate::MarkTarget(GeUnit& self, const Units& candidates, int pickedId)
{
    // The hero is taken only if the skill accepts it as a target, and then comes before the picked
    // unit.
    const bool takesSelf = m_spellToSelf && IsTargetUnit(self, SlotSkill(), &self);
    GeUnit* target = takesSelf ? &self : FindUnit(pickedId);
    if (target) {
        m_mark.Select(std::ranges::count(candidates, target) > 0 ? target : nullptr);
        return target;
    }
    // This search overwrites the candidates. No unit is marked if the stick points at none.
    target = GetSkillTarget(self);
    m_mark.Select(m_isStickControl ? nullptr : target);
    return target;
}

std::string_view MiaoBianBaseOperate::AimColor() const
{
    // Being invalid outranks the colour for skills that only target the hero.
    if (!m_isValid) return kTargetInvalidColor;
    return IsTargetOnlyToSelf(SlotSkill()) ? kTargetSelfColor : kTargetNothingColor;
}

} // namespace zolt
