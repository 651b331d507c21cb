// The window of the stick.

#include "app/match/windows/MatchWindows.h"
#include "controls/sticks/GameJoyUI.h"
#include "devtools/trials/GameJoyUITest.h"

namespace zolt {

void AddControlWindows(MatchWindows& windows)
{
    windows.Add<GameJoyUI>();
    windows.Add<GameJoyUITest>();
}

} // namespace zolt
