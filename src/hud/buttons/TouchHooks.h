#pragma once

#include "ui/touch/UITouchTrigger.h"

namespace zolt {

/// The functions that a button runs on touches in one of its modes. AssignTo replaces all functions of the
/// previous mode.
struct TouchHooks
{
    using OnEvent = Handler<host::PointerEvent&>;

    struct Press
    {
        OnEvent down = {}, up = {}, beginDrag = {}, drag = {}, endDrag = {};
        Handler<host::Node&> enter = {}, exit = {};
    };
    struct DoubleClick
    {
        std::function<bool()> isPossible = {};
        Handler<host::Node&> act = {};
    };
    struct Tip
    {
        std::function<float()> wait = {}; // seconds
        Handler<> show = {}, hide = {};
    };
    struct Swap
    {
        std::function<float()> wait = {}; // seconds
        Handler<> begin = {}, cancel = {};
        OnEvent up = {}, beginDrag = {}, drag = {}, endDrag = {};
    };

    Press press = {};
    DoubleClick doubleClick = {};
    Tip tip = {};
    Swap swap = {};

    void AssignTo(UITouchItemBtnTrigger& trigger) const
    {
        trigger.OnDownAction = press.down;
        trigger.OnUpAction = press.up;
        trigger.OnBeginDragAction = press.beginDrag;
        trigger.OnDragAction = press.drag;
        trigger.OnEndDragAction = press.endDrag;
        trigger.OnEnterAction = press.enter;
        trigger.OnExitAction = press.exit;

        trigger.OnCheckCanDoubleClick = doubleClick.isPossible;
        trigger.OnDoubleClickAction = doubleClick.act;

        trigger.OnCheckWaitTime = tip.wait;
        trigger.OnTrigger = tip.show;
        trigger.OnCancelTrigger = tip.hide;

        trigger.OnCheckWaitTimeSwap = swap.wait;
        trigger.OnTriggerSwap = swap.begin;
        trigger.OnCancelSwap = swap.cancel;
        trigger.OnUpActionSwap = swap.up;
        trigger.OnBeginDragActionSwap = swap.beginDrag;
        trigger.OnDragActionSwap = swap.drag;
        trigger.OnEndDragActionSwap = swap.endDrag;
    }
};

/// ask<&Button::Wait>(this) is like bind, for a method with a result. The result is 0 or false once the
/// object is destroyed.
template<auto Method, class Target>
auto ask(Target* target)
{
    using Answer = decltype((target->*Method)());
    return [asked = Ref(target)] { return asked ? (asked.Get()->*Method)() : Answer(); };
}

} // namespace zolt
