// A recorded match, played through the whole client frame by frame: what a frame costs, and where that goes.
// With LINES_THAT_TAKE_MOST set in the environment it also lists those.
#include "bench/app/StackTally.h"
#include "host/window/Painter.h"
#include "host/window/Window.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/ProcessorTime.h"
#include "tests/support/RunningMatch.h"

#include <benchmark/benchmark.h>

#include <cstdio>
#include <cstdlib>
#include <numeric>
#include <ranges>
#include <set>

namespace zolt {
namespace {

constexpr size_t kMostFrames = 100'000, kMostStacks = 1'000'000;

/// A whole ordinary match is recorded, and its replay begun.
class Replay : public RunningMatch
{
public:
    Replay()
    {
        if (!Begin({.isAutomatic = true, .seed = 2})) throw Error("no match: " + Errors());
        SkipSeconds(3600);
        // With the windows of a player, not those of a spectator.
        RunScript("Lobby.Enter(); Lobby.Leave(function() GeMain.Instance:PlayRaceRecord(Replay.LAST) end)");
        if (!RunUntilPlaying()) throw Error("no replay: " + Errors());
        RunFrames(30); // the windows come one a frame
    }
    ~Replay() { host::Host::End(); }

    static bool GoesOn()
    {
        GeMain& match = GeMain::Instance();
        return match.GetGameTime() < match.GetViewReplayLastGameTime() - 1000 && State() == GCS_RACE;
    }
};

void ListLines(const StackTally::Shares& shares)
{
    if (!std::getenv("LINES_THAT_TAKE_MOST")) return;
    std::vector<std::pair<std::string, int>> lines(shares.lines.begin(), shares.lines.end());
    std::ranges::sort(lines, std::greater(), &std::pair<std::string, int>::second);
    for (const auto& [line, count] : lines | std::views::take(60))
        std::printf("%7d %s\n", count, line.c_str());
}

/// Without painting, in milliseconds of the processor. The sample library's own work is part of it.
void WholeFrame(benchmark::State& state)
{
    host::Host::Start();
    Replay replay;
    std::vector<double> times;
    times.reserve(kMostFrames);
    for (auto _ : state)
        while (replay.GoesOn()) {
            const double start = ProcessorSeconds();
            replay.RunFrames(1);
            times.push_back((ProcessorSeconds() - start) * 1000);
        }
    const auto frames = static_cast<double>(times.size());
    std::ranges::sort(times);
    state.counters["frames"] = frames;
    state.counters["mean"] = std::accumulate(times.begin(), times.end(), 0.0) / frames;
    state.counters["99th"] = times[times.size() * 99 / 100];
    state.counters["longest"] = times.back();
    if (!replay.Errors().empty()) state.SkipWithError(replay.Errors().c_str());
}
BENCHMARK(WholeFrame)->Iterations(1)->Unit(benchmark::kSecond);

/// In percent.
void WhereTheTimeGoes(benchmark::State& state)
{
    host::Host::Start();
    Replay replay;
    StackTally tally(kMostStacks);
    for (auto _ : state) {
        const StackSampler sampler(tally);
        while (replay.GoesOn())
            replay.RunFrames(1);
    }
    const StackTally::Shares shares = tally.Tell();
    for (const auto& [part, count] : shares.parts)
        state.counters[part] = 100.0 * count / static_cast<double>(tally.Count());
    ListLines(shares);
}
BENCHMARK(WhereTheTimeGoes)->Iterations(1)->Unit(benchmark::kSecond);

/// How often in the whole match, and in what share of the frames the client doesn't at all.
void WhoAllocates(benchmark::State& state)
{
    host::Host::Start();
    Replay replay;
    StackTally tally(kMostStacks);
    std::vector<int> frameOfEach;
    frameOfEach.reserve(kMostStacks);
    const int firstFrame = Clock::frameCount;
    for (auto _ : state) {
        const AllocationWatch watch([&] {
            if (tally.Take()) frameOfEach.push_back(Clock::frameCount);
        });
        while (replay.GoesOn())
            replay.RunFrames(1);
    }
    if (tally.Count() == kMostStacks) return state.SkipWithError("too many to tell");

    const StackTally::Shares shares = tally.Tell();
    std::set<int> frames;
    for (size_t i = 0; i < frameOfEach.size(); ++i)
        if (shares.partOfEach[i] != "library") frames.insert(frameOfEach[i]);
    state.counters["%_frames_without"] =
        100 - 100.0 * static_cast<double>(frames.size()) / (Clock::frameCount - firstFrame);
    for (const auto& [part, count] : shares.parts)
        state.counters[part] = count;
    ListLines(shares);
}
BENCHMARK(WhoAllocates)->Iterations(1)->Unit(benchmark::kSecond);

/// One frame of every six seconds, on this thread: a software renderer's share is not small.
void Painter(benchmark::State& state)
{
    host::Host::Start();
    const host::Window window({.isHidden = true});
    host::Painter painter;
    Replay replay;
    double draws = 0;
    for (auto _ : state) {
        replay.SkipSeconds(6);
        replay.RunFrames(2);
        const double start = ProcessorSeconds();
        painter.Paint(1280, 720);
        state.SetIterationTime(ProcessorSeconds() - start);
        draws += painter.DrawCount();
    }
    state.counters["draws"] = {draws, benchmark::Counter::kAvgIterations};
}
BENCHMARK(Painter)->Iterations(60)->UseManualTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace zolt
