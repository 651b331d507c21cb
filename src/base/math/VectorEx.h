#pragma once

#include "base/math/Geometry.h"

namespace zolt {

constexpr Vector2 xy(Vector3 v) { return {v.x, v.y}; }
constexpr Vector2 xz(Vector3 v) { return {v.x, v.z}; }
constexpr Vector3 AsVector3(Vector2 v) { return {v.x, v.y, 0}; }
/// A place on the ground, or at a height above it.
constexpr Vector3 AsVector3XZ(Vector2 v, float height = 0) { return {v.x, height, v.y}; }

} // namespace zolt
