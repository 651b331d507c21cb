#pragma once

#include "native/world/World.h"

/// Decisions that units make by themselves.
namespace zolt::native {

/// Chooses what a unit does next: a target, a place to go to, or a spell. Called several times a second.
void Decide(World& world, Unit& unit);
/// Ends a charge. A player's hero attacks whoever is near, in place of going back to a target behind it.
void EndCharge(World& world, Unit& hero);

} // namespace zolt::native
