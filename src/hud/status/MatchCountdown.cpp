#include "hud/status/MatchCountdown.h"

#include "feed/model/MatchFacts.h"

namespace zolt {

void MatchCountdown::Start(int endTime, Handler<float> onSeconds)
{
    m_endTime = endTime;
    m_onSeconds = std::move(onSeconds);
    m_timer = Timer::Run([this](float) { Tick(); });
    Tick();
}

float MatchCountdown::SecondsUntil(int matchTime) { return static_cast<float>(TimeUntil(matchTime)) / 1000; }

void MatchCountdown::Tick()
{
    const float seconds = std::max(SecondsUntil(m_endTime), 0.0f);
    if (seconds == 0) Cancel();
    m_onSeconds(seconds);
}

} // namespace zolt
