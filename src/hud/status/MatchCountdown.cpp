#include "hud/status/MatchCountdown.h"

#include "feed/model/MatchFacts.h"

#include <algorithm>
#include <cmath>

namespace zolt {

void MatchCountdown::Start(int endTime, Handler<float> onSeconds)
{
    m_endTime = endTime;
    m_onSeconds = std::move(onSeconds);
    m_timer = Timer::RunFrame([this](float) { Tick(); });
    Tell(SecondsLeft());
}

float MatchCountdown::SecondsUntil(int matchTime) { return static_cast<float>(TimeUntil(matchTime)) / 1000; }

float MatchCountdown::SecondsLeft() const { return std::max(SecondsUntil(m_endTime), 0.0f); }

void MatchCountdown::Tick()
{
    const float left = SecondsLeft();
    const float passed = std::floor(m_told - left); // more than a second after a lost link
    if (left == 0) return Tell(0);
    if (passed >= 1) Tell(m_told - passed);
}

void MatchCountdown::Tell(float seconds)
{
    m_told = seconds;
    if (seconds == 0) Cancel();
    m_onSeconds(seconds);
}

} // namespace zolt
