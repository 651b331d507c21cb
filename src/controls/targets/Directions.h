#pragma once

#include "base/math/Plane.h"
#include "match/motion/Ground.h"

#include <span>

/// Where units lie as seen from another. Directions are radians on the ground.
namespace zolt {

class GeUnit;

/// Where a unit is seen, which trails its place in the match.
Vector2 ShownPoint(const GeUnit& unit);
inline float ShownDirection(const GeUnit& from, const GeUnit& to)
{
    return AngleOf(ShownPoint(to) - ShownPoint(from));
}

/// Where the camera looks.
Vector2 FocusPoint();

/// Whether a direction lies in the cone of so many degrees around a facing. Its left edge is outside.
bool IsInAngle(float face, float direction, float degrees);

/// The unit that a stick points at: of those within 30 degrees a hero before all others, then the nearest in
/// angle, then the first. The own hero is taken when it is asked for, and only then. Null when there is none.
GeUnit* GetFaceTarget(const GeUnit& self, std::span<GeUnit* const> units, float direction, bool takesSelf);

} // namespace zolt
