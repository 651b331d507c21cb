#pragma once

#include "script/binding/ScriptValue.h"

#include <utility>

namespace zolt {

/// What a function of the client is, whichever way it is written.
template<class Function>
struct FunctionTraits;
template<class R, class... P>
struct FunctionTraits<R (*)(P...)>
{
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

/// A reference that the client writes through: to an object that the script passes, or to a value,
/// which the script doesn't pass but gets as one more result.
template<class T>
requires(!std::is_const_v<T>) struct Argument<T&>
{
    static constexpr bool kIsOutput = !ScriptedObject<T>;

    Argument(lua_State* lua, int index) : value(Make(lua, index)) {}
    static bool Is(lua_State* lua, int index) { return ScriptObject::Is(lua, index, ClassInfo::Of<T>()); }
    T& Pass() { return value; }
    int PushOutput(lua_State* lua)
    {
        if constexpr (kIsOutput) ScriptValue<T>::Push(lua, value);
        return kIsOutput;
    }

    std::conditional_t<kIsOutput, T, T&> value;

private:
    static decltype(auto) Make([[maybe_unused]] lua_State* lua, [[maybe_unused]] int index)
    {
        if constexpr (kIsOutput)
            return T();
        else
            return (ScriptObject::Get<T>(lua, index));
    }
};

/// How many values a script passes for the first parameters.
template<class... Parameters>
constexpr int CountPassed(size_t parameters)
{
    const bool outputs[] = {Argument<Parameters>::kIsOutput..., false};
    int passed = 0;
    for (size_t i = 0; i < parameters; ++i)
        passed += !outputs[i];
    return passed;
}

/// The parameters of a function as a script sees them.
template<class Signature>
struct ParametersOf;
template<class Result, class... Parameters>
struct ParametersOf<Result(Parameters...)>
{
    static constexpr int kPassed = CountPassed<Parameters...>(sizeof...(Parameters));

    /// Whether the values from the index `first` on are arguments for the function.
    static bool Fit(lua_State* lua, int first)
    {
        return lua_gettop(lua) == first - 1 + kPassed &&
               Fit(lua, first, std::index_sequence_for<Parameters...>());
    }

private:
    template<size_t... I>
    static bool Fit([[maybe_unused]] lua_State* lua, [[maybe_unused]] int first, std::index_sequence<I...>)
    {
        return ((Argument<Parameters>::kIsOutput ||
                 Argument<Parameters>::Is(lua, first + CountPassed<Parameters...>(I))) &&
                ...);
    }
};

/// One call from a script: its arguments are read in order, then the function runs, then its results
/// are pushed. `self` is nothing for a function without an object.
template<class Function, class Self, class Signature>
class CallFromScript;
template<class Function, class Self, class Result, class... Parameters>
class CallFromScript<Function, Self, Result(Parameters...)>
{
public:
    static int Run(lua_State* lua, Function function, Self* self, int first)
    {
        return Run(lua, function, self, first, std::index_sequence_for<Parameters...>());
    }

private:
    template<size_t... I>
    static int Run(lua_State* lua, Function function, Self* self, int first, std::index_sequence<I...>)
    {
        const int owner = first - 1; // the object stands before the arguments
        return CallFromScript{lua, function, self, owner,
                              Argument<Parameters>(lua, first + CountPassed<Parameters...>(I))...}
            .m_results;
    }

    CallFromScript(lua_State* lua, Function function, Self* self, [[maybe_unused]] int owner,
                   Argument<Parameters>&&... arguments)
    {
        if constexpr (std::is_void_v<Result>)
            Invoke(function, self, arguments...);
        else {
            PushMember<Result>(lua, Invoke(function, self, arguments...), owner);
            m_results = 1;
        }
        ((m_results += arguments.PushOutput(lua)), ...);
    }

    static Result Invoke(Function function, [[maybe_unused]] Self* self, Argument<Parameters>&... arguments)
    {
        if constexpr (std::is_void_v<Self>)
            return function(arguments.Pass()...);
        else
            return (self->*function)(arguments.Pass()...);
    }

    int m_results = 0;
};

/// Calls a function with the arguments from the index `first` on. Returns how many results it pushed.
template<class Function, class Self>
int RunFunction(lua_State* lua, Function function, Self* self, int first)
{
    using Signature = typename FunctionTraits<Function>::Signature;
    return CallFromScript<Function, Self, Signature>::Run(lua, function, self, first);
}

/// The function at an address, with the object at index 1 where it has one. T is the object's class.
template<class T, class Function>
int RunListed(lua_State* lua, const void* address)
{
    using Object = typename FunctionTraits<Function>::Object;
    using Self = std::conditional_t<std::is_const_v<Object>, const T, T>;
    const Function function = *static_cast<const Function*>(address);
    if constexpr (std::is_void_v<Object>)
        return RunFunction<Function, void>(lua, function, nullptr, 1);
    else
        return RunFunction<Function, Self>(lua, function, &ScriptObject::Get<Self>(lua, 1), 2);
}

template<auto Function>
inline constexpr auto kAddressable = Function;
template<class T, auto Function>
inline constexpr CalledFunction kCalledFunction{&RunListed<T, decltype(Function)>, &kAddressable<Function>};

} // namespace zolt
