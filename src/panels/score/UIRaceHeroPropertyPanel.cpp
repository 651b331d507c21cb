#include "panels/score/UIRaceHeroPropertyPanel.h"

#include "core/events/Raise.h"
#include "host/store/Settings.h"
#include "match/registry/MatchUnits.h"
#include "panels/score/UIRacePlayerInfoPanel.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/UIUtility.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

using Row = ScoreTab::Row;
using enum SortBtnStateType;

constexpr std::string_view kSortStateKey = "{0}_UI_HERO_PROPERTY_PLAYER_PREFS_SORT_STATE_KEY";

} // namespace

template<class Work>
void UIRaceHeroPropertyPanel::ForRowsOf(int seat, Work work) const
{
    for (const ScoreTab* tab : {&m_propertyTab, &m_heroTab})
        if (Row* row = tab->Find(seat)) work(*row);
}

void UIRaceHeroPropertyPanel::OnInit()
{
    RaceData().ReadPlayerPrefs();
    Bind(m_view);
    InitTabs();
    m_orderingKey = Format(kSortStateKey, RaceData().GetSelfCurPlayerID());
    SetOrdering(host::Settings::GetInt(m_orderingKey) == static_cast<int>(Gold) ? Gold : Index);
    OnClick(*m_view.mask, {this, [this] { Close(); }});
    OnClick(*m_view.close, {this, [this] { Close(); }});
    OnClick(*m_view.sort, {this, [this] { SwitchOrdering(); }});
    AddValueEvents();
    AddHeroEvents();
}

void UIRaceHeroPropertyPanel::InitTabs()
{
    const bool isOneScrollview = !RaceData().IsDaLuanDouMap();
    const auto showDetail = bind<&UIRaceHeroPropertyPanel::ShowPlayerDetailInfoCallback>(this);
    m_propertyTab.Init({m_view.propertyPanel, m_view.propertyRow, ScoreTab::Make<UIItemProperty>,
                        isOneScrollview, showDetail});
    m_heroTab.Init(
        {m_view.heroPanel, m_view.heroRow, ScoreTab::Make<UIItemHero>, isOneScrollview, showDetail});

    const auto follow = [this](host::Toggle& toggle, const ScoreTab& tab) {
        tab.SetActive(toggle.IsOn());
        const auto show = [this, &tab](bool isOn) {
            tab.SetActive(isOn);
            if (isOn) UpdatePanelItemInfo();
        };
        toggle.onValueChanged.Add({this, show});
    };
    follow(*m_view.propertyToggle, m_propertyTab);
    follow(*m_view.heroToggle, m_heroTab);
}

void UIRaceHeroPropertyPanel::AddValueEvents()
{
    const auto showValues = [this](int seat, auto...) { ShowValues(seat); };
    for (const auto& event : {events::UI_UpdateGoldInfoEvent, events::UI_UpdateAssistNumEvent,
                              events::UpdateZBFB, events::UpdateMagicArmorEvent})
        m_events.Add(event, showValues);
    for (const auto& event :
         {events::UpdateMaxDamageEvent, events::UpdateMagicNumEvent, events::UpdateArmorEvent})
        m_events.Add(event, showValues);
    m_events.Add(events::UpdateMaxHpEvent, showValues);
    m_events.Add(events::UI_UpdateRecommentEvent,
                 [this](const UIEvent& event) { ShowValues(event.IntParam); });
    m_events.Add(events::UI_Update_Item_Add_Del,
                 [this](const UIEvent& event) { ShowItem(event.IntParam, event.IntParam1); });
    m_events.Add(events::UI_Skill_Panel_Item_Cool_Down,
                 [this](const UIEvent& event) { ShowItem(event.IntParam1, event.IntParam); });
}

void UIRaceHeroPropertyPanel::AddHeroEvents()
{
    m_events.Add(events::UI_UpdatePlayerEvent, [this](const UIEvent& event) {
        if (!IsVisible()) return;
        FillRows(event.IntParam);
        SortAllScrollViewList();
    });
    m_events.Add(events::UI_UpdateUnitInfoEvent, [this](const UIEvent&) { ShowUnitInfo(); });
    m_events.Add(events::UI_UpdateUnitLevelEvent, [this](int seat, int level) {
        if (IsVisible()) ForRowsOf(seat, [&](Row& row) { row.SetLevel(level); });
    });
    m_events.Add(events::PlayerLink, [this](const BeShareUIWindowData& message) {
        ForRowsOf(RaceData().GetPlayerSeatByID(message.iUnitID), [](Row& row) { row.ShowLink(); });
    });
    m_events.Add(events::UI_UpdateUnitDeathCDInfoEvent, [this](int seat) {
        if (const GeUnit* hero = FindHero(seat))
            ForRowsOf(seat, [&](Row& row) { row.ShowDeath(hero->GetDeathEndTime()); });
    });
    m_events.Add(events::UI_UpdateHeroliveEvent, [this](int unit) {
        ForRowsOf(RaceData().GetPlayerSeatByID(unit), [](Row& row) { row.ShowDeath(0); });
    });
    if (!RaceData().IsShowHeroMap()) return;
    m_events.Add(events::AddUnit, [this](GeUnit& unit) {
        if (unit.IsHero()) OnShow();
    });
}

void UIRaceHeroPropertyPanel::OnShow()
{
    Raise(events::GotoSmallModel);
    m_view.propertyToggle->SetOn(true);
    m_heroTab.ScrollToStart();
    m_propertyTab.ScrollToStart();
    UpdatePanelItemInfo();
    ShowUnitInfo();
}

void UIRaceHeroPropertyPanel::OnUpdate(float deltaTime)
{
    m_heroTab.OnUpdate(deltaTime);
    m_propertyTab.OnUpdate(deltaTime);
}

void UIRaceHeroPropertyPanel::UpdatePanelItemInfo()
{
    for (int seat = 0; seat < Seats::kSeats; ++seat)
        FillRows(seat);
    SortAllScrollViewList();
}

void UIRaceHeroPropertyPanel::FillRows(int seat)
{
    const GeUnit* hero = FindHero(seat);
    if (!hero || RaceData().GetPlayerCamp(seat) < 0) return;
    m_propertyTab.FindOrAdd(seat).Fill(*hero);
    m_heroTab.FindOrAdd(seat).Fill(*hero);
    if (seat != RaceData().GetLocalPlayerIndex()) return;

    const bool isOwnLeft = hero->GetCamp() == SRPC_CAMPA;
    m_propertyTab.SetTitles(UIUtility::GetUnitCountryName(3), UIUtility::GetUnitCountryName(1), isOwnLeft);
    const std::string heroes = GetText("T0092");
    m_heroTab.SetTitles(heroes, heroes, isOwnLeft);
}

void UIRaceHeroPropertyPanel::ShowValues(int seat) const
{
    if (IsVisible()) ForRowsOf(seat, [](Row& row) { row.ShowValues(); });
}

void UIRaceHeroPropertyPanel::ShowItem(int seat, int slot) const
{
    if (IsVisible()) ForRowsOf(seat, [&](Row& row) { row.ShowItem(slot); });
}

void UIRaceHeroPropertyPanel::ShowUnitInfo() const
{
    if (const GeUnit* unit = IsVisible() ? ControlledUnit() : nullptr)
        ForRowsOf(SeatOf(*unit), [&](Row& row) { row.ShowHero(*unit); });
}

void UIRaceHeroPropertyPanel::ShowPlayerDetailInfoCallback(int index)
{
    if (auto* detail = RaceUI<UIRacePlayerInfoPanel>())
        detail->Show(index, bind<&UIRaceHeroPropertyPanel::Open>(this));
}

void UIRaceHeroPropertyPanel::SetOrdering(SortBtnStateType ordering)
{
    m_ordering = ordering;
    m_view.sortText->SetText(GetText(ordering == Gold ? "T0094" : "T0093"));
}

void UIRaceHeroPropertyPanel::SwitchOrdering()
{
    SetOrdering(m_ordering == Gold ? Index : Gold);
    host::Settings::SetInt(m_orderingKey, static_cast<int>(m_ordering));
    UpdatePanelItemInfo();
}

void UIRaceHeroPropertyPanel::SortAllScrollViewList() const
{
    m_propertyTab.Sort(m_ordering);
    m_heroTab.Sort(m_ordering);
}

} // namespace zolt
