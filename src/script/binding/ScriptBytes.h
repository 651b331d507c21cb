#pragma once

#include "script/binding/ScriptCall.h"

#include <cstdint>
#include <span>
#include <string>

namespace zolt {

/// A parameter for bytes, which scripts pass as a string, a list or a table.
struct ScriptBytes
{
    std::string bytes;

    operator std::span<const uint8_t>() const
    {
        return {reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()};
    }
    /// Throws when there are fewer.
    ScriptBytes First(int count) const;
};

template<>
struct ScriptValue<ScriptBytes>
{
    static ScriptBytes Get(lua_State* lua, int index);
    static bool Is(lua_State* lua, int index);
};
template<>
inline constexpr ScriptType kScriptType<ScriptBytes>{"string"};

} // namespace zolt
