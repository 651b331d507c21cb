#include "panels/spectator/PausedMatch.h"

#include "core/events/UIEventManager.h"
#include "hud/minimap/FeMapFow.h"
#include "match/registry/MatchUnits.h"
#include "ui/windows/UIManager.h"

namespace zolt {

void UpdatePausedMatch(float)
{
    if (!IsPaused() || !RaceData().IsWatching()) return;
    GeUnitMgr::Instance().LogicUpdate_UpdateOnce(0);
    if (!RaceData().IsNoFogMap()) DllInterfaceMgr::GeVisionMgr_Update();
    FeMapFow::Instance().FollowCampAtOnce();
    UIManager::Instance().Update(0);
    UIEventManager::UpdateEvents(0);
}

} // namespace zolt
