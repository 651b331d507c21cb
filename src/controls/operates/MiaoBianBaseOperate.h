#pragma once

#include "controls/operates/RaceOperate.h"
#include "controls/targets/BestDirection.h"
#include "controls/targets/TargetMark.h"

#include <optional>
#include <string_view>
#include <vector>

namespace zolt {

/// Base of the operates that choose their targets.
class MiaoBianBaseOperate : public RaceOperate
{
public:
    /// Clears the target's mark and the slot. If this is the current operate of the RaceOperateMgr, that is
    /// cleared too, which calls this function a second time.
    void Reset() override;

protected:
    using Units = std::vector<GeUnit*>;

    bool IsOperated() const { return m_logicIndex >= 0; }

    // These functions return the same list, which is valid until the next search.
    /// The units in a circle that the hero may take as the target of a skill.
    Units& FindTargets(const GeUnit& self, int skill, Vector2 center, float radius);
    /// The same for the slot's skill, without those that the client hides.
    Units& GetAreaUnits(const GeUnit& self, Vector2 center, float radius);

    /// The best target around the hero, or null. Its id is stored as the auto target.
    GeUnit* GetSkillTarget(const GeUnit& self);
    GeUnit* GetAutoTarget(const GeUnit& self, const Units& units, int inRange, int extendedRange) const;
    /// Whether to search the point or direction that hits the most units: the skill's rule wants it, and the
    /// player doesn't aim with the stick.
    bool SeeksBestArea() const;

    /// The stick's direction, or else the best one, the direction of the auto target, or the one in which the
    /// hero casts.
    float GetOrientation(const GeUnit& self, bool seeksBest);

    /// Reduces the list to the unit in the stick's direction, and returns its id; 0 for none.
    int PickWithStick(const GeUnit& self, Units& candidates) const;
    /// Shows the cone in which the stick selects a unit.
    void ShowLockFan(const GeUnit& self, float radius) const;
    /// Marks the target of a cast and returns it: the hero, the selected unit, or the auto target. A selected
    /// unit that isn't a candidate isn't marked, and neither is the auto target while the stick aims. Null
    /// when there is no target.
    GeUnit* MarkTarget(GeUnit& self, const Units& candidates, int pickedId);

    std::string_view AimColor() const;

    TargetMark m_mark;

private:
    std::optional<float> FindBestDirection(const GeUnit& self);

    Units m_found;
    BestDirection m_bestDirection;
};

} // namespace zolt
