#pragma once

#include "base/math/Geometry.h"

#include <algorithm>

/// Points and rectangles of the plane.
namespace zolt {

constexpr float SquaredDistance(Vector2 a, Vector2 b) { return Dot(a - b, a - b); }

/// The point at these shares of a rectangle, from 0 at its lowest corner to 1 at its highest.
inline Vector2 PointIn(const Rect& rect, Vector2 share)
{
    return Vector2{rect.x, rect.y} + rect.Size() * share;
}

/// The smallest rectangle that contains both.
inline Rect Enclosing(const Rect& a, const Rect& b)
{
    const float x = std::min(a.x, b.x);
    const float y = std::min(a.y, b.y);
    return {x, y, std::max(a.XMax(), b.XMax()) - x, std::max(a.YMax(), b.YMax()) - y};
}

} // namespace zolt
