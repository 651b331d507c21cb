#pragma once

#include "script/binding/ScriptTable.h"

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
    static constexpr bool kStaysInPlace = true;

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

    /// Names are taken as they are: "a.b" is one key.
    template<class T>
    T Get(std::string_view name) const
    {
        return m_globals.Get<T>(name);
    }
    template<class T>
    void Set(std::string_view name, T&& value)
    {
        m_globals.Set(name, std::forward<T>(value));
    }

    /// The functions of the scripts that are running.
    std::string Traceback() const;

    /// Frees what the client no longer holds of the scripts. To be called now and then.
    void Tick() { m_link->FreeDropped(); }
    void CollectGarbage() { lua_gc(m_lua, LUA_GCCOLLECT); }

private:
    std::shared_ptr<LuaLink> m_link;
    lua_State* m_lua;
    ScriptTable m_globals;
};

} // namespace zolt
