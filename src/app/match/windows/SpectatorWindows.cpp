// The windows of a match that is only watched.

#include "app/match/windows/MatchWindows.h"
#include "panels/spectator/UIWatchGuanQiaWidgetPanel.h"
#include "panels/spectator/UIWatchRacePanel.h"

namespace zolt {

void AddSpectatorWindows(MatchWindows& windows)
{
    windows.Add<UIWatchRacePanel>();
    windows.Add<UIWatchGuanQiaWidgetPanel>();
}

} // namespace zolt
