#include "panels/spectator/WatchedSeat.h"

#include "core/events/Raise.h"
#include "hud/status/HUDPanel.h"
#include "match/registry/MatchUnits.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr int kLastSkillSlot = 16;

void DeleteOrgItemUi(GeRaceData& race, int seat)
{
    if (!GeRaceData::CheckId(seat)) return;
    for (int slot = 0; slot < GeRaceData::kItemsWithSkills; ++slot)
        race.SendDeleteItemEvent(seat, race.GetItemTypeId(slot, seat), slot);
}

void RetellSkills(GeRaceData& race, int seat)
{
    for (int slot = 0; slot <= kLastSkillSlot; ++slot) {
        race.SendEventSkillIdChange(seat, slot);
        race.SendSkillLevelChangeEvent(seat, race.GetSkillLevelAt(slot, seat), slot);
        race.SendSkillForbidChangedEvent(seat, race.IsSkillForbid(slot, seat), slot);
        race.SendSkillActiveChangedEvent(seat, race.IsSkillActive(slot, seat), slot);
        race.SendSkillCountChangedEvent(seat, race.GetSkillCountAt(slot, seat), slot);
        race.SendSkillCDTimeEvent(seat, slot);
    }
    race.SetSkillPoint(seat);
    race.SendSelfMpChangedEvent();
}

void RetellItems(GeRaceData& race, int seat)
{
    for (int slot = 0; slot < GeRaceData::kItemsWithSkills; ++slot) {
        // Only for the buttons: SendAddItemEvent would also tell the feed that the hero picks it up.
        Raise(events::UI_Skill_Panel_Item_Add_Del,
              {.IntParam = slot, .IntParam1 = race.GetItemTypeId(slot, seat), .BoolParam = true});
        race.SendItemInfoLastUseTimeEvent(seat, slot);
        race.SendItemInfoPileCount(seat, slot);
        race.SendItemInfoRecycleTimeEvent(seat, slot);
        race.SendItemInfoValidTimeEvent(seat, slot);
    }
    race.SendItemForbidEvent();
}

} // namespace

void TakeWatchedSeat(int seat)
{
    GeRaceData& race = RaceData();
    DeleteOrgItemUi(race, race.GetLocalPlayerIndex());
    if (auto* bars = RaceUI<HUDPanel>()) bars->HideCast(); // only that seat is told of its end
    race.SetLocalPlayerIndex(seat);
    race.SetCurrentControlID(race.GetHeroIDBySeat(seat));
    race.SetSelfCamp(race.GetPlayerCamp(seat));
    RetellSkills(race, seat);
    RetellItems(race, seat);
}

void RetellValues(int seat)
{
    GeRaceData& race = RaceData();
    race.SetPlayerCurrentHp(seat, race.GetPlayerCurrentHp(seat));
    race.SetPlayerCurrentMp(seat, race.GetPlayerCurrentMp(seat));
    race.SetPlayerBaseStr(seat, race.GetPlayerBaseStr(seat));
    race.SetPlayerAddStr(seat, race.GetPlayerAddStr(seat));
    race.SetPlayerBaseAgi(seat, race.GetPlayerBaseAgi(seat));
    race.SetPlayerAddAgi(seat, race.GetPlayerAddAgi(seat));
    race.SetPlayerBaseInt(seat, race.GetPlayerBaseInt(seat));
    race.SetPlayerAddInt(seat, race.GetPlayerAddInt(seat));
    race.SetAddDamage(seat, race.GetAddDamage(seat));
    race.SetPlayerArmor(seat, race.GetPlayerArmor(seat));
    race.SetAttackSpeed(seat);
    if (GeUnit* hero = FindHero(seat)) hero->SendDeathEndTimeEvent();
}

} // namespace zolt
