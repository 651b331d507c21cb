#pragma once

#include "base/Ref.h"
#include "base/flow/Timer.h"
#include "match/registry/GeEntityMgr.h"

#include <functional>
#include <limits>
#include <vector>

namespace zolt {

class GeUnit;

struct NearbyTargetData
{
    int UnitId = 0;
    float Distance = 0; // squared
};

/// A search that is repeated every second for its owner, and ends with it.
struct RefreshUnitInAreaArg : Living
{
    std::vector<NearbyTargetData> AreaUnitList; // what was found last
    std::function<bool(const NearbyTargetData&)> Condition;
    std::function<GeUnit*()> GetUnit; // the centre
    int AreaUnitDistance = 0;
    bool CanRefresh = false;
    std::function<void()> OnRefreshInfo;

    void Clear() { *this = RefreshUnitInAreaArg(); }
};

/// Finds the living, shown units whose bodies reach into a circle. Results are in the grid's order, not by
/// distance.
class UnitAreas : public GeEntityMgr
{
public:
    /// In place of a skill: whoever can be attacked.
    static constexpr int kPlainAttack = std::numeric_limits<int>::max();

    void GetAreaUnitGroup(std::vector<GeUnit*>& found, float x, float y, float radius) const;
    /// Those that a unit may take as the target of a skill.
    void GetAreaUnitGroup(std::vector<GeUnit*>& found, float x, float y, float radius,
                          const GeUnit* spellUnit, int skillTypeID, bool canAttackSameGroup) const;
    /// Those around a unit, itself included, that the condition accepts.
    void GetAreaUnitGroup(const GeUnit* center, float radius,
                          const std::function<bool(const NearbyTargetData&)>& condition,
                          std::vector<NearbyTargetData>& found) const;
    /// Whether the controlled unit has anything to attack, or among its own to deny.
    bool HasHeroAttackValidTargetInArea(bool denies);

    void AddRefreshUnitInAreaArg(RefreshUnitInAreaArg* search);
    void RemoveRefreshUnitInAreaArg(RefreshUnitInAreaArg* search);
    void RefreshUnitInArea();
    /// From now on every second.
    void RefreshUnitInAreaByTime();

protected:
    void EndSearches();

private:
    bool HasAttackTarget(const GeUnit& self, float radius, bool denies);

    std::vector<Ref<RefreshUnitInAreaArg>> m_refreshUnitInAreaArgList;
    TimerSlot m_refreshTimer;
    std::vector<GeUnit*> m_tmpUnitGroup;
};

} // namespace zolt
