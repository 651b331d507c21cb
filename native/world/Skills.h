#pragma once

#include "native/world/World.h"

#include "base/text/Ids.h"

/// The skills that heroes have: learning them, and what their use takes. Spells casts them.
namespace zolt::native {

constexpr uint32_t kRecall = String2ID("IA01"); // the skill that leads home

/// Improves a skill by a level. Returns false if the player can't do that now.
bool Learn(World& world, Player& player, int slot);
/// Gives the player one of five passive skills.
void Wish(World& world, Player& player, int choice);

/// Whether a hero can cast a skill now.
bool IsReady(const World& world, const Unit& hero, const Skill& skill);
/// Takes the mana for a skill, and starts its cool-down.
void Spend(World& world, Unit& hero, Skill& skill);
/// Gives back the charges that are due. Called in each frame.
void Recharge(World& world);

/// Whether the stick and the next spell end the hero's spell. Blows and attacks do so too once it has begun.
bool CanBeBroken(const World& world, const Unit& hero);
void StopCasting(World& world, Unit& hero);

} // namespace zolt::native
