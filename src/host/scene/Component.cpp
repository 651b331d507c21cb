#include "host/scene/Component.h"

#include "base/Log.h"
#include "host/Host.h"
#include "host/scene/FrameCalls.h"
#include "host/scene/Node.h"
#include "host/ui/UiComponent.h"

#include <algorithm>

namespace zolt::host {

bool Component::IsActiveAndEnabled() const
{
    return m_enabled && !m_suspended && m_node->IsActiveInHierarchy();
}

void Component::SetEnabled(bool enabled)
{
    if (enabled) Resume();
    if (enabled == m_enabled) return;
    m_enabled = enabled;
    if (!enabled)
        Deactivate();
    else if (m_created && m_node->IsActiveInHierarchy())
        Activate();
}

void Component::Suspend()
{
    m_suspended = true;
    Deactivate();
}

void Component::Resume()
{
    if (!std::exchange(m_suspended, false)) return;
    if (m_created && IsActiveAndEnabled()) Activate();
}

void Component::Activate()
{
    if (!m_created) {
        m_created = true;
        guarded(m_type->Name().c_str(), [&] { OnCreate(); });
    }
    if (!IsActiveAndEnabled() || m_running || m_ending) return;
    m_running = true;
    Host::Calls().Add(*this);
    guarded(m_type->Name().c_str(), [&] { OnEnable(); });
}

void Component::Deactivate()
{
    if (!m_running) return;
    m_running = false;
    Host::Calls().Remove(*this);
    guarded(m_type->Name().c_str(), [&] { OnDisable(); });
}

void Component::End()
{
    if (std::exchange(m_ending, true)) return;
    Deactivate();
    if (m_created) guarded(m_type->Name().c_str(), [&] { OnDestroy(); });
    StopAllCoroutines();
    EndLife();
}

void Component::Destroy()
{
    if (m_ending) return;
    if (m_node->m_rect == this && m_node->Get<UiComponent>())
        throw InvalidOperation("other components stand on the rectangle of " + m_node->Name());
    End();
    auto& components = m_node->m_components;
    const auto own =
        std::find_if(components.begin(), components.end(), [&](const auto& c) { return c.get() == this; });
    if (own == components.end()) return;
    if (m_node->m_rect == this) m_node->m_rect = nullptr;
    Host::Keep(std::move(*own));
    components.erase(own);
}

RoutineHandle Component::StartCoroutine(Routine routine)
{
    m_hasRoutines = true;
    return Host::Routines().StartCoroutine(std::move(routine), this);
}

void Component::StopCoroutine(const RoutineHandle& routine) { Host::Routines().RemoveCoroutine(routine); }

void Component::StopAllCoroutines()
{
    if (std::exchange(m_hasRoutines, false)) Host::Routines().StopAllCoroutines(this);
}

} // namespace zolt::host
