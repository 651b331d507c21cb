#pragma once

#include "base/math/Geometry.h"

/// Points and directions on the ground of a match, where z is up.
namespace zolt {

constexpr Vector2 OnGround(Vector3 place) { return {place.x, place.y}; }
constexpr Vector3 AtHeight(Vector2 point, float z) { return {point.x, point.y, z}; }

/// The vector of length 1 in a direction.
inline Vector2 Heading(float radians) { return {std::cos(radians), std::sin(radians)}; }
inline float AngleOf(Vector2 way) { return std::atan2(way.y, way.x); }

} // namespace zolt
