#pragma once

#include "base/flow/Clock.h"
#include "base/math/Random.h"

#include <cmath>

namespace zolt {

/// An interval that its owner asks about in its own update, to do some work more rarely. It follows
/// the time scale. Until the first reset it has passed.
class GameTimer
{
public:
    GameTimer() = default;
    explicit GameTimer(float interval, bool isActive = true) { Set(interval, isActive); }
    void Set(float interval, bool isActive = true)
    {
        m_interval = interval;
        bIsActive = isActive;
    }

    bool bIsActive = false; // for the owner; the timer itself doesn't ask

    bool bIsPassed() const { return Clock::time >= m_nextTime; }
    float fLeftSeconds() const { return static_cast<float>(m_nextTime - Clock::time); }
    float fInterval() const { return m_interval; }
    float fNextTime() const { return static_cast<float>(m_nextTime); }

    void Reset() { m_nextTime = Clock::time + m_interval; }
    /// Spreads timers that are reset together over one interval.
    void ResetDisperse()
    {
        Reset();
        m_nextTime -= Random::Range(0.0f, m_interval);
    }
    /// Stays on the grid of the last deadline and leaves out the points that were missed.
    void ResetStrict()
    {
        if (m_interval == 0) return Reset();
        m_nextTime = Clock::time + m_interval - std::fmod(Clock::time - m_nextTime, m_interval);
    }
    /// Counts from the last deadline, so that an early run follows a late one.
    void ResetAsContinuousTimer() { m_nextTime += m_interval; }

private:
    float m_interval = 0;
    double m_nextTime = -1;
};

} // namespace zolt
