#include "match/motion/Trajectories.h"

#include <gtest/gtest.h>

#include <functional>

namespace zolt {
namespace {

/// From (100, 100) along x, at a height of 100.
Flight Missile(float distance, float speed = 1000)
{
    Flight flight;
    flight.SetPosition({100, 100});
    flight.SetTarget({100 + distance, 100});
    flight.data.fMoveSpeed = speed;
    flight.start = {100, 100, 100};
    flight.shownStart = {100, 100};
    flight.firstDistance = distance;
    flight.startHeight = flight.targetHeight = 100;
    return flight;
}

TEST(Trajectories, AStraightMissileSlopesOrFollowsTheGroundAndEndsFiveCentimetresShort)
{
    Flight flight = Missile(1000);
    flight.targetHeight = 200;
    FlyStraight(flight, {500}, false);
    const FlightPose pose = FlyStraight(flight, {100}, false);
    EXPECT_EQ(pose.place, (Vector3{700, 100, 150}));
    EXPECT_FLOAT_EQ(pose.pitch.value(), -std::atan2(50.0f, 100.0f));

    flight.heightOverGround = 20;
    EXPECT_EQ(FlyStraight(flight, {395, 0, [](Vector2 point) { return point.x; }}, true).place.value().z,
              1115);
    EXPECT_TRUE(FlyStraight(flight, {0.1f}, true).place);
    EXPECT_FALSE(FlyStraight(flight, {16}, true).place);
    EXPECT_TRUE(flight.isOver);
}

TEST(Trajectories, AReturningMissileWaitsAndHomesOnItsCatcherEvenIfHeIsGone)
{
    Flight flight = Missile(200);
    flight.data.iWaitTime = 300;
    int frames = 0;
    for (; !flight.isOver && frames < 100; ++frames)
        FlyAndReturn(flight, {100}, frames < 8 ? std::optional(Vector2{300, 400}) : std::nullopt);
    EXPECT_EQ(frames, 2 + 5 + 3 + 1) << "out, waiting, back, arrival";
    EXPECT_LT(Distance(flight.Position(), Vector2{300, 400}), 0.1f);
}

TEST(Trajectories, ATimedMissileTakesWhatIsLeftOfItsTimeAndArrivesWhenLate)
{
    Flight flight = Missile(600, 0);
    flight.data.iMoveTime = 1000;
    EXPECT_EQ(FlyCast(flight, {16, 400}).place.value().x, 116);
    EXPECT_EQ(FlyCast(flight, {16, 1100}).place.value().x, 700);
}

TEST(Trajectories, AnArcIsHighestHalfWay)
{
    for (const int moveTime : {0, 1000}) {
        Flight flight = Missile(1000);
        flight.data.fMissileArc = kPi / 4;
        flight.data.iTarUnitID = 7;
        flight.data.iMoveTime = moveTime;
        flight.SetPosition({600, 100});
        EXPECT_NEAR(FlyCast(flight, {16, 500}).place.value().z, 100 + 500, 0.1f) << moveTime;
    }
}

TEST(Trajectories, ACurveBendsToItsSideWhileTheMissileFliesStraight)
{
    const std::pair<int, float> cases[] = {
        {BECT_CURVELEFT, 475}, {BECT_CURVESLOWRIGHT, -275}, {BECT_COUNT, 100}};
    for (const auto& [type, y] : cases) {
        Flight flight = Missile(1000);
        flight.data.eCurveType = type;
        flight.data.eCurveStyle = BECS_MIDBIG;
        EXPECT_NEAR(FlyCurve(flight, {500}, std::nullopt).place.value().y, y, 1) << type;
        EXPECT_EQ(flight.Position(), (Vector2{600, 100}));
        EXPECT_FALSE(FlyCurve(flight, {0.5f}, std::nullopt).face) << "it turns where it rests";
    }
}

TEST(Trajectories, ARandomCurveStaysTheSameOnTheWay)
{
    for (int i = 0; i < 40; ++i) {
        Flight flight = Missile(1000);
        flight.data.eCurveStyle = i % 2 ? BECS_RIGHTBIG : BECS_WAVE;
        FlyCurve(flight, {33}, std::nullopt);
        const auto points = flight.curve.points;
        while (!flight.isOver)
            FlyCurve(flight, {33}, std::nullopt);
        EXPECT_EQ(flight.curve.points, points);
    }
}

TEST(Trajectories, ABezierMissileHasASampleForEvery17Milliseconds)
{
    Flight flight = Missile(1100);
    flight.data.fCtrlPosX1 = flight.data.fCtrlPosX2 = 500;
    flight.data.fCtrlPosY1 = flight.data.fCtrlPosY2 = 100;
    FlyBezier(flight, {34});
    FlyBezier(flight, {35});
    EXPECT_EQ(flight.bezier.samples, 64);
    EXPECT_EQ(flight.bezier.next, 5);
    while (FlyBezier(flight, {17}).place) {
    }
    EXPECT_NEAR(flight.data.fPosX, 1200, 0.01f);
}

TEST(Trajectories, NoZeroMakesAPlaceThatIsNoNumber)
{
    const std::function<FlightPose(Flight&)> kinds[] = {
        [](Flight& flight) { return FlyStraight(flight, {16, 1}, false); },
        [](Flight& flight) { return FlyCast(flight, {16, 1}); },
        [](Flight& flight) { return FlyCurve(flight, {16, 1}, CurveTarget{{100, 100}, flight.Target()}); },
        [](Flight& flight) { return FlyBezier(flight, {16, 1}); }};
    for (const auto& fly : kinds) {
        for (int zeros = 0; zeros < 32; ++zeros) {
            Flight flight = Missile(zeros & 1 ? 0 : 20, zeros & 2 ? 0 : 1000);
            flight.data.fMissileArc = 1;
            flight.data.iTarUnitID = 7;
            flight.data.eCurveStyle = BECS_WAVE;
            flight.data.iMoveTime = zeros & 4 ? 0 : 1;
            if (zeros & 8) flight.firstDistance = 0;
            if (zeros & 16) flight.shownStart = flight.Target(), flight.start.x = flight.data.fTarX;
            const Vector3 place = fly(flight).place.value_or(Vector3());
            EXPECT_TRUE(std::isfinite(place.x + place.y + place.z)) << &fly - kinds << " " << zeros;
        }
    }
}

} // namespace
} // namespace zolt
