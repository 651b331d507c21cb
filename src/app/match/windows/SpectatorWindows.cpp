// The windows of a match that is only watched.

#include "app/match/windows/MatchWindows.h"
#include "ui/panels/spectator/UIWatchGuanQiaWidgetPanel.h"
#include "ui/panels/spectator/UIWatchRacePanel.h"

namespace zolt {

void AddSpectatorWindows(MatchWindows& windows)
{
    windows.Add<UIWatchRacePanel>();
    windows.Add<UIWatchGuanQiaWidgetPanel>();
}

} // namespace zolt
