#include "base/text/Format.h"
#include "host/Host.h"
#include "host/motion/Animation.h"
#include "host/scene/Node.h"
#include "host/tween/Tween.h"

#include "tests/support/AllocationCount.h"

#include <benchmark/benchmark.h>

namespace zolt::host {
namespace {

void StepFrames(benchmark::State& state)
{
    const size_t before = AllocationCount();
    for (auto _ : state)
        Host::Step(0.03);
    if (AllocationCount() != before) state.SkipWithError("a frame must not allocate");
    Host::End();
}

void FrameOfTweens(benchmark::State& state)
{
    for (int i = 0; i < 200; ++i) {
        Node& node = Node::Create("node");
        Tween::Play(LocalMoveTo(node, {1, 2, 3}, 0.5f, Ease::InOutSine),
                    {.loops = -1, .loop = TweenPlan::Loop::ThereAndBack});
    }
    Host::Step(0.03);
    StepFrames(state);
}
BENCHMARK(FrameOfTweens);

std::shared_ptr<AnimationClip> MakeClip(const char* name, float degrees)
{
    std::string text = "wrapMode = Loop\n";
    for (int bone = 0; bone < 20; ++bone)
        text += Format("node bone{0} { Degrees { 0 = 0 0 0, 0.4 = 0 0 {1}, 0.8 = 0 0 0 } }\n", bone, degrees);
    const auto clip = AnimationClip::Read(text, name);
    clip->name = name;
    return clip;
}

/// 200 models of 20 bones, with one clip or in the fade from one to another.
void FrameOfClips(benchmark::State& state)
{
    const bool isFading = state.range(0) != 0;
    const auto stand = MakeClip("stand", 10);
    const auto walk = MakeClip("walk", 40);
    for (int i = 0; i < 200; ++i) {
        Node& model = Node::Create("model");
        for (int bone = 0; bone < 20; ++bone)
            Node::Create(Format("bone{0}", bone), &model);
        Animation& animation = model.Add<Animation>();
        animation.AddClip(stand);
        animation.AddClip(walk);
        animation.Play("stand");
        if (isFading) animation.CrossFade("walk", 1e9f);
    }
    Host::Step(0.03);
    StepFrames(state);
}
BENCHMARK(FrameOfClips)->Arg(0)->Arg(1);

} // namespace
} // namespace zolt::host
