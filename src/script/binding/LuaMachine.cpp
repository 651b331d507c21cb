#include "script/binding/LuaMachine.h"

#include "base/text/Utf.h"

#include <new>

namespace zolt {

namespace {

constexpr int kFirstLoader = 2; // of package.searchers, behind the one for what is preloaded

/// Whether an object of the client is still there.
int IsAlive(lua_State* lua)
{
    const ScriptObject* object = ScriptObject::At(lua, 1);
    lua_pushboolean(lua, object && !object->IsGone());
    return 1;
}

/// Pushes source text as a function.
void Compile(lua_State* lua, std::string_view source, const std::string& chunkName)
{
    source = WithoutMark(source);
    if (luaL_loadbufferx(lua, source.data(), source.size(), chunkName.c_str(), "t") != LUA_OK)
        throw ScriptError(lua_tostring(lua, -1));
}

int CallLoader(lua_State* lua)
{
    const auto name = ScriptValue<std::string>::Get(lua, 1);
    const auto& loader = ScriptObject::Get<const LuaMachine::Loader>(lua, lua_upvalueindex(1));
    const std::optional<std::string> source = loader(name);
    if (!source) {
        lua_pushfstring(lua, "no file 'LuaProj/%s.lua.txt'", name.c_str());
        return 1;
    }
    Compile(lua, *source, "@" + name);
    lua_pushvalue(lua, 1);
    return 2;
}

} // namespace

LuaMachine::LuaMachine() : m_link(std::make_shared<LuaLink>()), m_lua(luaL_newstate())
{
    if (!m_lua) throw std::bad_alloc();
    m_link->lua = m_lua;
    *static_cast<LuaLink**>(lua_getextraspace(m_lua)) = m_link.get();
    luaL_openlibs(m_lua);
    lua_pushglobaltable(m_lua);
    m_globals = ScriptTable(m_lua, -1);
    lua_pop(m_lua, 1);
    lua_register(m_lua, "IsAlive", &IsAlive);

    lua_getglobal(m_lua, "package");
    lua_getfield(m_lua, -1, "searchers");
    for (auto last = static_cast<lua_Integer>(lua_rawlen(m_lua, -1)); last >= kFirstLoader; --last) {
        lua_pushnil(m_lua);
        lua_rawseti(m_lua, -2, last);
    }
    lua_pop(m_lua, 2);
}

LuaMachine::~LuaMachine()
{
    m_link->lua = nullptr;
    lua_close(m_lua);
}

void LuaMachine::Run(std::string_view source, const std::string& chunkName)
{
    const StackGuard guard(m_lua);
    Compile(m_lua, source, chunkName);
    ScriptFunction::At(m_lua, -1)->Call<void>();
}

void LuaMachine::AddLoader(Loader loader)
{
    const StackGuard guard(m_lua);
    lua_getglobal(m_lua, "package");
    lua_getfield(m_lua, -1, "searchers");
    ScriptObject::PushNew<Loader>(m_lua, ClassInfo::Of<Loader>(), std::move(loader));
    lua_pushcclosure(m_lua, &CalledByScript<&CallLoader>, 1);
    lua_rawseti(m_lua, -2, static_cast<lua_Integer>(lua_rawlen(m_lua, -2)) + 1);
}

std::string LuaMachine::Traceback() const
{
    const StackGuard guard(m_lua);
    luaL_traceback(m_lua, m_lua, nullptr, 0);
    return lua_tostring(m_lua, -1);
}

} // namespace zolt
