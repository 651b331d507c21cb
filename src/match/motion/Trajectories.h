#pragma once

#include "base/math/Angles.h"
#include "base/math/Geometry.h"
#include "feed/records/ShowRecords.h"

#include <array>
#include <optional>

/// Moves missiles between two records of the library, one displayed frame at a time. Places are in logic
/// centimetres with z up, times in milliseconds, angles in radians.
namespace zolt {

/// The positions of a curve's two control points along and across the way, as shares of its length.
using CurveFactors = std::array<Vector2, 2>;

/// A flying effect: the values of its records, and the state that its trajectory keeps from step to step.
struct Flight
{
    BeShareEffectData data{.eCurveStyle = BECS_LEFTBIG, .eCurveType = BECT_CURVELEFT};
    int createTime = 0;
    int startTime = 0; // of its creation or its last bounce
    bool isOver = false;
    bool hasNewWay = false; // a record has moved the effect or its target

    Vector3 start;
    Vector2 shownStart;      // the position of its owner's hand; 0 while unknown
    float firstDistance = 1; // to the target
    float startHeight = 0;
    float targetHeight = 0;
    float heightOverGround = 0;
    float shownHeight = 0;

    Parabola arc{};
    bool isCurveLaid = false; // the curve or arc is up to date
    int curveTime = -1000;

    struct
    {
        bool isReturning = false;
        bool isWaiting = false;
        float waited = 0;
    } back;

    struct
    {
        std::array<Vector2, 4> points;
        CurveFactors bend, wave; // by its style; 0 until the first curve
        Vector2 lastShown;
        float length = 0;
        float divisor = 2;
    } curve;

    struct
    {
        std::array<Vector3, 4> points;
        int samples = 0;
        int next = 0;
    } bezier;

    Vector2 Position() const { return {data.fPosX, data.fPosY}; }
    Vector2 Target() const { return {data.fTarX, data.fTarY}; }
    void SetPosition(Vector2 point) { data.fPosX = point.x, data.fPosY = point.y; }
    void SetTarget(Vector2 point) { data.fTarX = point.x, data.fTarY = point.y; }
};

struct FlightStep
{
    float milliseconds = 0;
    int now = 0;
    float (*groundHeight)(Vector2) = [](Vector2) { return 0.0f; };
};

/// The changes that a step makes to the effect's actor.
struct FlightPose
{
    std::optional<Vector3> place{};
    std::optional<float> face{};
    std::optional<float> pitch{};
};

/// The unit at which a curve ends.
struct CurveTarget
{
    Vector2 position;
    Vector2 attachPoint;
};

FlightPose CircleTarget(Flight& flight);
FlightPose FlyStraight(Flight& flight, const FlightStep& step, bool followsGround);
/// The missile comes back to its return point, which follows the catcher while there is one.
FlightPose FlyAndReturn(Flight& flight, const FlightStep& step, std::optional<Vector2> catcher);
/// The missile flies to its target, at its speed or within its flight time; some fly on an arc.
FlightPose FlyCast(Flight& flight, const FlightStep& step);
/// The missile flies straight, but is shown on a curve over the ground.
FlightPose FlyCurve(Flight& flight, const FlightStep& step, std::optional<CurveTarget> unit);
FlightPose FlyBezier(Flight& flight, const FlightStep& step);

/// The arc of a throw at an angle: its height over the ground by the distance from the start.
Parabola ArcOver(float distance, float angle);

} // namespace zolt
