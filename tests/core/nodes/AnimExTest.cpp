#include "core/nodes/AnimEx.h"
#include "host/Host.h"
#include "host/scene/Node.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

using namespace host;

struct ActionNotes : Component, ChangeActionHandler
{
    void OnChangeAction(std::string_view clipName) override { notes.append(clipName).append(" "); }
    std::string notes;
};

std::shared_ptr<AnimationClip> MakeClip(const char* name, float length)
{
    const auto clip = std::make_shared<AnimationClip>();
    clip->name = name;
    clip->length = length;
    return clip;
}

TEST(AnimEx, PlaysWithAFadeUnlessTheClipIsShort)
{
    Node& node = Node::Create("model");
    Animation& animation = node.Add<Animation>();
    std::string& notes = node.Add<ActionNotes>().notes;
    for (const auto& clip : {MakeClip("walk", 1), MakeClip("hit", 0.1f), MakeClip("fall", 1)})
        animation.AddClip(clip);

    AnimEx::ExPlay(&animation, "walk", true);
    AnimEx::ExPlay(&animation, "hit", false);
    EXPECT_FALSE(animation.IsPlaying("walk"));
    AnimEx::ExPlay(&animation, "fall", false);
    Host::Step(0); // a fade also lasts while no time passes
    Host::Step(0.05);
    EXPECT_FLOAT_EQ(animation.FindState("fall")->Weight(), 0.25f);
    EXPECT_TRUE(animation.IsLooped(*animation.FindState("walk")));
    EXPECT_FALSE(animation.IsLooped(*animation.FindState("fall")));
    AnimEx::ExPlay(&animation, "unknown", false);
    AnimEx::ExPlay(nullptr, "walk", false);
    EXPECT_EQ(notes, "walk hit fall ");
}

TEST(AnimEx, KeepsEventsOfAClipFreeOfDuplicates)
{
    const auto clip = MakeClip("walk", 1);
    const AnimationEvent step{.time = 0.5f, .functionName = "Step", .intParameter = 1};
    AnimationEvent same = step;
    same.stringParameter = "left";
    AnimationEvent other = step;
    other.intParameter = 2;

    for (const AnimationEvent& event : {step, same, other})
        AnimEx::ExAddEvent(clip.get(), &event);
    EXPECT_EQ(clip->Events().size(), 2u);
    clip->AddEvent(same);
    AnimEx::ExDelEvent(clip.get(), nullptr);
    AnimEx::ExDelEvent(clip.get(), clip->Events()[0].get());
    ASSERT_EQ(clip->Events().size(), 1u);
    EXPECT_EQ(clip->Events()[0]->intParameter, 2);
    AnimEx::ExAddEvent(nullptr, &step);
    EXPECT_FALSE(AnimEx::ExEquals(nullptr, nullptr));
}

TEST(AnimEx, ResetsTriggersAlone)
{
    Animator& animator = Node::Create("model").Add<Animator>();
    AnimEx::ResetTriggers(&animator);
    animator.controller = std::make_shared<AnimatorController>();
    using Kind = AnimatorController::Parameter::Kind;
    animator.controller->parameters = {{"jump", Kind::Trigger}, {"isWet", Kind::Bool}};
    animator.Set("jump", true);
    animator.Set("isWet", true);
    AnimEx::ResetTriggers(&animator);
    EXPECT_FALSE(animator.IsOn("jump"));
    EXPECT_TRUE(animator.IsOn("isWet"));
}

} // namespace
} // namespace zolt
