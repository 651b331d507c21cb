#pragma once

#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/events/UIEventManager.h"

namespace zolt {

/// Calls the listeners of an event in Events.h, at once.
template<class... Args>
void Raise(const Event<Args...>& event, std::type_identity_t<Args>... args)
{
    EventManager::DispatchEvent<Args...>(event, args...);
}

/// Calls the listeners when the windows are updated next.
inline void RaiseDelayed(const Event<const UIEvent&>& event, const UIEvent& parameters = {})
{
    UIEventManager::DispatchEventDelay(event, parameters);
}

} // namespace zolt
