#include "panels/modes/UITaoLinRecord.h"

#include "core/events/Events.h"
#include "core/resources/GameResource.h"
#include "feed/model/MatchFacts.h"
#include "host/scene/Template.h"
#include "match/map/MatchSprites.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "panels/score/PageOrder.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

namespace {

constexpr int kFiguresEvery = 500; // milliseconds of the match
constexpr Color kOwnCampName{0, 0, 1, 1}, kOtherCampName{1, 0, 0, 1};
constexpr int (GeRaceData::* kFigures[])(int seat) const = {
    &GeRaceData::GetPlayerKillNum, &GeRaceData::GetPlayerDeathNum,  &GeRaceData::GetPlayerAllGold,
    &GeRaceData::GetPlayerZBNums,  &GeRaceData::GetPlayerAllDamage, &GeRaceData::GetPlayerAllBeDamage,
    &GeRaceData::GetPlayerAllCure, &GeRaceData::GetPlayerMVPScore,
};

} // namespace

void UITaoLinRecord::OnInit()
{
    Bind(m_view);
    m_uiTaoLinHelp.OnInit(*m_view.help);
    OnClick(*m_view.openHelp, {this, [this] { m_uiTaoLinHelp.Show(); }});
    OnClick(*m_view.close, {this, [this] { HideRecord(); }});
    m_events.Add(events::CannotRelive, bind<&UITaoLinRecord::OnUnitRelive>(this));
    m_events.Add(events::OnChangeLv, bind<&UITaoLinRecord::OnChangeLv>(this));
    HideRecord();
}

void UITaoLinRecord::ShowRecord()
{
    if (IsRecordShown()) return;
    m_view.record->SetActive(true);
    if (std::exchange(m_isFirstShow, false)) {
        CreateRecordItem();
        PutInPlaceOfScoreboard(*m_view.record);
    }
    UpdateView();
}

void UITaoLinRecord::CreateRecordItem()
{
    const auto item = GameResource::Load<host::Template>("UI/UICommon", "ItemRecord");
    if (!item) return;
    host::Node* ownRow = nullptr;
    for (int seat = 0; seat < GeRaceData::kSeats; ++seat) {
        const GeUnit* hero = FindHero(seat);
        const UnitTable* type = nullptr;
        if (!hero) continue;
        if (!hero->TryGetUnitOrgTypeIdTable(type)) return;

        host::Node& node = item->Root().Clone(m_view.content.Get());
        ShowPlayer(m_playerRecordItems[seat] = BindRow(node, seat), seat, *hero, *type);
        if (IsOwnCamp(hero->GetCamp())) node.SetAsFirstSibling();
        if (hero->IsLocalPlayer()) ownRow = &node;
    }
    if (ownRow) ownRow->SetAsFirstSibling();
}

auto UITaoLinRecord::BindRow(host::Node& node, int seat) -> UIRecordItem
{
    auto row = BindView<UIRecordItem>(node);
    for (size_t i = 0; i < std::size(kFigures); ++i)
        row.texts.emplace_back(row.figures->Child(i).Get<host::Text>())->SetText("0");
    node.SetName(std::to_string(seat));
    PointClickListener::Get(node).onClick = [seat](host::Node&) {
        GlobalData().ShowRacePlayerInfoPanel(seat);
    };
    PointClickListener::Get(*row.equipButton).onClick = [seat](host::Node&) {
        CallLuaFunctions::LookEquipWithSeatID(seat);
    };
    return row;
}

void UITaoLinRecord::ShowPlayer(const UIRecordItem& row, int seat, const GeUnit& hero, const UnitTable& type)
{
    row.heroIcon->SetSprite(MatchSprites::Instance().GetHeroBigHeadSprite(type.kIcon));
    row.heroName->SetText(GetText(type.iUnitName));
    row.playerName->SetText(HarmlessName(RaceData().GetPlayerName(seat)));
    row.selfImage->SetActive(hero.IsLocalPlayer());
    if (!hero.IsLocalPlayer())
        row.playerName->SetColor(IsOwnCamp(hero.GetCamp()) ? kOwnCampName : kOtherCampName);
}

void UITaoLinRecord::UpdateView() const
{
    for (const auto& [seat, row] : m_playerRecordItems) {
        const GeUnit* hero = FindHero(seat);
        if (!hero) continue;
        const bool isOut = m_noReliveIDs.contains(seat);
        row.level->SetText(std::to_string(hero->GetLevel()));
        row.outFlag->SetActive(isOut);
        if (isOut && !IsOwnCamp(RaceData().GetPlayerCamp(seat))) row.root->SetAsLastSibling();
    }
}

void UITaoLinRecord::OnUpdate(float)
{
    if (m_lastTime == 0) m_lastTime = MatchTime();
    if (MatchTime() - m_lastTime < kFiguresEvery) return;
    m_lastTime = MatchTime();
    ShowFigures();
}

void UITaoLinRecord::ShowFigures()
{
    for (const auto& [seat, row] : m_playerRecordItems) {
        if (!FindHero(seat)) continue;
        for (size_t i = 0; i < std::size(kFigures); ++i)
            row.texts[i]->SetText(m_figure.Clear().Append((RaceData().*kFigures[i])(seat)).ToString());
    }
}

void UITaoLinRecord::OnUnitRelive(int seat, bool cannotRelive)
{
    if (cannotRelive)
        m_noReliveIDs.insert(seat);
    else
        m_noReliveIDs.erase(seat);
    if (IsRecordShown()) UpdateView();
}

void UITaoLinRecord::OnChangeLv(GeUnit& unit) const
{
    if (const UIRecordItem* row = m_playerRecordItems.Find(SeatOf(unit)))
        row->level->SetText(std::to_string(unit.GetLevel()));
}

} // namespace zolt
