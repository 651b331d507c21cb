#include "tables/NamedTables.h"
#include "tests/feed/PlayedMatch.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

/// Through the library and the client's data model, without a scene. The rate is the match's time against
/// ours.
void PlayMatch(benchmark::State& state)
{
    constexpr double kFrameSeconds = 0.033;
    for (const LoadStage stage : {LoadStage::StartOver, LoadStage::StartUp})
        for (TableManagerBase* table : TablesOf(stage))
            table->ReLoad();
    PlayedMatch match;
    for (auto _ : state) {
        match.Begin(1);
        match.RunToTheEnd();
    }
    state.counters["speed"] = {match.frames * kFrameSeconds, benchmark::Counter::kIsRate};
}
BENCHMARK(PlayMatch)->Unit(benchmark::kSecond);

} // namespace
} // namespace zolt
