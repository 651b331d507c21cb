#include "panels/spectator/UIWatchRacePanel.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "hud/HudServices.h"
#include "hud/status/TimeText.h"
#include "match/camera/GeRaceCamera.h"
#include "panels/notices/UIPopTipUtility.h"
#include "panels/spectator/RespawnMask.h"
#include "panels/spectator/UIWatchSkillItemSubPanel.h"
#include "panels/spectator/WatchedSeat.h"
#include "script/CallLuaFunctions.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/RenderOrder.h"
#include "ui/helpers/UITween.h"
#include "ui/helpers/UIUtility.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

using Row = RacePlayersInfoItem;

// The positions of the two middle blocks below the screen
constexpr float kFullAway = -233, kFoldedAway = -102;

bool IsWatched(int seat) { return seat == RaceData().GetLocalPlayerIndex(); }
bool StandsLeft(int camp)
{
    return camp == SRPC_CAMPA || (camp == SRPC_CAMPB && RaceData().IsDaLuanDouMap());
}

void OpenFightInfo()
{
    const auto& hub = HudServices::Instance().hub;
    RaceData().IsGuanQiaMap() ? hub.openStageFight() : hub.openScoreboard();
}

void OpenRaceHeroFightPropertyUI()
{
    if (static_cast<uint32_t>(RaceData().GetRaceMapID()) != String2ID("M098")) return OpenFightInfo();
    UIPopTipUtility::AddTip(GetText("LR790"), 2);
}

host::Tween SlideTo(host::RectTransform& block, float y)
{
    return UITween::Play(host::AnchoredMoveTo(block, {block.AnchoredPosition().x, y}, 0.1f));
}

} // namespace

template<class Work>
void UIWatchRacePanel::ForRowOf(int seat, Work work) const
{
    const Row* row = m_leftPlayersInfoPanel.TryGetPlayerInfoItem(seat);
    if (row || (row = m_rightPlayersInfoPanel.TryGetPlayerInfoItem(seat))) std::invoke(work, *row);
}

// Setup and end

void UIWatchRacePanel::OnInit()
{
    Bind(m_view);
    const auto select = bind<&UIWatchRacePanel::SelectHeroCallback>(this);
    m_leftPlayersInfoPanel.Init(*m_view.left, RacePlayersInfoPanel::SideType::Left, select);
    m_rightPlayersInfoPanel.Init(*m_view.right, RacePlayersInfoPanel::SideType::Right, select);
    MiddleAll.Init(m_view.full->Owner(), select);
    m_speed.Init();
    m_fullControls.Init(*m_view.fullControls, m_speed);
    m_foldedControls.Init(m_view.folded->Owner(), m_speed);
    m_watchRaceInfo.Init(*m_view.info);
    InitButtons();
    InitScores();
    AddSeatEvents();
}

void UIWatchRacePanel::InitButtons()
{
    OnClick(*m_view.fold, {this, [this] { ShowMiddle(false); }});
    OnClick(*m_view.unfold, {this, [this] { ShowMiddle(true); }});
    OnClick(m_view.openAll->Owner(), {this, [this] { SwitchAllUI(true); }});
    OnClick(m_view.closeAll->Owner(), {this, [this] { SwitchAllUI(false); }});
    OnClick(*m_view.settings, [] { CallLuaFunctions::GameSettingOpenUI(); });
    OnClick(*m_view.fightInfo, OpenFightInfo);
    OnClick(*m_view.top, OpenRaceHeroFightPropertyUI);
    OnClick(*m_view.info, OpenRaceHeroFightPropertyUI);
    m_events.Add(events::UI_WatchRacePanel_SwitchAllUIEvent,
                 [this](bool isOpen) { isOpen ? OpenAllUI() : CloseAllUI(); });
}

void UIWatchRacePanel::InitScores()
{
    m_view.scoreA->SetText("0");
    m_view.scoreB->SetText("0");
    ColorScores();
    m_events.Add(events::SetAScore, [this](int kills) { m_view.scoreA->SetText(std::to_string(kills)); });
    m_events.Add(events::SetBScore, [this](int kills) { m_view.scoreB->SetText(std::to_string(kills)); });
    m_events.Add(events::SelfCampChange, bind<&UIWatchRacePanel::ColorScores>(this));
}

void UIWatchRacePanel::AddSeatEvents()
{
    using namespace events;
    m_events.Add(UI_UpdatePlayerEvent, [this](const UIEvent& event) { UpdatePlayerInfo(event.IntParam); });
    m_events.Add(UI_UpdateUnitInfoEvent, [this](const UIEvent&) { ShowUnitInfo(); });
    m_events.Add(UI_UpdateRecommentEvent,
                 [this](const UIEvent& event) { ForRowOf(event.IntParam, &Row::SetRecommend); });
    m_events.Add(UI_UpdateGoldInfoEvent, [this](int seat) { ForRowOf(seat, &Row::SetGold); });
    m_events.Add(UI_UpdateAssistNumEvent, [this](int seat) { ForRowOf(seat, &Row::SetKillDeathAssist); });
    m_events.Add(UI_UpdateUnitLevelEvent, [this](int seat, int level) {
        ForRowOf(seat, [&](const Row& row) { row.SetLevel(level); });
        if (IsWatched(seat)) MiddleAll.SetLevel(level);
    });
    m_events.Add(UI_UpdateUnitDeathCDInfoEvent, bind<&UIWatchRacePanel::UpdateUnitDeathCDInfo>(this));
    m_events.Add(UI_UpdateHeroliveEvent, bind<&UIWatchRacePanel::UpdateHeroReliveEvent>(this));
    m_events.Add(events::PlayerLink, [this](const BeShareUIWindowData& message) {
        PlayerLink(RaceData().GetPlayerSeatByID(message.iUnitID));
    });
}

void UIWatchRacePanel::OnInitAfter()
{
    const GeRaceData& race = RaceData();
    m_view.top->SetActive(!race.IsDaLuanDouMap() && !race.IsPKMap() && !race.IsGuanQiaMap());
}

void UIWatchRacePanel::OnShow()
{
    m_leftPlayersInfoPanel.Open();
    m_rightPlayersInfoPanel.Open();
    for (int seat = 0; seat < Seats::kSeats; ++seat)
        if (FindHero(seat)) PlayerLink(seat);
}

/// Resets the speed at the end of a match, since the end runs in real time, and the buttons for the speed are
/// hidden then.
void UIWatchRacePanel::OnHide()
{
    if (RaceData().GetRaceOver()) ReplaySpeed::SetCurrentSpeed(1);
}

void UIWatchRacePanel::OnUpdate(float deltaTime)
{
    m_leftPlayersInfoPanel.OnUpdate(deltaTime);
    m_rightPlayersInfoPanel.OnUpdate(deltaTime);
    MiddleAll.OnUpdate(deltaTime);
    m_watchRaceInfo.OnUpdate();
    UpdateGameTime();
}

void UIWatchRacePanel::OnSortingOrder(int sortingOrder)
{
    if (m_canvas) MiddleAll.Skills().UpdateSort(EffectOrder(sortingOrder));
}

void UIWatchRacePanel::OnFinialize()
{
    MiddleAll.DeInit();
    m_fullControls.DeInit();
    m_foldedControls.DeInit();
    m_speed.DeInit();
    m_watchRaceInfo.RemoveEvent();
}

// The seats

void UIWatchRacePanel::UpdatePlayerInfo(int seat)
{
    const GeUnit* hero = FindHero(seat);
    const int camp = RaceData().GetPlayerCamp(seat);
    if (!hero || camp < 0) return;
    RacePlayersInfoPanel& side = StandsLeft(camp) ? m_leftPlayersInfoPanel : m_rightPlayersInfoPanel;
    if (const RacePlayersInfoItem* row = side.AddPlayerInfoItem(seat)) row->Fill(*hero);
    if (IsWatched(seat)) MiddleAll.ShowHero(*hero);
    UpdateData(seat);
    SetDefaultSelectHero();
}

void UIWatchRacePanel::SetDefaultSelectHero()
{
    for (int seat = 0; seat < Seats::kSeats && !m_hasSelectedHero; ++seat) {
        if (RaceData().GetHeroIDBySeat(seat) < 1) continue;
        SelectHeroCallback(seat);
        m_hasSelectedHero = true;
        Show();
    }
}

void UIWatchRacePanel::SelectHeroCallback(int seat)
{
    const int hero = RaceData().GetHeroIDBySeat(seat);
    if (hero >= 1 && IsWatched(seat) && m_hasSelectedHero) {
        RaceData().SetCurrentControlCamera(hero);
    } else if (hero >= 1) {
        MiddleAll.Skills().SetAllSkillButtonNull(); // the next hero may have fewer
        TakeWatchedSeat(seat);
        UpdateData(seat);
    }
    const GeUnit* unit = FindHero(seat);
    if (unit && unit->IsDead()) // the camera doesn't follow it
        GeRaceCamera::Instance().SetEngineCamera(unit->GetDisplayX(), unit->GetDisplayY());
    PlayerLink(seat);
}

void UIWatchRacePanel::UpdateData(int seat) const
{
    RetellValues(seat);
    m_watchRaceInfo.SetSeat(seat);
}

void UIWatchRacePanel::ShowUnitInfo()
{
    const GeUnit* unit = ControlledUnit();
    if (!unit) return;
    ForRowOf(SeatOf(*unit), [&](const Row& row) { row.ShowHero(*unit); });
    MiddleAll.ShowHero(*unit);
}

void UIWatchRacePanel::UpdateUnitDeathCDInfo(int seat) const
{
    const GeUnit* hero = FindHero(seat);
    if (!hero) return;
    if (IsWatched(seat)) ShowRespawn(MiddleAll.Respawn(), *hero);
    ForRowOf(seat, [&](const Row& row) { ShowRespawn(row.Respawn(), *hero); });
}

void UIWatchRacePanel::UpdateHeroReliveEvent(int unitId) const
{
    if (!FindUnit(unitId)) return;
    const int seat = RaceData().GetPlayerSeatByID(unitId);
    if (IsWatched(seat)) MiddleAll.Respawn().StopCD();
    ForRowOf(seat, [](const Row& row) { row.Respawn().StopCD(); });
}

void UIWatchRacePanel::PlayerLink(int seat) const
{
    const bool isLink = RaceData().GetPlayerOnline(seat);
    if (IsWatched(seat)) MiddleAll.SetLinkState(isLink);
    ForRowOf(seat, [&](const Row& row) { row.SetLinkState(isLink); });
}

// Opening and folding

void UIWatchRacePanel::SwitchAllUI(bool isOpen) const
{
    m_view.openAll->SetEnabled(!isOpen);
    m_view.closeAll->SetEnabled(isOpen);
    Raise(events::UI_WatchRacePanel_SwitchAllUIEvent, isOpen);
}

void UIWatchRacePanel::OpenAllUI()
{
    m_leftPlayersInfoPanel.Open();
    m_rightPlayersInfoPanel.Open();
    ShowMiddle(true);
}

void UIWatchRacePanel::CloseAllUI()
{
    m_leftPlayersInfoPanel.Close();
    m_rightPlayersInfoPanel.Close();
    ShowMiddle(false);
}

void UIWatchRacePanel::ShowMiddle(bool isFull)
{
    m_fullSlide = SlideTo(*m_view.full, isFull ? 0 : kFullAway);
    m_foldedSlide = SlideTo(*m_view.folded, isFull ? kFoldedAway : 0);
}

// Scores and clock

void UIWatchRacePanel::ColorScores() const
{
    m_view.scoreA->SetColor(UIUtility::GetCampScoreColor(SRPC_CAMPA));
    m_view.scoreB->SetColor(UIUtility::GetCampScoreColor(SRPC_CAMPB));
}

/// Updates the clock, which counts down to the start of the match and up from there.
void UIWatchRacePanel::UpdateGameTime()
{
    if (!host::Change(m_shownSecond, MatchTime() / 1000)) return;
    const int seconds = std::abs(UIConfig::Instance().RaceStartCountDownTime - m_shownSecond);
    ShowTime(*m_view.clock, static_cast<float>(seconds), m_clockText);
}

} // namespace zolt
