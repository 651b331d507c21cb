#include "core/events/Subscriptions.h"

#include <utility>

namespace zolt {

void Subscriptions::Add(const char* event, const EventListener& listener)
{
    EventManager::AddListener(event, m_named.emplace_back(event, listener).second);
}

void Subscriptions::Add(EventType type, const EventManager::EventHandler& handler)
{
    EventManager::addEventListener(type, m_reports.emplace_back(type, WhileSubscribed(handler)).second);
}

void Subscriptions::Clear()
{
    BeginLife();
    for (const auto& [event, listener] : std::exchange(m_named, {}))
        EventManager::RemoveListener(event, listener);
    for (const auto& [type, handler] : std::exchange(m_reports, {}))
        EventManager::removeEventListener(type, handler);
}

} // namespace zolt
