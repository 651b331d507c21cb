#pragma once

#include "hud/buttons/SwapGesture.h"

#include <array>

namespace zolt {

/// The eight places of the items' buttons: who gets which, and where one lands that is dragged. They alone
/// know which buttons can be swapped.
class ItemSlots : public Living
{
public:
    using Event = host::PointerEvent;
    static constexpr int kCount = 8;

    std::array<Ref<UIItemSlot>, kCount> ItemSlotArray;
    Handler<> CancelItemSwapCallback;

    /// The free one in which a button of this kind sat last, else the first free one. Null when all are
    /// taken.
    UIItemSlot* GetUIItemSlot(uint32_t uiID) const;
    /// For a skill: one of the last two, if it can.
    UIItemSlot* Get7Or8UIItemSlot() const;
    void SetItemButtonCachePosActive() const;
    /// Hides them; their buttons stay.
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
    /// Drops a button on the slot that is the target.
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
