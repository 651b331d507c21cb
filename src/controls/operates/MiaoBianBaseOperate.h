#pragma once

#include "controls/operates/RaceOperate.h"
#include "controls/targets/BestDirection.h"
#include "controls/targets/TargetMark.h"

#include <optional>
#include <string_view>
#include <vector>

namespace zolt {

/// The base of the operates that choose their targets, and keep those that a cast would hit.
class MiaoBianBaseOperate : public RaceOperate
{
public:
    /// Forgets its targets and its slot. Where that is the registry's current one, it is so no longer, which
    /// resets this operate once more from within.
    void Reset() override;

protected:
    using Units = std::vector<GeUnit*>;

    bool IsOperated() const { return m_logicIndex >= 0; }

    // These lists are one and the same: each lasts until the next search.
    /// Whom the hero may take as the target of a skill, within a circle.
    Units& FindTargets(const GeUnit& self, int skill, Vector2 center, float radius);
    /// The same for the slot's skill, without those that the client hides.
    Units& GetAreaUnits(const GeUnit& self, Vector2 center, float radius);

    /// The best target around the hero, or null; its id becomes the auto target.
    GeUnit* GetSkillTarget(const GeUnit& self);
    GeUnit* GetAutoTarget(const GeUnit& self, const Units& units, int inRange, int extendedRange) const;
    /// The rule asks for the place or the direction that hits the most, and the stick leaves the choice.
    bool SeeksBestArea() const;

    /// The stick's direction, or else the best one, the auto target's, or that in which the hero casts.
    float GetOrientation(const GeUnit& self, bool seeksBest);

    /// Leaves only the unit that the stick points at in the list, and gives its id; 0 for none.
    int PickWithStick(const GeUnit& self, Units& candidates) const;
    /// The cone in which the stick picks.
    void ShowLockFan(const GeUnit& self, float radius) const;
    /// Marks the one unit that a cast would go to: the hero, the one that was picked, or the auto target. It
    /// is not marked when the stick aims and it is none of the candidates. Null when there is none.
    GeUnit* MarkTarget(GeUnit& self, const Units& candidates, int pickedId);

    std::string_view AimColor() const;

    TargetMark m_mark;

private:
    std::optional<float> FindBestDirection(const GeUnit& self);

    Units m_found;
    BestDirection m_bestDirection;
};

} // namespace zolt
