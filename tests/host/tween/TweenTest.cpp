#include "base/flow/Clock.h"
#include "host/Host.h"
#include "host/scene/Template.h"
#include "host/tween/TweenAnimation.h"
#include "host/ui/Canvas.h"
#include "host/ui/Image.h"

#include "tests/support/AllocationCount.h"
#include "tests/support/RunTest.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

using Loop = TweenPlan::Loop;

class TweenTest : public RunTest
{
protected:
    float X() const { return node.LocalPosition().x; }
    TweenStep MoveX(float x, float seconds) { return LocalMoveTo(node, {x, 0, 0}, seconds, Ease::Linear); }
    /// The node's place on the x axis after each of so many tenths of a second.
    std::vector<int> Places(int count)
    {
        std::vector<int> places;
        for (int i = 0; i < count; ++i) {
            Host::Step(0.1);
            places.push_back(static_cast<int>(std::lround(X())));
        }
        return places;
    }
    void Note(std::string_view word) { notes.append(word).append(" "); }
    Handler<> Notes(std::string word)
    {
        return [this, word] { Note(word); };
    }

    Node& node = Node::Create("node");
    std::string notes;
};

TEST_F(TweenTest, ChangesWhatItIsMadeFor)
{
    node.SetLocalPosition({1, 0, 0});
    Node& child = Node::Create("child", &node);
    Image& image = RectTransform::Create("image", nullptr).Owner().Add<Image>();
    RectTransform& rect = image.GetRect();
    CanvasGroup& group = image.Owner().Add<CanvasGroup>();
    float number = 0;

    const auto at = [](Vector3 v) { return std::vector{v.x, v.y, v.z}; };
    const struct
    {
        TweenStep step;
        std::function<std::vector<float>()> read;
        std::vector<float> half, end;
    } cases[] = {
        {MoveTo(child, {3, 0, 2}, 1), [&] { return at(child.Position()); }, {2, 0, 1}, {3, 0, 2}},
        {LocalMoveTo(child, {0, 0, 0}, 1), [&] { return at(child.Position()); }, {2, 0, 1}, {1, 0, 0}},
        {ScaleTo(child, {3, 1, 1}, 1), [&] { return at(child.LocalScale()); }, {2, 1, 1}, {3, 1, 1}},
        {RotateTo(child, {0, 90, 0}, 1), [&] { return at(child.LocalDegrees()); }, {0, 45, 0}, {0, 90, 0}},
        {AnchoredMoveTo(rect, {8, 4}, 1),
         [&] { return at(rect.AnchoredPosition3D()); },
         {4, 2, 0},
         {8, 4, 0}},
        {SizeTo(rect, {200, 100}, 1), [&] { return std::vector{rect.Size().x}; }, {150}, {200}},
        {ColorTo(image, {0, 1, 1, 1}, 1), [&] { return std::vector{image.GetColor().r}; }, {0.5f}, {0}},
        {FadeTo(image, 0, 1),
         [&] { return std::vector{image.GetColor().g, image.GetColor().a}; },
         {1, 0.5f},
         {1, 0}},
        {FadeTo(group, 0, 1), [&] { return std::vector{group.alpha}; }, {0.5f}, {0}},
        {FillTo(image, 0, 1), [&] { return std::vector{image.FillAmount()}; }, {0.5f}, {0}},
        {CountTo(10, 20, 1, [&](float value) { number = value; }),
         [&] { return std::vector{number}; },
         {15},
         {20}},
    };
    for (const auto& test : cases) {
        TweenStep step = test.step;
        step.ease = Ease::Linear;
        Tween::Play(step);
        for (const auto& expected : {test.half, test.end}) {
            Host::Step(0.5);
            const std::vector<float> found = test.read();
            for (size_t i = 0; i < expected.size(); ++i)
                EXPECT_NEAR(found[i], expected[i], 1e-3) << "case " << &test - cases;
        }
    }
}

TEST_F(TweenTest, DelaysAndLoops)
{
    const struct
    {
        float delay;
        int loops;
        Loop loop;
        std::vector<int> places;
    } cases[] = {
        {0, 1, Loop::Restart, {1, 2, 3, 3, 3, 3, 3, 3}},
        {0.2f, 1, Loop::Restart, {0, 0, 1, 2, 3, 3, 3, 3}},
        {0, 2, Loop::Restart, {1, 2, 3, 1, 2, 3, 3, 3}},
        {0, -1, Loop::Restart, {1, 2, 3, 1, 2, 3, 1, 2}},
        {0, 2, Loop::ThereAndBack, {1, 2, 3, 2, 1, 0, 0, 0}},
        {0, -1, Loop::ThereAndBack, {1, 2, 3, 2, 1, 0, 1, 2}},
    };
    for (const auto& test : cases) {
        node.SetLocalPosition({});
        Tween tween =
            Tween::Play(MoveX(3, 0.3f), {.delay = test.delay, .loops = test.loops, .loop = test.loop});
        EXPECT_EQ(Places(8), test.places) << "case " << &test - cases;
        EXPECT_EQ(tween.IsPlaying(), test.loops < 0);
        tween.Kill();
    }
}

TEST_F(TweenTest, FollowsTheTimeScaleUnlessToldOtherwise)
{
    Clock::timeScale = 0.5f;
    Tween::Play(MoveX(10, 1));
    EXPECT_EQ(Places(2), (std::vector{1, 1}));
    node.SetLocalPosition({});
    Tween::Play(MoveX(10, 1), {.isScaleTime = false});
    EXPECT_EQ(Places(2), (std::vector{1, 2}));
}

TEST_F(TweenTest, PlaysStepsInTurn)
{
    Tween tween = Tween::PlayInTurn(
        {CallStep(Notes("begin")), MoveX(2, 0.2f), Interval(0.2f), CallStep(Notes("back")), MoveX(0, 0.2f)},
        {.isKept = true, .onComplete = Notes("end")});
    EXPECT_EQ(Places(7), (std::vector{1, 2, 2, 2, 1, 0, 0}));
    EXPECT_EQ(notes, "begin back end ");

    node.SetLocalPosition({1, 0, 0});
    tween.Restart(); // from the start that it found first
    EXPECT_EQ(Places(1), std::vector{1});
    tween.Complete();
    EXPECT_EQ(X(), 0);
    EXPECT_EQ(notes, "begin back end begin back end ");
    tween.Complete();
    EXPECT_EQ(notes, "begin back end begin back end ");

    notes.clear();
    Tween::PlayInTurn({MoveX(1, 0.1f), CallStep(Notes("far")), MoveX(5, 0.1f)}, {.onComplete = Notes("end")});
    Host::Step(9); // one long frame leaves nothing out
    EXPECT_EQ(X(), 5);
    EXPECT_EQ(notes, "far end ");
}

TEST_F(TweenTest, ANewOneReplacesTheOld)
{
    Tween old = Tween::Play(MoveX(10, 1), {.onComplete = Notes("old")});
    Tween other = Tween::Play(ScaleTo(node, {2, 2, 2}, 1));
    Host::Step(0.5);
    Tween::Play(MoveX(0, 0.5f), {.onComplete = Notes("new")});
    EXPECT_FALSE(old.IsPlaying());
    EXPECT_TRUE(other.IsPlaying());
    EXPECT_EQ(Places(5), (std::vector{4, 3, 2, 1, 0}));
    EXPECT_EQ(notes, "new ");
}

TEST_F(TweenTest, EndsWithoutCompletion)
{
    struct Counter : Living
    {
        void Count(float) { ++calls; }
        int calls = 0;
    };
    auto counter = std::make_unique<Counter>();
    Tween move = Tween::Play(MoveX(10, 1), {.onComplete = Notes("moved")});
    Tween count = Tween::Play(CountTo(0, 1, 1, bind<&Counter::Count>(counter.get())), {.loops = -1});
    {
        TweenSlot slot;
        slot = Tween::Play(ScaleTo(node, {3, 3, 3}, 1), {.onComplete = Notes("scaled")});
        Host::Step(0.5);
    }
    EXPECT_EQ(counter->calls, 1);
    counter.reset();
    Host::Step(0.1);
    EXPECT_FALSE(count.IsPlaying());
    EXPECT_TRUE(move.IsPlaying());
    node.Destroy();
    move.Complete();
    Host::Step(1);
    EXPECT_EQ(notes, "");
}

TEST_F(TweenTest, AKeptOneFlashesAgainInAnotherWay)
{
    Tween flash = Tween::Play(MoveX(2, 0.2f), {.loops = 2,
                                               .loop = Loop::ThereAndBack,
                                               .isKept = true,
                                               .isWaiting = true,
                                               .onComplete = Notes("first")});
    EXPECT_EQ(Places(2), (std::vector{0, 0}));
    flash.Restart(4.0f);
    EXPECT_EQ(Places(3), (std::vector{2, 4, 2}));
    flash.SetOnComplete([&] {
        if (notes.empty()) flash.Restart(-2.0f);
        Note("again");
        throw Error("on purpose");
    });
    EXPECT_EQ(Places(5), (std::vector{0, -1, -2, -1, 0}));
    EXPECT_EQ(notes, "again again ");
    flash.Restart();
    Host::Step(0.1);
    flash.SetPaused(true);
    EXPECT_EQ(Places(2), (std::vector{-1, -1}));
    flash.Rewind();
    EXPECT_EQ(X(), 0);
    EXPECT_FALSE(flash.IsPlaying());
}

TEST_F(TweenTest, MayBeKilledFromItsOwnCalls)
{
    Tween tween;
    tween = Tween::PlayInTurn({MoveX(1, 0.1f), CallStep([&] { tween.Kill(); }), MoveX(9, 0.1f)},
                              {.onComplete = Notes("end")});
    EXPECT_EQ(Places(3), (std::vector{1, 1, 1}));
    const auto killOnWayBack = [&](float value) {
        if (notes == "way back ") tween.Kill();
        if (value == 1) Note("way back");
    };
    tween = Tween::PlayInTurn({MoveX(5, 0.1f), CountTo(0, 1, 0.1f, killOnWayBack), Interval(1)});
    EXPECT_EQ(Places(3), (std::vector{5, 5, 5}));
    tween.Rewind();
    EXPECT_EQ(X(), 5);
    notes.clear();

    tween = Tween::Play(CountTo(0, 1, 0.1f,
                                [&](float value) {
                                    node.SetLocalPosition({value, 0, 0});
                                    node.Destroy();
                                    tween.Kill();
                                }),
                        {.onComplete = Notes("end")});
    Host::Step(1);
    EXPECT_EQ(notes, "");
}

TEST_F(TweenTest, EndsAtOnceWhenItsOwnCallDestroysItsTarget)
{
    Tween::PlayInTurn({MoveX(1, 0.1f), CallStep([&] { node.Destroy(); }), CallStep(Notes("late"))},
                      {.onComplete = Notes("end")});
    Host::Step(1);
    EXPECT_EQ(notes, "");
}

TEST_F(TweenTest, MayBeCompletedAndRewoundFromItsOwnCalls)
{
    Tween tween;
    tween = Tween::Play(CountTo(0, 1, 1, [&](float) { tween.Complete(); }), {.onComplete = Notes("end")});
    Host::Step(0.1);
    EXPECT_EQ(notes, "end ");

    const auto rewindOnWayBack = [&, isOnWayBack = false](float value) mutable {
        if (value == 0 && std::exchange(isOnWayBack, true)) tween.Rewind();
    };
    tween = Tween::PlayInTurn({MoveX(5, 0.1f), CountTo(0, 1, 0.1f, rewindOnWayBack)}, {.loops = 2});
    EXPECT_EQ(Places(4), (std::vector{5, 5, 0, 0}));

    const auto tryToComplete = [&](float) { guarded("test", [&] { tween.Complete(); }); };
    const auto fail = [] { throw Error("on purpose"); };
    tween = Tween::PlayInTurn({CountTo(0, 1, 0.1f, tryToComplete), CallStep(fail)}, {.loops = 2});
    Host::Step(0.15);
    EXPECT_TRUE(tween.IsPlaying());
    Host::Step(0.15);
    EXPECT_FALSE(tween.IsPlaying());
}

TEST_F(TweenTest, FollowsAPathAtOneSpeed)
{
    const Vector3 corner[] = {{0, 0, 0}, {3, 0, 0}, {3, 1, 0}};
    Tween::Play(MoveAlong(node, TweenPath(corner), 0.4f, Ease::Linear));
    const Vector3 places[] = {{1, 0, 0}, {2, 0, 0}, {3, 0, 0}, {3, 1, 0}};
    for (const Vector3& place : places) {
        Host::Step(0.1);
        EXPECT_NEAR(Distance(node.Position(), place), 0, 1e-4);
    }

    const TweenPath round(corner, TweenPath::Kind::CatmullRom);
    float toCorner = 9;
    for (int i = 0; i < 100; ++i) {
        const Vector3 here = round.At(static_cast<float>(i) / 100);
        const Vector3 next = round.At(static_cast<float>(i + 1) / 100);
        EXPECT_NEAR(Distance(here, next), 0.0415, 0.002);
        toCorner = std::min(toCorner, Distance(here, corner[1]));
    }
    EXPECT_LT(toCorner, 0.05);
    EXPECT_EQ(round.At(1), corner[2]);
}

TEST_F(TweenTest, TurnsTheShortWayAndWholeTurns)
{
    const struct
    {
        float from, to, half;
    } cases[] = {{350, 10, 0}, {10, 350, 0}, {190, 270, 230}, {0, 360, 180}, {90, -360, 225}};
    for (const auto& test : cases) {
        node.SetLocalDegrees({0, 0, test.from});
        Tween::Play(RotateTo(node, {0, 0, test.to}, 1, Ease::Linear));
        Host::Step(0.5);
        EXPECT_NEAR(std::remainder(node.LocalDegrees().z - test.half, 360.0f), 0, 0.01)
            << test.from << " to " << test.to;
    }
}

TEST_F(TweenTest, TemplatesDeclareTweens)
{
    Node& made = Template::Read(R"(node Pop {
        TweenAnimation { end = 0 2 0, isRelative = true, ease = Linear }
        node Text {
            TweenAnimation { path = 0 0 0 4 0 0, isRelative = true, ease = Linear, loops = -1, loop = ThereAndBack }
        }
    })",
                                "pop.node")
                     ->Root()
                     .Clone();
    Node& text = *made.Find("Text");
    TweenAnimation& rise = *made.Get<TweenAnimation>();
    rise.onComplete.Add(Notes("risen"));
    Host::Step(0.5);
    EXPECT_EQ(text.Position(), (Vector3{2, 1, 0}));
    Host::Step(1);
    EXPECT_EQ(text.Position(), (Vector3{2, 2, 0}));
    EXPECT_EQ(notes, "risen ");

    rise.Rewind();
    EXPECT_EQ(made.Position(), Vector3());
    made.SetPosition({0, 5, 0}); // another place, another time
    rise.duration = 2;
    rise.Play();
    Host::Step(1);
    EXPECT_EQ(made.Position(), (Vector3{0, 6, 0}));
    made.SetActive(false);
    EXPECT_EQ(text.LocalPosition(), Vector3());
    EXPECT_FALSE(rise.IsPlaying());
}

TEST(Easing, LeadsFromStartToEndWithoutJumps)
{
    for (size_t i = 0; i < NamesOf(Ease()).size(); ++i) {
        const Ease ease = static_cast<Ease>(i);
        float last = 0;
        for (int step = 0; step <= 1000; ++step) {
            const float now = Eased(ease, static_cast<float>(step) / 1000);
            EXPECT_NEAR(now, last, 0.046) << NamesOf(ease)[i] << " at " << step;
            last = now;
        }
        EXPECT_EQ(last, 1);
    }
    EXPECT_FLOAT_EQ(Eased(Ease::Default, 0.5f), 0.75f);
    EXPECT_FLOAT_EQ(Eased(Ease::OutCubic, 0.5f), 0.875f);
    EXPECT_FLOAT_EQ(Eased(static_cast<Ease>(99), 0.5f), 0.75f);
}

TEST_F(TweenTest, AllocateNothing)
{
    std::vector<Node*> nodes;
    for (int i = 0; i < 200; ++i)
        nodes.push_back(&Node::Create("node"));
    const auto playAll = [&] {
        for (Node* each : nodes)
            Tween::Play(LocalMoveTo(*each, {1, 0, 0}, 0.05f));
        for (int i = 0; i < 3; ++i)
            Host::Step(0.03);
    };
    playAll();
    const size_t before = AllocationCount();
    playAll();
    EXPECT_EQ(AllocationCount(), before);
}

TEST_F(TweenTest, AKeptOneTakesANewDelayStartAndDurationAlsoAfterAFailure)
{
    const auto fail = [] { throw Error("on purpose"); };
    Tween tween = Tween::PlayInTurn({MoveX(10, 0.1f), CallStep(fail)}, {.isKept = true});
    Places(2);
    tween.SetDelay(0.1f);
    tween.SetStart(Vector3{40, 0, 0});
    tween.SetDuration(0.3f);
    tween.Restart();
    EXPECT_EQ(Places(5), (std::vector{40, 30, 20, 10, 10}));
}

} // namespace
} // namespace zolt::host
