#pragma once

#include "base/flow/Routine.h"
#include "script/binding/ScriptFunction.h"

namespace zolt {

template<>
inline constexpr bool kStaysInPlace<RoutineRunner> = true;

/// What a routine of the scripts yields says when it goes on: nothing or a whole number is a count of
/// frames, a fraction one of seconds; besides, a routine to wait for, or a Wait of the client.
template<>
struct ScriptValue<Wait>
{
    static Wait Get(lua_State* lua, int index);
    static void Push(lua_State* lua, const Wait& wait);
};

/// A script's routine is a coroutine, or a table with MoveNext and Current. Routines of the client are
/// objects for scripts, to be started or yielded once.
template<>
struct ScriptValue<Routine>
{
    static Routine Get(lua_State* lua, int index);
    static bool Is(lua_State* lua, int index);
    static void Push(lua_State* lua, Routine routine);
};

} // namespace zolt
