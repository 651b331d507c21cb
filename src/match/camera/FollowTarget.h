#pragma once

#include "base/Ref.h"
#include "base/math/Geometry.h"
#include "host/scene/Component.h"

namespace zolt {

class GeUnit;

/// Keeps its node over a unit, until the unit is removed or the local camp loses sight of an enemy.
class FollowTarget : public host::Component
{
public:
    /// The node starts at the given height, in metres, and rises and falls with the unit.
    void SetTarget(int unit, float height);

    void OnLateFrame() override;

private:
    Ref<GeUnit> m_target;
    float m_localY = 0;
    bool m_checksVisible = false;
    bool m_isFollowing = false;
    Vector3 m_lastPos;
};

/// Some templates have this component; it does nothing.
class FollowActor : public host::Component
{
};

} // namespace zolt
