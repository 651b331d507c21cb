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
        m_fInterval = interval;
        bIsActive = isActive;
    }

    bool bIsActive = false; // for the owner; the timer itself doesn't ask

    bool bIsPassed() const { return Clock::time >= m_fNextTime; }
    float fLeftSeconds() const { return static_cast<float>(m_fNextTime - Clock::time); }
    float fInterval() const { return m_fInterval; }
    float fNextTime() const { return static_cast<float>(m_fNextTime); }

    void Reset() { m_fNextTime = Clock::time + m_fInterval; }
    /// Spreads timers that are reset together over one interval.
    void ResetDisperse()
    {
        Reset();
        m_fNextTime -= Random::Range(0.0f, m_fInterval);
    }
    /// Stays on the grid of the last deadline and leaves out the points that were missed.
    void ResetStrict()
    {
        if (m_fInterval == 0) return Reset();
        m_fNextTime = Clock::time + m_fInterval - std::fmod(Clock::time - m_fNextTime, m_fInterval);
    }
    /// Counts from the last deadline, so that an early run follows a late one.
    void ResetAsContinuousTimer() { m_fNextTime += m_fInterval; }

private:
    float m_fInterval = 0;
    double m_fNextTime = -1;
};

} // namespace zolt
