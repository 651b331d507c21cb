#include "panels/death/UIHeroDeadPanel.h"

#include "core/events/Events.h"
#include "match/registry/MatchUnits.h"
#include "panels/modes/PeachForest.h"
#include "panels/score/PageOrder.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/RectTransformEx.h"
#include "ui/touch/EventTriggerListener.h"

#include <cmath>

namespace zolt {

namespace {

constexpr std::string_view kZhanChangTitle = "SY040", kRaceTitle = "SY041", kBuyReliveCD = "SY043";

bool CanAffordRelive(const GeUnit& hero)
{
    return RaceData().GetReliveHeroMoney(hero) <= RaceData().GetPlayerMoney(SeatOf(hero));
}

} // namespace

void UIHeroDeadPanel::OnInit()
{
    Bind(m_view);
    OnClick(*m_view.closeDetail, {this, [this] { ShowDetail(false); }});
    OnClick(*m_view.openDetail.root, {this, [this] { ShowDetail(true); }});
    OnClick(*m_view.buy.root, {this, [this] { ReliveHero(); }});
    RemoveWhatTheMapLacks();
    ShowContent(false);
    ShowDetail(false);
    m_events.Add(events::SelfHeroDeadTime, bind<&UIHeroDeadPanel::OnSelfHeroDeadTime>(this));
    m_events.Add(events::SelfHeroRelive, bind<&UIHeroDeadPanel::OnSelfHeroRelive>(this));
    m_events.Add(events::CannotRelive, bind<&UIHeroDeadPanel::OnCannotRelive>(this));
}

void UIHeroDeadPanel::RemoveWhatTheMapLacks() const
{
    const GeRaceData& race = RaceData();
    const bool isArenaBattle = race.IsZhanChangMap() && (race.IsPKMap() || race.IsDaLuanDouMap());
    const bool onlyWaits = !race.IsShowHeroMap() && (race.IsGuanQiaMap() || isArenaBattle);
    m_view.openDetail.root->SetActive(!onlyWaits);
    m_view.buy.root->SetActive(!onlyWaits && !race.IsPeachForrestMap());
}

void UIHeroDeadPanel::OnSelfHeroDeadTime()
{
    const GeUnit* hero = FindLocalHero();
    if (!hero || m_isOut || MatchCountdown::SecondsUntil(hero->GetDeathEndTime()) < 0)
        return OnSelfHeroRelive();

    const bool isBattle = RaceData().IsZhanChangMap() && !RaceData().IsPeachForrestMap();
    m_view.title->SetText(GetText(isBattle ? kZhanChangTitle : kRaceTitle));
    m_view.openDetail.SetUsable(!isBattle);
    ShowContent(true);
    const bool isNewDeath = host::Change(m_deathEnd, hero->GetDeathEndTime());
    if (isNewDeath && m_detailOpen) m_view.detail->Show(true); // it still shows the death before
    m_countdown.Start(m_deathEnd, bind<&UIHeroDeadPanel::ShowSeconds>(this));
}

void UIHeroDeadPanel::OnSelfHeroRelive()
{
    m_countdown.Cancel();
    ShowContent(false);
}

void UIHeroDeadPanel::OnEndReLink()
{
    if (m_isDead) OnSelfHeroDeadTime(); // the price depends on values that come after the death
}

void UIHeroDeadPanel::OnCannotRelive(int seat, bool cannotRelive)
{
    if (!IsOwnForestSeat(seat)) return;
    m_isOut = cannotRelive;
    OnSelfHeroDeadTime();
}

void UIHeroDeadPanel::ShowSeconds(float seconds)
{
    m_view.seconds->SetText(std::to_string(toInt(seconds)));
    if (const GeUnit* hero = FindLocalHero()) RefreshBuyButton(*hero, seconds);
}

void UIHeroDeadPanel::RefreshBuyButton(const GeUnit& hero, float secondsLeft) const
{
    const GeRaceData& race = RaceData();
    const int usableAt = race.GetLocalPlayReliveBuyCDTime(race.GetLocalPlayerIndex());
    // Counts with the death's seconds: the clock, which is read a little late, would leave out numbers.
    const int64_t wait = std::llround(secondsLeft * 1000) + usableAt - m_deathEnd;
    m_view.buy.SetUsable(wait <= 0 && CanAffordRelive(hero));
    m_view.price->SetText(wait > 0 ? Format(GetText(kBuyReliveCD), wait / 1000)
                                   : Format("{0}{1})", GetText("LR735"), race.GetReliveHeroMoney(hero)));
}

bool UIHeroDeadPanel::ReliveHero()
{
    const GeUnit* hero = FindLocalHero();
    if (!hero || !hero->IsDead() || !CanAffordRelive(*hero)) return false;
    CallLuaFunctions::SendReliveHero();
    return true;
}

void UIHeroDeadPanel::ShowContent(bool isShown)
{
    m_isDead = isShown;
    RectTransformEx::UISetActive(m_view.content.Get(), isShown);
    m_graphicRaycaster->SetEnabled(m_isDead || m_detailOpen);
}

void UIHeroDeadPanel::ShowDetail(bool isShown)
{
    m_detailOpen = isShown;
    if (isShown) PutInPlaceOfScoreboard(m_view.detail->Owner());
    m_view.detail->Show(isShown);
    m_graphicRaycaster->SetEnabled(m_isDead || m_detailOpen);
}

} // namespace zolt
