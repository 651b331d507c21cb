#pragma once

#include "script/binding/ScriptValue.h"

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

} // namespace zolt
