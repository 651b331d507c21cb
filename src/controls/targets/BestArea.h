#pragma once

#include "base/math/Geometry.h"

#include <array>
#include <optional>
#include <span>
#include <vector>

namespace zolt {

/// The centres of the circles with a given radius through two points: first the one with the larger x, or
/// else with the larger y. There is none if the points are equal or too far apart, and one if both centres
/// coincide.
class CircleCenter
{
public:
    CircleCenter(Vector2 a, Vector2 b, float radius);

    const Vector2* begin() const { return m_centers.data(); }
    const Vector2* end() const { return m_centers.data() + m_count; }

private:
    std::array<Vector2, 2> m_centers;
    size_t m_count = 0;
};

/// Finds the circle that covers the most units, one of which, the target, is always covered.
class BestArea
{
public:
    /// Starts a search. Then add all units, including the target.
    void Begin(Vector2 target, float radius);
    void Add(Vector2 unit);

    /// The units in the circle with the most units, or in the one nearest to the hero if several are equal.
    /// Empty when no circle through two units covers the target. Valid until the next search.
    std::span<const Vector2> FindCrowd(Vector2 hero);

    /// The middle between the two units that are furthest apart, among the pairs whose middle is within
    /// reach.
    static std::optional<Vector2> MiddleOf(std::span<const Vector2> crowd, Vector2 hero, float reach);

private:
    Vector2 Unit(size_t index) const { return {m_x[index], m_y[index]}; }
    bool Covers(Vector2 center, Vector2 unit) const;
    int CountCovered(Vector2 center) const;

    Vector2 m_target;
    float m_radius = 0;
    float m_squaredCover = 0;
    std::vector<float> m_x, m_y; // in separate arrays, so that several units are counted at once
    std::vector<Vector2> m_crowd;
};

} // namespace zolt
