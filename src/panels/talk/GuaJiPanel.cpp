#include "panels/talk/GuaJiPanel.h"

#include "core/events/Events.h"
#include "match/map/MatchSprites.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "panels/kit/Pictures.h"
#include "panels/notices/UIRaceInfoPanel.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"
#include "ui/touch/EventTriggerListener.h"

#include <ClientDLL.h>
#include <algorithm>

namespace zolt {

namespace {

constexpr std::string_view kGuaJi1 = "GJ001", kGuaJi2 = "GJ002", kGuaJi3 = "GJ003";

int ControlledSeat()
{
    const MatchUnit* self = RaceData().GetSelfUnit();
    return self ? RaceData().GetPlayerSeatByID(self->GetID()) : RaceData().GetLocalPlayerIndex();
}

void ShowTextTips(std::string_view key, int seat)
{
    UIRaceInfoPanel::AddInfo(Format(GetText(key), HarmlessName(RaceData().GetPlayerName2(seat))), false);
}

} // namespace

void GuaJiPanel::OnInit()
{
    Bind(m_view);
    OnClick(*m_view.agree.root, {this, [this] { Vote(true); }});
    OnClick(*m_view.refuse.root, {this, [this] { Vote(false); }});
    m_view.agreeNum->SetText("0");
    m_view.refuseNum->SetText("0");
    m_events.Add(events::OnPlayerSuspend, bind<&GuaJiPanel::OnPlayerSuspend>(this));
}

void GuaJiPanel::OnPlayerSuspend(const BeShareUIWindowData& data)
{
    const std::string& kind = data.kDebugStr;
    if (kind == "Suspender") return OnPlayerSuspendStat(data);
    if (kind == "Suspender_Success") return OnResult(true, data.iID);
    if (kind == "Suspender_Faild") return OnResult(false, data.iID);
    if (kind == "Suspender_Leave") return OnReset();
    if (kind == "SuspenderList") return OnRecvList(data);
}

void GuaJiPanel::OnPlayerSuspendStat(const BeShareUIWindowData& data)
{
    if (!RaceData().GetSelfUnit()) return;
    if (IsExistSelf()) return OnReset();
    const int ownSeat = ControlledSeat();
    if (data.iID == ownSeat || data.iID < 0) return;
    if (m_curIdx == -1) {
        const GeUnit* hero = FindHero(data.iID);
        if (!hero) return;
        Open(data.iID, *hero);
        const bool isSame = data.iID == m_announcedSeat && data.iRemoveTime == m_endTime;
        if (!isSame) ShowTextTips(kGuaJi1, data.iID); // else it is told again after a lost link
        m_announcedSeat = data.iID;
    }

    if (std::ranges::count(data.aiDatas, ownSeat) > 0) {
        m_view.buttons->SetActive(false);
        m_hasVoted = true; // the vote may have been before a relink, unknown to this window
    }
    m_view.agreeNum->SetText(Format("{0}", data.fValue1));
    m_view.refuseNum->SetText(Format("{0}", data.fValue2));
    StartTime(data.iRemoveTime);
}

void GuaJiPanel::Open(int seat, const GeUnit& hero)
{
    Show();
    m_curIdx = seat;
    m_view.head->SetSprite(MatchSprites::Instance().GetHeroBigHeadSprite(RowBeforeMorph(hero).kKillIcon));
    m_view.buttons->SetActive(true);
}

void GuaJiPanel::StartTime(int endTime)
{
    if (endTime <= MatchTime()) return;
    m_endTime = endTime;
    m_totalTime = TimeUntil(endTime);
    m_time = Timer::RunFrame([this](float) { ShowTime(); });
    ShowTime();
}

void GuaJiPanel::ShowTime()
{
    const int remaining = TimeUntil(m_endTime);
    if (remaining > 0) return m_view.time->SetValue(ratio(remaining, m_totalTime));
    m_time.Cancel();
    Hide();
    Vote(true);
}

void GuaJiPanel::Vote(bool agrees)
{
    if (m_hasVoted) return;
    CallLuaFunctions::SendPlayerOperateUI(m_curIdx, BHWD_PLAYER_SUSPEND_REPORT, agrees ? 1 : 0);
    OnClickDisable(true);
}

void GuaJiPanel::OnClickDisable(bool disable)
{
    m_hasVoted = disable;
    m_view.agree.SetUsable(!disable);
    m_view.refuse.SetUsable(!disable);
}

void GuaJiPanel::OnResult(bool success, int id)
{
    OnReset();
    if (id != ControlledSeat()) return ShowTextTips(success ? kGuaJi2 : kGuaJi3, id);
    if (success) CallLuaFunctions::OnSendBallotKick();
}

void GuaJiPanel::OnRecvList(const BeShareUIWindowData& data)
{
    m_playerIdxList = data.aiDatas;
    if (IsExistSelf()) OnReset();
}

bool GuaJiPanel::IsExistSelf() const
{
    return std::ranges::count(m_playerIdxList, RaceData().GetLocalPlayerIndex()) > 0;
}

void GuaJiPanel::OnReset()
{
    m_time.Cancel();
    m_view.agreeNum->SetText("0");
    m_view.refuseNum->SetText("0");
    OnClickDisable(false);
    m_curIdx = -1;
    Hide();
}

} // namespace zolt
