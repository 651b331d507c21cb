#pragma once

#include "hud/buttons/SwapGesture.h"

#include <array>

namespace zolt {

/// The eight places for the buttons of items: assigns a slot to each button, and decides where a dragged
/// button lands.
class ItemSlots : public Living
{
public:
    using Event = host::PointerEvent;
    static constexpr int kCount = 8;

    std::array<Ref<UIItemSlot>, kCount> ItemSlotArray;
    Handler<> CancelItemSwapCallback;

    /// The free slot that had a button of this kind last, else the first free slot. Null when all are taken.
    UIItemSlot* GetUIItemSlot(uint32_t id) const;
    /// For a skill: one of the last two slots if free, else any free slot.
    UIItemSlot* Get7Or8UIItemSlot() const;
    /// The free slot that had this skill last, else Get7Or8UIItemSlot.
    UIItemSlot* GetSkillSlot(uint32_t skillId) const;
    void SetItemButtonCachePosActive() const;
    /// Hides the slots; their buttons stay.
    void SetItemButtonCachePosArray_DeInit() const;

    SwapGesture::Listeners Listeners();
    void CancelItemSwapFromTrigger() const;

    void OnEnterSwapState_Item() { BeginSwap(nullptr); }
    void OnPrepareSwap_Item(SwapGesture& button) { BeginSwap(&button); }
    void OnUpDrag_Item(SwapGesture& button, Event&);
    void OnBeginDrag_Item(SwapGesture&, Event&);
    void OnDrag_Item(SwapGesture& button, Event& event);
    void OnEndDrag_Item(SwapGesture& button, Event&);
    void OnCancelSwap_Item();
    /// Moves a button to the slot under it.
    void EndOperate_Item(SwapGesture& button) const;

    void SetAllItemBtnDefaultPosition() const;
    void SetAllItemBtnScaleSmallState() const { ScaleButtons(true); }
    void SetAllItemBtnScaleDefault() const { ScaleButtons(false); }

private:
    void BeginSwap(const SwapGesture* held);
    void ScaleButtons(bool isSmall) const;
    void ClearMarks() const;

    bool m_isDrag = false;
};

} // namespace zolt
