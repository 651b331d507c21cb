// The windows of stages and world bosses, and the card draw.

#include "app/match/windows/MatchWindows.h"
#include "panels/cards/UIDrawCardPanel.h"
#include "panels/stage/StagePanels.h"
#include "panels/stage/UIRaceWorldBoss.h"

namespace zolt {

void AddStageWindows(MatchWindows& windows)
{
    windows.Add<UIGuanQiaEditPanel>();
    windows.Add<UIGuanQiaFightPanel>();
    windows.Add<UIRaceWorldBoss>();
    windows.Add<UIDrawCardPanel>();
}

} // namespace zolt
