// The panels and notices of an ordinary match.

#include "app/match/windows/MatchWindows.h"
#include "core/events/Raise.h"
#include "devtools/console/GameCheat.h"
#include "feed/model/MatchFacts.h"
#include "hud/minimap/FeMapFow.h"
#include "match/camera/GeRaceCamera.h"
#include "panels/death/UIHeroDeadPanel.h"
#include "panels/notices/UIGameEndPanel.h"
#include "panels/score/UIRaceHeroPropertyPanel.h"
#include "panels/score/UIRacePlayerInfoPanel.h"
#include "platform/reports/OvraMgr.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

/// Whether a camp is among the winners. Bit 1 is for everybody, the bits above it are for the camps.
bool HasWon(int camp, int winners) { return winners & (camp >= 1 && camp <= 4 ? 2 | 2 << camp : 2); }

void EndRace(WindowMessage& message)
{
    GeRaceCamera::Instance().RemoveCommandByPriority(CameraPriority::Follow);
    GeRaceData& race = RaceData();
    race.SetRaceOver(true);
    CallLuaFunctions::HideAllWindow();
    Raise(events::StopMoveJoy);
    FeMapFow::Instance().CloseFog(true);
    UIManager& ui = UIManager::Instance();
    if (ui.kRaceUI()) ui.kRaceUI()->HideAll();
    if (UIBase* banners = ui.GetRaceUI("UIRacePopPanel")) banners->Show();

    if (!HasWon(race.GetSelfCamp(), message.iSkillID))
        return Raise(events::GameLose, message.iID, message.iValue1);
    Raise(events::GameWin, message.iID, message.iValue1);
    OvraMgr::Instance().kOvraNewbieMap5v5.AddPhase(OvraNewbieMap5v5Phase::Phase7);
}

} // namespace

void AddPanelWindows(MatchWindows& windows)
{
    windows.Add<UIHeroDeadPanel>();
    windows.Add<UIGameEndPanel>();
    windows.Add<UIRaceHeroPropertyPanel>();
    windows.Add<UIRacePlayerInfoPanel>();
    windows.Add<UICheat>();
    windows.Route(BWT_RACEOVERUI, EndRace);
}

} // namespace zolt
