#include "match/motion/SmoothMove.h"

#include "feed/model/MatchFacts.h"

namespace zolt {

void SmoothMove::SetPos(Vector2 point) { m_previous = m_target = m_shown = point; }

void SmoothMove::SetTarget(Vector2 point)
{
    if (!m_previous) return SetPos(point);
    m_oldRemainTime = 0;
    m_previous = m_target;
    m_target = point;
}

void SmoothMove::Update(float remainTime)
{
    if (!m_previous) return;
    if (m_oldRemainTime > remainTime) {
        m_previous = m_target;
        return;
    }
    const Vector2 step = m_target - *m_previous;
    if (step.x != 0) m_shown.x = m_target.x + remainTime * step.x / kLogicFrame;
    if (step.y != 0) m_shown.y = m_target.y + remainTime * step.y / kLogicFrame;
    m_oldRemainTime = remainTime;
}

} // namespace zolt
