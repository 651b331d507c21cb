#include "hud/skills/ItemSlots.h"

namespace zolt {

UIItemSlot* ItemSlots::GetUIItemSlot(uint32_t id) const
{
    UIItemSlot* best = nullptr;
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        if (!slot->IsHaveUiItemButton() && (!best || best->GetSwapTime(id) < slot->GetSwapTime(id)))
            best = slot.Get();
    return best;
}

UIItemSlot* ItemSlots::Get7Or8UIItemSlot() const
{
    for (const Ref<UIItemSlot>& slot : std::span(ItemSlotArray).last<2>())
        if (!slot->IsHaveUiItemButton()) return slot.Get();
    return GetUIItemSlot(0);
}

UIItemSlot* ItemSlots::GetSkillSlot(uint32_t skillId) const
{
    UIItemSlot* former = GetUIItemSlot(skillId);
    return former && former->GetSwapTime(skillId) > 0 ? former : Get7Or8UIItemSlot();
}

void ItemSlots::SetItemButtonCachePosActive() const
{
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        slot->SetActive(true);
}

void ItemSlots::SetItemButtonCachePosArray_DeInit() const
{
    for (const Ref<UIItemSlot>& slot : ItemSlotArray) {
        const Ref<SwapGesture> button = slot->IUISwapButton;
        slot->DeInit();
        slot->IUISwapButton = button;
    }
}

SwapGesture::Listeners ItemSlots::Listeners()
{
    using S = ItemSlots;
    return {bind<&S::OnEnterSwapState_Item>(this), bind<&S::OnPrepareSwap_Item>(this),
            bind<&S::OnUpDrag_Item>(this),         bind<&S::OnBeginDrag_Item>(this),
            bind<&S::OnDrag_Item>(this),           bind<&S::OnEndDrag_Item>(this),
            bind<&S::OnCancelSwap_Item>(this)};
}

void ItemSlots::CancelItemSwapFromTrigger() const
{
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        if (slot->IUISwapButton) return slot->IUISwapButton->TouchTriggerCancelSwap();
}

void ItemSlots::BeginSwap(const SwapGesture* held)
{
    m_isDrag = false;
    // From now on the buttons don't get the events of fingers that aim with them, so this cancels the aiming.
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        if (slot->IUISwapButton) slot->IUISwapButton->Button.UISkillButtonBase::CancelOperating();
    SetItemButtonCachePosActive();
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        slot->IsSelect = held && slot->IUISwapButton == held;
    SetAllItemBtnDefaultPosition();
}

void ItemSlots::OnUpDrag_Item(SwapGesture& button, Event&)
{
    if (!m_isDrag) button.TouchTriggerCancelSwap();
}

void ItemSlots::OnBeginDrag_Item(SwapGesture&, Event&)
{
    m_isDrag = true;
    SetAllItemBtnScaleSmallState();
}

void ItemSlots::OnDrag_Item(SwapGesture& button, Event& event)
{
    m_isDrag = true;
    button.Button.SetItemPositionByScreenPosition(event.position);
    SetItemButtonCachePosActive();
    // On wide screens the areas of neighbours overlap, but only one slot can be the target.
    bool isFound = false;
    for (const Ref<UIItemSlot>& slot : ItemSlotArray) {
        if (slot->IsSelect) continue;
        slot->SetIsTarget(!isFound && slot->CheckInInSlot(event));
        isFound |= slot->IsTarget();
    }
}

void ItemSlots::OnEndDrag_Item(SwapGesture& button, Event&)
{
    if (!std::exchange(m_isDrag, false)) return;
    EndOperate_Item(button);
    SetAllItemBtnScaleDefault();
}

void ItemSlots::EndOperate_Item(SwapGesture& button) const
{
    for (const Ref<UIItemSlot>& target : ItemSlotArray) {
        if (!target->IsTarget()) continue;
        UIItemSlot* former = button.UiItemSlot();
        SwapGesture* other = target->IUISwapButton.Get();
        button.SetUiItemSlot(target.Get());
        if (other && other != &button) other->SetUiItemSlot(other->Button.Active() ? former : nullptr);
    }
    button.ReturnToSlot();
    ClearMarks();
}

void ItemSlots::OnCancelSwap_Item()
{
    ClearMarks();
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        slot->SetActive(false);
    SetAllItemBtnDefaultPosition();
    SetAllItemBtnScaleDefault();
    CancelItemSwapCallback();
    m_isDrag = false;
}

void ItemSlots::ClearMarks() const
{
    for (const Ref<UIItemSlot>& slot : ItemSlotArray) {
        slot->IsSelect = false;
        slot->SetIsTarget(false);
    }
}

void ItemSlots::SetAllItemBtnDefaultPosition() const
{
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        if (slot->IUISwapButton) slot->IUISwapButton->ReturnToSlot();
}

void ItemSlots::ScaleButtons(bool isSmall) const
{
    for (const Ref<UIItemSlot>& slot : ItemSlotArray)
        if (slot->IUISwapButton && slot->IUISwapButton->Button.Active())
            slot->IUISwapButton->Button.SetButtonScale(isSmall);
}

} // namespace zolt
