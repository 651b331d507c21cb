#include "hud/minimap/MinimapGeometry.h"

#include "base/math/Angles.h"
#include "base/math/Numbers.h"
#include "feed/model/MatchFacts.h"
#include "host/ui/RectTransform.h"
#include "match/camera/FeGamera.h"

namespace zolt {

namespace {

/// Turns a map point with the picture.
Vector2 Turned(Vector2 point, float radians)
{
    constexpr Vector2 centre{MinimapGeometry::kWidth / 2, MinimapGeometry::kHeight / 2};
    const Vector2 away = point - centre;
    const float angle = std::atan2(away.y, away.x) + radians;
    return centre + Vector2{std::cos(angle), std::sin(angle)} * Length(away);
}

} // namespace

MinimapGeometry MinimapGeometry::OfArea(const Rect& area)
{
    MinimapGeometry geometry;
    geometry.mapSize = area.Size();
    geometry.scale = {ratio(kWidth, area.width), ratio(kHeight, area.height)};
    geometry.offset = Vector2{area.x, area.y} * geometry.scale;
    return geometry;
}

MinimapGeometry MinimapGeometry::Fitted(Vector2 mapSize)
{
    const float longer = std::max(mapSize.x, mapSize.y);
    MinimapGeometry geometry;
    if (mapSize.x <= 0 || mapSize.y <= 0) return geometry;
    geometry.mapSize = mapSize;
    geometry.shape = mapSize / longer;
    geometry.offset = (Vector2{1, 1} - geometry.shape) * Vector2{kWidth, kHeight} / 2;
    geometry.scale = Vector2{kWidth, kHeight} / longer;
    return geometry;
}

MinimapGeometry MinimapGeometry::OfPart(Vector2 size) const
{
    if (size.x <= 0 || size.y <= 0 || size == mapSize) return *this;
    MinimapGeometry geometry = OfArea({0, 0, size.x, size.y});
    geometry.mapSize = mapSize;
    return geometry;
}

Vector2 MinimapGeometry::ToMap(Vector2 ground) const
{
    const Vector2 point = offset + (ground - lock) * scale;
    return roll ? Turned(point, -*roll) : point;
}

Vector2 MinimapGeometry::ToGround(Vector2 boxPoint) const
{
    const Vector2 point = boxPoint + Vector2{0, kHeight};
    const Vector2 inMap = (roll ? Turned(point, *roll) : point) - offset;
    return lock + Vector2{ratio(inMap.x, scale.x), ratio(inMap.y, scale.y)};
}

Vector2 MinimapGeometry::LimitPos(Vector2 boxPoint, Vector2 markerSize) const
{
    const auto within = [](float value, float low, float high) {
        return std::max(low, std::min(value, high));
    };
    const Vector2 half = markerSize / 2;
    return {within(boxPoint.x, half.x - offset.x, shape.x * kWidth + offset.x - half.x),
            within(boxPoint.y, half.y - kHeight, offset.y - half.y)};
}

float MinimapGeometry::DegreesOf(float radians) const
{
    return radians * 180 / kPi - 90 + (roll ? 180.0f : 0.0f);
}

MinimapGeometry WithCurrentCamera(MinimapGeometry geometry)
{
    const FeGamera& camera = FeGamera::Instance();
    geometry.lock = Vector2{camera.GetLockLeft(), camera.GetLockBottom()} / 100;
    geometry.roll = std::nullopt;
    if (RaceData().IsRaceRollCamera()) geometry.roll = RaceData().GetRaceRollCameraDegree();
    return geometry;
}

void PutOnMap(host::Node& picture, Vector2 mapPoint)
{
    const host::RectTransform* layer = picture.Parent()->GetRect();
    const Rect square = layer ? layer->LocalRect() : Rect();
    picture.SetLocalPosition({square.x + mapPoint.x, square.y + mapPoint.y, 0});
}

} // namespace zolt
