#pragma once

#include "base/flow/Timer.h"
#include "match/registry/GeEntityMgr.h"

#include <functional>
#include <limits>
#include <memory>
#include <vector>

namespace zolt {

class GeUnit;

struct NearbyTargetData
{
    int UnitId = 0;
    float Distance = 0; // squared
};

/// A search for units that is repeated every second until it is removed or the match ends.
struct RefreshUnitInAreaArg
{
    std::vector<NearbyTargetData> AreaUnitList; // the latest result
    std::function<bool(const NearbyTargetData&)> Condition;
    std::function<GeUnit*()> GetUnit; // the centre
    int AreaUnitDistance = 0;
    bool CanRefresh = false;
    Handler<> OnRefreshInfo;

    void Clear() { *this = RefreshUnitInAreaArg(); }
};

/// Finds the living, shown units whose bodies reach into a circle. Results are in the grid's order, not by
/// distance.
class UnitAreas : public GeEntityMgr
{
public:
    /// Stands for a skill: finds all units that can be attacked.
    static constexpr int kPlainAttack = std::numeric_limits<int>::max();

    void GetAreaUnitGroup(std::vector<GeUnit*>& found, float x, float y, float radius) const;
    /// Finds the units that spellUnit may take as the target of a skill.
    void GetAreaUnitGroup(std::vector<GeUnit*>& found, float x, float y, float radius,
                          const GeUnit* spellUnit, int skillTypeID, bool canAttackSameGroup) const;
    /// Finds the units around another one, itself included, that fulfil the condition.
    void GetAreaUnitGroup(const GeUnit* center, float radius,
                          const std::function<bool(const NearbyTargetData&)>& condition,
                          std::vector<NearbyTargetData>& found);
    /// Whether the controlled unit has an enemy to attack in its range or, with `denies`, a weak unit of its
    /// own camp.
    bool HasHeroAttackValidTargetInArea(bool denies);

    void AddRefreshUnitInAreaArg(const std::shared_ptr<RefreshUnitInAreaArg>& search);
    void RemoveRefreshUnitInAreaArg(const std::shared_ptr<RefreshUnitInAreaArg>& search);
    void RefreshUnitInArea();
    /// Repeats RefreshUnitInArea every second from now on.
    void RefreshUnitInAreaByTime();

protected:
    void EndSearches();

private:
    bool HasAttackTarget(const GeUnit& self, float radius, bool denies);

    std::vector<std::shared_ptr<RefreshUnitInAreaArg>> m_refreshUnitInAreaArgList;
    TimerSlot m_refreshTimer;
    std::vector<GeUnit*> m_tmpUnitGroup;
    std::vector<NearbyTargetData> m_spareNearby; // memory for the next search; a condition may search, too
};

} // namespace zolt
