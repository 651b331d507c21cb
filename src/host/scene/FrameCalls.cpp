#include "host/scene/FrameCalls.h"

#include "base/Log.h"
#include "host/scene/Component.h"

#include <algorithm>

namespace zolt::host {

void FrameCalls::Add(Component& component)
{
    const ComponentType& type = component.Type();
    if (!component.m_started && (type.WantsStart() || type.WantsFrame() || type.WantsLateFrame()))
        m_new.push_back(&component);
    if (type.WantsFrame()) m_frame.push_back(&component);
    if (type.WantsAnimate()) m_animate.push_back(&component);
    if (type.WantsLateFrame()) m_lateFrame.push_back(&component);
}

void FrameCalls::Remove(Component& component)
{
    const ComponentType& type = component.Type();
    const auto leave = [&](List& list) {
        std::replace(list.begin(), list.end(), &component, static_cast<Component*>(nullptr));
    };
    if (!component.m_started) leave(m_new);
    if (type.WantsFrame()) leave(m_frame);
    if (type.WantsAnimate()) leave(m_animate);
    if (type.WantsLateFrame()) leave(m_lateFrame);
}

void FrameCalls::CallStart()
{
    for (size_t i = 0; i < m_new.size(); ++i) { // a component that is added meanwhile starts too
        Component* component = m_new[i];
        if (!component) continue;
        m_new[i] = nullptr;
        component->m_started = true;
        guarded(component->Type().Name().c_str(), [&] { component->OnStart(); });
    }
    m_new.clear();
}

void FrameCalls::CallFrame() { Call(m_frame, &Component::OnFrame); }

void FrameCalls::CallAnimate() { Call(m_animate, &Component::OnAnimate, false); }

void FrameCalls::CallLateFrame() { Call(m_lateFrame, &Component::OnLateFrame); }

void FrameCalls::Call(List& list, void (Component::*call)(), bool needsStart)
{
    const size_t count = list.size();
    for (size_t i = 0; i < count; ++i) {
        Component* component = list[i];
        if (component && (component->m_started || !needsStart))
            guarded(component->Type().Name().c_str(), [&] { (component->*call)(); });
    }
    std::erase(list, nullptr);
}

} // namespace zolt::host
