#include "panels/spectator/ReplaySpeed.h"

#include "base/flow/Clock.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"

namespace zolt {

void ReplaySpeed::Init()
{
    m_events.Add(events::UIWatchMiddleSimpleView_OnSpeedChanged,
                 [this](float speed) { OnPlaySpeedChangeCallback(speed); });
    SetCurrentSpeed(1);
    m_lastGameTime = MatchTime();
    m_lastSystemTime = Clock::time;
    m_timer = Timer::Run([this](float) { CheckPace(); });
}

void ReplaySpeed::DeInit()
{
    m_events.Clear();
    m_timer.Cancel();
    Clock::timeScale = 1;
}

void ReplaySpeed::SetCurrentSpeed(float speed)
{
    Raise(events::UIWatchMiddleSimpleView_OnSpeedChanged, speed);
}

void ReplaySpeed::Slower() const
{
    if (m_speed != kHalf) SetCurrentSpeed(m_speed > 1 ? m_speed - 1 : kHalf);
}

void ReplaySpeed::Faster() const
{
    if (m_speed < kMaxSpeed) SetCurrentSpeed(m_speed == kHalf ? 1 : m_speed + 1);
}

void ReplaySpeed::OnPlaySpeedChangeCallback(float speed)
{
    m_speed = speed;
    RaceData().SetViewReplaySpeed(speed);
    Clock::timeScale = speed;
}

void ReplaySpeed::CheckPace()
{
    const double asked = (Clock::time - std::exchange(m_lastSystemTime, Clock::time)) * 1000;
    const int played = MatchTime() - std::exchange(m_lastGameTime, MatchTime());
    if (m_speed > 1 && asked > 2.0 * played) SetCurrentSpeed(1);
}

} // namespace zolt
