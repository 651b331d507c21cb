#pragma once

#include "base/math/Geometry.h"

namespace zolt::host {

enum class Axis
{
    Horizontal,
    Vertical
};

constexpr Axis kBothAxes[] = {Axis::Horizontal, Axis::Vertical};

/// The part of a vector along one axis: Along(size, Axis::Vertical) = 20.
constexpr float& Along(Vector2& v, Axis axis) { return axis == Axis::Horizontal ? v.x : v.y; }
constexpr float Along(const Vector2& v, Axis axis) { return axis == Axis::Horizontal ? v.x : v.y; }

} // namespace zolt::host
