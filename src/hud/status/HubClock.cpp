#include "hud/status/HubClock.h"

#include "feed/model/MatchFacts.h"
#include "platform/audio/GeFModAudioManager.h"
#include "platform/audio/GeSoundID.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

int MatchSecond() { return MatchTime() / 1000; }
int SecondsToStart() { return UIConfig::Instance().RaceStartCountDownTime - MatchSecond(); }

void PlayStartSound()
{
    if (RaceData().IsRaceMap()) GeFModAudioManager::Instance().PlaySound(GeSoundID::ESI_GAME_START);
}

} // namespace

void HubClock::Init(Ref<host::Text> matchText, Ref<host::Text> stageText)
{
    m_gameTimeLabel = matchText;
    m_timeText = stageText;
}

void HubClock::Update()
{
    if (!m_canUpdateGameTime) return;
    const int second = MatchSecond();
    if (m_guideStart)
        return RaceData().IsNewPlayerMap() ? Show(*m_timeText, second)
                                           : Show(*m_gameTimeLabel, std::abs(second - *m_guideStart));
    if (!host::Change(m_lastServerTime, second)) return;

    const int toStart = SecondsToStart();
    Show(*m_gameTimeLabel, std::abs(toStart));
    const bool wasCountingDown = std::exchange(m_isCountDownRun, toStart > 0);
    if (wasCountingDown && toStart == 0) PlayStartSound();
    if (RaceData().IsGuanQiaMap()) Show(*m_timeText, second);
}

void HubClock::Freeze()
{
    m_guideStart.reset();
    m_canUpdateGameTime = false;
    Show(*m_gameTimeLabel, 0);
}

void HubClock::StartForGuide()
{
    m_guideStart = MatchSecond();
    m_canUpdateGameTime = true;
    Update();
    PlayStartSound();
}

} // namespace zolt
