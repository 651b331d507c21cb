#pragma once

#include "base/flow/Timer.h"

namespace zolt {

/// Counts down to a match time. It reads the match clock, so pauses and the speed of a replay count. The
/// caller rounds the seconds.
class MatchCountdown
{
public:
    /// Calls onSeconds with the remaining seconds: at once, then whenever a whole number of them remains, and
    /// with 0 at the end.
    void Start(int endTime, Handler<float> onSeconds);
    void Cancel() { m_timer.Cancel(); }

    /// Negative for a time in the past.
    static float SecondsUntil(int matchTime);

private:
    float SecondsLeft() const;
    void Call(float seconds);

    int m_endTime = 0;
    float m_wholeSeconds = 0; // those that remain, rounded up
    Handler<float> m_onSeconds;
    TimerSlot m_timer;
};

} // namespace zolt
