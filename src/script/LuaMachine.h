#pragma once

#include "script/ScriptFunction.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

/// A Lua machine of its own, with Lua's standard libraries. Main thread only.
class LuaMachine
{
public:
    LuaMachine();
    ~LuaMachine();
    LuaMachine(const LuaMachine&) = delete;

    lua_State* State() const { return m_lua; }

    /// Runs source text. An error throws a ScriptError with a traceback.
    void Run(std::string_view source, const std::string& chunkName = "chunk");

    /// Finds the source text of a script that another one requires, or nothing.
    using Loader = std::function<std::optional<std::string>(const std::string& name)>;
    /// Asked after the loaders that are there. Scripts come from nowhere else.
    void AddLoader(Loader loader);

    /// A global by exactly this name; it throws when the value is another one. A missing one is nil,
    /// which only a ScriptFn, a pointer or an optional value can take.
    template<class T>
    T Get(std::string_view name) const
    {
        const StackGuard guard(m_lua);
        PushGlobal(name);
        return ScriptValue<T>::Get(m_lua, -1);
    }
    template<class T>
    void Set(std::string_view name, T&& value)
    {
        const StackGuard guard(m_lua);
        ScriptValue<std::remove_cvref_t<T>>::Push(m_lua, std::forward<T>(value));
        SetGlobal(name);
    }

    /// Frees what the client no longer holds of the scripts. To be called now and then.
    void Tick() { m_link->FreeDropped(); }
    void CollectGarbage() { lua_gc(m_lua, LUA_GCCOLLECT); }

private:
    void PushGlobal(std::string_view name) const;
    void SetGlobal(std::string_view name);

    std::shared_ptr<LuaLink> m_link;
    lua_State* m_lua;
};

} // namespace zolt
