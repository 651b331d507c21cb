#pragma once

#include "base/math/Geometry.h"

#include <vector>

namespace zolt {

/// Finds the direction in which a strip from the hero covers the most units, one of which, the target, is
/// always covered. Units are given by their position relative to the hero.
class BestDirection
{
public:
    void Clear() { m_directions.clear(); }
    void Add(Vector2 unit);
    /// Returns the best direction. If several are equal, the one closest to the target's direction wins, and
    /// clockwise wins before anticlockwise.
    float Find(Vector2 target, float width) const;

private:
    std::vector<float> m_directions;
};

} // namespace zolt
