#pragma once

#include "engine/core/events/EventManager.h"
#include "engine/core/events/Events.h"
#include "engine/core/events/UIEventManager.h"

/// How the feed tells what changed. The events are declared in engine/core/Events.h.
namespace zolt {

template<class... Args>
void Raise(const Event<Args...>& event, std::type_identity_t<Args>... args)
{
    EventManager::DispatchEvent<Args...>(event, args...);
}

/// To the windows, at once or with the next pass of their queue.
inline void Post(const Event<const UIEvent&>& event, const UIEvent& parameters)
{
    EventManager::DispatchEvent(event, parameters);
}
inline void PostDelayed(const Event<const UIEvent&>& event, const UIEvent& parameters = {})
{
    UIEventManager::DispatchEventDelay(event, parameters);
}

} // namespace zolt
