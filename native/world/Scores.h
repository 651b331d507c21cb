#pragma once

#include "native/world/World.h"

/// What players are credited with, and what they get for it.
namespace zolt::native {

/// Notes who has hurt a player's hero.
void RememberFoe(const World& world, Player& victim, const Unit& attacker, uint32_t skill, float damage);
/// Counts a death for all who took part in it, gives them gold and experience, and reports it.
void CountDeath(World& world, const Unit* attacker, const Unit& victim);
void GiveExperience(World& world, Player& player, int experience);

} // namespace zolt::native
