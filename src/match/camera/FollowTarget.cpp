#include "match/camera/FollowTarget.h"

#include "core/nodes/Common.h"
#include "feed/model/GeDataMgr.h"
#include "match/registry/MatchUnits.h"

namespace zolt {

void FollowTarget::SetTarget(int unit, float height)
{
    m_kTarget = FindUnit(unit);
    m_bFollow = true;
    SetEnabled(static_cast<bool>(m_kTarget));
    if (!m_kTarget) return;
    m_fLocalY = height - m_kTarget->GetZ() / 100;
    m_bCheckVisible = m_kTarget->GetCamp() != GeDataMgr::Instance().Race.GetSelfCamp();
}

void FollowTarget::OnLateFrame()
{
    if (!m_bFollow) return;
    const GeUnit* unit = m_kTarget.Get();
    const int camp = GeDataMgr::Instance().Race.GetSelfCamp();
    m_bFollow = unit && (!m_bCheckVisible || unit->Sight.IsVisibleToCamp(camp) != kHiddenFromCamp);
    if (!m_bFollow) return;

    const Vector3 position = unit->GetDisplayPosition();
    if (!unit->IsMoving() && position == m_vLastPos) return;
    m_vLastPos = position;
    Owner().SetPosition(Common::ParseLogic2VantorCoordinate(position) + Vector3{0, m_fLocalY, 0});
}

} // namespace zolt
