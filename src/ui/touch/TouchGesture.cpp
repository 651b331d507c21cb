#include "ui/touch/TouchGesture.h"

#include <cmath>
#include <utility>

namespace zolt {

void LongPress::Press(Vector2 position, int64_t now)
{
    m_isDown = true;
    m_isDraggedAway = m_hasFired = m_isCancelled = false;
    m_startTime = now;
    _beginDragScreenPostion = position;
}

bool LongPress::IsHeld(int64_t milliseconds, int64_t now) const
{
    return m_isDown && m_isOver && !m_isDraggedAway && now - m_startTime >= milliseconds;
}

bool LongPress::Fires(int64_t now)
{
    if (m_hasFired || m_isStanding || m_isCancelled || !IsHeld(wait, now)) return false;
    return m_hasFired = m_isStanding = true;
}

bool LongPress::Drag(Vector2 position)
{
    const Vector2 way = position - _beginDragScreenPostion;
    if (m_isDraggedAway || std::hypot(way.x, way.y) <= static_cast<float>(cancelDistance)) return false;
    m_isDraggedAway = true;
    return std::exchange(m_isStanding, false);
}

bool LongPress::Release()
{
    m_isDown = false;
    return std::exchange(m_isStanding, false);
}

void LongPress::Drop() { m_isDown = m_isStanding = false; }

bool DoubleClick::Click(int64_t now)
{
    if (now < m_lockoutEnd) return false;
    const bool isSecond = now < m_windowEnd;
    m_windowEnd = isSecond ? 0 : now + kWindow;
    if (isSecond) m_lockoutEnd = now + lockout;
    return isSecond;
}

} // namespace zolt
