#include "panels/modes/UITaoLinWatch.h"

#include "base/math/Numbers.h"
#include "core/events/Events.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/PanelTexts.h"
#include "panels/modes/PeachForest.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/UnitTable.h"
#include "ui/helpers/AtlasSprites.h"
#include "ui/touch/EventTriggerListener.h"

#include <ClientDLL.h>
#include <algorithm>
#include <ranges>

namespace zolt {

void UITaoLinWatch::Slot::SetOut(bool cannotRelive)
{
    isOut = cannotRelive;
    SetGrey(*head, isOut);
    bg->touchable = !isOut;
    slider->Owner().SetActive(!isOut);
}

void UITaoLinWatch::OnInit()
{
    const std::optional<int> campSize = PeachForestCampSize();
    if (!campSize) return;
    Bind(m_view);
    const std::span<Slot> all = m_view.heroWatchItems;
    m_slots = all.first(std::clamp<ptrdiff_t>(*campSize - 1, 0, std::ssize(all)));
    for (const Slot& slot : all) {
        slot.root->SetActive(false);
        const auto select = [this, &slot] {
            if (&slot != m_selected) SelectPlayer(slot);
        };
        OnClick(*slot.root, {this, select});
    }
    OnClick(*m_view.exit.root, {this, [this] { OnClickExit(); }});
    m_view.selection->SetActive(false);
    m_events.Add(events::AddUnit, bind<&UITaoLinWatch::AddUnit>(this));
    m_events.Add(events::OnChangeHp, bind<&UITaoLinWatch::OnChangeHp>(this));
    m_events.Add(events::CannotRelive, bind<&UITaoLinWatch::OnUnitRelive>(this));
}

auto UITaoLinWatch::SlotOf(int heroId) -> Slot*
{
    const auto slot = std::ranges::find(m_slots, heroId, &Slot::heroId);
    return slot != m_slots.end() ? &*slot : nullptr;
}

void UITaoLinWatch::AddUnit(GeUnit& unit)
{
    const int id = unit.GetID();
    const bool isTeammate = unit.IsHero() && SeatOf(unit) >= 0 && IsOwnCamp(unit.GetCamp()) &&
                            id != RaceData().GetLocalPlayerLogicID();
    if (!isTeammate || SlotOf(id)) return;
    Slot* slot = SlotOf(0);
    const UnitTable* type = nullptr;
    if (!slot || !unit.TryGetUnitOrgTypeIdTable(type)) return;

    slot->heroId = id;
    slot->head->SetSprite(RaceSprite(type->kIcon));
    slot->name->SetText(HarmlessName(PlayerNameOf(unit)));
    slot->SetOut(false);
    slot->root->SetActive(true);
}

void UITaoLinWatch::OnChangeHp(GeUnit& unit)
{
    if (const Slot* slot = SlotOf(unit.GetID()))
        slot->slider->SetValue(ratio(unit.GetCurHp(), unit.GetMaxHp()));
}

void UITaoLinWatch::OnUnitRelive(int seat, bool cannotRelive)
{
    if (seat == RaceData().GetLocalPlayerIndex()) {
        if (std::exchange(m_isWatching, cannotRelive) == cannotRelive) return; // told again
        m_isWatching ? Show() : Hide();
        return SelectNext();
    }
    const GeUnit* hero = FindHero(seat);
    Slot* slot = hero ? SlotOf(hero->GetID()) : nullptr;
    if (!slot) return;
    slot->SetOut(cannotRelive);
    if (cannotRelive && slot == m_selected) SelectNext();
}

void UITaoLinWatch::SelectNext()
{
    if (!m_isWatching) return;
    for (const Slot& slot : m_slots | std::views::reverse)
        if (slot.heroId != 0 && !slot.isOut) return SelectPlayer(slot);
}

void UITaoLinWatch::SelectPlayer(const Slot& slot)
{
    m_selected = &slot;
    m_view.selection->SetActive(true);
    m_view.selection->SetParent(&slot.head->Owner(), false);
    m_view.selection->SetLocalPosition({});
    CallLuaFunctions::SendSwitchHeroFocus(slot.heroId);
}

void UITaoLinWatch::OnClickExit() const
{
    m_view.exit.SetTouchable(false);
    CallLuaFunctions::SendPlayerOperateUI(0, BHWD_SingleOver_Report, 0);
}

} // namespace zolt
