/*
 * Keeps one bar for each shown unit, in a map from unit id to bar, and lets match events drive it.
 * AddHudItem picks the kind of bar, fills it and places it; the event handlers then look the bar
 * up by id and do nothing if there is none. OnLateFrame moves the bars and queues those whose unit
 * is gone. Removal is delayed and limited per frame, and bars of soldiers and monsters go back to
 * a cache of hidden bars. All bars refer to one shared style, which OnInit must create before the
 * first bar.
 */
#include "hud/bars/WorldHUDPanel.h"

#include "base/helpers/BeUtility.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "core/settings/GameConfigMgr.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "match/dispatch/HeroShowDpsManage.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "tables/rows/MapInfoTable.h"
#include "tables/texts/TableTexts.h"
#include "ui/text/RichText.h"

namespace zolt {

namespace {

constexpr uint32_t kSoulBuffID = String2ID("BU95");

// The boss flag is tested first, so a hero or building that has it gets a boss bar. Classes not
// named here, such as machines, get a soldier's bar.
BarKind KindFor(const UnitTable& row)
{
    if (row.uiProperty & UNIT_PROPERTY_ISBOSS) return BarKind::Boss;
    if (row.uiClassType == UNIT_CLASSTYPE_HERO) return BarKind::Hero;
    return row.uiClassType == UNIT_CLASSTYPE_BUILDING ? BarKind::Tower : BarKind::Soldier;
}

bool ShowsHpLines() { return GameConfigMgr::Instance().HeroHpLineShow; }

} // namespace

void WorldHUDPanel::OnInit()
{
    // A second call would subscribe all handlers again and replace the style that existing bars
    // refer to.
    if (m_style) return;
    m_style = std::make_unique<BarStyle>();
    m_imageTextPanel = &m_style->package.CreateObject("HUDPanel", &Owner());
    if (const MapInfoTable* map = RaceData().GetMapInfoRes()) m_style->hpLineValue = map->fHeroHpLineValue;
    m_mapOffset = BarOffsetOfMap();
    AddEvent();
    UpdateLocalPlayer(); // the own camp may be known already

    // Fills the cache in advance, so that a wave of soldiers can take ready bars instead of
    // creating them during the match.
    while (m_hudCache.size() < kCacheNum) {
        m_hudCache.push_back(std::make_unique<UI_HPBase>(BarKind::Soldier, *m_style, *m_imageTextPanel));
        m_hudCache.back()->SetVisible(false);
    }
}

void WorldHUDPanel::AddEvent()
{
    using P = WorldHUDPanel;
    m_events.Add(events::AddUnit, bind<&P::AddHudItem>(this));
    m_events.Add(events::OnChangeHp, bind<&P::OnChangeHp>(this));
    m_events.Add(events::OnChangeMp, bind<&P::OnChangeMp>(this));
    m_events.Add(events::OnChangeExp, bind<&P::OnChangeExp>(this));
    m_events.Add(events::OnChangeLv, bind<&P::OnChangeLv>(this));
    m_events.Add(events::OnChangeCamp, bind<&P::OnChangeCamp>(this));
    m_events.Add(events::OnChangeName, bind<&P::OnChangeName>(this));
    m_events.Add(events::OnUpdateBuffer, bind<&P::OnUpdateBuffer>(this));
    // A deleted buff needs no handler of its own, because OnUpdateBuffer reads the remaining buffs
    // from the unit again.
    m_events.Add(events::OnBuffDelete, bind<&P::OnUpdateBuffer>(this));
    m_events.Add(events::OnChangeShild, bind<&P::OnChangeShield>(this));
    m_events.Add(events::OnSetAttackingUnitID, bind<&P::OnSetAttackingUnitID>(this));
    m_events.Add(events::UpdateLocalPlayer, bind<&P::UpdateLocalPlayer>(this));
    m_events.Add(events::OnChangeMaxHp, bind<&P::OnChangeMaxHp>(this));
    m_events.Add(events::OnDeleteUnit, bind<&P::Remove>(this));
    m_events.Add(events::SetHeroHpLine, bind<&P::SetHeroHpLine>(this));
    if (RaceData().IsShowHeroMap()) {
        m_events.Add(events::ShowHeroDamage, bind<&P::ShowHeroDamage>(this));
        m_events.Add(events::UpdateBackTypeID, bind<&P::UpdateBackTypeID>(this));
    }
    if (RaceData().IsPeachForrestMap())
        m_events.Add(events::OnUpdateSoulBuff, bind<&P::OnShowSoulBuff>(this));
    m_events.Add(events::OpenShop, bind<&P::OpenShop>(this));
    m_events.Add(events::PlayerLink, bind<&P::PlayerLink>(this));
}

// The handlers are bound to this object, so they must not outlive it.
void WorldHUDPanel::OnDestroy() { m_events.Clear(); }

void WorldHUDPanel::SetVisible(bool isVisible)
{
    if (m_imageTextPanel) m_imageTextPanel->SetActive(isVisible);
}

// The item owns the bar, and Drop may destroy it or give it to another unit. Look it up again for
// each use instead of keeping the pointer.
UI_HPBase* WorldHUDPanel::GetHudHp(int id) const
{
    const HudItem* item = m_hudItems.Find(id);
    return item ? item->GComp.get() : nullptr;
}

void WorldHUDPanel::AddHudItem(GeUnit& unit)
{
    const int id = unit.GetID();
    // A removal still queued for this id would otherwise take away the new bar a frame later.
    std::erase(m_hudItemsToRemove, id);
    // Comes before the ShowHp test, so a unit that no longer shows its life loses its old bar too.
    Drop(id);
    if (!unit.ShowHp()) return;
    if (unit.IsDead()) Q7Debug::Log("AddHudItem Dead");

    const UnitTable& row = RowBeforeMorph(unit);
    const BarKind kind = KindFor(row);
    const bool isSoldier = kind != BarKind::Boss && unit.GetClass() == UNIT_CLASSTYPE_SOLIDER;
    if (isSoldier && row.uiAIType == UNIT_AITYPE_GUARD) unit.SetFirstShowHpBar(true);

    std::unique_ptr<UI_HPBase> bar = CreateItem(kind);
    // A cached bar still has its old place among the siblings, so it is moved to the end like a
    // new one.
    bar->Root().SetAsLastSibling();
    bar->UpdateData(unit);
    bar->SetVisible(unit.IsShowHpBar());
    UpdateHpPos(*bar, unit, ScreenView());
    m_hudItems.Add(id, {std::move(bar), kind == BarKind::Soldier && (isSoldier || unit.IsMonster())});

    // The new bar has just become the last sibling, so the local player's bar is moved behind it
    // again. This follows Add, so that it also finds the player's own new bar.
    if (const UI_HPBase* own = GetHudHp(RaceData().GetLocalPlayerLogicID())) own->Root().SetAsLastSibling();
}

std::unique_ptr<UI_HPBase> WorldHUDPanel::CreateItem(BarKind kind)
{
    if (kind == BarKind::Hero) return std::make_unique<UI_HeroHp>(*m_style, *m_imageTextPanel);
    if (kind != BarKind::Soldier || m_hudCache.empty())
        return std::make_unique<UI_HPBase>(kind, *m_style, *m_imageTextPanel);

    std::unique_ptr<UI_HPBase> cached = std::move(m_hudCache.front());
    m_hudCache.pop_front();
    return cached;
}

void WorldHUDPanel::Drop(int id)
{
    HudItem* item = m_hudItems.Find(id);
    if (!item) return;
    // When the cache is full, the bar stays in the item and is destroyed with it below.
    if (item->returnsToCache && m_hudCache.size() < kCacheNum) {
        // The lifetime timer belongs to the old unit and must not run on while the bar waits for
        // another.
        item->GComp->CancelTime();
        item->GComp->SetVisible(false);
        m_hudCache.push_back(std::move(item->GComp));
    }
    m_hudItems.Remove(id);
}

void WorldHUDPanel::OnLateFrame()
{
    const ScreenView view;
    for (const auto& [id, item] : m_hudItems) {
        GeUnit* unit = FindUnit(id);
        const bool isVisible = unit && unit->IsShowHpBar() && !unit->IsOutScreen();
        item.GComp->SetVisible(isVisible);
        if (isVisible) UpdateHpPos(*item.GComp, *unit, view);
        // Remove only queues the id, so the map doesn't change during this loop. The count keeps
        // an id from being queued again in each frame that it waits.
        if (!unit && std::ranges::count(m_hudItemsToRemove, id) == 0) Remove(id);
    }
    OnRemoveItems();
}

void WorldHUDPanel::UpdateHpPos(const UI_HPBase& bar, const GeUnit& unit, const ScreenView& view) const
{
    // Rounds to whole pixels, so that the texts don't tremble against the bar.
    const Vector3 head = view.Project(PointOver(unit, unit.GetUnitHPBarHeight()) - m_mapOffset);
    const host::Node& panel = *m_imageTextPanel;
    const Vector3 pixel{std::round(head.x), std::round(head.y), 0};
    // Turns the pixel into the panel's own coordinates. For a pixel x of 500, a panel at 100 and a
    // scale of 2, the bar goes to 200. The x scale serves for both axes, so the panel must be
    // scaled evenly.
    bar.Root().SetLocalPosition((pixel - panel.LocalPosition()) / panel.LocalScale().x);
}

void WorldHUDPanel::OnRemoveItems()
{
    // Limits the work in one frame: 20 queued bars take three frames, with 8, 8 and 4 removals. An
    // id that has no bar any more still counts as one.
    for (int done = 0; done < kDeleteNumFrame && !m_hudItemsToRemove.empty(); ++done) {
        Drop(m_hudItemsToRemove.back());
        m_hudItemsToRemove.pop_back();
    }
}

void WorldHUDPanel::OnChangeHp(GeUnit& unit)
{
    UI_HPBase* bar = GetHudHp(unit.GetID());
    if (!bar) return;
    bar->SetHp(unit.GetCurHp(), unit.GetMaxHp());
    // OnChangeShield passes over machines, because their class is neither hero nor soldier, so
    // their shield is set here directly.
    if (unit.Row().uiClassType == UNIT_CLASSTYPE_MACHINE && bar->Kind() == BarKind::Soldier)
        bar->SetShild(unit);
    else
        OnChangeShield(unit);
}

void WorldHUDPanel::OnChangeShield(GeUnit& unit)
{
    UI_HPBase* bar = GetHudHp(unit.GetID());
    if (!bar) return;
    const uint32_t shownClass = bar->Kind() == BarKind::Hero ? UNIT_CLASSTYPE_HERO : UNIT_CLASSTYPE_SOLIDER;
    if (unit.Row().uiClassType == shownClass) bar->SetShild(unit);
}

void WorldHUDPanel::OnChangeMp(int id, float mp, float maxMp)
{
    if (UI_HeroHp* bar = HeroBar(id)) bar->SetMp(mp, maxMp);
}

void WorldHUDPanel::OnChangeExp(int id, int exp, int maxExp)
{
    // Without a maximum the bar is shown full. The casts keep the fraction: 30 of 120 gives 0.25,
    // where whole numbers would give 0.
    if (UI_HeroHp* bar = HeroBar(id))
        bar->SetExp(maxExp > 0 ? static_cast<float>(exp) / static_cast<float>(maxExp) : 1);
}

void WorldHUDPanel::OnChangeLv(GeUnit& unit)
{
    if (UI_HeroHp* bar = HeroBar(unit.GetID())) bar->SetLv(unit.GetLevel());
    // Redraws the marks from the unit's present maximum life, as their spacing depends on it.
    OnChangeMaxHp(unit);
}

void WorldHUDPanel::OnChangeMaxHp(GeUnit& unit)
{
    UI_HeroHp* bar = HeroBar(unit.GetID());
    if (bar && ShowsHpLines()) bar->UpdateHpLine(unit.GetMaxHp());
}

void WorldHUDPanel::OnChangeCamp(GeUnit& unit)
{
    if (UI_HPBase* bar = GetHudHp(unit.GetID())) bar->UpdateCamp(unit);
}

void WorldHUDPanel::OnChangeName(int id, std::string_view name)
{
    if (UI_HeroHp* bar = HeroBar(id)) bar->SetName(MakeHarmless(name));
}

void WorldHUDPanel::OnUpdateBuffer(GeUnit& unit)
{
    UI_HeroHp* bar = HeroBar(unit.GetID());
    if (!bar) return;
    // The order of the names is their priority: the first valid buff is shown and the rest are
    // ignored.
    for (const uint64_t name : kOverheadBuffNames) {
        const GeUnitBuffer buff = unit.Buffs.GetUnitBuffByLanguageID(name);
        if (!buff.bValid) continue;
        return bar->UpdateDeBuff(static_cast<float>(buff.iBeginTime), static_cast<float>(buff.iRemoveTime),
                                 name == zt011 ? unit.GetUnitNameBeforeMorph() : GetText(name));
    }
    // No listed buff is left. RemoveBuff hides just the timer, so the name that UpdateDeBuff
    // replaced must be set again.
    bar->RemoveBuff();
    bar->SetPlayerName(unit);
}

void WorldHUDPanel::OnSetAttackingUnitID(int id)
{
    GeUnit* unit = FindUnit(id);
    if (unit && unit->Row().uiClassType == UNIT_CLASSTYPE_SOLIDER) unit->SetFirstShowHpBar(true);
}

void WorldHUDPanel::UpdateLocalPlayer()
{
    // Starts from the constant sprites and not from the present ones, so repeated calls don't
    // build on each other. The style must be set before the loop, in which the bars take up the
    // change.
    m_style->mHeroIcon = AsSeenBy(RaceData().GetSelfCamp(), BarStyle::kHeroIconChange);
    m_style->mSoldierIcon = AsSeenBy(RaceData().GetSelfCamp(), BarStyle::kSoldierIconChange);
    for (const auto& [id, item] : m_hudItems)
        if (const GeUnit* unit = FindUnit(id)) item.GComp->UpdateCamp(*unit);
}

void WorldHUDPanel::SetHeroHpLine()
{
    for (const auto& [id, item] : m_hudItems) {
        UI_HeroHp* bar = HeroBar(id);
        GeUnit* unit = FindUnit(id);
        if (bar && unit) ShowsHpLines() ? bar->UpdateHpLine(unit->GetMaxHp()) : bar->DeleteLine();
    }
}

void WorldHUDPanel::ShowHeroDamage(const HeroDpsData& data)
{
    UI_HeroHp* bar = HeroBar(data.id);
    if (!bar) return;
    // From 2000 to 12000 is 10 seconds, so a total of 5000 gives 500 per second. When both times
    // are equal, the total is divided by 1.
    const float seconds = (data.mLastTime - data.mStartTime) / 1000;
    bar->SetLastDmgText(data.mLastDamage);
    bar->SetTotalText(data.fTotalDamage);
    bar->SetDpsText(data.fTotalDamage / (seconds == 0 ? 1 : seconds));
}

void WorldHUDPanel::UpdateBackTypeID(GeUnit& unit)
{
    // A full update, because a unit whose type is now the dummy's also needs its damage texts.
    if (UI_HeroHp* bar = HeroBar(unit.GetID())) bar->UpdateData(unit);
}

void WorldHUDPanel::OnShowSoulBuff(int unitId, int buffID, bool isShown)
{
    UI_HeroHp* bar = HeroBar(unitId);
    if (bar && static_cast<uint32_t>(buffID) == kSoulBuffID)
        isShown ? bar->ShowSoulFlag() : bar->HideSoulFlag();
}

void WorldHUDPanel::OpenShop(int unitID, bool isShown)
{
    const GeUnit* unit = FindUnit(unitID);
    // The mark is meant for teammates: other camps and the local player are passed over, both when
    // it is shown and when it is hidden.
    if (!unit || !IsOwnCamp(*unit) || unitID == RaceData().GetLocalPlayerLogicID()) return;
    if (UI_HeroHp* bar = HeroBar(unitID)) bar->SetOpenShop(isShown);
}

void WorldHUDPanel::PlayerLink(const BeShareUIWindowData& message)
{
    if (!HeroBar(message.iUnitID)) return;
    // A player who has gone offline can't be in the shop any more, so the mark is hidden. Coming
    // online changes nothing.
    if (!RaceData().GetPlayerOnline(RaceData().GetPlayerSeatByID(message.iUnitID)))
        OpenShop(message.iUnitID, false);
}

} // namespace zolt
