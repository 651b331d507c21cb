#include "panels/shop/UIQuickBuyShopItemPanel.h"

#include "core/events/Events.h"
#include "panels/modes/PeachForest.h"
#include "script/CallLuaFunctions.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

namespace {

constexpr std::string_view kOpenSpriteStr = "kuaijiegoumai_btn_2", kCloseSpriteStr = "kuaijiegoumai_btn_1";

} // namespace

void UIQuickBuyShopItemPanel::OnInit()
{
    Bind(m_view);
    OnClick(m_view.fold->Owner(), {this, [this] { ShowItems(!m_isOpen); }});
    CallLuaFunctions::QuickBuyShopItemPanelInit(gameObject.Get());
    m_events.Add(events::CannotRelive, [this](int seat, bool cannotRelive) {
        if (cannotRelive && IsOwnForestSeat(seat)) Hide(); // the shop and the gold are hidden too
    });
}

void UIQuickBuyShopItemPanel::OnInitAfter()
{
    Show();
    ShowItems(true);
}

void UIQuickBuyShopItemPanel::ShowItems(bool isShown)
{
    if (isShown == m_isOpen) return;
    m_view.fold->SetSprite(RaceSprite(isShown ? kOpenSpriteStr : kCloseSpriteStr));
    CallLuaFunctions::QuickBuyShopItemPanelOpen(isShown);
    RectTransformEx::UISetActive(m_view.items.Get(), isShown);
    m_isOpen = isShown;
}

void UIQuickBuyShopItemPanel::OnFinialize() { CallLuaFunctions::QuickBuyShopItemPanelRelease(); }

} // namespace zolt
