#pragma once

#include "base/flow/Routine.h"
#include "script/binding/ScriptFunction.h"

namespace zolt {

/// What a routine of the scripts yields says when it goes on: an integer is a count of frames, a float, even
/// 2.0, one of seconds; a routine, a Wait or a shared Awaiter of the client is waited for. After anything
/// else it goes on in the next frame.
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
inline constexpr ScriptType kCoroutine{"coroutine"};
template<>
inline constexpr ScriptSignature::Parameter kScriptParameter<Routine>{&kCoroutine};

} // namespace zolt
