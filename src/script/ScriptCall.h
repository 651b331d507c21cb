#pragma once

#include "script/ScriptValue.h"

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
template<auto Function, class Self, class Signature>
struct CallFromScript;
template<auto Function, class Self, class Result, class... Parameters>
struct CallFromScript<Function, Self, Result(Parameters...)>
{
    static int Run(lua_State* lua, Self* self, int first)
    {
        return Run(lua, self, first, std::index_sequence_for<Parameters...>());
    }

private:
    template<size_t... I>
    static int Run(lua_State* lua, Self* self, int first, std::index_sequence<I...>)
    {
        const int owner = first - 1; // the object stands before the arguments
        return CallFromScript{lua, self, owner,
                              Argument<Parameters>(lua, first + CountPassed<Parameters...>(I))...}
            .results;
    }

    CallFromScript(lua_State* lua, Self* self, [[maybe_unused]] int owner,
                   Argument<Parameters>&&... arguments)
    {
        if constexpr (std::is_void_v<Result>)
            Invoke(self, arguments...);
        else {
            PushMember<Result>(lua, Invoke(self, arguments...), owner);
            results = 1;
        }
        ((results += arguments.PushOutput(lua)), ...);
    }

    static Result Invoke([[maybe_unused]] Self* self, Argument<Parameters>&... arguments)
    {
        if constexpr (std::is_void_v<Self>)
            return Function(arguments.Pass()...);
        else
            return (self->*Function)(arguments.Pass()...);
    }

    int results = 0;
};

/// Calls a function with the arguments from the index `first` on. Returns how many results it pushed.
template<auto Function, class Self>
int RunFunction(lua_State* lua, Self* self, int first)
{
    using Signature = typename FunctionTraits<decltype(Function)>::Signature;
    return CallFromScript<Function, Self, Signature>::Run(lua, self, first);
}

} // namespace zolt
