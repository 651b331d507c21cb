#include "script/binding/ScriptBytes.h"
#include "script/binding/ScriptList.h"

namespace zolt {

ScriptBytes ScriptBytes::First(int count) const
{
    if (count > std::ssize(bytes)) throw OutOfRange("count");
    return {bytes.substr(0, static_cast<size_t>(std::max(count, 0)))};
}

ScriptBytes ScriptValue<ScriptBytes>::Get(lua_State* lua, int index)
{
    if (!Is(lua, index)) WrongValue::Throw(lua, index, "bytes");
    if (lua_type(lua, index) == LUA_TSTRING) return {ScriptValue<std::string>::Get(lua, index)};

    const ElementPlaces places(lua, index);
    std::string bytes;
    for (lua_Integer place = places.first; place < places.end; ++place) {
        lua_geti(lua, index, place);
        bytes += ScriptValue<char>::Get(lua, -1);
        lua_pop(lua, 1);
    }
    return {std::move(bytes)};
}

bool ScriptValue<ScriptBytes>::Is(lua_State* lua, int index)
{
    const ScriptObject* head = ScriptObject::At(lua, index);
    return head ? head->type->list != nullptr
                : lua_type(lua, index) == LUA_TSTRING || lua_istable(lua, index);
}

} // namespace zolt
