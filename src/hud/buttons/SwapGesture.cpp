#include "hud/buttons/SwapGesture.h"

#include "core/events/Raise.h"
#include "hud/HudServices.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

constexpr float kWaitInSwapMode = 0.01f; // seconds

} // namespace

void SwapGesture::SetUiItemSlot(UIItemSlot* slot)
{
    if (m_slot && m_slot->IUISwapButton == this) m_slot->IUISwapButton = nullptr;
    m_slot = slot;
    if (!slot) return;
    slot->IUISwapButton = this;
    slot->SetSwapTime(positionId);
    ReturnToSlot();
}

void SwapGesture::ReturnToSlot()
{
    if (m_slot) SetPosition(m_slot->GetPositon());
}

TouchHooks::Swap SwapGesture::Hooks()
{
    using G = SwapGesture;
    return {.wait = ask<&G::OnCheckWaitTimeSwap>(this),
            .begin = bind<&G::OnTriggerSwap>(this),
            .cancel = bind<&G::OnCancel_Swap>(this),
            .up = bind<&G::OnUp_Swap>(this),
            .beginDrag = bind<&G::OnBeginDrag_Swap>(this),
            .drag = bind<&G::OnDrag_Swap>(this),
            .endDrag = bind<&G::OnEndDrag_Swap>(this)};
}

void SwapGesture::TouchTriggerCancelSwap()
{
    if (UITouchItemBtnTrigger* trigger = Button.TouchTrigger()) trigger->CancelSwap();
}

void SwapGesture::DeInit()
{
    TouchTriggerCancelSwap();
    if (m_slot) m_slot->DeInit();
    m_slot = nullptr;
    listeners = {};
    OnIsInCancelChangePositionArea = {};
    SetItemCancelChangePositionAreaBtnState = {};
}

float SwapGesture::OnCheckWaitTimeSwap() const
{
    return IsSwapItemState() ? kWaitInSwapMode : UIConfig::Instance().PressRaceItemBtnSwapPosTime;
}

void SwapGesture::BeginMode()
{
    SwapMode::Instance().IsSwapItemState = true;
    SetItemCancelChangePositionAreaBtnState(true, false);
}

void SwapGesture::EnterIfAimedAtArea()
{
    if (!std::exchange(isInItemChangeBtnArea, false) || !listeners.OnEnterSwapState_Item) return;
    BeginMode();
    listeners.OnEnterSwapState_Item();
    HudServices::Instance().addSwapItemTip();
}

void SwapGesture::OnTriggerSwap()
{
    m_isPressTriggerSwap = !IsSwapItemState();
    if (!m_isPressTriggerSwap) return;
    Button.CancelOperating();
    BeginMode();
    Button.Owner().SetAsLastSibling();
    listeners.OnPrepareSwap_Item(*this);
    HudServices::Instance().addSwapItemTip();
}

void SwapGesture::OnDown_Swap()
{
    Button.IsCancelOperate = true; // a button that can't be moved gets the drag, which must not aim
    Raise(events::UI_UISkillButtonOnDown);
}

void SwapGesture::OnBeginDrag_Swap(Event& event)
{
    if (!IsSwapItemState()) return;
    Button.Owner().SetAsLastSibling();
    listeners.OnBeginDrag_Item(*this, event);
}

void SwapGesture::OnDrag_Swap(Event& event)
{
    if (!IsSwapItemState()) return SetItemCancelChangePositionAreaBtnState(false, false);
    m_isInCancelChangePositionArea = IsInCancelChangePositionArea();
    SetItemCancelChangePositionAreaBtnState(true, m_isInCancelChangePositionArea);
    listeners.OnDrag_Item(*this, event);
}

bool SwapGesture::IsInCancelChangePositionArea() const
{
    const Vector3 place = Button.Owner().Position();
    return OnIsInCancelChangePositionArea && OnIsInCancelChangePositionArea({place.x, place.y});
}

void SwapGesture::OnEndDrag_Swap(Event& event)
{
    if (!IsSwapItemState()) return;
    if (event.isCancelled) return TouchTriggerCancelSwap();
    guarded("OnEndDrag_Item", [&] { listeners.OnEndDrag_Item(*this, event); });
    Button.UISkillButtonBase::OnEndDrag(event);
    if (m_isInCancelChangePositionArea || m_isPressTriggerSwap) TouchTriggerCancelSwap();
}

void SwapGesture::OnUp_Swap(Event& event)
{
    if (IsSwapItemState()) listeners.OnUpDrag_Item(*this, event);
}

void SwapGesture::OnCancel_Swap()
{
    if (!std::exchange(SwapMode::Instance().IsSwapItemState, false)) return;
    m_isInCancelChangePositionArea = isInItemChangeBtnArea = m_isPressTriggerSwap = false;
    guarded("OnCancelSwap_Item", listeners.OnCancelSwap_Item);
    SetItemCancelChangePositionAreaBtnState(false, false);
}

} // namespace zolt
