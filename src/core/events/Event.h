#pragma once

namespace zolt {

/// The name of an event, with the types of its arguments.
template<class... Args>
struct Event
{
    const char* name;
};

template<class Call>
struct EventOf;
template<class... Args>
struct EventOf<void(Args...)>
{
    using Type = Event<Args...>;
};

/// EVENT(OpenShop, int hero, bool open) declares the event "OpenShop". The names of the arguments only help
/// the reader.
#define EVENT(Name, ...)                                                                                     \
    inline constexpr EventOf<void(__VA_ARGS__)>::Type Name { #Name }

} // namespace zolt
