// What the collector's settings cost: making a small table may take twice as long as with Lua's own.
#include "script/LuaManage.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr int kTables = 100'000;

/// The argument is the size in megabytes of what the scripts keep meanwhile.
void MakeTables(benchmark::State& state, LuaMachine& lua)
{
    lua.Run(R"(
        function Keep(megabytes)
            kept = {}
            collectgarbage()
            while collectgarbage('count') < megabytes * 1024 do kept[#kept + 1] = {#kept, 'kept'} end
        end
        function Make(count) for i = 1, count do local made = {i, i} end end
    )");
    lua.Get<ScriptFn<void(int64_t)>>("Keep")(state.range(0));
    const auto make = lua.Get<ScriptFn<void(int)>>("Make");
    for (auto _ : state)
        make(kTables);
    state.SetItemsProcessed(state.iterations() * kTables);
}

void SmallTable(benchmark::State& state)
{
    LuaManage& scripts = LuaManage::Instance();
    scripts.sources.assets = [](const std::string&) { return ScriptSources::File{true, ""}; };
    Routine start = scripts.Init();
    for (Wait wait; start.Step(wait);) {
    }
    MakeTables(state, scripts.mkLuaEnv());
    Singletons::EndAll();
}
BENCHMARK(SmallTable)->Arg(1)->Arg(10);

void SmallTableWithLuasSettings(benchmark::State& state)
{
    LuaMachine lua;
    MakeTables(state, lua);
}
BENCHMARK(SmallTableWithLuasSettings)->Arg(1)->Arg(10);

} // namespace
} // namespace zolt
