#pragma once

#include "base/flow/Clock.h"
#include "base/math/Random.h"

#include <cmath>

namespace zolt {

/// An interval that its owner checks in its own update, to do some work less often. It follows the time
/// scale. Before the first reset it counts as passed.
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

    bool bIsActive = false; // for the owner; the timer itself ignores it

    bool bIsPassed() const { return Clock::time >= m_nextTime; }
    float fLeftSeconds() const { return static_cast<float>(m_nextTime - Clock::time); }
    float fInterval() const { return m_interval; }
    float fNextTime() const { return static_cast<float>(m_nextTime); }

    void Reset() { m_nextTime = Clock::time + m_interval; }
    /// Resets the timer to a random part of the interval, so that timers that are reset together don't pass
    /// together.
    void ResetDisperse()
    {
        Reset();
        m_nextTime -= Random::Range(0.0f, m_interval);
    }
    /// Keeps the rhythm of the last deadline, and skips the deadlines that were missed.
    void ResetStrict()
    {
        if (m_interval == 0) return Reset();
        m_nextTime = Clock::time + m_interval - std::fmod(Clock::time - m_nextTime, m_interval);
    }
    /// Adds the interval to the last deadline, so that a late run is followed by an early one.
    void ResetAsContinuousTimer() { m_nextTime += m_interval; }

private:
    float m_interval = 0;
    double m_nextTime = -1;
};

} // namespace zolt
