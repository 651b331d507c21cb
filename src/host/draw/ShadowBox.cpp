#include "host/draw/ShadowBox.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace zolt::host {

namespace {

// In metres: the range of heights in which shadows appear, and how far away the objects that cast them may
// be.
constexpr float kLowest = -1;
constexpr float kHighest = 6;
constexpr float kLongestShadow = 25;
constexpr float kSizeStep = 2; // so that the box keeps its size while the camera moves

/// Cuts a line off at the two heights; false when no part of it is left.
bool CutToHeights(Vector3& from, Vector3& to)
{
    if (from.y > to.y) std::swap(from, to);
    if (from.y > kHighest || to.y < kLowest) return false;
    const Vector3 start = from;
    const Vector3 way = to - from;
    if (from.y < kLowest) from = start + way * ((kLowest - start.y) / way.y);
    if (to.y > kHighest) to = start + way * ((kHighest - start.y) / way.y);
    return true;
}

/// The box round the ground that the camera sees, in the light's space.
std::optional<Bounds> SeenGround(const Camera& camera, float distance, const Matrix4& toLight)
{
    std::array<Vector3, 8> corners;
    for (size_t i = 0; i < corners.size(); ++i)
        corners[i] = camera.ViewportToWorld({i & 1 ? 1.0f : 0.0f, i & 2 ? 1.0f : 0.0f,
                                             i & 4 ? std::min(camera.farthest, distance) : camera.nearest});
    std::optional<Bounds> box;
    for (size_t i = 0; i < corners.size(); ++i)
        for (const size_t axis : {1, 2, 4}) {
            Vector3 from = corners[i];
            Vector3 to = corners[i ^ axis];
            if (i & axis || !CutToHeights(from, to)) continue;
            if (!box) box = {toLight.Point(from), {}};
            box->Encapsulate(toLight.Point(from));
            box->Encapsulate(toLight.Point(to));
        }
    return box;
}

/// The two ends of a side of the box, which covers a range and starts at a whole pixel.
Vector2 Snapped(float middle, float half, int pixels)
{
    const float size = (std::ceil(2 * half / kSizeStep) + 1) * kSizeStep;
    const float pixel = size / static_cast<float>(pixels);
    const float start = std::floor((middle - size / 2) / pixel) * pixel;
    return {start, start + size};
}

} // namespace

std::optional<Matrix4> FitShadowBox(const Camera& camera, float distance, Quaternion light, int pixels)
{
    const Matrix4 toLight = Matrix4::Place({}, light.Inverse(), {1, 1, 1});
    const std::optional<Bounds> box = SeenGround(camera, distance, toLight);
    if (!box) return std::nullopt;
    const Vector2 x = Snapped(box->center.x, box->extents.x, pixels);
    const Vector2 y = Snapped(box->center.y, box->extents.y, pixels);
    return Matrix4::Orthographic(x.x, x.y, y.x, y.y, box->Min().z - kLongestShadow, box->Max().z) * toLight;
}

} // namespace zolt::host
