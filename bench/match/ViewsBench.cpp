// What a frame of a crowded match costs the scene: reading the messages, a logic frame and a display frame of
// all views. The host's animation and particles run too, but are not counted.
#include "match/dispatch/ShowDispatch.h"
#include "match/motion/Ground.h"
#include "tests/feed/records/ByteWriter.h"
#include "tests/match/ShownScene.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/ProcessorTime.h"

#include <ClientDLL.h>
#include <benchmark/benchmark.h>

namespace zolt {
namespace {

constexpr int kHeroes = 20, kOthers = 200, kEffects = 300;
constexpr int kRound = 120;      // frames, after which everything repeats
constexpr int kEffectLife = 100; // frames

struct Message
{
    int kind;
    ByteWriter bytes;
};

/// Half of the units walk in circles and half fight; a tenth is heard of in each frame. A third each of the
/// effects are arrows, sit on units and lie on the ground.
class Crowd : public ShownScene
{
public:
    explicit Crowd(int times) : m_units((kHeroes + kOthers) * times)
    {
        UseFog();
        for (int id = 1; id <= m_units; ++id) {
            const Vector2 offset = Heading(static_cast<float>(id)) * static_cast<float>(300 + id * 37 % 1500);
            Send(Newcomer(id, id <= kHeroes * times ? "U102" : "US02", 1 + id % 2, offset));
        }
        for (int frame = 0; frame < kRound; ++frame)
            m_frames.push_back({UnitChanges(frame), NewEffects(frame), EndedEffects(frame)});
        for (int frame = 0; frame < 5 * kRound; ++frame) {
            Frame();
            UpdateWorld();
        }
    }

    void Frame()
    {
        for (const Message& message : m_frames[m_next++ % kRound])
            m_dispatch.Dispatch(message.kind, message.bytes.Bytes());
        UpdateViews();
    }

private:
    static constexpr int kEffectsAFrame = kEffects / kEffectLife;

    Message UnitChanges(int frame) const
    {
        ByteWriter out;
        out.U8(m_units / 10);
        for (int id = 1 + frame % 10; id <= m_units; id += 10) {
            if (id % 4 < 2) {
                out.U32(BSUDCF_TARGET_FACE | BSUDCF_ACTIONNAME | BSUDCF_PATHFINDER).I16(id);
                out.I16((frame * 2 * kPi / kRound - kPi) * 10000).U8(BAN_walk);
            } else {
                out.U32(BSUDCF_CURHP | BSUDCF_ACTIONNAME | BSUDCF_BEDAMAGED).I16(id);
                out.U32(100 + frame).U8(BAN_attack).I16(1 + id % kHeroes);
            }
            out.U32(0);
        }
        return {SPRCT_UNITSHOWDATA, out};
    }

    Message NewEffects(int frame) const
    {
        const int id = 1 + frame * kEffectsAFrame, unit = 1 + frame * 7 % (m_units - 1);
        ByteWriter out;
        out.U8(kEffectsAFrame);
        out.U32(BECF_CASTMISSILE, 0).I16(id, unit, unit + 1);
        out.U32(BECF_TARUNITID | BECF_OWNERID | BECF_MODEL, 0)
            .I16(id + 1)
            .U8(BET_ATTACH)
            .I16(unit, unit)
            .U24(22006);
        out.U32(BECF_POS | BECF_OWNERID | BECF_MODEL, 0).I16(id + 2).U8(BET_ORIGIN);
        out.I16(kMiddle.x + frame * 10, kMiddle.y, 0, unit).U24(23009);
        return {SPRCT_EFFECTDATA, out};
    }

    static Message EndedEffects(int frame)
    {
        const int id = 1 + (frame + kRound - kEffectLife) % kRound * kEffectsAFrame;
        return {SPRCT_EFFECTDEL, ByteWriter().U8(kEffectsAFrame).I16(id, id + 1, id + 2)};
    }

    const int m_units;
    std::vector<std::vector<Message>> m_frames;
    size_t m_next = 0;
    ShowDispatch m_dispatch;
};

/// The argument multiplies the units.
void CrowdedFrame(benchmark::State& state)
{
    host::Host::Start();
    Crowd crowd(static_cast<int>(state.range(0)));
    size_t allocations = 0;
    for (auto _ : state) {
        const size_t before = AllocationCount();
        const double start = ProcessorSeconds();
        crowd.Frame();
        state.SetIterationTime(ProcessorSeconds() - start);
        allocations += AllocationCount() - before;
        Crowd::UpdateWorld();
    }
    state.counters["units"] = static_cast<double>(Crowd::Units().AllUnits().size());
    state.counters["effects"] = static_cast<double>(Crowd::Effects().GetAllEffect().size());
    state.counters["allocations"] = {static_cast<double>(allocations), benchmark::Counter::kAvgIterations};
    if (!Crowd::Errors().empty()) state.SkipWithError(Crowd::Errors().c_str());
}
BENCHMARK(CrowdedFrame)
    ->Arg(1)
    ->Arg(2)
    ->Iterations(10 * kRound)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

} // namespace
} // namespace zolt
