#pragma once

#include "base/math/Geometry.h"

/// Calculations for walking and turning. Directions are in radians, anticlockwise from the x axis.

namespace zolt {

/// Moves by the length, but not beyond the target.
Vector2 StepTowards(Vector2 from, Vector2 target, float length);

/// The smaller angle from one direction to the other, from -π to π.
float AngleBetween(float face, float target);
/// Turns the face towards the target by so many degrees, as a linear blend of the two rotations. The result
/// is in (-3π/2, π/2].
float TurnTowards(float face, float target, float degrees);

/// Extends a short step of the stick so that it reaches another cell of the path finder.
Vector2 ProbeOf(Vector2 step);

} // namespace zolt
