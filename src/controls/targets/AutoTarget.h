#pragma once

#include <cstdint>
#include <span>

/// Which unit a skill goes to when the player doesn't aim.
namespace zolt {

class GeUnit;
struct SkillTable;
struct TargetSelectionTable;

struct TargetSearch
{
    const GeUnit& self;
    const TargetSelectionTable& rule;
    const SkillTable* skill; // may be null
    float inRange;           // units beyond it score less
    float extendedRange;     // units beyond it don't count; 0 for no limit
};

/// The locked hero, or the unit with the best score: by its class, the cone in front of the hero that it lies
/// in, its buffs and its camp. Null when there is none.
GeUnit* ChooseAutoTarget(const TargetSearch& search, std::span<GeUnit* const> units);

/// What decides between two units of the same score.
struct TieValues
{
    float hp = 0, maxHp = 0, hpShare = 0, mpShare = 0;
    float squaredDistance = 0;
};

/// Whether a unit is better than the best so far, by the first tie-break of an
/// M_TARGETSELECTIONTABLE_HEROSELECTION.
bool WinsTie(uint32_t selection, const TieValues& unit, const TieValues& best, float firstRange);

/// How much the hero has against a unit, by the weights of the AI table; 0 for one of its own camp.
int CalculateEnmityPoint(const GeUnit& self, GeUnit& target);

} // namespace zolt
