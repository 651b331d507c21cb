#pragma once

#include "native/world/Crowd.h"
#include "native/world/World.h"

/// Movement of units, one frame at a time.
namespace zolt::native {

/// All units with the ground between them.
Crowd Everyone(const World& world);
void Face(Unit& unit, Vector2 point);
/// Moves a unit in a direction, or round the obstacles in its way.
void Walk(const World& world, Unit& unit, float heading);
/// Moves a unit on the way to a place.
void WalkTo(const World& world, Unit& unit, Vector2 point);
/// Lets a unit that stands in another one step aside, unless it strikes, casts or is stunned. The player's
/// own hero stays.
void MakeRoom(const World& world, Unit& unit);
/// Starts a charge ahead to a point, or as far towards it as there is room. Returns its end.
Vector2 Charge(const World& world, Unit& unit, const Unit* target, Vector2 point, float speed);
/// Moves a unit that charges.
void GoOnCharging(const World& world, Unit& unit);

} // namespace zolt::native
