#include "hud/status/MatchCountdown.h"

#include "feed/model/MatchFacts.h"

#include <algorithm>
#include <cmath>

namespace zolt {

void MatchCountdown::Start(int endTime, Handler<float> onSeconds)
{
    const bool goesOn = m_timer.IsRunning() && endTime == m_endTime; // told again after a lost link
    m_endTime = endTime;
    m_onSeconds = std::move(onSeconds);
    m_timer = Timer::RunFrame([this](float) { Tick(); });
    Tell(goesOn ? m_told - WholeSecondsPassed() : SecondsLeft());
}

float MatchCountdown::SecondsUntil(int matchTime) { return static_cast<float>(TimeUntil(matchTime)) / 1000; }

float MatchCountdown::SecondsLeft() const { return std::max(SecondsUntil(m_endTime), 0.0f); }

float MatchCountdown::WholeSecondsPassed() const { return std::floor(m_told - SecondsLeft()); }

void MatchCountdown::Tick()
{
    if (SecondsLeft() == 0) return Tell(0);
    if (const float passed = WholeSecondsPassed(); passed >= 1) Tell(m_told - passed);
}

void MatchCountdown::Tell(float seconds)
{
    m_told = seconds;
    if (seconds == 0) Cancel();
    m_onSeconds(seconds);
}

} // namespace zolt
