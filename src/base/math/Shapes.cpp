#include "base/math/Shapes.h"

#include "base/math/Angles.h"
#include "base/math/Geometry.h"
#include "base/math/Numbers.h"

#include <array>

namespace zolt {

namespace {

using Corners = std::array<Vector2, 4>;

Corners RectangleFrom(Vector2 back, Vector2 forward, Vector2 side)
{
    const Vector2 left{back.x - side.x, back.y + side.y};
    const Vector2 right{back.x + side.x, back.y - side.y};
    return {left, left + forward, right + forward, right};
}

bool Contains(const Corners& corners, Vector2 point)
{
    const auto& [a, b, c, d] = corners;
    return IsInQuadrangle(toInt(a.x), toInt(a.y), toInt(b.x), toInt(b.y), toInt(c.x), toInt(c.y), toInt(d.x),
                          toInt(d.y), toInt(point.x), toInt(point.y));
}

} // namespace

bool IsInRect(float pointX, float pointY, float posX, float posY, float width, float height, float face,
              float collision)
{
    const Vector2 point{pointX, pointY};
    const Vector2 pos{posX, posY};
    const Vector2 forward{std::cos(face), std::sin(face)};
    const Vector2 side{std::cos(kPi / 2 - face), std::sin(kPi / 2 - face)};

    for (const Vector2 corner : RectangleFrom(pos, forward * height, side * (width / 2)))
        if (GetDistance2(pointX, pointY, corner.x, corner.y) < collision * collision) return true;

    const float widened = collision + collision + width;
    if (Contains(RectangleFrom(pos, forward * height, side * (widened / 2)), point)) return true;

    const float lengthened = collision + collision + height;
    const Vector2 back = pos + Vector2{std::cos(face + kPi), std::sin(face + kPi)} * collision;
    return Contains(RectangleFrom(back, forward * lengthened, side * (width / 2)), point);
}

bool IsInQuadrangle(int x0, int y0, int x1, int y1, int x2, int y2, int x3, int y3, int x, int y)
{
    return IsInTriangle(x0, y0, x1, y1, x3, y3, x, y) || IsInTriangle(x1, y1, x2, y2, x3, y3, x, y);
}

bool IsInTriangle(int x0, int y0, int x1, int y1, int x2, int y2, int x, int y)
{
    // Relative to the point. Doubles hold the products of all distances on a map, and never overflow.
    struct
    {
        double x, y;
    } const corners[] = {
        {double(x0) - x, double(y0) - y}, {double(x1) - x, double(y1) - y}, {double(x2) - x, double(y2) - y}};
    int turns = 0;
    for (int i = 0; i < 3; ++i) {
        const auto [ax, ay] = corners[i];
        const auto [bx, by] = corners[(i + 1) % 3];
        if (ax * by == ay * bx) return ax * bx <= 0 && ay * by <= 0; // on the line of this edge
        turns += ax * by > ay * bx ? 1 : -1;
    }
    return std::abs(turns) == 3;
}

} // namespace zolt
