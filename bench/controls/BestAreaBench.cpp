// What it costs to find where an area skill hits the most. All units are enemies in sight and within the
// skill's reach, which is the worst case: the others cost nothing.
#include "controls/casts/RangeCastDoubleStickOperate.h"
#include "tests/controls/ControlledScene.h"
#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr int kReach = 800, kScope = 260;

/// Spread evenly over a disc around the hero.
Vector2 Place(int index, int count, float radius)
{
    constexpr float kGoldenAngle = 2.3999632f;
    const float share = (static_cast<float>(index) + 0.5f) / static_cast<float>(count);
    return Heading(static_cast<float>(index) * kGoldenAngle) * radius * std::sqrt(share);
}

/// From the search of the units over the choice of the target to the point.
void BestAreaOfCast(benchmark::State& state)
{
    const int units = static_cast<int>(state.range(0));
    ControlledScene scene;
    for (int i = 0; i < units; ++i)
        scene.Send(scene.Newcomer(21 + i, "US11", 2, Place(i, units, kReach + kScope)));
    scene.Run(10 * scene.kFrame);
    scene.Hold("H203", kReach, kScope);
    scene.skill->uiTargetSelectionID = String2ID("T005");
    auto& operate = static_cast<RangeCastDoubleStickOperate&>(scene.Press());

    const size_t before = AllocationCount();
    for (auto _ : state)
        if (!operate.GetAreaBestPos(*ControlledUnit())) state.SkipWithError("no area was found");
    const size_t allocations = AllocationCount() - before;
    state.counters["allocations"] = {static_cast<double>(allocations), benchmark::Counter::kAvgIterations};
}
BENCHMARK(BestAreaOfCast)->Arg(50)->Arg(200)->Unit(benchmark::kMicrosecond);

/// The geometry alone, with the target in the thick of it.
void BestAreaOfPoints(benchmark::State& state)
{
    std::vector<Vector2> units;
    for (int i = 0; i < state.range(0); ++i)
        units.push_back(Place(i, static_cast<int>(state.range(0)), kReach + kScope));
    BestArea search;
    for (auto _ : state) {
        search.Begin(units[units.size() / 10], kScope);
        for (const Vector2 unit : units)
            search.Add(unit);
        benchmark::DoNotOptimize(BestArea::MiddleOf(search.FindCrowd({}), {}, kReach));
    }
}
BENCHMARK(BestAreaOfPoints)->Arg(50)->Arg(200)->Arg(400)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace zolt
