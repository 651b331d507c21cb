#include "match/motion/Trajectories.h"

#include "base/math/Numbers.h"
#include "base/math/Random.h"
#include "match/motion/Ground.h"

namespace zolt {

namespace {

constexpr float kArrived = 5;         // centimetres from the target
constexpr int kCurveUpdateTime = 300; // milliseconds between updates of a curve to a unit
constexpr int kCurveSamples = 100;
constexpr float kBezierSampleTime = 17;

template<class Point>
Point GetPointOnBezier(const std::array<Point, 4>& points, float t)
{
    const Point c = (points[1] - points[0]) * 3;
    const Point b = (points[2] - points[1]) * 3 - c;
    const Point a = points[3] - points[0] - c - b;
    return a * (t * t * t) + b * (t * t) + c * t + points[0];
}

/// Flat if the way is too short to have a middle.
Parabola ArcThrough(float middle, float height, float end)
{
    if (middle <= 0) return {};
    return GetParabolaParamater(0, 0, middle, height, end, 0);
}

float HeightAt(const Parabola& arc, float x) { return arc.a * x * x + arc.b * x + arc.c; }

bool Arrives(Flight& flight, float distance)
{
    if (distance < kArrived) flight.isOver = true;
    return distance < kArrived;
}

float WayIn(const FlightStep& step, float speed) { return speed * step.milliseconds / 1000; }

Vector2 Toward(Vector2 from, Vector2 to, float distance, float way)
{
    return distance < way ? to : from + (to - from) * way / distance;
}

/// Changes from the height of the start to that of the target while the distance shrinks.
float SlopeHeight(const Flight& flight, float distance)
{
    if (flight.targetHeight == 0 || distance > flight.firstDistance) return flight.startHeight;
    return flight.startHeight +
           (1 - ratio(distance, flight.firstDistance)) * (flight.targetHeight - flight.startHeight);
}

/// Sets the height, and returns the pitch of the way there.
float Climb(Flight& flight, float z, float way)
{
    const float before = flight.shownHeight != 0 ? flight.shownHeight : z;
    flight.data.fPosZ = flight.shownHeight = z;
    return -std::atan2(z - before, way);
}

void ExpireCurve(Flight& flight, int now)
{
    if (now - flight.curveTime <= kCurveUpdateTime) return;
    flight.curveTime = now;
    flight.isCurveLaid = false;
}

float CastWay(const Flight& flight, const FlightStep& step, float distance)
{
    const float timeLeft =
        static_cast<float>(flight.data.iMoveTime) - static_cast<float>(step.now - flight.createTime);
    if (flight.data.iMoveTime == 0 || timeLeft == 0) return WayIn(step, flight.data.fMoveSpeed);
    return timeLeft < 0 ? distance : distance * step.milliseconds / timeLeft;
}

/// The height on the arc. An arc to a unit is updated while the unit moves; the arc of a timed missile
/// depends on the time instead of the way.
float ArcHeight(Flight& flight, int now, float wholeWay)
{
    const BeShareEffectData& data = flight.data;
    const bool isTimed = data.iTarUnitID != 0 && data.iMoveTime != 0;
    const int flightTime = flight.createTime + data.iMoveTime - flight.startTime;
    const float end = isTimed ? static_cast<float>(flightTime) : wholeWay;
    if (data.iTarUnitID != 0) {
        ExpireCurve(flight, now);
        const float middle = isTimed ? static_cast<float>(flightTime / 2) : wholeWay / 2;
        if (!std::exchange(flight.isCurveLaid, true))
            flight.arc = ArcThrough(middle, wholeWay * std::tan(data.fMissileArc) / 2, end);
    }
    const float done = isTimed ? std::min(static_cast<float>(now - flight.startTime), end)
                               : Distance(OnGround(flight.start), flight.Position());
    return flight.start.z + ratio(done, end) * (flight.targetHeight - flight.start.z) +
           HeightAt(flight.arc, done);
}

/// Keeps the factors of the first curve, so that the missile doesn't leap to another one on its way.
CurveFactors Kept(CurveFactors& factors, const CurveFactors& usual)
{
    if (factors == CurveFactors()) factors = usual;
    return factors;
}

CurveFactors FactorsOf(Flight& flight)
{
    const auto tenths = [](int count) { return static_cast<float>(count) / 10; };
    switch (flight.data.eCurveStyle) {
    case BECS_LEFTBIG:
        return Kept(flight.curve.bend, {Vector2{0.05f, 0.1f}, Vector2{0.05f, 0.45f}});
    case BECS_RIGHTBIG: {
        const int across = RandInt() % 5, along = RandInt() % 4;
        return Kept(flight.curve.bend,
                    {Vector2{tenths(along), tenths(across + 2)}, Vector2{tenths(along), tenths(across + 3)}});
    }
    case BECS_MIDBIG:
        return {Vector2{0.5f, 0.5f}, Vector2{0.5f, 0.5f}};
    case BECS_WAVE: {
        const float share = 1 / static_cast<float>(RandInt() % 10 + 1);
        const float along = static_cast<float>(RandInt()), across = static_cast<float>(RandInt());
        return Kept(flight.curve.wave,
                    {Vector2{ratio(share, along), ratio(share, across)}, Vector2{share, share}});
    }
    default:
        return {};
    }
}

void LayCurve(Flight& flight, float length)
{
    const Vector2 from = flight.shownStart, to = flight.Target();
    const Vector2 ahead = Heading(AngleOf(to - from)), left{-ahead.y, ahead.x};
    const int type = flight.data.eCurveType;
    const Vector2 side = type == BECT_CURVELEFT || type == BECT_CURVESLOWLEFT ? left : -left;
    const auto controlPoint = [&](Vector2 factors) {
        if (type == BECT_CURVERMID) return from + ahead + side;
        return from + (ahead * factors.x + side * factors.y) * length;
    };
    const auto [first, second] = FactorsOf(flight);
    flight.curve.points = {from, controlPoint(first), controlPoint(second), to};
    flight.curve.length = length;
    flight.isCurveLaid = true;
}

/// The position on the curve, which is calculated again at half of the way, at three quarters, and so on.
Vector2 PointOnCurve(Flight& flight, float distanceLeft)
{
    if (flight.data.eCurveType < 0 || flight.data.eCurveType >= BECT_COUNT) return flight.Position();
    if (!flight.isCurveLaid) LayCurve(flight, Distance(flight.shownStart, flight.Target()));
    const float length = flight.curve.length;
    if (distanceLeft <= length / flight.curve.divisor) {
        flight.isCurveLaid = false;
        flight.curve.divisor *= 2;
    }
    const int done = toInt(std::abs(ratio((length - distanceLeft) * kCurveSamples, length)));
    const bool isAtEnd = done != 0 && done % kCurveSamples == 0;
    const int sample = isAtEnd ? kCurveSamples - 1 : done % kCurveSamples;
    return GetPointOnBezier(flight.curve.points, static_cast<float>(sample + 1) / (kCurveSamples - 1));
}

void LayBezier(Flight& flight)
{
    const BeShareEffectData& data = flight.data;
    auto& points = flight.bezier.points;
    points = {Vector3{data.fPosX, data.fPosY, data.fPosZ},
              Vector3{data.fCtrlPosX1, data.fCtrlPosY1, data.fCtrlPosZ1},
              Vector3{data.fCtrlPosX2, data.fCtrlPosY2, data.fCtrlPosZ2},
              Vector3{data.fTarX, data.fTarY, data.fTarZ}};
    float length = 0;
    for (size_t i = 1; i < points.size(); ++i)
        length += Distance(OnGround(points[i - 1]), OnGround(points[i]));
    flight.bezier.samples = toInt(ratio(length, data.fMoveSpeed) * 1000 / kBezierSampleTime);
    flight.bezier.next = 0;
}

} // namespace

Parabola ArcOver(float distance, float angle)
{
    return ArcThrough(distance / 2, distance * std::tan(angle) * 0.5f, distance);
}

FlightPose CircleTarget(Flight& flight)
{
    constexpr float kTurnPerFrame = 0.015707962f;
    BeShareEffectData& data = flight.data;
    flight.SetPosition(flight.Target() + Heading(data.fCycleAngel) * data.fCycleRadius);
    if (!(data.iFlag & BEF_NOTURNING)) data.fCycleAngel = AdjustRadian(data.fCycleAngel - kTurnPerFrame);
    return {.place = AtHeight(flight.Position(), flight.targetHeight)};
}

FlightPose FlyStraight(Flight& flight, const FlightStep& step, bool followsGround)
{
    BeShareEffectData& data = flight.data;
    const Vector2 toTarget = flight.Target() - flight.Position();
    const float distance = Length(toTarget), way = WayIn(step, data.fMoveSpeed);
    if (Arrives(flight, distance) || way <= 0) return {};

    const bool isHoming = data.iTarUnitID > 0 || flight.back.isReturning;
    const Vector2 ahead = Heading(isHoming ? AngleOf(toTarget) : data.fFace);
    flight.SetPosition(distance < way ? flight.Target() : flight.Position() + ahead * way);
    if (flight.shownStart.x == 0 || flight.shownStart.y == 0) flight.shownStart = OnGround(flight.start);

    FlightPose pose;
    if (isHoming) pose.face = data.fFace = AngleOf(flight.Target() - flight.shownStart);
    float z = SlopeHeight(flight, distance);
    if (followsGround && flight.targetHeight != 0 && distance <= flight.firstDistance)
        z = step.groundHeight(flight.Position()) + std::max(flight.heightOverGround, 0.0f);
    const float pitch = Climb(flight, z, way);
    if (!followsGround) pose.pitch = pitch;
    pose.place = AtHeight(flight.Position(), z);
    return pose;
}

FlightPose FlyAndReturn(Flight& flight, const FlightStep& step, std::optional<Vector2> catcher)
{
    if (catcher) flight.data.fBackX = catcher->x, flight.data.fBackY = catcher->y;
    const Vector2 returnPoint{flight.data.fBackX, flight.data.fBackY};
    auto& back = flight.back;
    FlightPose pose;
    if (!back.isWaiting) {
        if (back.isReturning) flight.SetTarget(returnPoint);
        pose = FlyStraight(flight, step, false);
    }
    if (flight.isOver && !back.isReturning) {
        flight.isOver = false;
        back.isReturning = true;
        back.isWaiting = flight.data.iWaitTime != 0;
        flight.SetTarget(returnPoint);
        flight.shownStart = flight.Position();
        flight.start = AtHeight(flight.Position(), flight.start.z);
    }
    if (back.isWaiting) {
        back.isWaiting = back.waited <= static_cast<float>(flight.data.iWaitTime);
        back.waited += step.milliseconds;
    }
    return pose;
}

FlightPose FlyCast(Flight& flight, const FlightStep& step)
{
    BeShareEffectData& data = flight.data;
    const Vector2 toTarget = flight.Target() - flight.Position();
    const float distance = Length(toTarget);
    if (Arrives(flight, distance)) return {};
    const float way = CastWay(flight, step, distance);
    if (data.iMoveTime == 0 && way <= 0) return {};

    FlightPose pose;
    const float face = AngleOf(toTarget);
    if (std::abs(face - data.fFace) > 0.01f) pose.face = data.fFace = face;

    const float wholeWay = Distance(OnGround(flight.start), flight.Target());
    const float z = data.fMissileArc > 0
                        ? ArcHeight(flight, step.now, wholeWay)
                        : flight.startHeight + (1 - ratio(distance - way, wholeWay)) *
                                                   (flight.targetHeight - flight.startHeight);
    pose.pitch = Climb(flight, z, way);
    flight.SetPosition(Toward(flight.Position(), flight.Target(), distance, way));
    pose.place = AtHeight(flight.Position(), z);
    return pose;
}

FlightPose FlyCurve(Flight& flight, const FlightStep& step, std::optional<CurveTarget> unit)
{
    float speed = flight.data.fMoveSpeed;
    if (unit) {
        // Adapts the speed, so that the shown way takes as long as the logic one.
        flight.SetTarget(unit->attachPoint);
        const float logicWay = Distance(OnGround(flight.start), unit->position);
        if (logicWay > 0) speed = speed * Distance(flight.shownStart, unit->attachPoint) / logicWay;
    }
    const float distance = Distance(flight.Position(), flight.Target()), way = WayIn(step, speed);
    if (Arrives(flight, distance) || way <= 0) return {};
    flight.data.fFace = AngleOf(flight.Target() - flight.Position());
    flight.SetPosition(Toward(flight.Position(), flight.Target(), distance, way));

    if (unit) ExpireCurve(flight, step.now);
    const float distanceLeft = Distance(flight.Position(), flight.Target());
    const Vector2 shown = PointOnCurve(flight, distanceLeft);
    const float z = flight.data.fPosZ = flight.shownHeight = SlopeHeight(flight, distanceLeft);
    FlightPose pose{.place = AtHeight(shown, z)};
    if (Distance(flight.curve.lastShown, shown) > 1) // it rests in some frames
        pose.face = AngleOf(shown - std::exchange(flight.curve.lastShown, shown));
    return pose;
}

FlightPose FlyBezier(Flight& flight, const FlightStep& step)
{
    auto& bezier = flight.bezier;
    if (std::exchange(flight.hasNewWay, false) || bezier.samples == 0) LayBezier(flight);
    if (bezier.next >= bezier.samples) return {};

    const float t = ratio(static_cast<float>(bezier.next), static_cast<float>(bezier.samples - 1));
    const Vector3 sample = GetPointOnBezier(bezier.points, t);
    const float floor =
        std::abs(flight.targetHeight) > 0.01f ? flight.targetHeight : step.groundHeight(OnGround(sample));
    flight.SetPosition(OnGround(sample));
    flight.data.fPosZ = sample.z + floor;
    const int passed = toInt(std::ceil(std::trunc(step.milliseconds) / kBezierSampleTime));
    bezier.next += std::min(passed, bezier.samples - bezier.next);
    return {.place = AtHeight(flight.Position(), flight.data.fPosZ)};
}

} // namespace zolt
