#include "script/binding/ScriptRoutine.h"

namespace zolt {

namespace {

// Both take the routine at index 1 one step further. They return whether it goes on, and what it
// waits for.

int Resume(lua_State* lua)
{
    lua_State* coroutine = lua_tothread(lua, 1);
    int results = 0;
    const int status = lua_resume(coroutine, lua, 0, &results);
    if (status != LUA_OK && status != LUA_YIELD) {
        lua_xmove(coroutine, lua, 1);
        luaL_traceback(lua, coroutine, luaL_tolstring(lua, -1, nullptr), 0);
        return lua_error(lua);
    }
    lua_pushboolean(lua, status == LUA_YIELD);
    lua_settop(coroutine, lua_gettop(coroutine) - results + 1);
    lua_xmove(coroutine, lua, 1);
    return 2;
}

int MoveNext(lua_State* lua)
{
    lua_getfield(lua, 1, "MoveNext");
    lua_pushvalue(lua, 1);
    lua_call(lua, 1, 1);
    lua_getfield(lua, 1, "Current");
    return 2;
}

class ScriptSteps : public RoutineSteps
{
public:
    ScriptSteps(lua_State* lua, int index)
        : m_routine(lua, index), m_step(lua_isthread(lua, index) ? &Resume : &MoveNext)
    {
    }

    bool Step(Wait& next) override
    {
        lua_State* lua = &need(m_routine.Lua(), "scripts, which have ended");
        ScriptCall call(lua);
        lua_pushcfunction(lua, m_step);
        m_routine.Push(lua);
        call.Run(1, 2);
        const bool goesOn = lua_toboolean(lua, -2);
        if (goesOn) next = ScriptValue<Wait>::Get(lua, -1);
        return goesOn;
    }

private:
    ScriptReference m_routine;
    lua_CFunction m_step;
};

bool HasMoveNext(lua_State* lua, int index)
{
    if (!lua_istable(lua, index)) return false;
    index = lua_absindex(lua, index);
    ScriptCall call(lua);
    lua_pushcfunction(lua, [](lua_State* called) {
        lua_getfield(called, 1, "MoveNext");
        return 1;
    });
    lua_pushvalue(lua, index);
    call.Run(1, 1);
    return lua_isfunction(lua, -1);
}

} // namespace

Wait ScriptValue<Wait>::Get(lua_State* lua, int index)
{
    if (lua_isnoneornil(lua, index)) return Wait::NextFrame();
    if (lua_isinteger(lua, index)) return Wait::Frames(ScriptValue<int>::Get(lua, index));
    if (lua_type(lua, index) == LUA_TNUMBER) return Wait::Seconds(lua_tonumber(lua, index));
    if (ScriptValue<Routine>::Is(lua, index)) return ScriptValue<Routine>::Get(lua, index);
    if (ScriptValue<RoutineHandle>::Is(lua, index)) return ScriptValue<RoutineHandle>::Get(lua, index);
    if (ScriptObject::Is(lua, index, ClassInfo::Of<Wait>())) return ScriptObject::Get<const Wait>(lua, index);
    if (ScriptObject::Is(lua, index, ClassInfo::Of<Awaiter>()))
        return Wait::Until(ScriptValue<std::shared_ptr<const Awaiter>>::Get(lua, index));
    return Wait::NextFrame();
}

void ScriptValue<Wait>::Push(lua_State* lua, const Wait& wait)
{
    ScriptObject::PushNew<Wait>(lua, ClassInfo::Of<Wait>(), wait);
}

Routine ScriptValue<Routine>::Get(lua_State* lua, int index)
{
    if (lua_isnoneornil(lua, index)) return {};
    if (ScriptObject::At(lua, index)) return std::move(ScriptObject::Get<Routine>(lua, index));
    if (!Is(lua, index)) WrongValue::Throw(lua, index, "coroutine");
    return Routine(std::make_unique<ScriptSteps>(lua, index));
}

bool ScriptValue<Routine>::Is(lua_State* lua, int index)
{
    return lua_isthread(lua, index) || HasMoveNext(lua, index) ||
           ScriptObject::Is(lua, index, ClassInfo::Of<Routine>());
}

void ScriptValue<Routine>::Push(lua_State* lua, Routine routine)
{
    if (!routine) return lua_pushnil(lua);
    ScriptObject::PushNew<Routine>(lua, ClassInfo::Of<Routine>(), std::move(routine));
}

} // namespace zolt
