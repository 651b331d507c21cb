// The windows of skills, items and buffs.

#include "app/match/windows/MatchWindows.h"
#include "ui/framework/touch/UITouchTipsPanel.h"

namespace zolt {

void AddSkillWindows(MatchWindows& windows) { windows.Add<UITouchTipsPanel>(); }

} // namespace zolt
