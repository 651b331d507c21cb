// Where a player gets items and skills.

#include "app/match/windows/MatchWindows.h"
#include "ui/panels/shop/UIQuickBuyShopItemPanel.h"
#include "ui/panels/shop/UIRandSkillPanel.h"
#include "ui/panels/shop/UIRecommendPanel.h"
#include "ui/panels/shop/UIShopPanel.h"
#include "ui/panels/shop/UIWildShopPanel.h"

namespace zolt {

void AddShopWindows(MatchWindows& windows)
{
    windows.Add<UIShopPanel>();
    windows.Add<UIQuickBuyShopItemPanel>();
    windows.Add<UIWildShopPanel>();
    windows.Add<UIRandSkillPanel>();
    windows.Add<UIRecommendPanel>();
}

} // namespace zolt
