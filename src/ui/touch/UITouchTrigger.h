#pragma once

#include "base/Handler.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/UiComponent.h"
#include "ui/touch/TouchGesture.h"

#include <functional>

namespace zolt {

/// An invisible rectangle over a button that converts touches into long presses, clicks and double clicks.
///
///     auto& trigger = UITouchTrigger::AttachTo<UITouchTrigger>(button);
///     trigger.OnTrigger = bind<&Button::ShowTip>(this);
///     trigger.OnCancelTrigger = bind<&Button::HideTip>(this);
class UITouchTrigger : public host::UiComponent
{
public:
    using Event = host::PointerEvent;
    static constexpr const char* UiTouchTipsTriggerName = "UITouchTrigger";

    /// Adds a trigger on top of the parent's children, with the size of the given rectangle.
    template<class Trigger>
    static Trigger& AddUiTouchTipsTrigger(host::Node& parent, const host::RectTransform& rectTransform)
    {
        return MakeNode(parent, rectTransform.Size()).Add<Trigger>();
    }
    /// Finds the trigger below the parent. Returns false when there is no node with the trigger's name. The
    /// node gets the component if it lacks it.
    template<class Trigger>
    static bool TryGetTrigger(const host::Node& parent, Trigger*& trigger)
    {
        host::Node* node = FindNode(parent);
        trigger = node ? &node->GetOrAdd<Trigger>() : nullptr;
        return trigger != nullptr;
    }
    /// The button's trigger, initialised and active. It is created if needed.
    template<class Trigger>
    static Trigger& AttachTo(host::RectTransform& button)
    {
        Trigger* trigger = nullptr;
        if (!TryGetTrigger(button.Owner(), trigger))
            trigger = &AddUiTouchTipsTrigger<Trigger>(button.Owner(), button);
        trigger->Init();
        trigger->SetActive(true);
        return *trigger;
    }

    Handler<Event&> OnDownAction, OnUpAction, OnBeginDragAction, OnDragAction, OnEndDragAction;
    Handler<host::Node&> OnEnterAction, OnExitAction, OnNoSelectAction, OnClickAction, OnDoubleClickAction;
    Handler<> OnTrigger;                    // the long press; there is none without this handler
    Handler<> OnCancelTrigger;              // its end: the finger was lifted or dragged away
    std::function<float()> OnCheckWaitTime; // seconds, called at each press
    std::function<bool()> OnCheckCanDoubleClick;

    int PointerId = 0; // of the last press

    /// Starts handling the touches of its node, with the times and distances of UIConfig.
    void Init();
    /// Stops handling touches, and drops a running press.
    void DeInit();

    void SetWaitSeconds(float waitTime);
    int CancelTipDistance() const { return m_press.cancelDistance; }
    void SetCancelTipDistance(int pixels) { m_press.cancelDistance = pixels; }
    void UpdateData(Vector2 sizeDelta) { GetRect().SetSizeDelta(sizeDelta); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }
    /// The position for tips.
    Vector3 Position() const { return Owner().Position(); }
    bool IsCanel() const { return m_press.IsCancelled(); }

    virtual void OnPointerDown(Event& event);
    virtual void OnPointerUp(Event& event);
    virtual void OnBeginDrag(Event& event);
    virtual void OnDrag(Event& event);
    virtual void OnEndDrag(Event& event);
    void CheckDragCanCancel(Event& event);
    void CancelTrigger();
    void OnPointerEnter(host::Node& obj);
    void OnPointerExit(host::Node& obj);
    void OnNoSelect(host::Node& obj) { OnNoSelectAction(obj); }
    void OnClick(host::Node& obj);

    void OnFrame() override;

protected:
    static int64_t Now();
    static int64_t Milliseconds(float seconds);

    LongPress m_press;

private:
    static host::Node& MakeNode(host::Node& parent, Vector2 size);
    static host::Node* FindNode(const host::Node& parent);
    bool IsOwn(const Event& event) const;

    DoubleClick m_doubleClick;
};

class UITouchSkillBtnTrigger : public UITouchTrigger
{
};

/// Has a second, longer press, after which drags move an item to another slot.
class UITouchItemBtnTrigger : public UITouchSkillBtnTrigger
{
public:
    Handler<> OnTriggerSwap, OnCancelSwap;
    Handler<Event&> OnUpActionSwap, OnBeginDragActionSwap, OnDragActionSwap, OnEndDragActionSwap;
    std::function<float()> OnCheckWaitTimeSwap; // seconds, called at each press

    void CancelSwap();

    void OnPointerDown(Event& event) override;
    void OnPointerUp(Event& event) override;
    void OnBeginDrag(Event& event) override;
    void OnDrag(Event& event) override;
    void OnEndDrag(Event& event) override;
    void OnFrame() override;

private:
    void BeginSwapDrag(Event& event);

    int64_t m_swapWait = 0;
    bool m_maySwap = false; // false after the swap has started or was cancelled in this press
    bool m_isSwapping = false;
    bool m_hasBegunSwapDrag = false;
};

} // namespace zolt
