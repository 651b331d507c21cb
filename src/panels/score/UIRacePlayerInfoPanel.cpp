#include "panels/score/UIRacePlayerInfoPanel.h"

#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/HeroValues.h"
#include "panels/kit/PanelTexts.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/LanguageString.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/EventTriggerListener.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr int kRobotSeat = 1; // the value of the seat's flags when no other flag is set

std::string Rounded(float value) { return LanguageString::MathRoundToString(value); }
std::string Percent(float share) { return Format("{0}%", LanguageString::MathRound(share * 100)); }

} // namespace

void UIRacePlayerInfoPanel::OnInit()
{
    Bind(m_view);
    m_hpProgressBar.Init(*m_view.life);
    m_mpProgressBar.Init(*m_view.mana);
    m_levelProgressBar.Init(*m_view.level, GetText("LR789"));
    OnClick(*m_view.mask, {this, [this] { Hide(); }});
    OnClick(*m_view.close, {this, [this] { Hide(); }});
    OnClick(*m_view.lookEquip, {this, [this] { LookAtEquipment(); }});
    OnClick(*m_view.report, {this, [this] { Report(); }});
    m_events.Add(events::HalfWayJoinPlayerEvent, bind<&UIRacePlayerInfoPanel::OnSetReportBtn>(this));
}

void UIRacePlayerInfoPanel::Show(int seat, Handler<> onHideCallback)
{
    if (!SetData(seat)) return Hide();
    m_onHideCallback = std::move(onHideCallback);
    Show();
}

void UIRacePlayerInfoPanel::OnHide()
{
    const Handler<> callback = std::exchange(m_onHideCallback, {});
    if (!RaceData().GetRaceOver()) callback();
}

bool UIRacePlayerInfoPanel::SetData(int seat)
{
    GeRaceData& race = RaceData();
    const GeRacePlayerData* player = race.GetRacePlayerData(seat);
    GeUnit* hero = FindHero(seat);
    if (!player || !hero) {
        Q7Debug::LogError(
            Format("单位没有找到， seat ：{0} unitLogicId : {1}", seat, race.GetHeroIDBySeat(seat)));
        return false;
    }

    m_seat = seat;
    m_view.report->SetActive(false);
    const UnitTable& row = RowBeforeMorph(*hero);
    m_view.heroName->SetText(GetText(row.iUnitName));
    ShowPortrait(*m_view.face, *hero);
    ShowBars(*hero);
    ShowBasics(*hero, *player);
    ShowAttributes(*hero, row);
    ShowAdvanced(*hero, *player);
    for (size_t slot = 0; slot < m_view.items.size(); ++slot)
        m_view.items[slot].Show(race.GetItemTypeId(static_cast<int>(slot), seat));
    return true;
}

/// Shows life and mana. The bars of an enemy that isn't visible are full, so that they reveal nothing.
void UIRacePlayerInfoPanel::ShowBars(GeUnit& hero)
{
    const bool isSeen = hero.Sight.IsVisibleToCamp(RaceData().GetSelfCamp()) != kHiddenFromCamp;
    const auto show = [&](ValueBar& bar, float max, float cur) {
        bar.SetValue(std::trunc(max), hero.IsDeath() ? 0 : std::trunc(isSeen ? std::min(cur, max) : max));
    };
    show(m_hpProgressBar, hero.GetMaxHp(), hero.GetCurHp());
    show(m_mpProgressBar, hero.GetMaxMp(), hero.GetCurMp());
    ShowLevel(m_levelProgressBar, hero.GetLevel());
}

void UIRacePlayerInfoPanel::ShowBasics(const GeUnit& hero, const GeRacePlayerData& player) const
{
    m_view.attack->SetText(DamageText(hero));
    m_view.armor->SetText(Rounded(player.m_fArmor));
    m_view.attackSpeed->SetText(Rounded(RaceData().GetAttackSpeed(m_seat)));
    m_view.speed->SetText(Rounded(hero.GetMoveSpeed()));
}

void UIRacePlayerInfoPanel::ShowAttributes(const GeUnit& hero, const UnitTable& row) const
{
    m_view.primary->Owner().SetActive(row.uiPrimary != UNIT_PRIMARY_UNKOWN);
    const AttributeView* const views[] = {&m_view.power, &m_view.agile, &m_view.intelligence};
    for (const HeroAttribute& each : AttributesOf(hero, m_seat, row)) {
        const AttributeView& view = *views[each.primary - 1];
        view.title->SetText(each.title);
        view.value->SetText(each.value);
        if (row.uiPrimary != each.primary) continue;

        host::RectTransform& marker = m_view.primary->GetRect();
        marker.SetAnchoredPosition({marker.AnchoredPosition().x, view.rect->AnchoredPosition().y + 3});
        m_view.primary->SetSprite(RaceSprite(each.sprite));
    }
}

void UIRacePlayerInfoPanel::ShowAdvanced(const GeUnit& hero, const GeRacePlayerData& player) const
{
    const GeRaceData& race = RaceData();
    m_view.skillAddition->SetText(Percent(player.m_fMagicNum));
    m_view.physicalDefend->SetText(Percent(race.GetPlayerAttackedPhysicArmor(m_seat)));
    m_view.hpRecovery->SetText(Rounded(hero.GetRegenHp()));
    m_view.armorBreak->SetText(Rounded(player.m_fArmorPass));
    m_view.magicCritical->SetText(Rounded(player.fMagicCritical));
    m_view.coolingReduce->SetText(Percent(hero.GetDecCDTime()));
    m_view.magicDefend->SetText(Percent(race.GetPlayerAttackedMagicArmor(m_seat)));
    m_view.mpRecovery->SetText(Rounded(hero.GetRegenMp()));
    m_view.magicBreak->SetText(Percent(hero.GetEnemyAntiMagic()));
    m_view.mpReduce->SetText(Percent(player.fMagicCost));
}

bool UIRacePlayerInfoPanel::CanReport() const
{
    GeRaceData& race = RaceData();
    if (race.IsSingleGame() || race.IsWatching() || m_seat == race.GetLocalPlayerIndex()) return false;
    if (race.GetRacePlayerSeatFlag(m_seat) == kRobotSeat || race.IsHalfWayJoinPlayer(m_seat)) return false;
    return std::ranges::count(m_reportedPlayerIds, race.GetRacePlayerData(m_seat)->iCurPlayerID) == 0;
}

void UIRacePlayerInfoPanel::Report()
{
    Hide();
    GeRaceData& race = RaceData();
    const auto onReported = [self = Ref(this), player = race.GetRacePlayerData(m_seat)->iCurPlayerID] {
        if (!self) return;
        self->m_reportedPlayerIds.push_back(player);
        self->OnSetReportBtn();
    };
    CallLuaFunctions::OpenReportUI(race.GetHeroIDBySeat(m_seat), race.GetRaceID(), race.GetPlayerName(m_seat),
                                   onReported);
}

void UIRacePlayerInfoPanel::LookAtEquipment()
{
    m_onHideCallback = {};
    Hide();
    CallLuaFunctions::LookEquipWithSeatID(m_seat);
}

} // namespace zolt
