#pragma once

#include "base/math/Geometry.h"

#include <optional>

namespace zolt::host {
class Node;
}

namespace zolt {

/// Converts between the ground, in metres, and the square of the map's picture. Map points count from the
/// lower left corner of the square, box points from its upper left corner.
struct MinimapGeometry
{
    static constexpr float kWidth = 476, kHeight = 476;

    Vector2 mapSize{kWidth, kHeight};
    Vector2 scale{1, 1};       // units of the square per metre
    Vector2 offset;            // of the map in the square
    Vector2 shape{1, 1};       // the share of the square that the map fills
    Vector2 lock;              // the lower left corner of the camera's lock
    std::optional<float> roll; // radians

    /// For a square that shows this area.
    static MinimapGeometry OfArea(const Rect& area);
    /// For a square that shows a whole map in its middle.
    static MinimapGeometry Fitted(Vector2 mapSize);
    /// For a square that shows only a part of this map, of this size. Without a size it shows the whole map.
    MinimapGeometry OfPart(Vector2 size) const;

    Vector2 ToMap(Vector2 ground) const;
    Vector2 ToBox(Vector2 ground) const { return ToMap(ground) - Vector2{0, kHeight}; }
    Vector2 ToGround(Vector2 boxPoint) const;
    /// The nearest box point at which a marker of this size stays on the map.
    Vector2 LimitPos(Vector2 boxPoint, Vector2 markerSize) const;
    /// The rotation with which a picture that points up shows a direction of the ground.
    float DegreesOf(float radians) const;
};

/// Adds the current lock and roll of the match's camera.
MinimapGeometry WithCurrentCamera(MinimapGeometry geometry);

/// Moves a picture to a map point. Its parent must cover the square; the anchors and pivots of both don't
/// matter.
void PutOnMap(host::Node& picture, Vector2 mapPoint);

} // namespace zolt
