#include "host/tween/TweenPath.h"

#include "base/Error.h"
#include "base/math/Numbers.h"

#include <algorithm>

namespace zolt::host {

namespace {

constexpr int kPiecesBetweenPoints = 10; // of a curve

/// A point on the curve from b to c. a is the point before b, and d the one after c.
Vector3 OnCurve(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
{
    const Vector3 bend = a * 2 - b * 5 + c * 4 - d;
    const Vector3 turn = b * 3 - a - c * 3 + d;
    return (b * 2 + (c - a) * t + bend * (t * t) + turn * (t * t * t)) / 2;
}

} // namespace

TweenPath::TweenPath(std::span<const Vector3> points, Kind kind)
{
    if (points.empty()) throw InvalidArgument("a path needs a point");
    Add(points.front());
    for (size_t i = 1; i < points.size(); ++i) {
        const Vector3 from = points[i - 1], to = points[i];
        if (kind == Kind::CatmullRom) {
            const Vector3 before = i > 1 ? points[i - 2] : from * 2 - to;
            const Vector3 behind = i + 1 < points.size() ? points[i + 1] : to * 2 - from;
            for (int piece = 1; piece < kPiecesBetweenPoints; ++piece)
                Add(OnCurve(before, from, to, behind, static_cast<float>(piece) / kPiecesBetweenPoints));
        }
        Add(to);
    }
}

void TweenPath::Add(Vector3 position)
{
    const float distance =
        m_points.empty() ? 0 : m_points.back().distance + Distance(m_points.back().position, position);
    m_points.push_back({position, distance});
}

Vector3 TweenPath::At(float share) const
{
    const float distance = share * m_points.back().distance;
    const auto next = std::ranges::lower_bound(m_points, distance, {}, &Point::distance);
    if (next == m_points.begin()) return m_points.front().position;
    if (next == m_points.end()) return m_points.back().position;
    const Point& last = *(next - 1);
    return Lerp(last.position, next->position,
                ratio(distance - last.distance, next->distance - last.distance));
}

std::span<const std::string_view> NamesOf(TweenPath::Kind)
{
    static constexpr std::string_view kNames[] = {"Straight", "CatmullRom"};
    return kNames;
}

} // namespace zolt::host
