// The windows of the sticks, and of dragging the screen.

#include "app/match/windows/MatchWindows.h"

namespace zolt {

void AddControlWindows(MatchWindows&) {}

} // namespace zolt
