#pragma once

#include "base/containers/OrderedMap.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/UiComponent.h"

namespace zolt {

class SwapGesture;

/// One of the places for the buttons of items. It is visible only while the player moves buttons.
class UIItemSlot : public host::UiComponent
{
public:
    int Index = 0;
    Ref<SwapGesture> IUISwapButton; // the button on this slot
    Vector2 DefaultPosition;
    bool IsSelect = false; // the player is moving its button

    void Init(int index);
    /// Empties and hides the slot, and resets its position. It keeps the times of GetSwapTime.
    void DeInit();

    bool Active() const { return Owner().IsActive(); }
    virtual void SetActive(bool isActive) { Owner().SetActive(isActive); }
    bool IsHaveUiItemButton() const { return static_cast<bool>(IUISwapButton); }
    /// Whether a moved button is over this slot.
    bool IsTarget() const { return m_isTarget; }
    void SetIsTarget(bool isTarget);

    Vector2 GetPositon() const { return GetRect().AnchoredPosition(); }
    bool CheckInInSlot(const host::PointerEvent& event) const { return IsInSlotScreen(event.position); }
    bool IsInSlotScreen(Vector2 point) const;

    /// The time when a button of this kind was last put here, in seconds; 0 for never.
    double GetSwapTime(uint32_t id) const;
    void SetSwapTime(uint32_t id);

private:
    OrderedMap<uint32_t, double> m_itemTimes;
    bool m_isTarget = false;
};

} // namespace zolt
