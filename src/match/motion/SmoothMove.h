#pragma once

#include "base/math/Geometry.h"

#include <optional>

namespace zolt {

/// Shows a place by going on from the last two that were told.
class SmoothMove
{
public:
    Vector2 GetCurrent() const { return m_shown; }

    void SetPos(Vector2 point);
    void SetTarget(Vector2 point);
    /// With the milliseconds that the library says remain of its logic frame.
    void Update(float remainTime);

private:
    std::optional<Vector2> m_previous;
    Vector2 m_target;
    Vector2 m_shown;
    float m_oldRemainTime = 0;
};

} // namespace zolt
