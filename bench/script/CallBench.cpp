#include "script/binding/Class.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr int kCalls = 1000;

struct Unit : Living
{
    int hp = 0;
    int Hit(int damage, int armor) { return hp += damage - armor; }
};

/// What one would write for the one method alone.
int HitByHand(lua_State* lua)
{
    Unit& unit = **static_cast<Unit**>(luaL_checkudata(lua, 1, "UnitByHand"));
    const auto damage = static_cast<int>(luaL_checkinteger(lua, 2));
    const auto armor = static_cast<int>(luaL_checkinteger(lua, 3));
    lua_pushinteger(lua, unit.Hit(damage, armor));
    return 1;
}

void SetUnitByHand(lua_State* lua, Unit& unit)
{
    luaL_newmetatable(lua, "UnitByHand");
    lua_newtable(lua);
    lua_pushcfunction(lua, &HitByHand);
    lua_setfield(lua, -2, "Hit");
    lua_setfield(lua, -2, "__index");
    lua_pop(lua, 1);
    *static_cast<Unit**>(lua_newuserdatauv(lua, sizeof(Unit*), 0)) = &unit;
    luaL_setmetatable(lua, "UnitByHand");
    lua_setglobal(lua, "unit");
}

void RunLoop(benchmark::State& state, LuaMachine& lua)
{
    lua.Run("local unit = unit; function Loop(count) for i = 1, count do unit:Hit(i, 2) end end");
    const auto loop = lua.Get<ScriptFn<void(int)>>("Loop");
    for (auto _ : state)
        loop(kCalls);
    state.SetItemsProcessed(state.iterations() * kCalls);
}

void ScriptCallsMethod(benchmark::State& state)
{
    LuaMachine lua;
    Unit unit;
    Class<Unit>(lua, "Unit").Members<&Unit::hp, &Unit::Hit>();
    lua.Set("unit", unit);
    RunLoop(state, lua);
}
BENCHMARK(ScriptCallsMethod);

void ScriptCallsMethodByHand(benchmark::State& state)
{
    LuaMachine lua;
    Unit unit;
    SetUnitByHand(lua.State(), unit);
    RunLoop(state, lua);
}
BENCHMARK(ScriptCallsMethodByHand);

constexpr const char* kAdd = "function Add(a, b) return a + b end";

void ClientCallsScript(benchmark::State& state)
{
    LuaMachine lua;
    lua.Run(kAdd);
    const auto add = lua.Get<ScriptFn<int(int, int)>>("Add");
    int sum = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(sum = add(sum & 1, 2));
}
BENCHMARK(ClientCallsScript);

void ClientCallsScriptByHand(benchmark::State& state)
{
    LuaMachine machine;
    machine.Run(kAdd);
    lua_State* lua = machine.State();
    lua_getglobal(lua, "Add");
    const int add = luaL_ref(lua, LUA_REGISTRYINDEX);
    int sum = 0;
    for (auto _ : state) {
        lua_rawgeti(lua, LUA_REGISTRYINDEX, add);
        lua_pushinteger(lua, sum & 1);
        lua_pushinteger(lua, 2);
        if (lua_pcall(lua, 2, 1, 0) != LUA_OK) state.SkipWithError(lua_tostring(lua, -1));
        benchmark::DoNotOptimize(sum = static_cast<int>(lua_tointeger(lua, -1)));
        lua_pop(lua, 1);
    }
}
BENCHMARK(ClientCallsScriptByHand);

} // namespace
} // namespace zolt
