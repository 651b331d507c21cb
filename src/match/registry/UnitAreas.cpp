#include "match/registry/UnitAreas.h"

#include "base/math/Angles.h"
#include "match/units/GeUnit.h"
#include "match/units/UnitTargets.h"
#include "tables/lookup/TableLookup.h"

namespace zolt {

namespace {

/// Calls the visitor with each unit and its squared distance.
template<class Visit>
void ForEachInRange(const GeEntityMgr& grid, float x, float y, float radius, Visit visit)
{
    grid.ForEachNear(x, y, radius, [&](GeSingleLinkEntity& entity) {
        GeUnit& unit = static_cast<GeUnit&>(entity);
        const float reach = static_cast<float>(unit.GetCollision()) + radius;
        const float distance = GetDistance2(unit.GetX(), unit.GetY(), x, y);
        if (unit.IsShow(false) && distance <= reach * reach) visit(unit, distance);
    });
}

/// Whether the unit belongs to the own camp and is weak enough to be denied to the enemy.
bool CanBeDenied(GeUnit& unit, int camp)
{
    if (unit.GetCamp() != camp) return false;
    if (unit.IsBuilding()) return unit.GetHPPercent() < 0.05f;
    const bool isTroop =
        unit.GetClass() == UNIT_CLASSTYPE_SOLIDER || unit.GetClass() == UNIT_CLASSTYPE_MACHINE;
    return isTroop && unit.GetHPPercent() < 0.5f;
}

} // namespace

void UnitAreas::GetAreaUnitGroup(std::vector<GeUnit*>& found, float x, float y, float radius) const
{
    found.clear();
    ForEachInRange(*this, x, y, radius, [&](GeUnit& unit, float) { found.push_back(&unit); });
}

void UnitAreas::GetAreaUnitGroup(std::vector<GeUnit*>& found, float x, float y, float radius,
                                 const GeUnit* spellUnit, int skillTypeID, bool canAttackSameGroup) const
{
    found.clear();
    const bool isAttack = skillTypeID == kPlainAttack;
    const SkillTable* skill = isAttack ? nullptr : GetSkillTable(static_cast<uint32_t>(skillTypeID));
    if (!spellUnit || (!isAttack && !skill)) return;
    ForEachInRange(*this, x, y, radius, [&](GeUnit& unit, float) {
        if (unit.HasClientFlag(BUCF_ISNOSELECT)) return;
        if (isAttack ? CanBeAttack(unit, spellUnit, canAttackSameGroup)
                     : IsTargetUnit(*spellUnit, skill, &unit))
            found.push_back(&unit);
    });
}

void UnitAreas::GetAreaUnitGroup(const GeUnit* center, float radius,
                                 const std::function<bool(const NearbyTargetData&)>& condition,
                                 std::vector<NearbyTargetData>& found)
{
    if (!center || !condition) return;
    std::vector<NearbyTargetData> nearby = std::move(m_spareNearby);
    nearby.clear();
    ForEachInRange(*this, center->GetX(), center->GetY(), radius,
                   [&](const GeUnit& unit, float distance) { nearby.push_back({unit.GetID(), distance}); });
    found.clear();
    // Conditions are checked after the search, because they may add or delete units, and change `found`.
    for (const NearbyTargetData& target : nearby)
        if (condition(target)) found.push_back(target);
    m_spareNearby = std::move(nearby);
}

bool UnitAreas::HasHeroAttackValidTargetInArea(bool denies)
{
    const GeUnit* self = ControlledUnit();
    if (!self || self->IsDeath()) return false;
    if (self->IsMoving()) return HasAttackTarget(*self, self->GetAttackMoveSearchRange(), denies);
    return HasAttackTarget(*self, std::max(self->GetAttackSearchRange(), self->GetThirdAttackSearchRange()),
                           denies);
}

bool UnitAreas::HasAttackTarget(const GeUnit& self, float radius, bool denies)
{
    GetAreaUnitGroup(m_tmpUnitGroup, self.GetX(), self.GetY(), radius, &self, kPlainAttack, denies);
    return std::ranges::any_of(m_tmpUnitGroup,
                               [&](GeUnit* unit) { return !denies || CanBeDenied(*unit, self.GetCamp()); });
}

void UnitAreas::AddRefreshUnitInAreaArg(const std::shared_ptr<RefreshUnitInAreaArg>& search)
{
    if (search && std::ranges::count(m_refreshUnitInAreaArgList, search) == 0)
        m_refreshUnitInAreaArgList.push_back(search);
}

void UnitAreas::RemoveRefreshUnitInAreaArg(const std::shared_ptr<RefreshUnitInAreaArg>& search)
{
    // Only clears the entry, since a refresh may be running. The next refresh removes it.
    std::ranges::replace(m_refreshUnitInAreaArgList, search, nullptr);
}

void UnitAreas::RefreshUnitInArea()
{
    std::erase(m_refreshUnitInAreaArgList, nullptr);
    for (size_t i = 0; i < m_refreshUnitInAreaArgList.size(); ++i) {
        const std::shared_ptr<RefreshUnitInAreaArg> search = m_refreshUnitInAreaArgList[i];
        if (!search || !search->CanRefresh || !search->GetUnit || !search->Condition) continue;
        // Copies, because these functions may clear the search.
        const auto getUnit = search->GetUnit;
        const auto condition = search->Condition;
        const auto onRefreshInfo = search->OnRefreshInfo;
        const auto radius = static_cast<float>(search->AreaUnitDistance);
        GetAreaUnitGroup(getUnit(), radius, condition, search->AreaUnitList);
        onRefreshInfo();
    }
}

void UnitAreas::RefreshUnitInAreaByTime()
{
    m_refreshTimer = Timer::Run([this](float) { RefreshUnitInArea(); });
}

void UnitAreas::EndSearches()
{
    for (const auto& search : std::exchange(m_refreshUnitInAreaArgList, {}))
        if (search) search->Clear();
    m_refreshTimer.Cancel();
}

} // namespace zolt
