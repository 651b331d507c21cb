#pragma once

#include "base/flow/Timer.h"

namespace zolt {

/// Counts down to a match time. It reads the match clock, so pauses and the speed of a replay count. The
/// caller rounds the seconds.
class MatchCountdown
{
public:
    /// Calls onSeconds with the remaining seconds: at once, then with one less after each second, and with 0
    /// at the end.
    void Start(int endTime, Handler<float> onSeconds);
    void Cancel() { m_timer.Cancel(); }

    /// Negative for a time in the past.
    static float SecondsUntil(int matchTime);

private:
    float SecondsLeft() const;
    float WholeSecondsPassed() const; // since the last call
    void Tick();
    void Tell(float seconds);

    int m_endTime = 0;
    float m_told = 0; // the seconds of the last call
    Handler<float> m_onSeconds;
    TimerSlot m_timer;
};

} // namespace zolt
