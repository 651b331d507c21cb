#pragma once

#include "base/math/Geometry.h"

namespace zolt {

class GeUnit;

/// The point of the scene that lies so many metres over a unit as it is shown.
Vector3 PointOver(const GeUnit& unit, float height);
/// What the map takes off the points over its units.
Vector3 BarOffsetOfMap();

/// How the main camera sees the scene at this moment. Made once for many points.
class ScreenView
{
public:
    ScreenView();

    /// In pixels, which are also the UI's space.
    Vector3 Project(Vector3 scenePoint) const;
    /// The edges belong to the screen.
    bool Shows(Vector3 screenPoint, Vector2 margin = {}) const;

private:
    Matrix4 m_worldToClip;
    Vector2 m_size;
};

// For names in the colours of friend and foe
constexpr Color kOwnCampText{0, 1, 0, 1}, kOtherCampText{1, 0, 0, 1};

/// How far a hero is on the way to its next level; 1 at the top.
float ExperienceShare(const GeUnit& hero);

} // namespace zolt
