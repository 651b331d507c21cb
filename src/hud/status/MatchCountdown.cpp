#include "hud/status/MatchCountdown.h"

#include "feed/model/MatchFacts.h"
#include "host/ui/UiComponent.h"

#include <algorithm>
#include <cmath>

namespace zolt {

void MatchCountdown::Start(int endTime, Handler<float> onSeconds)
{
    m_endTime = endTime;
    m_onSeconds = std::move(onSeconds);
    m_wholeSeconds = std::ceil(SecondsLeft());
    m_timer = Timer::RunFrame([this](float) {
        if (host::Change(m_wholeSeconds, std::ceil(SecondsLeft()))) Call(m_wholeSeconds);
    });
    Call(SecondsLeft());
}

float MatchCountdown::SecondsUntil(int matchTime) { return static_cast<float>(TimeUntil(matchTime)) / 1000; }

float MatchCountdown::SecondsLeft() const { return std::max(SecondsUntil(m_endTime), 0.0f); }

void MatchCountdown::Call(float seconds)
{
    if (seconds == 0) Cancel();
    m_onSeconds(seconds);
}

} // namespace zolt
