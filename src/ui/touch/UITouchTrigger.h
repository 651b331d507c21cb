#pragma once

#include "base/Handler.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/UiComponent.h"
#include "ui/touch/TouchGesture.h"

#include <functional>

namespace zolt {

/// An invisible rectangle over a button that turns its touches into long presses, clicks and double clicks.
///
///     auto& trigger = UITouchTrigger::AttachTo<UITouchTrigger>(button);
///     trigger.OnTrigger = bind<&Button::ShowTip>(this);
///     trigger.OnCancelTrigger = bind<&Button::HideTip>(this);
class UITouchTrigger : public host::UiComponent
{
public:
    using Event = host::PointerEvent;
    static constexpr const char* UiTouchTipsTriggerName = "UITouchTrigger";

    /// A new trigger on top of the parent's children, as large as the given rectangle.
    template<class Trigger>
    static Trigger& AddUiTouchTipsTrigger(host::Node& parent, const host::RectTransform& rectTransform)
    {
        return MakeNode(parent, rectTransform.Size()).Add<Trigger>();
    }
    /// True when there is a node of the trigger's name below the parent; it gets the component if it lacks
    /// it.
    template<class Trigger>
    static bool TryGetTrigger(const host::Node& parent, Trigger*& trigger)
    {
        host::Node* node = FindNode(parent);
        trigger = node ? &node->GetOrAdd<Trigger>() : nullptr;
        return trigger != nullptr;
    }
    /// The button's trigger, found or made, initialised and active.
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
    Handler<> OnTrigger;                    // the long press; without it there is none
    Handler<> OnCancelTrigger;              // its end: lifted or dragged away
    std::function<float()> OnCheckWaitTime; // seconds, asked at each press
    std::function<bool()> OnCheckCanDoubleClick;

    int PointerId = 0; // that pressed last

    /// Listens to its node's touches, with the times and distances of UIConfig.
    void Init();
    /// Stops listening and forgets a press that is going on.
    void DeInit();

    void SetWaitSeconds(float waitTime);
    int CancelTipDistance() const { return m_press.cancelDistance; }
    void SetCancelTipDistance(int pixels) { m_press.cancelDistance = pixels; }
    void UpdateData(Vector2 sizeDelta) { GetRect().SetSizeDelta(sizeDelta); }
    void SetActive(bool isActive) { Owner().SetActive(isActive); }
    /// Where tips are anchored.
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

/// Has a second long press, after which drags are those of an item that changes its place.
class UITouchItemBtnTrigger : public UITouchSkillBtnTrigger
{
public:
    Handler<> OnTriggerSwap, OnCancelSwap;
    Handler<Event&> OnUpActionSwap, OnBeginDragActionSwap, OnDragActionSwap, OnEndDragActionSwap;
    std::function<float()> OnCheckWaitTimeSwap; // seconds, asked at each press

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
    bool m_maySwap = false; // until it has fired or was cancelled in this press
    bool m_isSwapping = false;
    bool m_hasBegunSwapDrag = false;
};

} // namespace zolt
