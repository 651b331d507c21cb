#pragma once

#include "base/math/Plane.h"
#include "match/motion/Ground.h"

#include <span>

/// The directions of units as seen from another. Directions are radians on the ground.
namespace zolt {

class GeUnit;

/// The point at which a unit is shown, which is slightly behind its position in the match.
Vector2 ShownPoint(const GeUnit& unit);
inline float ShownDirection(const GeUnit& from, const GeUnit& to)
{
    return AngleOf(ShownPoint(to) - ShownPoint(from));
}

/// The point on which the camera is focused.
Vector2 FocusPoint();

/// Whether a direction is inside a cone of so many degrees around `face`, without the cone's left edge.
bool IsInAngle(float face, float direction, float degrees);

/// The unit in the stick's direction: among those within 30 degrees a hero first, then the one with the
/// smallest angle, then the first in the list. The hero itself is returned only if takesSelf is true, and
/// then always if it is in the list. Null when there is none.
GeUnit* GetFaceTarget(const GeUnit& self, std::span<GeUnit* const> units, float direction, bool takesSelf);

} // namespace zolt
