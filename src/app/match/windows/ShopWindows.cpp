// The windows in which a player gets items and skills.

#include "app/match/windows/MatchWindows.h"
#include "panels/offers/UIRandSkillPanel.h"
#include "panels/offers/UIRecommendPanel.h"
#include "panels/shop/UIQuickBuyShopItemPanel.h"
#include "panels/shop/UIShopPanel.h"
#include "panels/shop/UIWildShopPanel.h"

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
