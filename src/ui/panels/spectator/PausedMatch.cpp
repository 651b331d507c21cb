#include "ui/panels/spectator/PausedMatch.h"

#include "base/flow/Clock.h"
#include "engine/core/events/UIEventManager.h"
#include "match/scene/registry/MatchUnits.h"
#include "ui/framework/windows/UIManager.h"
#include "ui/hud/minimap/FeMapFow.h"

namespace zolt {

void UpdatePausedMatch(float)
{
    if (Clock::timeScale != 0 || !RaceData().IsWatching()) return;
    GeUnitMgr::Instance().LogicUpdate_UpdateOnce(0);
    if (!RaceData().IsNoFogMap()) DllInterfaceMgr::GeVisionMgr_Update();
    FeMapFow::Instance().FollowCampAtOnce();
    UIManager::Instance().Update(0);
    UIEventManager::UpdateEvents(0);
}

} // namespace zolt
