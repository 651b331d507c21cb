// The window of the stick.

#include "app/match/windows/MatchWindows.h"
#include "devtools/trials/GameJoyUITest.h"
#include "match/controls/sticks/GameJoyUI.h"

namespace zolt {

void AddControlWindows(MatchWindows& windows)
{
    windows.Add<GameJoyUI>();
    windows.Add<GameJoyUITest>();
}

} // namespace zolt
