#pragma once

#include "script/binding/ScriptList.h"

#include <optional>
#include <utility>

namespace zolt {

/// What a function of the client is, whichever way it is written.
template<class Function>
struct FunctionTraits;
template<class R, class... P>
struct FunctionTraits<R (*)(P...)>
{
    using Result = R;
    using Signature = R(P...);
    using Object = void; // of a method
};
template<class R, class... P>
struct FunctionTraits<R (*)(P...) noexcept> : FunctionTraits<R (*)(P...)>
{
};
template<class C, class R, class... P>
struct FunctionTraits<R (C::*)(P...)> : FunctionTraits<R (*)(P...)>
{
    using Object = C;
};
template<class C, class R, class... P>
struct FunctionTraits<R (C::*)(P...) const> : FunctionTraits<R (*)(P...)>
{
    using Object = const C;
};
template<class C, class R, class... P>
struct FunctionTraits<R (C::*)(P...) noexcept> : FunctionTraits<R (C::*)(P...)>
{
};
template<class C, class R, class... P>
struct FunctionTraits<R (C::*)(P...) const noexcept> : FunctionTraits<R (C::*)(P...) const>
{
};

/// An argument that a script passes.
template<class Parameter>
struct Argument
{
    using Value = ScriptValue<std::remove_cvref_t<Parameter>>;
    using Got = decltype(Value::Get(nullptr, 0));
    static constexpr bool kIsOutput = false;

    Argument(lua_State* lua, int index) : value(Value::Get(lua, index)) {}
    static bool Is(lua_State* lua, int index) { return Value::Is(lua, index); }
    Parameter Pass() { return static_cast<Got&&>(value); }
    int PushOutput(lua_State*) { return 0; }

    Got value;
};

// How scripts pass a parameter, where its type doesn't say it: see Class::MemberWith.

/// Scripts don't pass it, but get it as one more result.
template<class T>
struct Out;
/// Scripts pass its start value, and get what became of it as one more result.
template<class T>
struct InOut;
/// Scripts may pass nil for the empty value.
template<class T>
struct OrEmpty;

template<class T>
struct Argument<Out<T>>
{
    static constexpr bool kIsOutput = true;

    Argument(lua_State*, int) {}
    static bool Is(lua_State*, int) { return true; }
    T& Pass() { return value; }
    int PushOutput(lua_State* lua)
    {
        ScriptValue<T>::Push(lua, std::move(value));
        return 1;
    }

    T value{};
};

template<class T>
struct Argument<OrEmpty<T>>
{
    static constexpr bool kIsOutput = false;

    Argument(lua_State* lua, int index)
        : value(lua_isnoneornil(lua, index) ? T() : T(ScriptValue<T>::Get(lua, index)))
    {
    }
    static bool Is(lua_State* lua, int index)
    {
        return lua_isnil(lua, index) || ScriptValue<T>::Is(lua, index);
    }
    T& Pass() { return value; }
    int PushOutput(lua_State*) { return 0; }

    T value;
};

template<class T>
struct Argument<InOut<T>> : Argument<OrEmpty<T>>
{
    using Argument<OrEmpty<T>>::Argument;
    int PushOutput(lua_State* lua)
    {
        ScriptValue<T>::Push(lua, std::move(this->value));
        return 1;
    }
};

/// A reference that the client writes a value through is an output.
template<class T>
requires(!std::is_const_v<T> && (!ScriptedObject<T> || CopiedValue<T>)) struct Argument<T&> : Argument<Out<T>>
{
    using Argument<Out<T>>::Argument;
};

/// A reference to an object, list or map is one that the script passes.
template<class T>
concept PassedObject = !std::is_const_v<T> && ScriptedObject<T> && !CopiedValue<T>;
template<PassedObject T>
struct Argument<T&>
{
    static constexpr bool kIsOutput = false;

    Argument(lua_State* lua, int index) : value(ScriptObject::Get<T>(lua, index)) {}
    static bool Is(lua_State* lua, int index) { return ScriptObject::Is(lua, index, ClassInfo::Of<T>()); }
    T& Pass() { return value; }
    int PushOutput(lua_State*) { return 0; }

    T& value;
};

/// A record that stands in a list or a map moves when that grows, which the function may bring about: it gets
/// a copy of such a one.
template<class T>
requires(ScriptedRecord<T>&& std::is_copy_constructible_v<T>&&
             std::same_as<typename Argument<T>::Got, const T&>) struct Argument<const T&>
{
    static constexpr bool kIsOutput = false;

    Argument(lua_State* lua, int index) : value(ScriptObject::Get<const T>(lua, index))
    {
        if (ScriptObject::At(lua, index)->MayMove()) copy.emplace(value);
    }
    static bool Is(lua_State* lua, int index) { return ScriptObject::Is(lua, index, ClassInfo::Of<T>()); }
    const T& Pass() { return copy ? *copy : value; }
    int PushOutput(lua_State*) { return 0; }

    const T& value;
    std::optional<T> copy;
};

/// A list or map that the client fills. In its place scripts may pass one of another kind or a table, which
/// gets what the function has made of it.
template<class T>
struct FilledContainer
{
    static constexpr bool kIsOutput = false;

    FilledContainer(lua_State* lua, int at) : index(at)
    {
        if (ScriptObject::Is(lua, at, ClassInfo::Of<T>()))
            passed = &ScriptObject::Get<T>(lua, at);
        else
            passed = &copy.emplace(ScriptValue<T>::Get(lua, at));
    }
    int PushOutput(lua_State* lua)
    {
        if (!copy) return 0;
        ScriptValue<T>::Push(lua, std::move(*copy));
        ReplaceElements(lua, index);
        return 0;
    }

    int index;
    std::optional<T> copy;
    T* passed;
};

template<class T>
concept FillableContainer = PassedObject<T> && ScriptedContainer<T> && std::copy_constructible<T>;

template<FillableContainer T>
struct Argument<T&> : FilledContainer<T>
{
    using FilledContainer<T>::FilledContainer;
    static bool Is(lua_State* lua, int index) { return ScriptValue<T>::Is(lua, index); }
    T& Pass() { return *this->passed; }
};

/// Null is nil, and a container that is gone.
template<FillableContainer T>
struct Argument<T*>
{
    static constexpr bool kIsOutput = false;

    Argument(lua_State* lua, int index)
    {
        const ScriptObject* head = ScriptObject::At(lua, index);
        if (head ? !head->IsGone() : !lua_isnoneornil(lua, index)) container.emplace(lua, index);
    }
    static bool Is(lua_State* lua, int index)
    {
        return lua_isnil(lua, index) || ScriptValue<T>::Is(lua, index);
    }
    T* Pass() { return container ? container->passed : nullptr; }
    int PushOutput(lua_State* lua) { return container ? container->PushOutput(lua) : 0; }

    std::optional<FilledContainer<T>> container;
};

/// How many values a script passes for the first parameters.
template<class... Parameters>
consteval int CountPassed(size_t parameters)
{
    const bool outputs[] = {Argument<Parameters>::kIsOutput..., false};
    int passed = 0;
    for (size_t i = 0; i < parameters; ++i)
        passed += !outputs[i];
    return passed;
}

template<size_t Count, class... Parameters>
inline constexpr int kPassedBefore = CountPassed<Parameters...>(Count);

/// The parameters of a function as a script sees them.
template<class Signature>
struct ParametersOf;
template<class Result, class... Parameters>
struct ParametersOf<Result(Parameters...)>
{
    using Places = std::index_sequence_for<Parameters...>;
    static constexpr int kPassed = CountPassed<Parameters...>(sizeof...(Parameters));

    /// Whether the values from the index `first` on are arguments for the function.
    static bool Fit(lua_State* lua, int first)
    {
        return lua_gettop(lua) == first - 1 + kPassed && Fit(lua, first, Places());
    }

private:
    template<size_t... I>
    static bool Fit([[maybe_unused]] lua_State* lua, [[maybe_unused]] int first, std::index_sequence<I...>)
    {
        return ((Argument<Parameters>::kIsOutput ||
                 Argument<Parameters>::Is(lua, first + kPassedBefore<I, Parameters...>)) &&
                ...);
    }
};

/// One call from a script: its arguments are read in order, then the function runs, then its results
/// are pushed. Self is void for a function without an object. The signature is the one that scripts see.
template<class Self, class Function, class Signature = typename FunctionTraits<Function>::Signature,
         class Places = typename ParametersOf<Signature>::Places>
class CallFromScript;
template<class Self, class Function, class Result, class... Parameters, size_t... I>
class CallFromScript<Self, Function, Result(Parameters...), std::index_sequence<I...>>
{
public:
    /// The function at an address, with the object at index 1 where it has one. Returns how many results
    /// it pushed.
    static int Run(lua_State* lua, const void* function)
    {
        [[maybe_unused]] constexpr int kFirst = std::is_void_v<Self> ? 1 : 2;
        Self* self = nullptr;
        if constexpr (!std::is_void_v<Self>) self = &ScriptObject::Get<Self>(lua, 1);
        return CallFromScript{lua, *static_cast<const Function*>(function), self,
                              Argument<Parameters>(lua, kFirst + kPassedBefore<I, Parameters...>)...}
            .m_results;
    }

private:
    CallFromScript([[maybe_unused]] lua_State* lua, const Function& function, [[maybe_unused]] Self* self,
                   Argument<Parameters>&&... arguments)
    {
        [[maybe_unused]] constexpr int kOwner = 1; // the object, or the first argument
        if constexpr (std::is_void_v<Result> && std::is_void_v<Self>)
            function(arguments.Pass()...);
        else if constexpr (std::is_void_v<Result>)
            (self->*function)(arguments.Pass()...);
        else if constexpr (std::is_void_v<Self>)
            PushResult<Result>(lua, function(arguments.Pass()...), kOwner);
        else
            PushResult<Result>(lua, (self->*function)(arguments.Pass()...), kOwner);
        ((m_results += arguments.PushOutput(lua)), ...);
    }

    int m_results = !std::is_void_v<Result>;
};

/// The class T as the object of a function: constant, or void where there is none.
template<class T, class Function, class Object = typename FunctionTraits<Function>::Object>
using SelfOf =
    std::conditional_t<std::is_void_v<Object>, void, std::conditional_t<std::is_const_v<Object>, const T, T>>;

template<auto Function>
inline constexpr auto kAddressable = Function;
template<class T, auto Function, class Signature = typename FunctionTraits<decltype(Function)>::Signature>
inline constexpr CalledFunction kCalledFunction{
    &CallFromScript<SelfOf<T, decltype(Function)>, decltype(Function), Signature>::Run,
    &kAddressable<Function>};

} // namespace zolt
