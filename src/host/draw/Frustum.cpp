#include "host/draw/Frustum.h"

#include <algorithm>

namespace zolt::host {

Frustum::Frustum(const Matrix4& worldToClip)
{
    // A point is inside when each of x, y and z lies between -w and w.
    const auto row = [&](size_t i) {
        return std::array{worldToClip.m[i], worldToClip.m[i + 4], worldToClip.m[i + 8],
                          worldToClip.m[i + 12]};
    };
    const auto w = row(3);
    for (size_t i = 0; i < m_planes.size(); ++i) {
        const auto axis = row(i / 2);
        const float sign = i % 2 == 0 ? 1.0f : -1.0f;
        const Vector3 normal{w[0] + sign * axis[0], w[1] + sign * axis[1], w[2] + sign * axis[2]};
        const float length = std::max(Length(normal), 1e-20f);
        m_planes[i] = {normal / length, (w[3] + sign * axis[3]) / length};
    }
}

bool Frustum::Touches(const Sphere& sphere) const
{
    return std::all_of(m_planes.begin(), m_planes.end(), [&](const Plane& plane) {
        return Dot(plane.normal, sphere.center) + plane.distance >= -sphere.radius;
    });
}

bool Frustum::Touches(const Bounds& box) const
{
    return std::all_of(m_planes.begin(), m_planes.end(), [&](const Plane& plane) {
        const Vector3 reach{std::abs(plane.normal.x), std::abs(plane.normal.y), std::abs(plane.normal.z)};
        return Dot(plane.normal, box.center) + plane.distance >= -Dot(reach, box.extents);
    });
}

} // namespace zolt::host
