#pragma once

#include "base/Life.h"
#include "core/events/EventManager.h"

#include <vector>

namespace zolt {

/// The listeners that one object has on the event bus. When this is destroyed, they are removed, and aren't
/// called any more, not even by a dispatch that has begun.
///
///     m_events.Add(events::OnChangeHp, bind<&HpBar::OnChange>(this));
class Subscriptions : Living
{
public:
    Subscriptions() = default;
    ~Subscriptions() { Clear(); }
    Subscriptions(const Subscriptions&) = delete;
    Subscriptions& operator=(const Subscriptions&) = delete;

    template<class... Args>
    void Add(const Event<Args...>& event, const std::type_identity_t<Handler<Args...>>& listener)
    {
        Add(event.name, EventListener(WhileSubscribed(listener)));
    }
    /// Listens to an event of the engine layer.
    void Add(EventType type, const EventManager::EventHandler& handler);

    void Clear();
    bool IsEmpty() const { return m_named.empty() && m_reports.empty(); }

private:
    template<class... Args>
    Handler<Args...> WhileSubscribed(const Handler<Args...>& listener) const
    {
        return [listener, life = Life()](Args... args) {
            if (life.IsAlive()) listener(args...);
        };
    }
    void Add(const char* event, const EventListener& listener);

    std::vector<std::pair<const char*, EventListener>> m_named;
    std::vector<std::pair<EventType, EventManager::EventHandler>> m_reports;
};

} // namespace zolt
