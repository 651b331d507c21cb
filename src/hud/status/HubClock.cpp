#include "hud/status/HubClock.h"

#include "feed/model/MatchFacts.h"
#include "hud/status/TimeText.h"
#include "platform/audio/GeFModAudioManager.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

int MatchSecond() { return MatchTime() / 1000; }
int SecondsToStart() { return UIConfig::Instance().RaceStartCountDownTime - MatchSecond(); }

void PlayStartSound()
{
    constexpr uint32_t kStartSound = 10036;
    if (RaceData().IsRaceMap()) GeFModAudioManager::Instance().PlaySound(kStartSound);
}

} // namespace

void HubClock::Init(host::Text& matchText, host::Text& stageText)
{
    m_GameTime = &matchText;
    m_TimeText = &stageText;
    _isCountDownRun = SecondsToStart() > 0;
}

void HubClock::Show(host::Text& text, int seconds)
{
    ShowTime(text, static_cast<float>(seconds), m_GameTimeStr);
}

void HubClock::Update()
{
    if (!canUpdateGameTime) return;
    const int second = MatchSecond();
    if (m_guideStart)
        return RaceData().IsNewPlayerMap() ? Show(*m_TimeText, second)
                                           : Show(*m_GameTime, std::abs(second - *m_guideStart));
    if (!host::Change(_lastServerTime, second)) return;

    const int toStart = SecondsToStart();
    const bool startsNow = _isCountDownRun && toStart <= 0;
    Show(*m_GameTime, startsNow ? 0 : std::abs(toStart));
    if (startsNow) _isCountDownRun = false;
    if (startsNow && toStart == 0) PlayStartSound();
    if (RaceData().IsGuanQiaMap()) Show(*m_TimeText, second);
}

void HubClock::Freeze()
{
    m_guideStart.reset();
    canUpdateGameTime = false;
    Show(*m_GameTime, 0);
}

void HubClock::StartForGuide()
{
    m_guideStart = MatchSecond();
    canUpdateGameTime = true;
    Update();
    PlayStartSound();
}

} // namespace zolt
