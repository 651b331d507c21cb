#pragma once

#include "base/flow/Timer.h"

namespace zolt {

/// Counts down to a match time. Each tick reads the match clock, so pauses and the speed of a replay count.
/// The caller rounds the seconds.
class MatchCountdown
{
public:
    /// Calls onSeconds with the remaining seconds: at once, then every second, and with 0 at the end.
    void Start(int endTime, Handler<float> onSeconds);
    void Cancel() { m_timer.Cancel(); }

    /// Negative for a time in the past.
    static float SecondsUntil(int matchTime);

private:
    void Tick();

    int m_endTime = 0;
    Handler<float> m_onSeconds;
    TimerSlot m_timer;
};

} // namespace zolt
