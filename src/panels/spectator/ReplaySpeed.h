#pragma once

#include "base/flow/Timer.h"
#include "core/events/Subscriptions.h"

namespace zolt {

/// The speed at which a watched match runs, in the library and in the engine: 0 (paused), 0.5, and 1 to 4. It
/// returns to 1 when the library is too slow.
class ReplaySpeed : public Living
{
public:
    static constexpr float kHalf = 0.5f, kMaxSpeed = 4;

    /// Starts with speed 1.
    void Init();
    /// Resets the engine's speed to 1.
    void DeInit();

    float CurrentSpeed() const { return m_speed; }
    /// Raises the event that sets the speed here and in the buttons.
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
