#include "match/camera/FollowTarget.h"

#include "core/nodes/Common.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/MatchUnits.h"

namespace zolt {

void FollowTarget::SetTarget(int unit, float height)
{
    m_target = FindUnit(unit);
    m_isFollowing = true;
    SetEnabled(static_cast<bool>(m_target));
    if (!m_target) return;
    m_lastPos = {};
    m_localY = height - m_target->GetZ() / 100;
    m_checksVisible = m_target->GetCamp() != RaceData().GetSelfCamp();
}

void FollowTarget::OnLateFrame()
{
    if (!m_isFollowing) return;
    const GeUnit* unit = m_target.Get();
    m_isFollowing = unit && (!m_checksVisible || unit->IsShow(true));
    if (!m_isFollowing) return;

    const Vector3 position = unit->GetDisplayPosition();
    if (!unit->IsMoving() && position == m_lastPos) return;
    m_lastPos = position;
    Owner().SetPosition(Common::ParseLogic2VantorCoordinate(position) + Vector3{0, m_localY, 0});
}

} // namespace zolt
