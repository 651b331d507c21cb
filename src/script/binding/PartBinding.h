#pragma once

#include "script/binding/Class.h"

namespace zolt {

/// A method of a part as a function of its owner. `Reach` is a field of the owner, or a method that gives the
/// part.
template<class Owner, auto Reach, auto Method, class = typename FunctionTraits<decltype(Method)>::Signature>
struct ThroughPart;
template<class Owner, auto Reach, auto Method, class Result, class... Parameters>
struct ThroughPart<Owner, Reach, Method, Result(Parameters...)>
{
    static Result Call(Owner& owner, Parameters... parameters)
    {
        return (std::invoke(Reach, owner).*Method)(std::forward<Parameters>(parameters)...);
    }
};

/// Scripts call the methods of a part on its owner.
template<auto Reach, auto... Methods, class Owner, class Base>
void AddPartMethods(Class<Owner, Base>& owner)
{
    (owner.template Member<&ThroughPart<Owner, Reach, Methods>::Call>(NameOf<Methods>()), ...);
}

template<class Owner, auto Reach, auto Field>
struct PartField
{
    using Value = typename detail::FieldTraits<decltype(Field)>::Type;
    static Value Get(Owner& owner) { return std::invoke(Reach, owner).*Field; }
    static void Set(Owner& owner, Value value)
    {
        detail::LogErrorsOf(value, NameOf<Field>());
        std::invoke(Reach, owner).*Field = std::move(value);
    }
};

/// The same for fields.
template<auto Reach, auto... Fields, class Owner, class Base>
void AddPartFields(Class<Owner, Base>& owner)
{
    (owner.template Property<&PartField<Owner, Reach, Fields>::Get, &PartField<Owner, Reach, Fields>::Set>(
         NameOf<Fields>()),
     ...);
}

} // namespace zolt
