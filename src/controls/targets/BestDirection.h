#pragma once

#include "base/math/Geometry.h"

#include <vector>

namespace zolt {

/// Finds the direction in which a strip from the hero covers the most units, one of them for certain. Units
/// are given by their way from the hero.
class BestDirection
{
public:
    void Clear() { m_directions.clear(); }
    void Add(Vector2 unit);
    /// Of equally good ones the nearest to the target's own, clockwise before anticlockwise.
    float Find(Vector2 target, float width) const;

private:
    std::vector<float> m_directions;
};

} // namespace zolt
