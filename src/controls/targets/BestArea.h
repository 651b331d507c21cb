#pragma once

#include "base/math/Geometry.h"

#include <array>
#include <optional>
#include <span>
#include <vector>

namespace zolt {

/// The centres of the circles of a radius that run through two points: that with the larger x first, or else
/// that with the larger y. None for points that are one or too far apart, and one where both coincide.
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

/// Finds where a circle covers the most units, one of them for certain.
class BestArea
{
public:
    /// The others are added then, and the target among them.
    void Begin(Vector2 target, float radius);
    void Add(Vector2 unit);

    /// The units of the fullest circle; of equally full ones that nearest to the hero. Empty when no two
    /// units share one with the target. Lasts until the next search.
    std::span<const Vector2> FindCrowd(Vector2 hero);

    /// Between the two that lie furthest apart, of the pairs whose middle is nearer than the reach.
    static std::optional<Vector2> MiddleOf(std::span<const Vector2> crowd, Vector2 hero, float reach);

private:
    Vector2 Unit(size_t index) const { return {m_x[index], m_y[index]}; }
    bool Covers(Vector2 center, Vector2 unit) const;
    int CountCovered(Vector2 center) const;

    Vector2 m_target;
    float m_radius = 0;
    float m_squaredCover = 0;
    std::vector<float> m_x, m_y; // apart, so that several are counted at once
    std::vector<Vector2> m_crowd;
};

} // namespace zolt
