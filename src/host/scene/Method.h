#pragma once

#include "base/Ref.h"
#include "host/scene/Field.h"

#include <string>
#include <string_view>
#include <type_traits>

namespace zolt::host {

class Component;

/// A notice at a moment of a clip's course: it calls a method of the components that play it, by its name.
struct AnimationEvent
{
    float time = 0; // seconds from the start of the clip
    std::string functionName{};
    int intParameter = 0;
    float floatParameter = 0;
    std::string stringParameter{};
    Ref<Component> objectParameter{};
    bool needsReceiver = true; // else nobody minds when no component has the method
};

/// A method of a component that is called by its name, declared beside the fields. It takes nothing, the
/// event, or the event's parameter of its type.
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
