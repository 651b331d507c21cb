#pragma once

#include "base/math/Geometry.h"

#include <array>

namespace zolt::host {

struct Sphere
{
    Vector3 center;
    float radius = 0;
};

/// The part of the world that a projection shows. A shape that touches its edge counts as inside.
class Frustum
{
public:
    explicit Frustum(const Matrix4& worldToClip);

    bool Touches(const Sphere& sphere) const;
    bool Touches(const Bounds& box) const;

private:
    struct Plane
    {
        Vector3 normal; // inwards, of length 1
        float distance;
    };
    std::array<Plane, 6> m_planes;
};

} // namespace zolt::host
