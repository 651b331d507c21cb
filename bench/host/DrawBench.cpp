#include "host/Host.h"
#include "host/draw/Camera.h"
#include "host/draw/MeshRenderer.h"
#include "host/draw/ParticleRenderer.h"
#include "host/scene/Template.h"

#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

namespace zolt::host {
namespace {

/// As much as a camera sees of a full match: 220 figures and 300 effects.
class MatchScene : public benchmark::Fixture
{
public:
    void SetUp(benchmark::State&) override
    {
        Host::Start();
        Camera& camera = Node::Create("camera").Add<Camera>();
        camera.Owner().SetPosition({0, 30, -20});
        camera.Owner().SetDegrees({60, 0, 0});
        const auto hero = Template::Read("node Hero { SkinnedMeshRenderer { mesh = Models/Hero/U101 } "
                                         "Animation { clip = Animations/Man/stand } }",
                                         "hero");
        for (int i = 0; i < 220; ++i)
            Add(hero->Root().Clone(), i);
        for (int i = 0; i < 300; ++i)
            Add(Node::Create("effect").Add<ParticleRenderer>().Owner(), i)
                .Get<ParticleRenderer>()
                ->particles.resize(10);
        Host::Step(0.03);
    }
    void TearDown(benchmark::State&) override
    {
        nodes.clear();
        Host::End();
    }

    Node& Add(Node& node, int place)
    {
        node.SetPosition({static_cast<float>(place % 20) - 10, 0, static_cast<float>(place / 20)});
        nodes.push_back(&node);
        return node;
    }

    std::vector<Node*> nodes;
};

BENCHMARK_F(MatchScene, Frame)(benchmark::State& state)
{
    float turn = 0;
    Host::Step(0.03);
    const size_t before = AllocationCount();
    for (auto _ : state) {
        turn += 1;
        for (Node* node : nodes)
            node->SetLocalDegrees({0, turn, 0});
        Host::Step(0.03);
    }
    state.counters["allocations"] = static_cast<double>(AllocationCount() - before);
}

/// What the painter asks of the renderers that are seen: bones, meshes, materials.
BENCHMARK_F(MatchScene, Shapes)(benchmark::State& state)
{
    const Camera& camera = *Camera::InDrawOrder().front();
    for (auto _ : state)
        for (const Ref<Renderer>& renderer : camera.Seen())
            benchmark::DoNotOptimize(renderer->GetShape());
    state.counters["seen"] = static_cast<double>(camera.Seen().size());
}

} // namespace
} // namespace zolt::host
