// What a hundred matches in one process leave on the heap, the scripts' and the library's included.
#include "tests/support/RunningMatch.h"

#include <benchmark/benchmark.h>

#include <malloc.h>

namespace zolt {
namespace {

constexpr std::string_view kSetups[] = {"Race",  "Stage", "Duel",   "Boss",  "Brawl",
                                        "Watch", "Race",  "Forest", "Guide", "Gallery"};

class Evening : public RunningMatch
{
public:
    ~Evening() { host::Host::End(); }

    /// From the town through a minute of a match to its result, and back.
    void Play(int number)
    {
        const std::string_view setup = kSetups[static_cast<size_t>(number) % std::size(kSetups)];
        RunScript(Format("Match.Enter('{0}', {{ isAutomatic = true, seed = {1} }})", setup, number + 1));
        if (!RunUntil([] { return State() == GCS_RACE; })) throw Error("no match: " + Errors());
        SkipSeconds(60);
        if (State() == GCS_RACE) RunScript("Match.Leave()");
        RunScript("Lobby.Enter()");
        RunFrames(150); // for what fades
    }

    double HeapKilobytes()
    {
        RunScript("collectgarbage()");
        RunFrames(10);
        const struct mallinfo2 heap = mallinfo2();
        return static_cast<double>(heap.uordblks + heap.hblkhd) / 1024;
    }
};

/// After each setup was played twice, since the first time loads what stays.
void HundredMatches(benchmark::State& state)
{
    constexpr int kFirst = 2 * std::size(kSetups), kCounted = 100;
    host::Host::Start();
    Evening evening;
    if (!evening.Begin({.isAutomatic = true})) return state.SkipWithError("no match");
    evening.RunScript("Match.Leave()");
    for (int match = 0; match < kFirst; ++match)
        evening.Play(match);

    const double before = evening.HeapKilobytes();
    for (auto _ : state)
        for (int match = kFirst; match < kFirst + kCounted; ++match)
            evening.Play(match);
    state.counters["KB_a_match"] = (evening.HeapKilobytes() - before) / kCounted;
    state.counters["KB_before"] = before;
    if (!evening.Errors().empty()) state.SkipWithError(evening.Errors().c_str());
}
BENCHMARK(HundredMatches)->Iterations(1)->Unit(benchmark::kSecond);

} // namespace
} // namespace zolt
