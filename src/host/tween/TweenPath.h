#pragma once

#include "base/math/Geometry.h"

#include <span>
#include <string_view>
#include <vector>

namespace zolt::host {

/// A way through points that is gone at the same speed all along.
class TweenPath
{
public:
    enum class Kind
    {
        Straight,
        CatmullRom // round the corners, through every point
    };

    explicit TweenPath(std::span<const Vector3> points, Kind kind = Kind::Straight);

    /// The point after a share of the whole length; what lies beyond the ends gives the ends.
    Vector3 At(float share) const;

private:
    struct Point
    {
        Vector3 position;
        float distance; // along the way, from its start
    };
    void Add(Vector3 position);

    std::vector<Point> m_points;
};
std::span<const std::string_view> NamesOf(TweenPath::Kind);

} // namespace zolt::host
