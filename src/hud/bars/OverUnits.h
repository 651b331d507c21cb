#pragma once

#include "base/math/Geometry.h"

namespace zolt {

class GeUnit;

/// The point so many metres above the place where the unit is shown.
Vector3 PointOver(const GeUnit& unit, float height);
/// The map's offset, which is subtracted from the points above its units.
Vector3 BarOffsetOfMap();

/// Converts points of the scene into points on the screen, with the main camera's current view. Make one
/// object for many points.
class ScreenView
{
public:
    ScreenView();

    /// Returns pixels, which are also the units of the UI.
    Vector3 Project(Vector3 scenePoint) const;
    /// Whether the point is on the screen, edges included.
    bool Shows(Vector3 screenPoint, Vector2 margin = {}) const;

private:
    Matrix4 m_worldToClip;
    Vector2 m_size;
};

// The colours of friends' and enemies' names
constexpr Color kOwnCampText{0, 1, 0, 1}, kOtherCampText{1, 0, 0, 1};

/// The hero's progress to the next level, from 0 to 1; 1 at the highest level.
float ExperienceShare(const GeUnit& hero);

} // namespace zolt
