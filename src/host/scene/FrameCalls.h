#pragma once

#include <vector>

namespace zolt::host {

class Component;

/// The enabled components that override a call of the frame, in the order in which they were enabled.
/// Components can be added and removed at any time, also during a call.
class FrameCalls
{
public:
    void Add(Component& component);
    void Remove(Component& component);

    void CallStart();
    void CallFrame();
    void CallAnimate();
    void CallLateFrame();

private:
    using List = std::vector<Component*>; // null where a component was removed

    void Call(List& list, void (Component::*call)(), bool needsStart = true);

    List m_new;
    List m_frame;
    List m_animate;
    List m_lateFrame;
};

} // namespace zolt::host
