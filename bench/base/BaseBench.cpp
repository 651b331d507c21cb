#include "base/Ref.h"
#include "base/containers/ZoltList.h"
#include "base/flow/Clock.h"
#include "base/flow/Routine.h"
#include "base/flow/Timer.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr int kMany = 1000;

struct Record
{
    int id;
    float values[7];
};

/// Compare the two: the list's walk adds its check for changes.
template<class List>
void WalkRecords(benchmark::State& state)
{
    const List records(std::vector<Record>(kMany, Record{1, {}}));
    for (auto _ : state) {
        int sum = 0;
        for (const Record& record : records) {
            sum += record.id;
            benchmark::DoNotOptimize(sum);
        }
    }
    state.SetItemsProcessed(state.iterations() * kMany);
}
BENCHMARK(WalkRecords<std::vector<Record>>);
BENCHMARK(WalkRecords<ZoltList<Record>>);

Routine StepForEver()
{
    while (true)
        co_yield Wait::NextFrame();
}

void StepRoutines(benchmark::State& state)
{
    RoutineRunner runner(RoutineRunner::FirstStep::NextPass, RoutineRunner::Order::NewestFirst);
    for (int i = 0; i < kMany; ++i)
        runner.StartCoroutine(StepForEver());
    for (auto _ : state) {
        Clock::Advance(0.01);
        runner.Update();
    }
    state.SetItemsProcessed(state.iterations() * kMany);
}
BENCHMARK(StepRoutines);

void PassTimers(benchmark::State& state)
{
    float sum = 0;
    for (int i = 0; i < kMany; ++i)
        Timer::RunFrame([&sum](float milliseconds) { sum += milliseconds; });
    for (auto _ : state) {
        Clock::Advance(0.03);
        TimerManager::Instance().Update(30);
    }
    benchmark::DoNotOptimize(sum);
    state.SetItemsProcessed(state.iterations() * kMany);
    Singletons::EndAll();
}
BENCHMARK(PassTimers);

struct Thing : Living
{
    int number = 1;
};

void LookUpObjects(benchmark::State& state)
{
    std::vector<Thing> things(kMany);
    std::vector<Ref<Thing>> refs;
    for (Thing& thing : things)
        refs.emplace_back(&thing);
    for (auto _ : state) {
        int sum = 0;
        for (const Ref<Thing>& ref : refs)
            sum += ref->number;
        benchmark::DoNotOptimize(sum);
    }
    state.SetItemsProcessed(state.iterations() * kMany);
}
BENCHMARK(LookUpObjects);

} // namespace
} // namespace zolt
