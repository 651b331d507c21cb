/*
 * Queues events for the windows until UpdateEvents sends them in the order they came.
 */
#include "engine/core/events/UIEventManager.h"

#include "engine/core/events/EventManager.h"

#include <utility>
#include <vector>

namespace zolt {

namespace {

struct DelayedEvent
{
    Event<const UIEvent&> event;
    UIEvent parameters;
};

std::vector<DelayedEvent> s_events;

} // namespace

void UIEventManager::DispatchEventDelay(const Event<const UIEvent&>& event, UIEvent parameters)
{
    s_events.push_back({event, std::move(parameters)});
}

void UIEventManager::UpdateEvents(float)
{
    // A listener may queue more events meanwhile, which can move the vector's storage. Hence the
    // index and the moved-out copy; the newcomers go out in this same pass.
    for (size_t i = 0; i < s_events.size(); ++i) {
        const DelayedEvent delayed = std::move(s_events[i]);
        EventManager::DispatchEvent(delayed.event, delayed.parameters);
    }
    s_events.clear();
}

} // namespace zolt
