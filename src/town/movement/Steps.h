#pragma once

#include "base/math/Geometry.h"

/// The arithmetic of walking and turning. A facing is in radians, counter-clockwise from the x axis.

namespace zolt {

/// Moves by the length, but not beyond the target.
Vector2 StepTowards(Vector2 from, Vector2 target, float length);

/// The shorter way from one facing to the other, from -π to π.
float AngleBetween(float face, float target);
/// Turns the face towards the target by so many degrees, as a linear blend of the two rotations. The result
/// lies in (-3π/2, π/2].
float TurnTowards(float face, float target, float degrees);

/// Makes a short step of the stick long enough to reach another cell of the path finder.
Vector2 ProbeOf(Vector2 step);

} // namespace zolt
