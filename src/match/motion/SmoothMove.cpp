#include "match/motion/SmoothMove.h"

namespace zolt {

void SmoothMove::SetPos(Vector2 point) { m_previous = m_target = m_shown = point; }

void SmoothMove::SetTarget(Vector2 point)
{
    if (m_bIsValid) m_bIsStateValid = true;
    if (!m_previous) return SetPos(point);
    m_fOldRemainTime = 0;
    m_previous = m_target;
    m_target = point;
}

void SmoothMove::Update(float remainTime)
{
    constexpr float kLogicFrame = 33;
    if (!m_previous) return;
    if (m_fOldRemainTime > remainTime) {
        m_previous = m_target;
        return;
    }
    const Vector2 step = m_target - *m_previous;
    if (step.x != 0) m_shown.x = m_target.x + remainTime * step.x / kLogicFrame;
    if (step.y != 0) m_shown.y = m_target.y + remainTime * step.y / kLogicFrame;
    m_fOldRemainTime = remainTime;
}

} // namespace zolt
