// The window of the stick.

#include "app/match/windows/MatchWindows.h"
#include "match/controls/sticks/GameJoyUI.h"

namespace zolt {

void AddControlWindows(MatchWindows& windows) { windows.Add<GameJoyUI>(); }

} // namespace zolt
