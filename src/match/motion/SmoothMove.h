#pragma once

#include "base/math/Geometry.h"

#include <optional>

namespace zolt {

/// Extrapolates a position from the last two that were set.
class SmoothMove
{
public:
    Vector2 GetCurrent() const { return m_shown; }

    void SetPos(Vector2 point);
    void SetTarget(Vector2 point);
    /// The argument is the time since the library's last frame, in milliseconds.
    void Update(float remainTime);

private:
    std::optional<Vector2> m_previous;
    Vector2 m_target;
    Vector2 m_shown;
    float m_oldRemainTime = 0;
};

} // namespace zolt
