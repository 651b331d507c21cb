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

/// An event of the engine layer. Its data is valid only during the call.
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
    /// Null when the event has data of another type.
    template<class T>
    const T* Get() const
    {
        return m_dataType && *m_dataType == typeid(T) ? static_cast<const T*>(m_data) : nullptr;
    }
    // For scripts, which find the type at run time.
    const void* Data() const { return m_data; }
    const std::type_info* DataType() const { return m_dataType; }

private:
    const void* m_data = nullptr;
    const std::type_info* m_dataType = nullptr;
};

/// The event bus of the whole client. Events are declared in Events.h, and dispatched by name with their
/// arguments. Listeners are called in the order in which they were added; those that are added during a
/// dispatch wait for the next one. An exception in a listener is logged, and the others are still called.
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
    /// Removes the listener, even if it was added several times.
    template<class... Args>
    static void RemoveListener(const Event<Args...>& event,
                               const std::type_identity_t<Handler<Args...>>& listener)
    {
        RemoveListener(event.name, EventListener(listener));
    }
    template<class... Args>
    static void DispatchEvent(const Event<Args...>& event, std::type_identity_t<Args>... args)
    {
        Dispatch<Args...>(event.name, GetListenerMethod(event.name), args...);
    }

    // The same by name, for scripts. A listener that takes other arguments than the event has isn't called,
    // which is logged as an error.

    static void AddListener(std::string_view event, const EventListener& listener);
    static void RemoveListener(std::string_view event, const EventListener& listener);
    static void DispatchEvent(std::string_view event) { Dispatch<>(event, GetListenerMethod(event)); }
    static EventListenerList GetListenerMethod(std::string_view event);

    // Events by type, for scripts. They are separate from those of the engine layer.

    static void AddListener(EventType event, const EventListener& listener);
    static void RemoveListener(EventType event, const EventListener& listener);
    static void DispatchEvent(EventType event);
    static EventListenerList GetListenerMethod(EventType event);

    // Events of the engine layer. Here an exception in a handler reaches the code that dispatches the event,
    // and removing a handler removes only the one that was added last.

    using EventHandler = Handler<const EventData&>;
    static void addEventListener(EventType type, const EventHandler& handler);
    static void removeEventListener(EventType type, const EventHandler& handler);
    static void dispatchEvent(const EventData& event);
    static void dispatchEvent(EventType type) { dispatchEvent(EventData(type)); }
    template<class T>
    requires(!std::is_array_v<T>)
    static void dispatchEvent(EventType type, const T& data)
    {
        dispatchEvent(EventData(type, data));
    }

    /// Calls all handlers, and logs their exceptions.
    static void DispatchToAll(const EventData& event);

    /// Removes the listeners whose owners were destroyed. Called 5 times a second.
    static void Update(float milliseconds);
    /// Removes all listeners except those for events of the engine layer.
    static void ClearAllListeners();

    /// The names of the events that have listeners.
    static std::vector<std::string> GetAllEventName();
    /// A line for each event that has listeners, by name and by type, with their number.
    static std::string ToString();

private:
    template<class... Args>
    static void Dispatch(std::string_view event, const EventListenerList& listeners,
                         std::type_identity_t<Args>... args)
    {
        if (!listeners) return;
        for (const EventListener& listener : *listeners) {
            try {
                listener.Call<Args...>(event, args...);
            } catch (const std::exception& error) {
                Report(error);
            }
        }
    }
    static void Report(const std::exception& error);
};

} // namespace zolt
