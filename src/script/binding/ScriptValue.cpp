#include "script/binding/ScriptValue.h"

namespace zolt {

FormatArg ScriptValue<FormatArg>::Get(lua_State* lua, int index)
{
    if (lua_isinteger(lua, index)) return lua_tointeger(lua, index);
    if (lua_type(lua, index) == LUA_TNUMBER) return lua_tonumber(lua, index);
    if (lua_isboolean(lua, index)) return static_cast<bool>(lua_toboolean(lua, index));
    if (lua_isnoneornil(lua, index)) return "";
    size_t length = 0;
    const char* text = luaL_tolstring(lua, index, &length); // stays on the stack, where the text lives
    return std::string_view(text, length);
}

std::vector<FormatArg> ScriptValue<FormatArg>::GetFrom(lua_State* lua, int index)
{
    const int count = lua_gettop(lua);
    luaL_checkstack(lua, count, nullptr);
    std::vector<FormatArg> values;
    for (; index <= count; ++index)
        values.push_back(Get(lua, index));
    return values;
}

} // namespace zolt
