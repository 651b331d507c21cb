#include "host/text/MissingGlyph.h"

#include "base/math/Geometry.h"

namespace zolt::host {

namespace {

/// The distance of a point from a rectangle round (0, 0); negative inside.
float DistanceTo(Vector2 halfSize, Vector2 point)
{
    const Vector2 beyond{std::abs(point.x) - halfSize.x, std::abs(point.y) - halfSize.y};
    const Vector2 outside{std::max(beyond.x, 0.0f), std::max(beyond.y, 0.0f)};
    return Length(outside) + std::min(std::max(beyond.x, beyond.y), 0.0f);
}

} // namespace

GlyphPicture DrawMissingGlyph(float pixelSize, float edge)
{
    const Vector2 halfSize{0.25f * pixelSize, 0.35f * pixelSize};
    const Vector2 center{kMissingGlyphAdvance / 2 * pixelSize, halfSize.y};
    const float thickness = std::max(0.05f * pixelSize, 1.0f);
    const int margin = static_cast<int>(std::ceil((edge + thickness) / 2));

    GlyphPicture picture{-margin, -margin, 0, 0, {}};
    picture.width = static_cast<int>(std::ceil(center.x + halfSize.x)) + 2 * margin;
    picture.height = static_cast<int>(std::ceil(center.y + halfSize.y)) + 2 * margin;
    for (int y = 0; y < picture.height; ++y) {
        for (int x = 0; x < picture.width; ++x) {
            const Vector2 pixel{static_cast<float>(x - margin) + 0.5f, static_cast<float>(y - margin) + 0.5f};
            const float fromLine = std::abs(DistanceTo(halfSize, pixel - center)) - thickness / 2;
            const float covered = std::clamp(0.5f - fromLine / edge, 0.0f, 1.0f);
            picture.pixels.push_back(static_cast<uint8_t>(std::lround(covered * 255)));
        }
    }
    return picture;
}

} // namespace zolt::host
