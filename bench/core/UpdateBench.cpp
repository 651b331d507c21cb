#include "core/frame/UpdateMgr.h"

#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>
#include <vector>

namespace zolt {
namespace {

struct Manager : Living
{
    float time = 0;
    void Update(float milliseconds) { benchmark::DoNotOptimize(time += milliseconds); }
};

void UpdateThousandManagers(benchmark::State& state)
{
    std::vector<Manager> managers(1000);
    UpdateMgr updates;
    for (Manager& manager : managers)
        updates.Add("Manager.Update", bind<&Manager::Update>(&manager), UpdateFramerate::Fastest);
    const size_t before = AllocationCount();
    for (auto _ : state)
        updates.Update(0.01f);
    if (AllocationCount() != before) state.SkipWithError("a frame must not allocate");
    state.SetItemsProcessed(state.iterations() * 1000);
}
BENCHMARK(UpdateThousandManagers);

} // namespace
} // namespace zolt
