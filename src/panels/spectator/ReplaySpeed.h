#pragma once

#include "base/flow/Timer.h"
#include "core/events/Subscriptions.h"

namespace zolt {

/// The speed at which a watched match runs, in the library and in the engine: 0 (paused), 0.5, and 1 to 4.
/// It falls back to 1 when the library can't keep up.
class ReplaySpeed
{
public:
    static constexpr float kHalf = 0.5f, kMaxSpeed = 4;

    /// Begins at 1.
    void Init();
    /// Leaves the engine at 1.
    void DeInit();

    float CurrentSpeed() const { return m_speed; }
    /// Tells everybody who shows it.
    static void SetCurrentSpeed(float speed);
    void PlayOrPause() const { SetCurrentSpeed(m_speed == 0 ? 1 : 0); }
    void Slower() const;
    void Faster() const;

private:
    void OnPlaySpeedChangeCallback(float speed);
    void CheckPace();

    float m_speed = 0;
    int m_lastGameTime = 0;      // milliseconds
    double m_lastSystemTime = 0; // seconds of the engine, which runs at the speed
    TimerSlot m_timer;
    Subscriptions m_events;
};

} // namespace zolt
