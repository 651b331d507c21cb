#include "core/events/UIEventManager.h"

#include "base/Singleton.h"
#include "core/events/EventManager.h"

#include <utility>
#include <vector>

namespace zolt {

namespace {

struct DelayedEvent
{
    Event<const UIEvent&> event;
    UIEvent parameters;
};

struct DelayQueue : Singleton<DelayQueue>
{
    std::vector<DelayedEvent> events;
};

} // namespace

void UIEventManager::DispatchEventDelay(const Event<const UIEvent&>& event, UIEvent parameters)
{
    DelayQueue::Instance().events.push_back({event, std::move(parameters)});
}

void UIEventManager::UpdateEvents(float)
{
    std::vector<DelayedEvent>& events = DelayQueue::Instance().events;
    for (size_t i = 0; i < events.size(); ++i) {
        const DelayedEvent delayed = std::move(events[i]);
        EventManager::DispatchEvent(delayed.event, delayed.parameters);
    }
    events.clear();
}

} // namespace zolt
