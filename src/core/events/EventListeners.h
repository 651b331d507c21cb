#pragma once

#include "base/Handler.h"
#include "base/containers/OrderedMap.h"

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace zolt {

/// A handler whose argument types are known only at run time.
class EventListener
{
public:
    template<class... Args>
    explicit EventListener(const Handler<Args...>& handler)
        : m_handler(std::make_shared<Taking<Args...>>(handler))
    {
    }

    bool operator==(const EventListener& other) const { return m_handler->Equals(*other.m_handler); }
    /// True when a call has no effect any more, because the owner was destroyed.
    bool IsSilent() const { return m_handler->IsSilent(); }

    /// Throws when the handler takes other arguments than the event has.
    template<class... Args>
    void Call(std::string_view event, std::type_identity_t<Args>... args) const
    {
        if (typeid(*m_handler) != typeid(Taking<Args...>))
            ThrowWrongArguments(event, typeid(Taking<Args...>));
        static_cast<const Taking<Args...>&>(*m_handler).handler(std::forward<Args>(args)...);
    }

private:
    struct Held
    {
        virtual ~Held() = default;
        virtual bool Equals(const Held& other) const = 0;
        virtual bool IsSilent() const = 0;
    };
    template<class... Args>
    struct Taking final : Held
    {
        explicit Taking(const Handler<Args...>& held) : handler(held) {}
        bool Equals(const Held& other) const override
        {
            return typeid(other) == typeid(Taking) && static_cast<const Taking&>(other).handler == handler;
        }
        bool IsSilent() const override { return !handler; }

        Handler<Args...> handler;
    };

    [[noreturn]] void ThrowWrongArguments(std::string_view event, const std::type_info& expected) const;

    std::shared_ptr<const Held> m_handler;
};

/// A list of listeners never changes, so a loop over it sees those that existed when it began.
using EventListenerList = std::shared_ptr<const std::vector<EventListener>>;

/// The listeners of events by name, in the order in which they were added. Each change replaces the list of
/// the event by a new one.
class EventListeners
{
public:
    /// Null for a name that never had a listener.
    EventListenerList Find(std::string_view name) const;

    void Add(std::string_view name, const EventListener& listener);
    /// Removes every listener that is equal to this one.
    void Remove(std::string_view name, const EventListener& listener);
    void RemoveLast(std::string_view name, const EventListener& listener);
    void RemoveSilent();
    void Clear() { m_lists.Clear(); }

    const OrderedMap<std::string, EventListenerList>& Lists() const { return m_lists; }

private:
    OrderedMap<std::string, EventListenerList> m_lists;
};

} // namespace zolt
