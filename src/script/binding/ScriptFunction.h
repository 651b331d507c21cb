#pragma once

#include "base/Handler.h"
#include "script/binding/ScriptCall.h"

#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <unordered_map>
#include <vector>

namespace zolt {

class ScriptFunction;

/// An error in a script. The message contains the traceback.
class ScriptError : public Error
{
    using Error::Error;
};

/// Connects a Lua machine with the references to its values. These may outlive the machine.
struct LuaLink : std::enable_shared_from_this<LuaLink>
{
    lua_State* lua = nullptr; // null when the machine is closed
    std::unordered_map<const void*, std::weak_ptr<ScriptFunction>> functions;

    static LuaLink& Of(lua_State* lua) { return **static_cast<LuaLink**>(lua_getextraspace(lua)); }

    /// Drop may be called on any thread. FreeDropped then frees the references on the main thread.
    void Drop(int reference);
    void FreeDropped();

private:
    std::mutex m_mutex;
    std::vector<int> m_dropped;
};

/// A reference from the client to a Lua value. It may be destroyed on any thread.
class ScriptReference
{
public:
    ScriptReference(lua_State* lua, int index);
    ~ScriptReference() { m_link->Drop(m_reference); }
    ScriptReference(const ScriptReference&) = delete;

    /// Null once the scripts have ended.
    lua_State* Lua() const { return m_link->lua; }
    void Push(lua_State* lua) const { lua_rawgeti(lua, LUA_REGISTRYINDEX, m_reference); }

private:
    std::shared_ptr<LuaLink> m_link;
    int m_reference;
};

/// Restores the height of Lua's stack when it is destroyed.
class StackGuard
{
public:
    explicit StackGuard(lua_State* lua) : m_lua(lua), m_top(lua_gettop(lua)) {}
    ~StackGuard() { lua_settop(m_lua, m_top); }
    StackGuard(const StackGuard&) = delete;

private:
    lua_State* m_lua;
    int m_top;
};

/// One call from the client into Lua. Push the function and its arguments after creating this object. Its
/// destructor restores the height of the stack.
class ScriptCall
{
public:
    explicit ScriptCall(lua_State* lua) : m_lua(lua), m_top(lua_gettop(lua))
    {
        lua_pushcfunction(lua, &AddTraceback);
    }
    ~ScriptCall() { lua_settop(m_lua, m_top); }
    ScriptCall(const ScriptCall&) = delete;

    /// Leaves the results on top of the stack. An error in the function throws.
    void Run(int arguments, int results)
    {
        if (lua_pcall(m_lua, arguments, results, m_top + 1) != LUA_OK) ThrowError();
    }

private:
    static int AddTraceback(lua_State* lua);
    [[noreturn]] void ThrowError();

    lua_State* m_lua;
    int m_top;
};

/// A Lua function that the client keeps. There is only one such object for each Lua function, so that
/// handlers of the same function are equal.
class ScriptFunction
{
public:
    ScriptFunction(lua_State* lua, int index) : m_function(lua, index) {}

    /// The object for the Lua function at an index of the stack.
    static std::shared_ptr<ScriptFunction> At(lua_State* lua, int index);
    void Push(lua_State* lua) const { m_function.Push(lua); }
    /// False once the scripts have ended.
    bool IsAlive() const { return m_function.Lua(); }

    /// Calls the function with the types of its declaration. An argument that is passed by reference, is no
    /// Living and can't be copied, is valid for scripts only during the call. When a text is expected, a
    /// function that returns nothing gives an empty one.
    template<class Result, class... Parameters>
    Result Call(Parameters... arguments) const
    {
        static_assert(sizeof...(Parameters) < LUA_MINSTACK / 2); // the room that Lua always has
        lua_State* lua = &need(m_function.Lua(), "scripts, which have ended");
        [[maybe_unused]] const std::conditional_t<(kIsLent<Parameters> || ...), Loan, NoLoan> loan{};
        ScriptCall call(lua);
        Push(lua);
        (PushArgument<Parameters>(lua, std::forward<Parameters>(arguments), loan), ...);
        call.Run(sizeof...(Parameters), !std::is_void_v<Result>);
        if constexpr (std::is_same_v<Result, std::string>)
            return std::move(Argument<OrEmpty<std::string>>(lua, -1).value);
        else if constexpr (!std::is_void_v<Result>)
            return ScriptValue<Result>::Get(lua, -1);
    }

    /// Lets the function be used as a handler, which does nothing once the scripts have ended.
    template<class... Arguments>
    void operator()(Arguments&&... arguments) const
    {
        if (m_function.Lua()) Call<void, Arguments&&...>(std::forward<Arguments>(arguments)...);
    }

private:
    template<class Parameter>
    static constexpr bool kIsLent =
        std::is_lvalue_reference_v<Parameter> && ScriptedObject<std::remove_cvref_t<Parameter>> &&
        !std::is_copy_constructible_v<std::remove_cvref_t<Parameter>> &&
        !std::is_base_of_v<Living, std::remove_cvref_t<Parameter>> &&
        !StaysInPlace<std::remove_cvref_t<Parameter>>;

    struct NoLoan
    {
    };
    struct Loan
    {
        ~Loan() { LifeId::End(life); }
        const LifeId life = LifeId::Begin();
    };

    template<class Parameter, class LoanOrNot>
    static void PushArgument(lua_State* lua, Parameter&& argument, [[maybe_unused]] const LoanOrNot& loan)
    {
        using Value = std::remove_cvref_t<Parameter>;
        if constexpr (kIsLent<Parameter>)
            ScriptObject::PushLent(lua, ClassInfo::Of<Value>(), const_cast<Value*>(&argument),
                                   std::is_const_v<std::remove_reference_t<Parameter>>, loan.life);
        else
            ScriptValue<Value>::Push(lua, std::forward<Parameter>(argument));
    }

    ScriptReference m_function;
};

class LuaMachine;
class ScriptFnBase;

/// Functions that are bound at the same moment.
class ScriptFnGroup
{
public:
    void Add(ScriptFnBase& function) { m_functions.push_back(&function); }
    void Bind(const LuaMachine& lua) const;
    void Unbind() const;

private:
    std::vector<ScriptFnBase*> m_functions;
};

/// The part of ScriptFn that doesn't depend on its types.
class ScriptFnBase
{
public:
    explicit operator bool() const { return m_function && m_function->IsAlive(); }
    bool operator==(const ScriptFnBase& other) const { return m_function == other.m_function; }
    const std::shared_ptr<ScriptFunction>& Function() const { return m_function; }
    /// Null for functions without a name.
    const char* Name() const { return m_name; }

    /// Binds the global function that has this name now.
    void Bind(const LuaMachine& lua);
    void Unbind() { m_function = nullptr; }

    /// The functions that name no group. CallLuaFunctions::Init binds them.
    static inline ScriptFnGroup started;

protected:
    ScriptFnBase() = default;
    ScriptFnBase(const ScriptFnBase&) = default;
    /// Another function under the same name.
    ScriptFnBase& operator=(const ScriptFnBase& other)
    {
        m_function = other.m_function;
        return *this;
    }
    explicit ScriptFnBase(std::shared_ptr<ScriptFunction> function) : m_function(std::move(function)) {}
    ScriptFnBase(const char* name, ScriptFnGroup& group) : m_name(name) { group.Add(*this); }

    /// Throws if the scripts don't define the function.
    const ScriptFunction& Defined() const;

    std::string Description() const;

    const char* m_name = nullptr;
    std::shared_ptr<ScriptFunction> m_function;
};

/// A function that the scripts define and the client calls. Functions with a name are declared once, and
/// bound during the start:
///
///     inline ScriptFn<void(int, bool)> ShowHero{"ShowHero"};
///
/// If the scripts don't define the function, calling it throws.
template<class Signature>
class ScriptFn;
template<class Result, class... Parameters>
class ScriptFn<Result(Parameters...)> : public ScriptFnBase
{
public:
    ScriptFn() = default;
    explicit ScriptFn(std::shared_ptr<ScriptFunction> function) : ScriptFnBase(std::move(function)) {}
    explicit ScriptFn(const char* name, ScriptFnGroup& group = started) : ScriptFnBase(name, group) {}

    Result operator()(Parameters... arguments) const
    {
        const ScriptFn kept = *this; // the function may replace itself while it runs
        const ScriptFunction& function = kept.Defined();
        if constexpr (std::is_void_v<Result>)
            function.Call<Result, Parameters...>(std::forward<Parameters>(arguments)...);
        else
            try {
                return function.Call<Result, Parameters...>(std::forward<Parameters>(arguments)...);
            } catch (const WrongValue& wrong) {
                throw wrong.From(kept.Description());
            }
    }
};

// A C++ function becomes a Lua function and the reverse. An empty function becomes nil.

template<class Signature>
struct ScriptValue<ScriptFn<Signature>>
{
    static ScriptFn<Signature> Get(lua_State* lua, int index)
    {
        if (lua_isnoneornil(lua, index)) return {};
        return ScriptFn<Signature>(ScriptFunction::At(lua, index));
    }
    static bool Is(lua_State* lua, int index) { return lua_isfunction(lua, index); }
    static void Push(lua_State* lua, const ScriptFn<Signature>& function)
    {
        function ? function.Function()->Push(lua) : lua_pushnil(lua);
    }
};

/// Calls the C++ object from which the Lua function was made.
template<class Callable>
int CallCallable(lua_State* lua)
{
    const auto& callable = ScriptObject::Get<const Callable>(lua, lua_upvalueindex(1));
    using Signature = typename FunctionTraits<decltype(&Callable::operator())>::Signature;
    return CallFromScript<void, Callable, Signature>::Run(lua, &callable);
}

template<class Callable>
void PushCallable(lua_State* lua, const Callable& callable)
{
    if (!callable) return lua_pushnil(lua);
    ScriptObject::PushNew<Callable>(lua, ClassInfo::Of<Callable>(), callable);
    lua_pushcclosure(lua, &CalledByScript<&CallCallable<Callable>>, 1);
}

template<class... Args>
struct ScriptValue<Handler<Args...>>
{
    static Handler<Args...> Get(lua_State* lua, int index)
    {
        if (lua_isnoneornil(lua, index)) return {};
        return Handler<Args...>::Share(ScriptFunction::At(lua, index));
    }
    static bool Is(lua_State* lua, int index) { return lua_isfunction(lua, index); }
    static void Push(lua_State* lua, const Handler<Args...>& handler) { PushCallable(lua, handler); }
};

template<class Result, class... Parameters>
struct ScriptValue<std::function<Result(Parameters...)>>
{
    using Function = std::function<Result(Parameters...)>;

    static Function Get(lua_State* lua, int index)
    {
        if (lua_isnoneornil(lua, index)) return {};
        return ScriptFn<Result(Parameters...)>(ScriptFunction::At(lua, index));
    }
    static bool Is(lua_State* lua, int index) { return lua_isfunction(lua, index); }
    static void Push(lua_State* lua, const Function& function) { PushCallable(lua, function); }
};

} // namespace zolt
