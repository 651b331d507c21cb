#pragma once

#include <vector>

namespace zolt::host {

class Component;

/// The enabled components that want to be called every frame, in the order in which they were
/// enabled. Components join and leave at any time, also during a call.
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
    using List = std::vector<Component*>; // nullptr where one left

    void Call(List& list, void (Component::*call)(), bool needsStart = true);

    List m_new;
    List m_frame;
    List m_animate;
    List m_lateFrame;
};

} // namespace zolt::host
