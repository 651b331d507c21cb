#pragma once

#include "core/events/EventManager.h"
#include "core/events/Events.h"
#include "core/events/UIEventManager.h"

namespace zolt {

/// Tells the listeners of one of the events in Events.h, at once.
template<class... Args>
void Raise(const Event<Args...>& event, std::type_identity_t<Args>... args)
{
    EventManager::DispatchEvent<Args...>(event, args...);
}

/// Tells the windows with the next pass of their queue.
inline void RaiseDelayed(const Event<const UIEvent&>& event, const UIEvent& parameters = {})
{
    UIEventManager::DispatchEventDelay(event, parameters);
}

} // namespace zolt
