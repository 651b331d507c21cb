#pragma once

#include <cstdint>
#include <span>

/// Chooses the target of a skill when the player doesn't aim.
namespace zolt {

class GeUnit;
struct SkillTable;
struct TargetSelectionTable;

struct TargetSearch
{
    const GeUnit& self;
    const TargetSelectionTable& rule;
    const SkillTable* skill; // may be null
    float inRange;           // units beyond this distance score less
    float extendedRange;     // units beyond this distance are ignored; 0 for no limit
};

/// The locked hero, or the unit with the best score. The score depends on the unit's class, buffs and camp,
/// and on the cone in front of the hero in which the unit is. Null when there is none.
GeUnit* ChooseAutoTarget(const TargetSearch& search, std::span<GeUnit* const> units);

/// The values that decide between two units with the same score.
struct TieValues
{
    float hp = 0, maxHp = 0, hpShare = 0, mpShare = 0;
    float squaredDistance = 0;
};

/// Whether a unit is better than the best one so far, by the first tie-break rule in an
/// M_TARGETSELECTIONTABLE_HEROSELECTION.
bool WinsTie(uint32_t selection, const TieValues& unit, const TieValues& best, float firstRange);

/// The hero's hostility towards a unit, by the weights of the AI table; 0 for a unit of its own camp.
int CalculateEnmityPoint(const GeUnit& self, GeUnit& target);

} // namespace zolt
