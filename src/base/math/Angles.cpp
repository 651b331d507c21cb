#include "base/math/Angles.h"

namespace zolt {

namespace {

template<class Test>
float TurnWhile(float angle, float turn, Test&& isOutside)
{
    constexpr int kMostTurns = 10000;
    for (int turns = 0; isOutside(angle); ++turns) {
        if (turns == kMostTurns) return 0;
        angle += turn;
    }
    return angle;
}

/// Moves an angle by whole turns into the turn that begins at `start`, both ends included.
float FollowStart(float start, float angle)
{
    angle = TurnWhile(angle, kFullTurn, [start](float a) { return a < start; });
    return TurnWhile(angle, -kFullTurn, [start](float a) { return a > start + kFullTurn; });
}

} // namespace

float AdjustRadian(float angle)
{
    angle = TurnWhile(angle, kFullTurn, [](float a) { return a < -kPi; });
    return TurnWhile(angle, -kFullTurn, [](float a) { return a >= kPi; });
}

float AntiClockWiseDelta(float from, float to) { return AdjustRadian(to - from); }

bool IsAngleBetween(float start, float end, float angle)
{
    return FollowStart(start, angle) < FollowStart(start, end);
}

Parabola GetParabolaParamater(float orgX, float orgY, float maxX, float maxY, float tarX, float tarY)
{
    const float squares1 = orgX * orgX - maxX * maxX;
    const float squares2 = orgX * orgX - tarX * tarX;
    Parabola parabola;
    parabola.b = (squares1 * (orgY - tarY) - (orgY - maxY) * squares2) /
                 (squares1 * (orgX - tarX) - (orgX - maxX) * squares2);
    parabola.a = ((orgY - maxY) - (orgX - maxX) * parabola.b) / squares1;
    parabola.c = orgY - parabola.a * orgX * orgX - parabola.b * orgX;
    return parabola;
}

} // namespace zolt
