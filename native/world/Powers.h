#pragma once

#include <algorithm>

namespace zolt::native {

struct Unit;
struct World;

/// The attributes of a unit, calculated from its row, level, skills, items and buffs.
struct Powers
{
    float life = 0, lifeGain = 0; // maximum life, and regeneration per second
    float mana = 0, manaGain = 0;
    float leastDamage = 0, mostDamage = 0;
    float attributes = 0;                    // added to strength, agility and intelligence
    float spellGain = 0;                     // increases the damage and healing of skills, as a share
    float armor = 0, resistance = 0;         // resistance is added to the armor against magic
    float speed = 0;                         // centimetres per second
    float attackInterval = 0;                // milliseconds
    float haste = 0;                         // the share by which ordinary attacks are faster
    float criticalChance = 0, lifeSteal = 0; // for ordinary attacks; lifeSteal is a share of their damage

    /// The share of damage that remains after armor and resistance.
    float Taken(bool isMagic) const
    {
        return 1 / (1 + 0.06f * std::max(armor + (isMagic ? resistance : 0), 0.0f));
    }
};

/// Updates a unit's powers after a change of its row, level, skills, items or buffs. It keeps its shares of
/// life and mana: an item that is dropped and picked up again, or another shape, doesn't heal.
void UpdatePowers(const World& world, Unit& unit);

} // namespace zolt::native
