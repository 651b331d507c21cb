#pragma once

#include "base/Handler.h"
#include "host/ui/PointerEvent.h"

#include <any>

namespace zolt {

/// Converts the pointer events of its node into callbacks, which can be switched off one by one. It handles
/// all types of events, so the nodes above get none.
class EventTriggerListener : public host::EventReceiver
{
public:
    using Event = host::PointerEvent;
    using VoidDelegate = Handler<host::Node&>;
    using VoidPointerDelegate = Handler<host::Node&, Event&>;
    using PointerDelegate = Handler<Event&>;

    /// Returns the node's only listener, which is created if needed.
    static EventTriggerListener& Get(host::Node& go) { return go.GetOrAdd<EventTriggerListener>(); }

    VoidDelegate onClick;
    VoidPointerDelegate onClickPointer; // after onClick
    PointerDelegate onDown, onUp;
    VoidDelegate onEnter, onExit;
    VoidDelegate onSelect, onUpdateSelect;
    VoidDelegate onNoSelect; // has no switch
    PointerDelegate onBeginDrag, onDrag, onEndDrag;
    PointerDelegate onMove;

    void EnableClickEvent(bool enable) { Enable(kClick, enable); }
    void EnableDownEvent(bool enable) { Enable(kDown, enable); }
    void EnableEnterEvent(bool enable) { Enable(kEnter, enable); }
    void EnableExitEvent(bool enable) { Enable(kExit, enable); }
    void EnableUpEvent(bool enable) { Enable(kUp, enable); }
    void EnableSelectEvent(bool enable) { Enable(kSelect, enable); }
    void EnableUpdateSelectEvent(bool enable) { Enable(kUpdateSelect, enable); }
    void EnableBeginDragEvent(bool enable) { Enable(kBeginDrag, enable); }
    void EnableDragEvent(bool enable) { Enable(kDrag, enable); }
    void EnableEndDragEvent(bool enable) { Enable(kEndDrag, enable); }
    void EnableMoveEvent(bool enable) { Enable(kMove, enable); }
    void EnableAllEvent(bool enable) { m_isOn.fill(enable); }

    void OnPointerClick(Event& event) override
    {
        Forward(kClick, onClick, Owner());
        Forward(kClick, onClickPointer, Owner(), event);
    }
    void OnPointerDown(Event& event) override { Forward(kDown, onDown, event); }
    void OnPointerUp(Event& event) override { Forward(kUp, onUp, event); }
    void OnPointerEnter(Event&) override { Forward(kEnter, onEnter, Owner()); }
    void OnPointerExit(Event&) override { Forward(kExit, onExit, Owner()); }
    void OnSelect(Event&) override { Forward(kSelect, onSelect, Owner()); }
    void OnDeselect(Event&) override { onNoSelect(Owner()); }
    void OnUpdateSelected(Event&) override { Forward(kUpdateSelect, onUpdateSelect, Owner()); }
    void OnBeginDrag(Event& event) override { Forward(kBeginDrag, onBeginDrag, event); }
    void OnDrag(Event& event) override { Forward(kDrag, onDrag, event); }
    void OnEndDrag(Event& event) override { Forward(kEndDrag, onEndDrag, event); }
    void OnMove(Event& event) override { Forward(kMove, onMove, event); }

    EventTriggerListener() { EnableAllEvent(true); }

private:
    enum Switch
    {
        kClick,
        kDown,
        kEnter,
        kExit,
        kUp,
        kSelect,
        kUpdateSelect,
        kBeginDrag,
        kDrag,
        kEndDrag,
        kMove,
        kSwitches
    };

    void Enable(Switch which, bool enable) { m_isOn[which] = enable; }
    template<class Callback, class... Args>
    void Forward(Switch which, const Callback& callback, Args&... args)
    {
        if (m_isOn[which]) callback(args...);
    }

    std::array<bool, kSwitches> m_isOn;
};

/// Sets the handler for clicks on a node, in place of an earlier one.
inline void OnClick(host::Node& node, const Handler<>& act)
{
    EventTriggerListener::Get(node).onClick = [act](host::Node&) { act(); };
}

/// Handles only clicks: a drag that starts on it still scrolls the list around it.
class PointClickListener : public host::Component, public host::PointerClickHandler
{
public:
    static PointClickListener& Get(host::Node& go) { return go.GetOrAdd<PointClickListener>(); }

    Handler<host::Node&> onClick;
    std::any parameter, parameter1; // free for use by the owner

    void OnPointerClick(host::PointerEvent&) override { onClick(Owner()); }
};

} // namespace zolt
