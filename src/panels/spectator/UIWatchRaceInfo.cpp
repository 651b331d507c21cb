#include "panels/spectator/UIWatchRaceInfo.h"

#include "base/flow/Clock.h"
#include "base/probe/FPS.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "hud/status/HubRules.h"

namespace zolt {

void UIWatchRaceInfo::Init(host::Node& root)
{
    m_view = BindView<View>(root);
    for (const auto& event :
         {events::UI_UpdateAssistNumEvent, events::UI_UpdatePlayerMVPScore, events::UpdatePlayerMVPScore})
        m_events.Add(event, [this](int seat) { SetSeat(seat); });
    m_devices.emplace(*m_view.devices).AddListener();
    WifiInfo::Instance().UpdateForce();
    BatteryInfo::Instance().UpdateForce();

    SetSeat(RaceData().GetLocalPlayerIndex());
    m_view.stage->SetActive(RaceData().IsGuanQiaMap());
    m_view.counters->SetActive(!RaceData().IsGuanQiaMap());
}

void UIWatchRaceInfo::RemoveEvent()
{
    m_events.Clear();
    m_devices.reset();
}

void UIWatchRaceInfo::OnUpdate()
{
    m_elapseTime += Clock::deltaSeconds;
    if (m_elapseTime < 1) return;
    m_elapseTime = 0;
    m_view.fps->SetText(std::to_string(FPS::Instance().mFps()));
}

void UIWatchRaceInfo::SetSeat(int seat) const
{
    const GeRacePlayerData* player = RaceData().GetRacePlayerData(seat);
    if (!player || seat != RaceData().GetLocalPlayerIndex()) return;
    m_view.kills->SetText(std::to_string(player->iKill));
    m_view.deaths->SetText(std::to_string(player->iDeath));
    m_view.assists->SetText(std::to_string(player->iAssist));
    m_view.score->SetText(std::to_string(player->m_iMVPValue));
    m_view.grade->SetText(GradeMarkOf(player->m_iMVPValue));
}

} // namespace zolt
