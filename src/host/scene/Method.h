#pragma once

#include "host/scene/AnimationEvent.h"
#include "host/scene/Field.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace zolt::host {

/// A method of a component that is called by its name, declared beside the fields. It has no parameter, or
/// one: the whole event, or the event's parameter of that type.
struct Method
{
    std::string_view name;
    void (*call)(Component& component, const AnimationEvent& event);

    template<auto Function>
    static Method Of(std::string_view name);
};

namespace detail {

template<class Parameter>
decltype(auto) ParameterOf(const AnimationEvent& event)
{
    if constexpr (std::is_same_v<Parameter, AnimationEvent>)
        return event;
    else if constexpr (std::is_integral_v<Parameter>)
        return static_cast<Parameter>(event.intParameter);
    else if constexpr (std::is_same_v<Parameter, float>)
        return event.floatParameter;
    else
        return Parameter(event.stringParameter);
}

template<class Owner, class Result>
void CallMethod(Owner& owner, Result (Owner::*function)(), const AnimationEvent&)
{
    (owner.*function)();
}

template<class Owner, class Result, class Parameter>
void CallMethod(Owner& owner, Result (Owner::*function)(Parameter), const AnimationEvent& event)
{
    (owner.*function)(ParameterOf<std::remove_cvref_t<Parameter>>(event));
}

} // namespace detail

template<auto Function>
Method Method::Of(std::string_view name)
{
    using Owner = typename detail::MemberOf<decltype(Function)>::OwnerType;
    return {name, [](Component& component, const AnimationEvent& event) {
                detail::CallMethod(static_cast<Owner&>(component), Function, event);
            }};
}

} // namespace zolt::host
