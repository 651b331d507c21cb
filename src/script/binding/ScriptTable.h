#pragma once

#include "base/text/Format.h"
#include "script/binding/ScriptFunction.h"

namespace zolt {

/// A table of the scripts, held by the client. Its entries are read as they are, whatever operators
/// the scripts gave to the table.
class ScriptTable
{
public:
    ScriptTable() = default;
    ScriptTable(lua_State* lua, int index) : m_table(std::make_shared<ScriptReference>(lua, index)) {}

    explicit operator bool() const { return m_table != nullptr; }

    template<class Key>
    bool Has(const Key& key) const
    {
        const StackGuard guard(Lua());
        return PushEntry(key) != LUA_TNIL;
    }

    /// Throws when the value is of another kind. One that is missing is nil, which a pointer, a function
    /// or an optional value can take.
    template<class T, class Key>
    T Get(const Key& key) const
    {
        const StackGuard guard(Lua());
        PushEntry(key);
        try {
            return ScriptValue<T>::Get(Lua(), -1);
        } catch (const WrongValue& error) {
            throw InvalidArgument(Format("{0}: {1}", key, error.what()));
        }
    }

    template<class Key, class T>
    void Set(const Key& key, T&& value)
    {
        const StackGuard guard(Lua());
        m_table->Push(Lua());
        ScriptValue<std::decay_t<const Key&>>::Push(Lua(), key);
        ScriptValue<std::remove_cvref_t<T>>::Push(Lua(), std::forward<T>(value));
        lua_rawset(Lua(), -3);
    }

private:
    lua_State* Lua() const
    {
        return &need(need(m_table.get(), "script table").Lua(), "scripts, which have ended");
    }

    template<class Key>
    int PushEntry(const Key& key) const
    {
        m_table->Push(Lua());
        ScriptValue<std::decay_t<const Key&>>::Push(Lua(), key);
        return lua_rawget(Lua(), -2);
    }

    std::shared_ptr<ScriptReference> m_table;
};

/// Nil becomes an empty one.
template<>
struct ScriptValue<ScriptTable>
{
    static ScriptTable Get(lua_State* lua, int index)
    {
        if (lua_isnoneornil(lua, index)) return {};
        if (!lua_istable(lua, index)) WrongValue::Throw(lua, index, "table");
        return ScriptTable(lua, index);
    }
    static bool Is(lua_State* lua, int index) { return lua_istable(lua, index); }
};

} // namespace zolt
