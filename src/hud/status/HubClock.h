#pragma once

#include "base/Ref.h"
#include "hud/status/TimeText.h"

namespace zolt {

/// The hub's two clocks. The match clock counts down to the start and up from there; the stage clock shows
/// the plain match time. The guide for new players can stop and start them.
class HubClock
{
public:
    void Init(Ref<host::Text> matchText, Ref<host::Text> stageText);
    void Update();

    void Freeze();
    void StartForGuide();

private:
    void Show(host::Text& text, int seconds) { ShowTime(text, static_cast<float>(seconds), m_gameTimeStr); }

    Ref<host::Text> m_gameTimeLabel, m_timeText;
    ZString m_gameTimeStr{10};
    int m_lastServerTime = -1;
    bool m_isCountDownRun = false;
    bool m_canUpdateGameTime = true;
    std::optional<int> m_guideStart; // the match second in which the guide started the clock
};

} // namespace zolt
