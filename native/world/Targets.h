#pragma once

#include "native/world/World.h"

/// Whom units attack, and whom they leave alone.
namespace zolt::native {

constexpr float kSight = 1100; // in which automatic heroes look for targets, and for help

/// Chooses the nearest visible enemy that can be hurt. Heroes prefer heroes, and all others prefer soldiers;
/// only heroes attack monsters. With staysOut a hero leaves out whom it can only reach under a tower.
const Unit* ChooseTarget(const World& world, const Unit& unit, float range, bool staysOut = false);
/// Whether a hero gives up a target that was at this place.
bool HasEscaped(const World& world, const Unit& target, const Unit& hero, Vector2 place);
/// Whether a hero has to follow a target under a tower that has nobody else to shoot at, to reach it.
bool LeadsUnderTower(const World& world, const Unit& hero, const Unit& target, float range);
/// Orders an attack. Without a target the hero stands still, or follows the stick. Only the stick leads it
/// under a tower: instead of going there it attacks whoever is in reach.
void SendToAttack(World& world, Unit& hero, const Unit* target, bool isChosen = false);

} // namespace zolt::native
