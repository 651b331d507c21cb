#pragma once

#include "base/Ref.h"
#include "base/text/ZString.h"
#include "host/text/Text.h"

namespace zolt {

/// The hub's two clocks. That of the match counts down to its start and up from there; that of a stage shows
/// the seconds as they are. The guide for new players may stop and start them.
class HubClock
{
public:
    void Init(host::Text& matchText, host::Text& stageText);
    void Update();

    void Freeze();
    void StartForGuide();

private:
    void Show(host::Text& text, int seconds);

    Ref<host::Text> m_gameTimeLabel, m_timeText;
    ZString m_gameTimeStr{10};
    int m_lastServerTime = -1;
    bool m_isCountDownRun = false;
    bool m_canUpdateGameTime = true;
    std::optional<int> m_guideStart; // a second of the match
};

} // namespace zolt
