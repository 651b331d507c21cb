// The windows of skills, items and buffs.

#include "app/match/windows/MatchWindows.h"
#include "ui/framework/touch/UITouchTipsPanel.h"
#include "ui/hud/skills/UIBuffPanel.h"
#include "ui/hud/skills/UISkillMorphSelectPanel.h"
#include "ui/hud/skills/UISkillPanel.h"

namespace zolt {

void AddSkillWindows(MatchWindows& windows)
{
    windows.Add<UISkillPanel>();
    windows.Add<UIBuffPanel>();
    windows.Add<UISkillMorphSelectPanel>();
    windows.Add<UITouchTipsPanel>();
}

} // namespace zolt
