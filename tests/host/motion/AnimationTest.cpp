#include "host/motion/Animation.h"
#include "host/Host.h"
#include "host/motion/Animator.h"
#include "host/motion/TimelinePlayer.h"
#include "host/scene/Template.h"
#include "host/store/Assets.h"
#include "tests/support/RunTest.h"

#include "tests/support/AllocationCount.h"
#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

/// Notes the notices of clips.
class Listener : public Component
{
public:
    static void Describe(ComponentType& type)
    {
        type.AddMethod<&Listener::Event>("Event").AddMethod<&Listener::Number>("Number");
        type.AddMethod<&Listener::Text>("Text").AddMethod<&Listener::Stop>("Stop");
    }
    void Event(const AnimationEvent& event) { notes += Format("{0:0.0} ", event.time); }
    void Number(int number) { notes += Format("{0} ", number); }
    void Text(const std::string& text) { notes += text + " "; }
    void Stop() { Owner().Get<Animation>()->Stop(); }

    std::string notes;
};

class AnimationTest : public RunTest
{
protected:
    AnimationTest()
    {
        ComponentType::Register<Listener>("Listener");
        // Each moves the arm in another direction; rise and fall end, sway goes on.
        assets.files["rise.clip"] = "node Arm { Position { 0 = 0 0 0, 1 = 0 10 0 } }";
        assets.files["fall.clip"] = "length = 0.5, node Arm { Position { 0 = 0 0 0, 0.5 = 0 -10 0 } }";
        assets.files["sway.clip"] = "wrapMode = Loop, node Arm { Position { 0 = 0 0 0, 1 = 10 0 0 } }";
        Load("Animation { clips = rise fall sway, clip = rise }");
    }

    void Load(std::string_view component)
    {
        if (node) node->Destroy();
        node = &Template::Read(Format("node Model { {0} Listener {} node Arm {} }", component), "model.node")
                    ->Root()
                    .Clone();
        animation = node->Get<Animation>();
        listener = node->Get<Listener>();
    }
    Vector3 Arm() const { return node->Find("Arm")->LocalPosition(); }
    void Expect(Vector3 place) const { EXPECT_LT(Distance(Arm(), place), 1e-3) << Arm().x << " " << Arm().y; }
    static AnimationEvent Event(float time, std::string function)
    {
        return {.time = time, .functionName = std::move(function)};
    }

    TestAssets assets;
    Node* node = nullptr;
    Animation* animation = nullptr;
    Listener* listener = nullptr;
};

TEST_F(AnimationTest, PlaysClipsByName)
{
    Host::Step(0.25);
    Expect({0, 2.5f, 0}); // the default one, by itself
    EXPECT_TRUE(animation->Play("sway"));
    EXPECT_FALSE(animation->IsPlaying("rise"));
    Host::Step(0.25);
    EXPECT_FALSE(animation->Play("unknown"));
    EXPECT_TRUE(animation->Play("sway")); // goes on
    Host::Step(1);
    Expect({2.5f, 0, 0}); // looped
    animation->FindState("sway")->speed = -1;
    Host::Step(2.5);
    Expect({7.5f, 0, 0}); // backwards, for more than two rounds
    EXPECT_TRUE(animation->IsPlaying("sway"));

    AnimationState& fall = *animation->FindState("fall");
    fall.speed = 2;
    fall.SetNormalizedTime(0.5f);
    animation->Play("fall");
    EXPECT_TRUE(animation->PlayQueued("rise"));
    Host::Step(0.05);
    Expect({0, -7, 0});
    Host::Step(0.2);
    Expect({0, -10, 0}); // stays where it ended
    EXPECT_EQ(fall.time, 0);
    EXPECT_TRUE(animation->IsPlaying("rise"));
    animation->wrapMode = WrapMode::Loop;
    Host::Step(1.25);
    Expect({0, 2.5f, 0});
    animation->FindState("rise")->wrapMode = WrapMode::Once;
    Host::Step(1);
    EXPECT_FALSE(animation->IsPlaying());
}

TEST_F(AnimationTest, WhatTheNextClipDoesNotNameGoesBackToRest)
{
    assets.files["idle.clip"] = "wrapMode = Loop, node . { Scale { 0 = 1 1 1, 1 = 2 2 2 } }";
    Load("Animation { clips = fall sway idle }");
    node->Find("Arm")->SetLocalPosition({0, 4, 0});
    animation->Play("fall");
    Host::Step(1);
    Host::Step(1);
    Expect({0, -10, 0}); // it has ended, and stays
    animation->Play("idle");
    Host::Step(0.1);
    Expect({0, 4, 0});

    animation->Play("sway");
    Host::Step(0.2);
    animation->CrossFade("idle", 0.4f);
    Host::Step(0.2);
    Expect({2, 2, 0}); // half way
    Host::Step(0.3);
    node->Find("Arm")->SetLocalPosition({7, 0, 0});
    Host::Step(0.1);
    Expect({7, 0, 0}); // at rest it is left to others
}

TEST_F(AnimationTest, ATimelinePlaysItsClipAndItsPartsOnce)
{
    Load(
        "TimelinePlayer { clip = rise, parts = Flash, spans = 0.5 1.5, playsAtStart = false } node Flash {}");
    TimelinePlayer& timeline = *node->Get<TimelinePlayer>();
    Host::Step(0.25);
    EXPECT_FALSE(timeline.IsPlaying());
    timeline.Play();
    Host::Step(0.25);
    Expect({0, 2.5f, 0});
    EXPECT_FALSE(node->Find("Flash")->IsActive());
    node->SetActive(false);
    node->SetActive(true); // goes on
    Host::Step(1);
    EXPECT_TRUE(node->Find("Flash")->IsActive());
    Host::Step(1);
    EXPECT_EQ(timeline.Time(), 1.5f);
    EXPECT_FALSE(timeline.IsPlaying() || node->Find("Flash")->IsActive());
}

TEST_F(AnimationTest, ATimelineWakesItsPartsInTimeAndBeginsAnewWithItsNode)
{
    Load("TimelinePlayer { parts = First Second, spans = 0 1  1 2 } node First {} node Second {}");
    for (int life = 0; life < 2; ++life) {
        EXPECT_FALSE(node->Find("Second")->IsActive());
        Host::Step(0.5);
        EXPECT_TRUE(node->Find("First")->IsActive());
        Host::Step(1.2);
        EXPECT_TRUE(node->Find("Second")->IsActive());
        node->SetActive(false);
        node->SetActive(true);
    }
}

TEST_F(AnimationTest, FadesFromOneToTheNext)
{
    Host::Step(0.5);
    animation->CrossFade("sway", 0.4f);
    Host::Step(0.1);
    EXPECT_NEAR(animation->FindState("sway")->Weight(), 0.25f, 1e-5);
    Expect({0.25f * 1, 0.75f * 6, 0});
    Host::Step(0.3);
    Expect({4, 0, 0});
    EXPECT_FALSE(animation->IsPlaying("rise"));

    // A pose is rewound without a frame.
    animation->FindState("sway")->SetNormalizedTime(0);
    animation->Sample();
    animation->Stop();
    Expect({});
    Host::Step(0.1);
    Expect({});
}

TEST_F(AnimationTest, PausesAloneAndStopsWithItsNode)
{
    Host::Step(0.5);
    animation->SetEnabled(false);
    Host::Step(0.2);
    Expect({0, 5, 0});
    animation->SetEnabled(true);
    Host::Step(0.1);
    Expect({0, 6, 0});
    node->SetActive(false);
    EXPECT_FALSE(animation->IsPlaying());
    node->SetActive(true);
    Host::Step(0.1);
    Expect({0, 1, 0});
}

TEST_F(AnimationTest, MovesBonesThatAreMadeAfterItsStart)
{
    node->Find("Arm")->Destroy();
    animation->Play("sway");
    Node::Create("Arm", node);
    Host::Step(0.5);
    Expect({5, 0, 0});
}

TEST_F(AnimationTest, EventsCallMethods)
{
    AnimationClip& sway = *animation->GetClip("sway");
    AnimationEvent number = Event(0.5f, "Number");
    number.intParameter = 7;
    AnimationEvent text = Event(0.5f, "Text");
    text.stringParameter = "half";
    for (const AnimationEvent& event : {Event(0.9f, "Event"), text, number, Event(0, "Event")})
        sway.AddEvent(event);
    animation->Play("sway");
    const auto heard = [&](double seconds) {
        listener->notes.clear();
        Host::Step(seconds);
        return listener->notes;
    };
    EXPECT_EQ(heard(0.45), "0.0 ");
    EXPECT_EQ(heard(0.1), "half 7 ");
    EXPECT_EQ(heard(0.1), "");
    EXPECT_EQ(heard(0.8), "0.9 0.0 ");

    RecordingLogger log;
    sway.AddEvent(Event(0.6f, "Stop"));
    sway.AddEvent(Event(0.6f, "Missing"));
    heard(0.2);
    EXPECT_FALSE(animation->IsPlaying());
    EXPECT_EQ(log.lines, std::vector<std::string>{
                             "Model(Clone): no component has the method Missing that its animation calls"});
}

TEST_F(AnimationTest, AnimatorFollowsItsParameters)
{
    assets.files["machine.animator"] = R"(
        state sway { clip = sway }
        state rise { clip = rise }
        parameter rise {}
        parameter sway {}
        parameter calm { kind = Bool }
        transition { to = rise, when = rise, unless = calm, seconds = 0.2 }
        transition { to = sway, when = sway, seconds = 0.2 }
        transition { from = rise, to = sway, seconds = 0 })";
    Load("Animator { controller = machine }");
    Animator& animator = *node->Get<Animator>();
    Host::Step(0.5);
    Expect({5, 0, 0});
    animator.Set("calm", true);
    animator.SetTrigger("rise");
    Host::Step(0.1);
    EXPECT_EQ(animator.CurrentState()->Name(), "sway");
    animator.Set("calm", false);
    animator.FollowParameters();
    EXPECT_EQ(animator.CurrentState()->Name(), "rise");
    Host::Step(0.2);
    Expect({0, 2, 0});
    animator.speed = 2;
    Host::Step(0.4);
    EXPECT_EQ(animator.CurrentState()->NormalizedTime(), 1);
    Host::Step(0.1); // it begins again where it began, the trigger is used up
    EXPECT_EQ(animator.CurrentState()->Name(), "sway");
    EXPECT_TRUE(animator.Play("rise", 0.5f));
    animator.Sample();
    Expect({0, 5, 0});

    animator.speed = -1;
    animator.SetTrigger("sway");
    Host::Step(0.1);
    Host::Step(0.4);
    Expect({6, 0, 0}); // fades in, and plays backwards
}

TEST_F(AnimationTest, TurnsLimbsTheShortWay)
{
    const auto clip = AnimationClip::Read("node . { Degrees { 0 = 0 0 350, 1 = 0 0 10 } }", "turn.clip");
    clip->Sample(*node, 0.5f);
    EXPECT_NEAR(std::remainder(node->LocalDegrees().z, 360.0f), 0, 0.01);
}

TEST_F(AnimationTest, FaultyTextsNameTheirLine)
{
    const struct
    {
        std::string_view file, text, message;
    } cases[] = {
        {"a.clip", "length = 1\nnode . { Position { 0 = 1 2 } }", "a.clip:2: expected as many numbers as 3"},
        {"a.clip", "node . { Position { 0 = 1 2 3 4 } }", "a.clip:1: expected as many numbers as 3"},
        {"a.clip", "node . { Colour { 0 = 1 } }",
         "a.clip:1: expected one of the names of this field's values"},
        {"a.clip", "speed = 1\nlength = 1", "a.clip:1: expected one of length, wrapMode, found speed"},
        {"a.animator", "state a { clip = rise }\ntransition { to = b }", "a.animator:2: there is no b"},
        {"a.animator", "state a { clip = rise }\ntransition {}",
         "a.animator:2: expected the state that it leads to"},
        {"a.animator", "state a {}", "a.animator:1: expected a clip in the state"},
    };
    for (const auto& test : cases) {
        std::string message;
        try {
            if (test.file == "a.clip")
                AnimationClip::Read(test.text, test.file);
            else
                AnimatorController::Read(test.text, test.file);
        } catch (const FormatError& error) {
            message = error.what();
        }
        EXPECT_EQ(message, test.message);
    }
}

TEST_F(AnimationTest, AllocateNothing)
{
    animation->GetClip("sway")->AddEvent(Event(0.1f, "Number"));
    std::vector<Animation*> players;
    for (int i = 0; i < 200; ++i)
        players.push_back(node->Clone().Get<Animation>());
    const auto play = [&](const char* clip) {
        for (Animation* player : players)
            player->CrossFade(clip, 0.1f);
        for (int i = 0; i < 10; ++i)
            Host::Step(0.03);
    };
    play("sway");
    play("rise");
    const size_t before = AllocationCount();
    for (int i = 0; i < 100; ++i)
        Host::Step(0.03);
    EXPECT_EQ(AllocationCount(), before);
}

} // namespace
} // namespace zolt::host
