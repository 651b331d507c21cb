// What a handle costs: the same work on 500 actors, through the table and on their nodes.
#include "actors/ActorsComponents.h"
#include "actors/table/FeActorManager.h"
#include "base/flow/Clock.h"
#include "base/math/Angles.h"
#include "core/nodes/Common.h"
#include "host/Host.h"
#include "host/motion/Animation.h"

#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

#include <ctime>

namespace zolt {
namespace {

struct Unit
{
    int actor;
    host::Node* node;
    host::Animation* animation;
};

struct Order
{
    Vector3 logic;
    float face;
    std::string_view clip;
};

void ThroughTable(const Unit& unit, const Order& order)
{
    FeActorManager::SetPos(unit.actor, order.logic);
    FeActorManager::SetFace(unit.actor, order.face);
    FeActorManager::SetBehavior(unit.actor, order.clip, 0, 1, 0.2f, true);
}

void OnNode(const Unit& unit, const Order& order)
{
    unit.node->SetPosition(Common::ParseLogic2VantorCoordinate(order.logic));
    unit.node->SetDegrees({0, order.face * -180 / kPi + 90, 0});
    host::AnimationState& state = *unit.animation->FindState(order.clip);
    state.speed = 1;
    state.wrapMode = host::WrapMode::Loop;
    unit.animation->CrossFade(order.clip, 0.1f);
}

/// Seconds of the processor for a few rounds over all units.
template<auto Obey>
double Measure(const std::vector<Unit>& units)
{
    const std::clock_t begin = std::clock();
    for (int round = 0; round < 20; ++round) {
        Clock::Advance(0.03);
        const auto step = static_cast<float>(round);
        for (const Unit& unit : units)
            Obey(unit, {{step, 2 * step, 0}, step / 10, round % 2 ? "run" : "stand"});
    }
    return static_cast<double>(std::clock() - begin) / CLOCKS_PER_SEC;
}

void PlaceTurnAndPlay(benchmark::State& state)
{
    host::Host::Start();
    RegisterActorsComponents();
    std::vector<Unit> units;
    for (int i = 0; i < 500; ++i) {
        const int actor = FeActorManager::AddActor("Soldier/US01", {});
        for (int frame = 0; frame < 100 && !FeActorManager::GetActor(actor); ++frame)
            host::Host::Step(0.03);
        host::Node& node = need(FeActorManager::GetActor(actor), "the model of the benchmark");
        units.push_back({actor, &node, node.Get<host::Animation>()});
    }
    Measure<ThroughTable>(units);

    double table = 0, nodes = 0;
    size_t allocations = 0;
    for (auto _ : state) {
        const size_t before = AllocationCount();
        table += Measure<ThroughTable>(units);
        allocations += AllocationCount() - before;
        nodes += Measure<OnNode>(units);
    }
    state.counters["ns an actor"] = table * 1e9 / static_cast<double>(state.iterations() * 20 * 500);
    state.counters["table / nodes"] = table / nodes;
    if (allocations > 0) state.SkipWithError("driving actors must not allocate");
    if (table > 1.5 * nodes) state.SkipWithError("the handles must not add more than half to the work");

    FeActorManager::ClearAll();
    host::Host::End();
}
BENCHMARK(PlaceTurnAndPlay)->Iterations(500); // short trial runs would fail by chance

} // namespace
} // namespace zolt
