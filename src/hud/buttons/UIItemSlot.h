#pragma once

#include "base/containers/OrderedMap.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/UiComponent.h"

namespace zolt {

class SwapGesture;

/// One of the places between which the buttons of items change. It is seen only while they do.
class UIItemSlot : public host::UiComponent
{
public:
    int Index = 0;
    Ref<SwapGesture> IUISwapButton; // of the button that sits here
    Vector2 DefaultPosition;
    bool IsSelect = false; // its button is the one that moves

    void Init(int index);
    /// Empty, hidden and at its place; it still knows what sat here.
    void DeInit();

    bool Active() const { return Owner().IsActive(); }
    virtual void SetActive(bool isActive) { Owner().SetActive(isActive); }
    bool IsHaveUiItemButton() const { return static_cast<bool>(IUISwapButton); }
    /// The finger is over it.
    bool IsTarget() const { return m_isTarget; }
    void SetIsTarget(bool isTarget);

    Vector2 GetPositon() const { return GetRect().AnchoredPosition(); }
    bool CheckInInSlot(const host::PointerEvent& event) const { return IsInSlotScreen(event.position); }
    bool IsInSlotScreen(Vector2 point) const;

    /// When a button of this kind was last put here, in seconds; 0 for never.
    double GetSwapTime(uint32_t uiID) const;
    void SetSwapTime(uint32_t uiID);

private:
    OrderedMap<uint32_t, double> m_itemTimes;
    bool m_isTarget = false;
};

} // namespace zolt
