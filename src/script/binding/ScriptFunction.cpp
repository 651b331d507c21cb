#include "script/binding/ScriptFunction.h"
#include "script/binding/LuaMachine.h"

#include <cstring>

namespace zolt {

void LuaLink::Drop(int reference)
{
    const std::lock_guard lock(m_mutex);
    m_dropped.push_back(reference);
}

void LuaLink::FreeDropped()
{
    std::vector<int> dropped;
    {
        const std::lock_guard lock(m_mutex);
        dropped.swap(m_dropped);
    }
    if (dropped.empty() || !lua) return; // the last finalizers of scripts may come here too
    std::erase_if(functions, [](const auto& function) { return function.second.expired(); });
    for (const int reference : dropped)
        luaL_unref(lua, LUA_REGISTRYINDEX, reference);
}

std::shared_ptr<ScriptFunction> ScriptFunction::At(lua_State* lua, int index)
{
    if (!lua_isfunction(lua, index)) WrongValue::Throw(lua, index, "function");
    LuaLink& link = LuaLink::Of(lua);
    std::weak_ptr<ScriptFunction>& known = link.functions[lua_topointer(lua, index)];
    std::shared_ptr<ScriptFunction> function = known.lock();
    if (function) return function;
    function = std::make_shared<ScriptFunction>(lua, index);
    known = function;
    return function;
}

ScriptReference::ScriptReference(lua_State* lua, int index) : m_link(LuaLink::Of(lua).shared_from_this())
{
    lua_pushvalue(lua, index);
    m_reference = luaL_ref(lua, LUA_REGISTRYINDEX);
}

/// Puts the traceback behind the text of an error that comes without one.
int ScriptCall::AddTraceback(lua_State* lua)
{
    const char* text = luaL_tolstring(lua, 1, nullptr);
    if (!std::strstr(text, "\nstack traceback:")) luaL_traceback(lua, lua, text, 1);
    return 1;
}

void ScriptCall::ThrowError() { throw ScriptError(lua_tostring(m_lua, -1)); }

const ScriptFunction& ScriptFnBase::Defined() const
{
    if (!m_function) throw MissingObject(Description() + (m_name ? ", when the client looked for it" : ""));
    return *m_function;
}

std::string ScriptFnBase::Description() const
{
    return m_name ? std::string("script function ") + m_name : "script function";
}

void ScriptFnBase::Bind(const LuaMachine& lua) { m_function = lua.Get<ScriptFn<void()>>(m_name).Function(); }

void ScriptFnGroup::Bind(const LuaMachine& lua) const
{
    for (ScriptFnBase* function : m_functions)
        function->Bind(lua);
}

void ScriptFnGroup::Unbind() const
{
    for (ScriptFnBase* function : m_functions)
        function->Unbind();
}

} // namespace zolt
