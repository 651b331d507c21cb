#include "core/events/EventManager.h"

#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr Event<int, float> kChanged{"BossAnger"};

struct Bar : Living
{
    float sum = 0;
    void OnChange(int unit, float value)
    {
        benchmark::DoNotOptimize(sum += static_cast<float>(unit) + value);
    }
};

void DispatchToThreeListeners(benchmark::State& state)
{
    Bar bars[3];
    for (Bar& bar : bars)
        EventManager::AddListener(kChanged, bind<&Bar::OnChange>(&bar));
    const size_t before = AllocationCount();
    for (auto _ : state)
        EventManager::DispatchEvent(kChanged, 1, 2.0f);
    if (AllocationCount() != before) state.SkipWithError("an event must not allocate");
    EventManager::ClearAllListeners();
}
BENCHMARK(DispatchToThreeListeners);

} // namespace
} // namespace zolt
