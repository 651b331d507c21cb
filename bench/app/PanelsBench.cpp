// The windows of a match of ten with the scoreboard open, while the match stands still.
#include "panels/score/UIRaceHeroPropertyPanel.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/RunningMatch.h"
#include "ui/windows/UIManager.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr float kPass = 1000.0f / 15;

template<class Work>
void MeasureWithScoreboard(benchmark::State& state, Work work)
{
    host::Host::Start();
    RunningMatch match;
    if (match.Begin({.isAutomatic = true})) {
        match.SkipSeconds(120); // for items, levels and kills on the rows
        RaceUI<UIRaceHeroPropertyPanel>()->Open();
        match.RunFrames(30);
        for (int pass = 0; pass < 150; ++pass) // what was under way comes to rest
            work();

        size_t allocations = 0;
        for (auto _ : state) {
            const size_t before = AllocationCount();
            work();
            allocations += AllocationCount() - before;
        }
        state.counters["allocations"] = static_cast<double>(allocations);
        if (!RaceUI<UIRaceHeroPropertyPanel>()->IsVisible()) state.SkipWithError("the scoreboard has closed");
    }
    if (!match.Errors().empty()) state.SkipWithError(match.Errors().c_str());
    host::Host::End();
}

void UpdateWindows() { UIManager::Instance().kRaceUI()->Update(kPass); }

/// The update of all windows, those of the HUD too.
void PanelsUpdate(benchmark::State& state) { MeasureWithScoreboard(state, UpdateWindows); }
BENCHMARK(PanelsUpdate)->Iterations(20000)->Unit(benchmark::kMicrosecond);

/// That, and a frame of the host in which no time passes: components, tweens and layout, with those of the
/// scene. The panels can't cost more than this, painting aside.
void PanelsInAFrame(benchmark::State& state)
{
    MeasureWithScoreboard(state, [] {
        UpdateWindows();
        host::Host::Step(0);
    });
}
BENCHMARK(PanelsInAFrame)->Iterations(5000)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace zolt
