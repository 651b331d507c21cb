#pragma once

#include "script/binding/Class.h"

// Scripts can create event objects, and assign them to an event of a control:
//
//     local event = SliderEx.SliderEvent()
//     slider.onValueChanged = event
namespace zolt {

namespace detail {

template<class List>
std::shared_ptr<List> NewEvent()
{
    return std::make_shared<List>();
}

template<class Owner, auto Field, class List = FieldTraits<decltype(Field)>::Type>
struct ReplaceableEvent;
template<class Owner, auto Field, class... Args>
struct ReplaceableEvent<Owner, Field, HandlerList<Args...>>
{
    using List = HandlerList<Args...>;

    static List& Get(Owner& owner) { return owner.*Field; }
    /// The control keeps its list, which calls the new one, because a listener in it may be running.
    static void Set(Owner& owner, std::shared_ptr<List> event)
    {
        Get(owner).Clear();
        if (event) Get(owner).Add(Handler<Args...>::Share(std::move(event)));
    }
};

} // namespace detail

template<class... Args>
void BindEventClass(LuaMachine& lua, std::string_view name)
{
    using List = HandlerList<Args...>;
    Class<List>(lua, name)
        .template MadeBy<&detail::NewEvent<List>>()
        .template Members<&List::Add, &List::Remove, &List::Clear>();
}

template<auto Field, class Owner, class Base>
void AddReplaceableEvent(Class<Owner, Base>& bound)
{
    using Event = detail::ReplaceableEvent<Owner, Field>;
    bound.template Property<&Event::Get, &Event::Set>(NameOf<Field>());
}

} // namespace zolt
