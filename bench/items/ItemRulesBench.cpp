#include "items/faces/SeTableUtil.h"
#include "items/faces/TownItemUtil.h"
#include "tables/NamedTables.h"
#include "tables/TableServices.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr uint32_t kItems = 10000;

/// The shipped items again and again under new ids, as the binary file that the item table reads from now on.
void LoadManyItems()
{
    TableServices::Instance().readFile = ReadTableAsset;
    for (TableManagerBase* table : AllTables())
        table->ReLoad();
    const std::vector<const TownItemTable*> shipped = TownItemTableMgr::Get().GetTableVec();
    std::vector<TownItemTable> rows(kItems);
    RowMap byId;
    for (uint32_t id = 0; id < kItems; ++id) {
        rows[id] = *shipped[id % shipped.size()];
        rows[id].uiItemID = id + 1;
        byId.Add(id + 1, &rows[id]);
    }
    TableServices::Instance().readFile =
        [file = WriteBinaryTable(LayoutOf<TownItemTable>(), byId)](const std::string&) { return file; };
    TownItemTableMgr::Get().ReLoad();
}

void ParseItemTable(benchmark::State& state)
{
    LoadManyItems();
    for (auto _ : state)
        TownItemTableMgr::Get().ReLoad();
}
BENCHMARK(ParseItemTable)->Unit(benchmark::kMillisecond)->Iterations(50);

/// Compare with ParseItemTable.
void BuildItemRules(benchmark::State& state)
{
    LoadManyItems();
    for (auto _ : state)
        TownItemUtil::Instance().Init();
}
BENCHMARK(BuildItemRules)->Unit(benchmark::kMillisecond);

void ScoreOwnedItems(benchmark::State& state)
{
    LoadManyItems();
    TownItemUtil::Instance().Init();
    std::vector<SePtlItem> items;
    for (uint32_t id = 1; id <= state.range(0); ++id)
        items.push_back({.dwTypeID = id});
    for (auto _ : state)
        benchmark::DoNotOptimize(SeTableUtil::Instance().CalcEquipScore(items, 0));
}
BENCHMARK(ScoreOwnedItems)->Arg(16)->Arg(160);

} // namespace
} // namespace zolt
