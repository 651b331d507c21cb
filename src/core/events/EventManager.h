#pragma once

#include "core/events/Event.h"
#include "core/events/EventListeners.h"
#include "core/events/EventType.h"

#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace zolt {

/// What the engine layer reports to a handler. The data is lent for the length of the call.
class EventData
{
public:
    EventData(const EventData&) = delete;
    explicit EventData(EventType eventType) : type(eventType) {}
    template<class T>
    EventData(EventType eventType, const T& data) : EventData(eventType, &data, typeid(T))
    {
    }
    EventData(EventType eventType, const void* data, const std::type_info& dataType)
        : type(eventType), m_data(data), m_dataType(&dataType)
    {
    }

    const EventType type;
    /// Null when the event carries something else.
    template<class T>
    const T* Get() const
    {
        return m_dataType && *m_dataType == typeid(T) ? static_cast<const T*>(m_data) : nullptr;
    }
    // For scripts, which find out what it carries.
    const void* Data() const { return m_data; }
    const std::type_info* DataType() const { return m_dataType; }

private:
    const void* m_data = nullptr;
    const std::type_info* m_dataType = nullptr;
};

/// The program-wide event bus. Events travel by name with their arguments; they are declared in Events.h.
/// Listeners are called in the order in which they were added, those that there were when the event was
/// raised. One that fails is logged, and the others are called all the same.
///
///     EventManager::AddListener(events::OnChangeHp, bind<&HpBar::OnChange>(this));
///     EventManager::DispatchEvent(events::OnChangeHp, unit);
class EventManager
{
public:
    template<class... Args>
    static void AddListener(const Event<Args...>& event,
                            const std::type_identity_t<Handler<Args...>>& listener)
    {
        AddListener(event.name, EventListener(listener));
    }
    /// Removes the listener as often as it was added.
    template<class... Args>
    static void RemoveListener(const Event<Args...>& event,
                               const std::type_identity_t<Handler<Args...>>& listener)
    {
        RemoveListener(event.name, EventListener(listener));
    }
    template<class... Args>
    static void DispatchEvent(const Event<Args...>& event, std::type_identity_t<Args>... args)
    {
        Dispatch<Args...>(GetListenerMethod(event.name), args...);
    }

    // The same by name, for scripts. A listener that takes other arguments than the event has fails.

    static void AddListener(std::string_view event, const EventListener& listener);
    static void RemoveListener(std::string_view event, const EventListener& listener);
    static void DispatchEvent(std::string_view event) { Dispatch<>(GetListenerMethod(event)); }
    static EventListenerList GetListenerMethod(std::string_view event);

    // Scripts have events by type of their own.

    static void AddListener(EventType event, const EventListener& listener);
    static void RemoveListener(EventType event, const EventListener& listener);
    static void DispatchEvent(EventType event) { Dispatch<>(GetListenerMethod(event)); }
    static EventListenerList GetListenerMethod(EventType event);

    // What the engine layer reports. Here a failure of a handler reaches the one who raised the event, and
    // removing a handler removes the one that was added last.

    using EventHandler = Handler<const EventData&>;
    static void addEventListener(EventType type, const EventHandler& handler);
    static void removeEventListener(EventType type, const EventHandler& handler);
    static void dispatchEvent(const EventData& event);
    static void dispatchEvent(EventType type) { dispatchEvent(EventData(type)); }
    template<class T>
    requires(!std::is_array_v<T>) static void dispatchEvent(EventType type, const T& data)
    {
        dispatchEvent(EventData(type, data));
    }

    /// Drops the listeners whose owners are gone. 5 times a second.
    static void Update(float milliseconds);
    /// Drops all listeners but those of the engine layer's reports.
    static void ClearAllListeners();

    /// The events that have listeners.
    static std::vector<std::string> GetAllEventName();
    /// The same, an event a line, with the number of listeners.
    static std::string ToString();

private:
    template<class... Args>
    static void Dispatch(const EventListenerList& listeners, std::type_identity_t<Args>... args)
    {
        if (!listeners) return;
        for (const EventListener& listener : *listeners) {
            try {
                listener.Call<Args...>(args...);
            } catch (const std::exception& error) {
                Report(error);
            }
        }
    }
    static void Report(const std::exception& error);
};

} // namespace zolt
