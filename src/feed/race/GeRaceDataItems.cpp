// GeRaceData: items and shops.
#include "feed/race/GeRaceData.h"

#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "feed/MatchScene.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"

namespace zolt {

namespace {

constexpr int kFirstItemSkill = 16;

/// The range of the second level, or of the last level if there are fewer.
int RangeOf(const RowArray<int32_t>& levels)
{
    return levels.empty() ? 0 : levels[std::min<int64_t>(1, static_cast<int64_t>(levels.size()) - 1)];
}

} // namespace

SePureUnitItemInfo& GeRaceData::ItemSlot(int seat, int slot)
{
    return At(OrLocal(seat)->ItemInfos, slot, "slot");
}

SePureUnitItemInfo GeRaceData::GetItemInfo(int seat, int slot) const
{
    return At(OrLocal(seat)->ItemInfos, slot, "slot");
}

int GeRaceData::GetItemTypeId(int slot, int seat) const
{
    return At(OrLocal(seat)->aiItemTypeID, slot, "slot");
}

void GeRaceData::SetItemTypeId(int seat, int itemId, int slot)
{
    seat = Resolve(seat);
    int& place = At(Exact(seat)->aiItemTypeID, slot, "slot");
    const int before = place;
    Raise(events::OnSetItemTypeId, seat, itemId, slot);
    place = itemId;
    if (itemId == before || slot >= kItemsWithSkills) return;

    if (before > 0 && itemId >= 0) {
        DeleteItemSetData(seat, before, slot);
        SendDeleteItemEvent(seat, before, slot);
        ItemSlot(seat, slot) = SePureUnitItemInfo();
    }
    if (itemId > 0 && before >= 0) {
        AddItemSetData(seat, itemId, slot);
        SendAddItemEvent(seat, itemId, slot);
        SendItemForbidEvent();
    }
    SetSkillPoint(seat);
}

/// The last skill of an item that must be used, rather than one that always works.
const SkillTable* GeRaceData::ActiveSkillOf(int itemId) const
{
    const ItemTable* item = ItemTableMgr::Get().GetTable(static_cast<uint32_t>(itemId));
    if (!item) return nullptr;
    for (int64_t i = static_cast<int64_t>(item->iItemSkill.size()) - 1; i >= 0; --i) {
        const int skill = item->iItemSkill[i];
        const SkillTable* row = skill > 0 ? zolt::GetSkillTable(static_cast<uint32_t>(skill)) : nullptr;
        if (row && row->uiOperateType != 0) return row;
    }
    return m_isWatching ? zolt::GetSkillTable(String2ID("IC09")) : nullptr;
}

void GeRaceData::AddItemSetData(int seat, int itemId, int slot)
{
    const SkillTable* row = ActiveSkillOf(itemId);
    if (!row) return;
    SePureUnitSkillInfo& skill = GetSkillInfo(slot + kFirstItemSkill, seat);
    skill.m_iItemId = itemId;
    skill.m_iSkillId = static_cast<int32_t>(row->uiTypeID);
    skill.m_iSkillLevel = 1;
    skill.m_iEffectScope = RangeOf(row->iEffectScope);
    skill.m_iSpellDistance = RangeOf(row->iSkillDistance);
}

void GeRaceData::DeleteItemSetData(int seat, int itemId, int slot)
{
    if (!ActiveSkillOf(itemId)) return;
    SePureUnitSkillInfo& skill = GetSkillInfo(slot + kFirstItemSkill, seat);
    skill.m_iItemId = 0;
    skill.m_iSkillId = 0;
    skill.m_iSkillLevel = 0;
    skill.m_iEffectScope = 0;
    skill.m_iSpellDistance = 0;
}

void GeRaceData::SendAddItemEvent(int seat, int itemId, int slot)
{
    if (!ItemTableMgr::Get().GetTable(static_cast<uint32_t>(itemId))) return;
    if (IsLocalSeat(seat))
        Raise(events::UI_Skill_Panel_Item_Add_Del,
              {.IntParam = slot, .IntParam1 = itemId, .BoolParam = true});
    Raise(events::UI_Update_Item_Add_Del, {.IntParam = seat, .IntParam1 = slot, .BoolParam = true});
}

void GeRaceData::SendDeleteItemEvent(int seat, int itemId, int slot)
{
    if (IsLocalSeat(seat))
        Raise(events::UI_Skill_Panel_Item_Add_Del, {.IntParam = slot, .IntParam1 = itemId});
    Raise(events::UI_Update_Item_Add_Del, {.IntParam = seat, .IntParam1 = slot});
}

void GeRaceData::TellPileCount(int seat, int count, int slot)
{
    Raise(events::OnSetItemInfoPileCount, seat, count, slot);
    SendItemInfoPileCount(seat, slot);
}

void GeRaceData::SendItemInfoPileCount(int seat, int slot)
{
    if (IsLocalSeat(seat)) RaiseDelayed(events::UI_Skill_Panel_Item_Use_Pile_Count, {.IntParam = slot});
}

void GeRaceData::SendItemInfoValidTimeEvent(int seat, int slot)
{
    if (IsLocalSeat(seat)) RaiseDelayed(events::UI_Skill_Panel_Item_Valid_Time, {.IntParam = slot});
}

void GeRaceData::SendItemInfoRecycleTimeEvent(int seat, int slot)
{
    if (IsLocalSeat(seat)) RaiseDelayed(events::UI_Skill_Panel_Item_Recycle_Time, {.IntParam = slot});
}

void GeRaceData::SendItemInfoLastUseTimeEvent(int seat, int slot)
{
    RaiseDelayed(events::UI_Skill_Panel_Item_Cool_Down, {.IntParam = slot, .IntParam1 = seat});
}

void GeRaceData::SetPetItemTypeId(int seat, int itemId, int slot)
{
    seat = Resolve(seat);
    GeRacePlayerData& player = *Exact(seat);
    int& place = At(player.aiPetItemTypeID, slot, "slot");
    if (itemId == 0 && place != 0) player.PetItemInfos[static_cast<size_t>(slot)] = SePurePetItemInfo();
    place = itemId;
    Raise(events::OnSetPetItemTypeId, seat, itemId, slot);
}

int GeRaceData::GetPetItemTypeId(int slot, int seat) const
{
    return At(OrLocal(seat)->aiPetItemTypeID, slot, "slot");
}

void GeRaceData::SetPetItemInfoPileCount(int seat, int count, int slot)
{
    seat = Resolve(seat);
    int& stored = At(Exact(seat)->PetItemInfos, slot, "slot").iPileCount;
    if (stored == count) return;
    stored = count;
    Raise(events::OnSetPetItemPileCount, seat, count, slot);
}

void GeRaceData::SetPetItemInfoBuyTime(int seat, int time, int slot)
{
    seat = Resolve(seat);
    int& stored = At(Exact(seat)->PetItemInfos, slot, "slot").iBuyTime;
    if (stored == time) return;
    stored = time;
    Raise(events::OnSetPetItemBuyTime, seat, time, slot);
}

void GeRaceData::UpdateAllCampMoney()
{
    if (!m_isWatching) return;
    int campA = 0;
    int campB = 0;
    for (int seat = 0; seat < kSeats; ++seat) {
        const MatchUnit* hero = GetHeroIDBySeat(seat) != -1 ? HeroOf(seat) : nullptr;
        if (!hero) continue;
        if (hero->GetCamp() == SRPC_CAMPA) campA += InRange(seat)->iAllGold;
        if (hero->GetCamp() == SRPC_CAMPB) campB += InRange(seat)->iAllGold;
    }
    Raise(events::UI_WatchUpdateCampGold, campA, campB);
}

} // namespace zolt
