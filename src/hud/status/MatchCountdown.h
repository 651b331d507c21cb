#pragma once

#include "base/flow/Timer.h"

namespace zolt {

/// Counts down to a time of the match. Each tick asks the match clock anew, so that pauses and the speed of a
/// replay count; rounding is left to the caller.
class MatchCountdown
{
public:
    /// Tells the seconds that are left: now, then every second, and last of all 0.
    void Start(int endTime, Handler<float> onSeconds);
    void Cancel() { m_timer.Cancel(); }

    /// Below 0 for a time that has passed.
    static float SecondsUntil(int matchTime);

private:
    void Tick();

    int m_endTime = 0;
    Handler<float> m_onSeconds;
    TimerSlot m_timer;
};

} // namespace zolt
