#include "hud/status/UITuoGuanPanel.h"

#include "core/events/Events.h"
#include "feed/link/ClientCommand.h"
#include "feed/model/MatchFacts.h"
#include "match/map/MatchSprites.h"
#include "script/CallLuaFunctions.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

void UITuoGuanPanel::OnInit()
{
    Bind(m_view);
    OnClick(*m_view.button.root, [] { ClientCommand::SendPlayerTuoGuan(RaceData().GetLocalPlayerIndex()); });
    m_events.Add(events::ControlTypeChanged, bind<&UITuoGuanPanel::OnControlTypeChanged>(this));
    ShowState();
}

void UITuoGuanPanel::OnControlTypeChanged(int controlType)
{
    if (!host::Change(m_tuoGuanOn, controlType == BACT_BOT)) return;
    ShowState();
    if (m_tuoGuanOn) CallLuaFunctions::QuickByItem();
}

void UITuoGuanPanel::ShowState()
{
    m_view.hint->SetEnabled(m_tuoGuanOn);
    m_view.button.SetSprite(
        MatchSprites::Instance().GetRaceAtlasSprite(m_tuoGuanOn ? "btn_AutoFight_2" : "btn_AutoFight_1"));
}

} // namespace zolt
