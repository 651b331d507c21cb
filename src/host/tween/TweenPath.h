#pragma once

#include "base/math/Geometry.h"

#include <span>
#include <string_view>
#include <vector>

namespace zolt::host {

/// A path through points, along which the speed is constant.
class TweenPath
{
public:
    enum class Kind
    {
        Straight,
        CatmullRom // a curve through every point
    };

    explicit TweenPath(std::span<const Vector3> points, Kind kind = Kind::Straight);

    /// The point after a share of the whole length. Shares beyond 0 and 1 give the ends.
    Vector3 At(float share) const;

private:
    struct Point
    {
        Vector3 position;
        float distance; // from the start, along the path
    };
    void Add(Vector3 position);

    std::vector<Point> m_points;
};
std::span<const std::string_view> NamesOf(TweenPath::Kind);

} // namespace zolt::host
