#pragma once

#include "script/binding/ScriptFunction.h"

#include <string>
#include <variant>

namespace zolt {

/// Any value of the scripts, kept as it is.
struct AnyValue
{
    std::shared_ptr<const ScriptReference> value;
};

template<>
struct ScriptValue<AnyValue>
{
    static AnyValue Get(lua_State* lua, int index) { return {std::make_shared<ScriptReference>(lua, index)}; }
    static bool Is(lua_State*, int) { return true; }
    static void Push(lua_State* lua, const AnyValue& any)
    {
        any.value ? any.value->Push(lua) : lua_pushnil(lua);
    }
};

/// A key of a map that scripts make.
using AnyKey = std::variant<int64_t, std::string>;

template<>
struct ScriptValue<AnyKey>
{
    static AnyKey Get(lua_State* lua, int index)
    {
        if (ScriptValue<int64_t>::Is(lua, index)) return ScriptValue<int64_t>::Get(lua, index);
        return ScriptValue<std::string>::Get(lua, index);
    }
    static bool Is(lua_State* lua, int index)
    {
        return ScriptValue<int64_t>::Is(lua, index) || ScriptValue<std::string>::Is(lua, index);
    }
    static void Push(lua_State* lua, const AnyKey& key)
    {
        std::visit([&](const auto& known) { ScriptValue<std::decay_t<decltype(known)>>::Push(lua, known); },
                   key);
    }
};

// The containers that scripts make themselves. They take the place of every list and map of the client.

using AnyList = std::vector<AnyValue>;
using AnyMap = OrderedMap<AnyKey, AnyValue>;

} // namespace zolt
