#pragma once

#include "base/HandlerList.h"
#include "script/binding/LuaMachine.h"
#include "script/binding/ScriptFunction.h"
#include "script/binding/ScriptRoutine.h"

#include <span>
#include <string_view>

namespace zolt {

/// The name of a member as it is written in the source, without template arguments.
template<auto Member>
consteval std::string_view NameOf()
{
    std::string_view text = __PRETTY_FUNCTION__;
    size_t end = text.find_first_of(";]", text.find("Member = "));
    if (text[end - 1] == ')') --end;
    for (int depth = 0; text[end - 1] == '>' || depth > 0; --end)
        depth += (text[end - 1] == '>') - (text[end - 1] == '<');
    text = text.substr(0, end);
    return text.substr(text.find_last_of(": &") + 1);
}

/// Picks one of several functions of the same name: overload<int, bool>(&GeUnit::Play).
template<class... Parameters>
struct Overload
{
    template<class R, class C>
    constexpr auto operator()(R (C::*method)(Parameters...)) const
    {
        return method;
    }
    template<class R, class C>
    constexpr auto operator()(R (C::*method)(Parameters...) const) const
    {
        return method;
    }
    template<class R>
    constexpr auto operator()(R (*function)(Parameters...)) const
    {
        return function;
    }
};
template<class... Parameters>
inline constexpr Overload<Parameters...> overload;

namespace detail {

template<auto Function>
using ParametersOfFunction = ParametersOf<typename FunctionTraits<decltype(Function)>::Signature>;

/// The index of the first argument on Lua's stack, behind the object if there is one.
template<auto Function>
constexpr int kFirstArgument = std::is_void_v<typename FunctionTraits<decltype(Function)>::Object> ? 1 : 2;

template<class T, auto Function>
bool CallIfFits(lua_State* lua, int& results)
{
    if (!ParametersOfFunction<Function>::Fit(lua, kFirstArgument<Function>)) return false;
    results = kCalledFunction<T, Function>.run(lua, &kAddressable<Function>);
    return true;
}

template<class T, auto... Functions>
[[gnu::visibility("hidden")]] inline constexpr ScriptSignature kSignatures[] = {
    kSignature<kMembership<T, decltype(Functions)...>, decltype(Functions)>...};
/// Of constructors: what these give is clear.
template<auto... Functions>
[[gnu::visibility("hidden")]] inline constexpr ScriptSignature kSignatures<void, Functions...>[] = {
    kSignature<Membership::OfClass, decltype(Functions),
               typename FunctionTraits<decltype(Functions)>::Taken>...};

/// Calls the first function whose parameters fit the number and types of the arguments.
template<class T, auto... Functions>
int CallFitting(lua_State* lua, const void*)
{
    int results = 0;
    if ((CallIfFits<T, Functions>(lua, results) || ...)) return results;
    // After . in place of : the object is missing, not another argument.
    if constexpr (kMembership<T, decltype(Functions)...> == Membership::OfObject)
        ScriptObject::Get<const T>(lua, 1);
    ThrowNoneFits(kSignatures<T, Functions...>);
}

template<class T, class... Parameters>
T Construct(Parameters... parameters)
{
    if constexpr (std::is_constructible_v<T, Parameters...>)
        return T(std::forward<Parameters>(parameters)...);
    else
        return T{std::forward<Parameters>(parameters)...};
}

template<class T, class Signature>
struct ConstructorOf;
template<class T, class... Parameters>
struct ConstructorOf<T, T(Parameters...)>
{
    static constexpr auto kFunction = &Construct<T, Parameters...>;
};

/// Lets scripts call a static function as a method of an object.
template<class T, auto Function>
struct AsMethod;
template<class T, class Result, class... Parameters, Result (*Function)(Parameters...)>
struct AsMethod<T, Function>
{
    static Result Call(const T&, Parameters... parameters)
    {
        return Function(std::forward<Parameters>(parameters)...);
    }
};

/// Lets scripts call a singleton's method without an object.
template<auto Method, class Signature = typename FunctionTraits<decltype(Method)>::Signature>
struct OnInstance;
template<auto Method, class Result, class... Parameters>
struct OnInstance<Method, Result(Parameters...)>
{
    static Result Call(Parameters... parameters)
    {
        using Single = typename FunctionTraits<decltype(Method)>::Object;
        return (Single::Instance().*Method)(std::forward<Parameters>(parameters)...);
    }
};

template<auto... Constructors>
int CallConstructor(lua_State* lua, const void*)
{
    lua_remove(lua, 1); // the class
    return CallFitting<void, Constructors...>(lua, nullptr);
}

/// The operator == of records and values: it compares their content.
template<class T>
int AreEqual(lua_State* lua)
{
    const ClassInfo& type = ClassInfo::Of<T>();
    lua_pushboolean(lua, ScriptObject::Is(lua, 1, type) && ScriptObject::Is(lua, 2, type) &&
                             ScriptObject::Get<const T>(lua, 1) == ScriptObject::Get<const T>(lua, 2));
    return 1;
}

template<class Signature>
struct SetterOf;
template<class Result, class... Parameters>
struct SetterOf<Result(Parameters...)>
{
    using Signature = Result(OrNoText<Parameters>...);
};

template<class Field>
void LogErrorsOf(Field&, std::string_view)
{
}
/// The client calls the handlers that scripts put into its fields in the middle of its own work. When one
/// fails, the error is logged under the field's name, and the work goes on. An error in a std::function still
/// reaches its caller.
template<class... Args>
void LogErrorsOf(Handler<Args...>& function, std::string_view name)
{
    if (!function) return;
    function = [function, name = std::string(name)](Args... args) {
        guarded(name.c_str(), [&] { function(std::forward<Args>(args)...); });
    };
}

template<class Type>
constexpr FieldType MakeFieldType()
{
    using Value = std::remove_const_t<Type>;
    FieldType type{};
    type.push = &PushField<Type>;
    type.scriptType = &kScriptType<Value>;
    if constexpr (requires(Type& field, lua_State* lua) { field = ScriptValue<Value>::Get(lua, 0); })
        type.assign = [](lua_State* lua, int value, void* field) {
            *static_cast<Type*>(field) = Argument<OrNoText<Value>>(lua, value).value;
            const char* name = lua_tostring(lua, 2);
            LogErrorsOf(*static_cast<Type*>(field), name);
        };
    return type;
}

template<class... Args>
void AddHandlerListMembers(ClassMembers& members)
{
    using List = HandlerList<Args...>;
    members.AddFunction("Add", kCalledFunction<List, &List::Add>);
    members.AddFunction("Remove", kCalledFunction<List, &List::Remove>);
    members.AddFunction("Clear", kCalledFunction<List, &List::Clear>);
}

} // namespace detail

/// The members of a HandlerList, so that scripts can listen to it: button.onClick:Add(handler).
template<class... Args>
inline constexpr void (*kAddMembers<HandlerList<Args...>>)(ClassMembers&) =
    &detail::AddHandlerListMembers<Args...>;

/// The type of a field, for a class that describes its members itself:
/// ClassMembers::AddField(name, offset, kFieldType<int>).
template<class Type>
inline constexpr FieldType kFieldType = detail::MakeFieldType<Type>();

namespace detail {

/// Converts a pointer to a field of a base into one to a field of the class.
template<class T, class Type, class Owner>
constexpr Type T::* AsFieldOf(Type Owner::* field)
{
    return field;
}

template<class Field>
struct FieldTraits;
template<class T, class Owner>
struct FieldTraits<T Owner::*>
{
    using Type = T;
    static void* Instance() { return &Owner::Instance(); }
};

template<class T, auto Field>
inline constexpr auto kFieldOf = AsFieldOf<T>(Field);

template<class T, auto Function, class Signature>
consteval ListedMember ListFunction(std::string_view name)
{
    return {.name = name,
            .kind = ListedMember::Kind::Function,
            .value = kFirstArgument<Function> - 1 + ParametersOf<Signature>::kPassed,
            .function = &kCalledFunction<T, Function, Signature>};
}

template<class T, auto Listed>
consteval ListedMember List(std::string_view name)
{
    using Type = decltype(Listed);
    using enum ListedMember::Kind;
    if constexpr (std::is_enum_v<Type>)
        return {.name = name, .kind = Constant, .value = static_cast<int64_t>(Listed)};
    else if constexpr (std::is_same_v<Type, lua_CFunction>) {
        constexpr Membership kOwner = std::is_empty_v<T> ? Membership::OfClass : Membership::OfObject;
        return {.name = name, .kind = Function, .function = &kRawFunction<Listed, kOwner>};
    } else if constexpr (std::is_member_object_pointer_v<Type>)
        return {.name = name,
                .kind = Field,
                .type = &kFieldType<typename FieldTraits<Type>::Type>,
                .field = &kFieldOf<T, Listed>};
    else if constexpr (std::is_object_v<std::remove_pointer_t<Type>> && std::is_pointer_v<Type>)
        return {.name = name,
                .kind = FieldOfClass,
                .type = &kFieldType<std::remove_pointer_t<Type>>,
                .field = &kAddressable<Listed>};
    else
        return ListFunction<T, Listed, typename FunctionTraits<Type>::Signature>(name);
}

template<auto Listed>
consteval ListedMember ListStatic(std::string_view name)
{
    using Type = decltype(Listed);
    if constexpr (std::is_member_function_pointer_v<Type>)
        return List<void, &OnInstance<Listed>::Call>(name);
    else
        return {.name = name,
                .kind = ListedMember::Kind::FieldOfClass,
                .type = &kFieldType<typename FieldTraits<Type>::Type>,
                .field = &kAddressable<Listed>,
                .instance = &FieldTraits<Type>::Instance};
}

} // namespace detail

/// An object of a class that has only static functions, for scripts that call these on an object. List it
/// beside the class's Methods.
template<class T>
const T& GetInstance()
{
    static const T instance;
    return instance;
}

/// Such a class gets the members Instance, GetSingle and CreateInstance, and Init, DeInit and Clear if it has
/// them.
template<class T>
concept IsSingleton = requires { T::CreateInstance(); };

/// Gives scripts a class of the client, with a list of its members:
///
///     Class<GeUnit>(lua, "GeUnit")
///         .Members<&GeUnit::GetHp, &GeUnit::Play, &GeUnit::iLevel, &GeUnit::Find, &GeUnit::kMaxLevel>()
///         .Member<&GeUnit::Shout>("Shout", 1.0f) // the last argument may be left out
///         .Property<&GeUnit::Name, &GeUnit::SetName>();
///
/// The list takes methods, static functions, fields and constants, and scripts use them by the same names. An
/// enumeration is a class whose members are its values. A derived class inherits the members of its base,
/// which must be listed before it: Class<GeHero, GeUnit>(lua, "GeHero").
///
/// A pointer parameter is null when the script passes nil or a destroyed object. A parameter that refers to a
/// number, a text or a plain value is an output: the script gets its value as a further result.
///
/// ScriptValue describes how values are converted, and which objects scripts may keep.
template<class T, class Base = void>
class Class
{
public:
    Class(LuaMachine& lua, std::string_view name) : m_lua(lua.State()), m_members(m_lua, ClassInfo::Of<T>())
    {
        m_members.Publish(name);
        if constexpr (!std::is_void_v<Base>) {
            ClassInfo::Of<T>().template SetBase<T, Base>();
            m_members.Inherit(ClassInfo::Of<Base>());
        }
        if constexpr (IsSingleton<T>) AddSingletonMembers();
        constexpr bool kIsCopied = std::is_class_v<T> && !std::is_base_of_v<Living, T> && !StaysInPlace<T>;
        if constexpr (kIsCopied && !ScriptedList<T> && std::equality_comparable<T>)
            m_members.AddFunction("__eq", &CalledByScript<&detail::AreEqual<T>>);
    }

    template<auto... Listed>
    Class& Members()
    {
        static constexpr ListedMember kMembers[] = {detail::List<T, Listed>(NameOf<Listed>())...};
        m_members.Add(kMembers);
        return *this;
    }

    /// Adds one member. It may get another name, and a function may get defaults for its last arguments. A
    /// function whose name begins with two underlines is an operator: "__add".
    template<auto Listed, class... Defaults>
    Class& Member(std::string_view name = NameOf<Listed>(), const Defaults&... defaults)
    {
        return Add(detail::List<T, Listed>({}), name, defaults...);
    }

    /// Adds a function whose parameter types don't say how scripts pass them; they are listed here instead:
    /// .MemberWith<&Split, OrEmpty<std::string_view>, InOut<int>, Out<std::vector<std::string>>>().
    template<auto Function, class... Parameters, class... Defaults>
    Class& MemberWith(std::string_view name = NameOf<Function>(), const Defaults&... defaults)
    {
        using Result = typename FunctionTraits<decltype(Function)>::Result;
        return Add(detail::ListFunction<T, Function, Result(Parameters...)>({}), name, defaults...);
    }

    /// Adds a method that reads its arguments itself: .MemberAs<&IsDestroyed, bool()>().
    template<int (*Function)(lua_State*), class Signature>
    Class& MemberAs(std::string_view name = NameOf<Function>())
    {
        m_members.AddFunction(name, kRawMethod<Function, Signature>);
        return *this;
    }

    /// Adds fields and methods of a Singleton to the class itself; they work on the current instance.
    template<auto... Listed>
    Class& Statics()
    {
        static constexpr ListedMember kMembers[] = {detail::ListStatic<Listed>(NameOf<Listed>())...};
        m_members.Add(kMembers);
        return *this;
    }
    template<auto Listed, class... Defaults>
    Class& Static(std::string_view name = NameOf<Listed>(), const Defaults&... defaults)
    {
        return Add(detail::ListStatic<Listed>({}), name, defaults...);
    }

    /// Adds a static function that scripts call as a method of an object.
    template<auto Function, class... Defaults>
    Class& Method(std::string_view name = NameOf<Function>(), const Defaults&... defaults)
    {
        return Member<&detail::AsMethod<T, Function>::Call>(name, defaults...);
    }
    template<auto... Functions>
    Class& Methods()
    {
        static constexpr ListedMember kMembers[] = {
            detail::List<T, &detail::AsMethod<T, Functions>::Call>(NameOf<Functions>())...};
        m_members.Add(kMembers);
        return *this;
    }

    /// Adds the values of an enumeration, numbered from 0.
    Class& Values(std::span<const std::string_view> names)
    {
        for (size_t i = 0; i < names.size(); ++i)
            m_members.AddConstant(names[i], static_cast<int64_t>(i));
        return *this;
    }

    /// Adds a value that scripts read and write like a field. The getter and setter are methods, or functions
    /// that take the object; functions that take no object make a field of the class.
    template<auto Get, auto Set = nullptr>
    Class& Property(std::string_view name = NameOf<Get>())
    {
        constexpr bool kHasObject =
            detail::kFirstArgument<Get> + detail::ParametersOfFunction<Get>::kPassed > 1;
        const CalledFunction* set = nullptr;
        if constexpr (!std::is_null_pointer_v<decltype(Set)>) {
            using Signature = typename FunctionTraits<decltype(Set)>::Signature;
            set = &kCalledFunction<T, Set, typename detail::SetterOf<Signature>::Signature>;
        }
        m_members.AddProperty(name, kCalledFunction<T, Get>, set,
                              kHasObject ? Membership::OfObject : Membership::OfClass);
        return *this;
    }
    /// Adds values that scripts can only read.
    template<auto... Getters>
    Class& Properties()
    {
        (Property<Getters>(), ...);
        return *this;
    }

    /// Adds several functions under one name. A call goes to the first whose parameters fit the arguments.
    template<auto First, auto... Others>
    Class& Overloads(std::string_view name = NameOf<First>())
    {
        static constexpr CalledFunction kFitting{&detail::CallFitting<T, First, Others...>, nullptr,
                                                 kMembership<T, decltype(First), decltype(Others)...>,
                                                 detail::kSignatures<T, First, Others...>};
        m_members.AddFunction(name, kFitting);
        return *this;
    }

    /// Lets scripts create objects by calling the class: .Constructors<Vector2(), Vector2(float, float)>().
    template<class... Signatures>
    Class& Constructors()
    {
        return MadeBy<detail::ConstructorOf<T, Signatures>::kFunction...>();
    }
    /// The same with functions that create the object, such as one that returns a std::shared_ptr.
    template<auto... Factories>
    Class& MadeBy()
    {
        static constexpr CalledFunction kConstructor{&detail::CallConstructor<Factories...>, nullptr,
                                                     Membership::OfClass,
                                                     detail::kSignatures<void, Factories...>};
        m_members.AddConstructor(kConstructor);
        return *this;
    }

private:
    void AddSingletonMembers()
    {
        Property<&T::Instance>().template Members<&T::GetSingle, &T::CreateInstance>();
        if constexpr (requires { overload<>(&T::Init); }) Member<overload<>(&T::Init)>("Init");
        if constexpr (requires { overload<>(&T::DeInit); }) Member<overload<>(&T::DeInit)>("DeInit");
        if constexpr (requires { overload<>(&T::Clear); }) Member<overload<>(&T::Clear)>("Clear");
    }

    template<class... Defaults>
    Class& Add(const ListedMember& member, std::string_view name, const Defaults&... defaults)
    {
        (ScriptValue<std::decay_t<const Defaults&>>::Push(m_lua, defaults), ...);
        m_members.Add(member, name, sizeof...(Defaults));
        return *this;
    }

    lua_State* m_lua;
    ClassMembers m_members;
};

} // namespace zolt
