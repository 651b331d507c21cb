#include "panels/modes/UIZhuJiuPanel.h"

#include "base/math/Numbers.h"
#include "core/events/Events.h"
#include "hud/status/TimeText.h"
#include "hud/status/UITipMapMechanism.h"
#include "match/registry/MatchUnits.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"
#include "ui/touch/EventTriggerListener.h"

#include <ClientDLL.h>

namespace zolt {

namespace {

constexpr std::string_view kCountNum = "LC723", kHelpCD = "LC724", kFanYinCD = "LC725", kBtnHelp = "LC726",
                           kBtnFanYin = "LC727";
constexpr int kHelpRequest = 1, kSecondRequest = 2;
constexpr int kButtonOn = 1, kButtonOff = 2;

/// Sends a request on a click. The button then stays grey until the match enables it again.
void SendOnClick(const ButtonView& button, int request)
{
    OnClick(*button.root, [button, request] {
        button.SetUsable(false);
        CallLuaFunctions::SendPlayerOperateUI(request, BHWD_ZhuJiuMap_SUI_Report, 0);
    });
}

void SetState(const ButtonView& button, int state)
{
    if (state == kButtonOn || state == kButtonOff) button.SetUsable(state == kButtonOn);
}

/// The number of remaining reinforcements of each side.
std::array<std::string, 2> CountsOf(const BeShareUIWindowData& message)
{
    return {std::to_string(message.iResID), Format("{0}", message.fValue1)};
}

} // namespace

void UIZhuJiuPanel::OnInit()
{
    Bind(m_view);
    m_sides[0].Init(*m_view.duel, "Left", "LeftYuanDefaultIcon");
    m_sides[1].Init(*m_view.duel, "Right", "RightYuanZhuDefaultIcon");
    m_helpWait.Init(*m_view.helpWait, GetText(kHelpCD));
    m_secondWait.Init(*m_view.secondWait, GetText(kFanYinCD));
    m_view.helpText->SetText(GetText(kBtnHelp));
    m_view.secondText->SetText(GetText(kBtnFanYin));
    SendOnClick(m_view.help, kHelpRequest);
    SendOnClick(m_view.second, kSecondRequest);
    m_view.duel->SetActive(false);
    m_view.requests->SetActive(false);
    AddEvent();
}

void UIZhuJiuPanel::OnFinialize()
{
    for (DuelSide& side : m_sides)
        side.Stop();
    m_helpWait.Stop();
    m_secondWait.Stop();
    m_clock.Cancel();
}

void UIZhuJiuPanel::AddEvent()
{
    m_events.Add(events::ZhuJiuUIInit, bind<&UIZhuJiuPanel::OnZhuJiuInit>(this));
    m_events.Add(events::ZhuJiuYuanZhu, bind<&UIZhuJiuPanel::ZhuJiuYuanZhu>(this));
    m_events.Add(events::UpdateYuanZhuInit, bind<&UIZhuJiuPanel::UpdateYuanZhuInit>(this));
    m_events.Add(events::OnShowDuiZhan, [this](bool isShown) { m_view.duel->SetActive(isShown); });
    m_events.Add(events::OnShowHelpPanel, [this](bool isShown) { m_view.requests->SetActive(isShown); });
    m_events.Add(events::OnChangeHp, [this](GeUnit& unit) {
        for (const DuelSide& side : m_sides)
            side.OnChangeHp(unit);
    });
    m_events.Add(events::OnChangeMp, [this](int unitId, float mp, float maxMp) {
        for (const DuelSide& side : m_sides)
            side.OnChangeMp(unitId, mp, maxMp);
    });
    m_events.Add(events::OnChangeLv, [this](GeUnit& unit) {
        for (const DuelSide& side : m_sides)
            side.OnChangeLv(unit);
    });
}

void UIZhuJiuPanel::OnZhuJiuInit(const BeShareUIWindowData& message)
{
    m_sides[0].SetHero(message.iID);
    m_sides[1].SetHero(message.iUnitID);
    StartClock(clampToInt(int64_t{message.iValue1}));
    m_helpWait.Stop();
    m_secondWait.Stop();

    const auto counts = CountsOf(message);
    m_sides[0].SetCount(counts[0]);
    m_sides[1].SetCount(counts[1]);
    if (m_sides[0].IsOfCamp(RaceData().GetSelfCamp()))
        ShowOwnCount(counts[0]);
    else if (m_sides[1].IsOfCamp(RaceData().GetSelfCamp()))
        ShowOwnCount(counts[1]);
}

void UIZhuJiuPanel::StartClock(int endTime)
{
    if (MatchCountdown::SecondsUntil(endTime) < 0) return;
    m_clock.Start(endTime, [this](float seconds) { ShowTime(*m_view.time, seconds, m_timeStr); });
}

void UIZhuJiuPanel::ZhuJiuYuanZhu(const BeShareUIWindowData& message)
{
    const GeUnit* helper = FindUnit(toInt(message.fValue2));
    if (!helper) return;
    const bool isHelp = message.iSkillID == kHelpRequest, isOwn = IsOwnCamp(helper->GetCamp());
    if (message.iSkillID == kSecondRequest) m_secondWait.Start(message.iRemoveTime);
    if (isHelp && isOwn) m_helpWait.Start(message.iRemoveTime);

    const auto counts = CountsOf(message);
    for (size_t i = 0; i < m_sides.size(); ++i) {
        if (!m_sides[i].IsOfCamp(helper->GetCamp())) continue;
        if (isHelp) m_sides[i].SetYuanZhu(*helper, toInt(message.fValue3), message.iRemoveTime);
        if (isOwn) ShowOwnCount(counts[i]);
        m_sides[i].SetCount(counts[i]);
    }
}

void UIZhuJiuPanel::UpdateYuanZhuInit(const BeShareUIWindowData& message) const
{
    SetState(m_view.help, message.iSkillID);
    SetState(m_view.second, message.iUnitID);
}

void UIZhuJiuPanel::ShowOwnCount(std::string_view count) const
{
    m_view.count->SetText(Format(GetText(kCountNum), count));
}

void UIWatchZhuJiuPanel::OnInit()
{
    UIZhuJiuPanel::OnInit();
    auto& tip = ChildOf<UITipMapMechanism>(*gameObject, "MapMechanismInfo");
    tip.OnInit();
    m_events.Add(events::UI_MapMechinismInfo_Update, bind<&UITipMapMechanism::Take>(&tip));
}

} // namespace zolt
