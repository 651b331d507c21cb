#include "match/motion/SmoothComponent.h"
#include "match/motion/SmoothMove.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

constexpr float kLogicFrame = 0.033f;
constexpr float kDisplayFrame = 1.0f / 60;
constexpr float kStep = 10; // a logic frame
constexpr float kSpeed = kStep / kLogicFrame;

/// A unit that walks along x, a minute into the match.
class Smoothing : public testing::Test
{
protected:
    Smoothing()
    {
        Stop();
        path.update(kDisplayFrame);
    }

    SmoothComponent::Step Next(float face)
    {
        return {{x, 0}, face, static_cast<float>(++frame) * kLogicFrame, kLogicFrame};
    }
    void Stop() { path.pushStop(Next(0)); }
    void Move(float face = 0)
    {
        x += kStep * std::cos(face);
        path.pushMove(Next(face));
    }
    /// Gives how far it is shown to move.
    float Show()
    {
        const float before = Shown();
        path.update(kDisplayFrame);
        return Shown() - before;
    }
    /// One display frame, with the logic frames that fall into it.
    float Walk()
    {
        for (due += kDisplayFrame; due >= kLogicFrame; due -= kLogicFrame)
            Move();
        return Show();
    }
    void WalkASecond()
    {
        for (int i = 0; i < 60; ++i)
            Walk();
    }
    float Shown() const { return path.getPosition().x; }

    SmoothComponent path;
    int frame = 1800;
    float x = 0;
    float due = 0;
};

TEST_F(Smoothing, ASteadyWalkIsShownEvenlyAndALittleLate)
{
    WalkASecond();
    for (int i = 0; i < 300; ++i) {
        ASSERT_NEAR(Walk(), kSpeed * kDisplayFrame, 1.3f) << i;
        ASSERT_GT(x - Shown(), 0);
        ASSERT_LT(x - Shown(), 0.09f * kSpeed);
    }
    Stop();
    Show();
    EXPECT_EQ(Shown(), x);
}

TEST_F(Smoothing, WhoSetsOutWhereItWasPlacedDoesNotRunAhead)
{
    frame = 5; // in the first second of the match
    path.reset({x, 0});
    WalkASecond();
    EXPECT_GT(x - Shown(), 0);
}

TEST_F(Smoothing, WithoutNewsItRunsAheadForAMomentAndNeverBack)
{
    WalkASecond();
    for (int i = 0; i < 60; ++i)
        ASSERT_GE(Show(), 0);
    EXPECT_NEAR(Shown() - x, 0.116f * kSpeed, 0.1f);

    for (int i = 0; i < 8; ++i)
        Move();
    for (int i = 0; i < 30; ++i)
        ASSERT_GE(Walk(), 0) << i;
}

TEST_F(Smoothing, ItHurriesWhenBehindAndJumpsWhenFarBehind)
{
    WalkASecond();
    for (int i = 0; i < 15; ++i)
        Move();
    Show();
    EXPECT_NEAR(Show(), 1.5f * kSpeed * kDisplayFrame, 0.1f);

    for (int i = 0; i < 100; ++i)
        Move();
    Show();
    EXPECT_NEAR(Shown(), x - kStep, 0.01f);
}

TEST_F(Smoothing, TurningRoundSkipsWhatIsLeftOfTheOldWay)
{
    WalkASecond();
    Move();
    const float turningPoint = x;
    Move(3.1f);
    Show();
    EXPECT_NEAR(Shown(), turningPoint - 0.8f * kSpeed * kDisplayFrame, 0.1f);
    EXPECT_EQ(path.getFrameChangedFace(), 3.1f);
}

TEST_F(Smoothing, OnACurveItFacesAlongTheShownStepsOnly)
{
    WalkASecond();
    float face = 0, shown = 0;
    for (int i = 0; i < 60; ++i) {
        for (due += kDisplayFrame; due >= kLogicFrame; due -= kLogicFrame)
            Move(face += 0.1f);
        Show();
        ASSERT_GE(path.getFrameChangedFace(), shown) << i;
        shown = path.getFrameChangedFace();
        ASSERT_LE(shown, face) << i;
    }
    Stop();
    Show();
    EXPECT_EQ(path.getFrameChangedFace(), kNoValue) << "it turns as it likes";
}

TEST_F(Smoothing, AStandingUnitThatIsPushedGlides)
{
    x = 30;
    Stop();
    Show();
    EXPECT_GT(Shown(), 0);
    EXPECT_LT(Shown(), 30);
}

TEST_F(Smoothing, APredictedStepIsShortAndTakenBackByAStop)
{
    path.pushSimulateMove(SmoothComponent::kNoDirection, 1000);
    EXPECT_EQ(Show(), 0);
    path.pushSimulateMove(0, 1000);
    for (int i = 0; i < 10; ++i)
        Show();
    EXPECT_NEAR(Shown(), 14.17f, 0.01f);
    EXPECT_FALSE(path.prepareSimulateMove(1));
    Stop();
    Show();
    EXPECT_EQ(Shown(), 0);
}

TEST(SmoothMove, GoesOnFromTheLastTwoTargets)
{
    SmoothMove move;
    move.SetTarget({100, 50});
    EXPECT_EQ(move.GetCurrent(), (Vector2{100, 50}));
    move.SetTarget({133, 50});
    move.Update(10);
    EXPECT_EQ(move.GetCurrent(), (Vector2{143, 50}));
    move.Update(5);
    move.Update(20);
    EXPECT_EQ(move.GetCurrent(), (Vector2{143, 50})) << "a new logic frame has begun without a target";
}

} // namespace
} // namespace zolt
