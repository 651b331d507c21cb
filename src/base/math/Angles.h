#pragma once

#include <cmath>

/// Directions and distances on the ground. Angles are in radians.
namespace zolt {

constexpr float kPi = 3.1415925f;
constexpr float kFullTurn = 6.283185f;

constexpr float GetDistance2(float x1, float y1, float x2, float y2) // squared
{
    return (x1 - x2) * (x1 - x2) + (y1 - y2) * (y1 - y2);
}
inline float GetDistance(float x1, float y1, float x2, float y2)
{
    return std::sqrt(GetDistance2(x1, y1, x2, y2));
}

// An angle that is thousands of turns away counts as 0.

/// The same angle from -π up to, but not including, π.
float AdjustRadian(float angle);
/// The turn from one direction to another, anticlockwise when positive.
float AntiClockWiseDelta(float from, float to);
/// Whether an angle is in the arc that runs anticlockwise from start up to, but not including, end.
bool IsAngleBetween(float start, float end, float angle);

/// y = a·x² + b·x + c
struct Parabola
{
    float a, b, c;
};
/// The parabola through three points that differ in x. The first two must differ in x² too.
Parabola GetParabolaParamater(float orgX, float orgY, float maxX, float maxY, float tarX, float tarY);

} // namespace zolt
