// The windows of skills, items and buffs.

#include "app/match/windows/MatchWindows.h"
#include "hud/skills/UIBuffPanel.h"
#include "hud/skills/UISkillMorphSelectPanel.h"
#include "hud/skills/UISkillPanel.h"
#include "ui/touch/UITouchTipsPanel.h"

namespace zolt {

void AddSkillWindows(MatchWindows& windows)
{
    windows.Add<UISkillPanel>();
    windows.Add<UIBuffPanel>();
    windows.Add<UISkillMorphSelectPanel>();
    windows.Add<UITouchTipsPanel>();
}

} // namespace zolt
