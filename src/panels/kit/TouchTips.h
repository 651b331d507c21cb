#pragma once

#include "ui/touch/UITouchTipsPanel.h"
#include "ui/windows/UIManager.h"

namespace zolt {

/// The bubble for the tips of long presses. Null while it shows a tip, and in a match without it.
inline UITouchTipsPanel* FreeTouchTip()
{
    UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>();
    return bubble && !bubble->IsVisible() ? bubble : nullptr;
}

inline void HideTouchTip()
{
    if (UITouchTipsPanel* bubble = RaceUI<UITouchTipsPanel>()) bubble->Hide();
}

} // namespace zolt
