#include "panels/shop/UIWildShopPanel.h"

#include "core/events/Raise.h"
#include "match/registry/MatchUnits.h"
#include "script/CallLuaFunctions.h"

namespace zolt {

namespace {

bool IsShopUnit(int id)
{
    const GeUnit* unit = FindUnit(id);
    return unit && unit->IsShop();
}

} // namespace

void UIWildShopPanel::OnInit()
{
    m_events.Add(events::OpenWildShop, bind<&UIWildShopPanel::OpenWildShop>(this));
}

void UIWildShopPanel::OnInitAfter() { CallLuaFunctions::InitWildShopUI(gameObject.Get()); }

void UIWildShopPanel::OpenWildShop(int unit, bool open)
{
    if (!IsShopUnit(unit) && (open || unit != m_shopID)) return; // the shop of a removed unit can still close
    if (open) {
        m_shopID = unit;
        Show();
    }
    CallLuaFunctions::RefreshWildShop(unit, open);
    if (open) return Raise(events::SendWildShopData, unit, IsVisible()); // the scripts may have closed it
    if (unit != m_shopID) return;                                        // the window shows another shop
    CloseWildShop();
    m_shopID = -1;
}

void UIWildShopPanel::CloseWildShop()
{
    Hide();
    Raise(events::SendWildShopData, m_shopID, false);
}

void UIWildShopPanel::OnHide() { Raise(events::SendWildShopData, m_shopID, false); }

} // namespace zolt
