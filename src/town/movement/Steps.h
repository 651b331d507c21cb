#pragma once

#include "base/math/Geometry.h"

/// The arithmetic of walking and turning. A facing is in radians, counter-clockwise from the x axis.

namespace zolt {

/// Never beyond the target.
Vector2 StepTowards(Vector2 from, Vector2 target, float length);

/// The short way round, from -π to π.
float AngleBetween(float face, float target);
/// Blends the two rotations by the share that an even turn would cover. The result lies in (-3π/2, π/2].
float TurnTowards(float face, float target, float degrees);

/// A step of the stick, made so long that the path finder's cells notice it.
Vector2 ProbeOf(Vector2 step);

} // namespace zolt
