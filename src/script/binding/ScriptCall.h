#pragma once

#include "script/binding/ScriptList.h"

#include <array>
#include <optional>
#include <span>
#include <utility>

namespace zolt {

/// The signature and class of a C++ function, static or not.
template<class Function>
struct FunctionTraits;
template<class R, class... P>
struct FunctionTraits<R (*)(P...)>
{
    using Result = R;
    using Signature = R(P...);
    using Taken = void(P...); // the signature without the result
    using Object = void;      // the class of a method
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

/// Reads one argument of a call from Lua.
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

// Markers for parameters whose type doesn't say how scripts pass them: see Class::MemberWith.

/// An output: scripts don't pass it, but get its value as a further result.
template<class T>
struct Out;
/// Scripts pass the first value, and get the last one as a further result.
template<class T>
struct InOut;
/// Scripts may pass nil, which becomes the empty value.
template<class T>
struct OrEmpty;
/// The same for a text; another type stays as it is.
template<class Type, class Value = std::remove_cvref_t<Type>>
using OrNoText =
    std::conditional_t<std::is_same_v<Value, std::string> || std::is_same_v<Value, std::string_view>,
                       OrEmpty<Value>, Type>;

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

/// A non-constant reference to a plain value is an output.
template<class T>
requires(!std::is_const_v<T> && (!ScriptedObject<T> || CopiedValue<T>))
struct Argument<T&> : Argument<Out<T>>
{
    using Argument<Out<T>>::Argument;
};

/// A non-constant reference to an object, list or map is an argument that the script passes.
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

/// A constant reference to a record. When the record is an element of a list or map, the function gets a
/// copy, because it may make the container grow, which moves the elements.
template<class T>
requires(ScriptedRecord<T> && std::is_copy_constructible_v<T> &&
         std::same_as<typename Argument<T>::Got, const T&>)
struct Argument<const T&>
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

/// A list or map that the client fills. Scripts may also pass a table or another kind of container, which
/// gets the elements after the call.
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

/// Nil and a destroyed container become null.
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

/// The number of arguments that a script passes for the first parameters.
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

// What describes signatures is hidden: its long names would stand in the client for stack traces.

template<class Type>
constexpr ScriptType DescribeType();
template<class Type>
[[gnu::visibility("hidden")]] inline constexpr ScriptType kScriptType = DescribeType<Type>();
template<class... Types>
[[gnu::visibility("hidden")]] inline constexpr std::array<const ScriptType*, sizeof...(Types)> kScriptTypes{
    &kScriptType<std::remove_cvref_t<Types>>...};
/// What a function gets.
template<class Result, class... Parameters>
inline constexpr auto& kScriptTypes<Result(Parameters...)> = kScriptTypes<Parameters...>;
template<class Result>
inline constexpr const ScriptType* kResultType = &kScriptType<std::remove_cvref_t<Result>>;
template<>
inline constexpr const ScriptType* kResultType<void> = nullptr;

template<class Type>
constexpr ScriptType DescribeType()
{
    if constexpr (std::is_same_v<Type, bool>)
        return {"boolean"};
    else if constexpr (std::is_integral_v<Type>)
        return {"integer"};
    else if constexpr (std::is_floating_point_v<Type>)
        return {"number"};
    else if constexpr (std::is_enum_v<Type>)
        return {"integer", &ClassInfo::Of<Type>()};
    else if constexpr (std::is_convertible_v<Type, std::string_view>)
        return {.name = "string", .mayBeNil = OptionalText<Type>};
    else if constexpr (ScriptedList<Type>)
        return {nullptr, &ClassInfo::Of<Type>(), kScriptTypes<typename ListAccess<Type>::Element>};
    else if constexpr (ScriptedMap<Type>)
        return {nullptr, &ClassInfo::Of<Type>(),
                kScriptTypes<typename MapAccess<Type>::Key, typename MapAccess<Type>::Value>};
    else if constexpr (requires { &Type::operator(); }) {
        using Traits = FunctionTraits<decltype(&Type::operator())>;
        return {"function", ScriptedObject<Type> ? &ClassInfo::Of<Type>() : nullptr,
                kScriptTypes<typename Traits::Signature>, kResultType<typename Traits::Result>};
    } else if constexpr (requires(Type pointer) { *pointer; }) {
        ScriptType type = kScriptType<std::remove_cvref_t<decltype(*std::declval<Type>())>>;
        type.mayBeNil = true;
        return type;
    } else
        return {ScriptedObject<Type> ? "object" : "any", &ClassInfo::Of<Type>()};
}

template<class Parameter>
inline constexpr ScriptSignature::Parameter kScriptParameter{&kScriptType<std::remove_cvref_t<Parameter>>,
                                                             !Argument<Parameter>::kIsOutput,
                                                             Argument<Parameter>::kIsOutput};
template<class T>
inline constexpr ScriptSignature::Parameter kScriptParameter<Out<T>>{&kScriptType<T>, false, true};
template<class T>
inline constexpr ScriptSignature::Parameter kScriptParameter<InOut<T>>{&kScriptType<T>, true, true};
template<class T>
inline constexpr ScriptSignature::Parameter kScriptParameter<OrEmpty<T>>{&kScriptType<std::optional<T>>};

template<class Signature>
struct [[gnu::visibility("hidden")]] SignatureOf;
template<class Result, class... Parameters>
struct SignatureOf<Result(Parameters...)>
{
    static constexpr std::array<ScriptSignature::Parameter, sizeof...(Parameters)> kParameters{
        kScriptParameter<Parameters>...};

    static constexpr ScriptSignature Describe(bool isFirstTheObject)
    {
        return {kResultType<Result>, std::span(kParameters).subspan(isFirstTheObject)};
    }
};

/// The parameters of a function, without the outputs.
template<class Signature>
struct ParametersOf;
template<class Result, class... Parameters>
struct ParametersOf<Result(Parameters...)>
{
    using Places = std::index_sequence_for<Parameters...>;
    static constexpr int kPassed = CountPassed<Parameters...>(sizeof...(Parameters));

    /// Whether the Lua values from the index `first` on fit the parameters.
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

/// One call from a script: reads the arguments in order, calls the function and pushes its results. Self is
/// void for a static function. The signature is the one that scripts see.
template<class Self, class Function, class Signature = typename FunctionTraits<Function>::Signature,
         class Places = typename ParametersOf<Signature>::Places>
class CallFromScript;
template<class Self, class Function, class Result, class... Parameters, size_t... I>
class CallFromScript<Self, Function, Result(Parameters...), std::index_sequence<I...>>
{
public:
    /// Calls the function at an address; a method gets the object at index 1. Returns the number of results.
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

/// The type of a method's object: T, constant for a constant method, or void for a static function.
template<class T, class Function, class Object = typename FunctionTraits<Function>::Object>
using SelfOf =
    std::conditional_t<std::is_void_v<Object>, void, std::conditional_t<std::is_const_v<Object>, const T, T>>;

/// Scripts call a method on an object, and also a static function that takes the object first.
template<class T, class Function>
inline constexpr bool kTakesObject = !std::is_void_v<typename FunctionTraits<Function>::Object>;
template<class T, class Result, class First, class... Others>
inline constexpr bool kTakesObject<T, Result (*)(First, Others...)> =
    std::is_base_of_v<std::remove_cv_t<std::remove_pointer_t<std::remove_cvref_t<First>>>, T>;

/// Several functions of one name belong to the class when one of them doesn't take the object.
template<class T, class... Functions>
inline constexpr Membership kMembership =
    (kTakesObject<T, Functions> && ...) ? Membership::OfObject : Membership::OfClass;

template<Membership Owner, class Function, class Signature = typename FunctionTraits<Function>::Signature>
[[gnu::visibility("hidden")]] inline constexpr ScriptSignature kSignature = SignatureOf<Signature>::Describe(
    Owner == Membership::OfObject && !std::is_member_function_pointer_v<Function>);

template<auto Function>
inline constexpr auto kAddressable = Function;
template<class T, auto Function, class Signature = typename FunctionTraits<decltype(Function)>::Signature>
inline constexpr CalledFunction kCalledFunction{
    &CallFromScript<SelfOf<T, decltype(Function)>, decltype(Function), Signature>::Run,
    &kAddressable<Function>,
    kMembership<T, decltype(Function)>,
    {&kSignature<kMembership<T, decltype(Function)>, decltype(Function), Signature>, 1}};

/// A method that reads its arguments itself, with the signature that scripts see.
template<int (*Function)(lua_State*), class Signature>
inline constexpr CalledFunction kRawMethod{kRawFunction<Function>.run,
                                           nullptr,
                                           Membership::OfObject,
                                           {&kSignature<Membership::OfClass, Signature*>, 1}};

} // namespace zolt
