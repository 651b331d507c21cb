// GeRaceData: skills.
#include "feed/race/GeRaceData.h"

#include "base/math/Numbers.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "feed/FeedServices.h"
#include "feed/MatchScene.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr int kLearnedSkills = 5;
constexpr int kBigSkill = 3;

} // namespace

SePureUnitSkillInfo& GeRaceData::GetSkillInfo(int slot, int seat) const
{
    return At(OrLocal(seat)->SkillInfos, slot, "slot");
}

void GeRaceData::OnSkillSet(int seat, int skillId, int slot)
{
    FeedServices::Instance().preloadSkill(skillId);
    if ((skillId >= 1 || IsRacSwapSkill(slot)) && IsLocalSeat(seat)) SendSkillIdEvent(slot);
}

void GeRaceData::TellBigSkill(const Event<int>& event, int seat, int slot)
{
    if (slot == kBigSkill && !IsLocalSeat(seat) && Exact(seat)->iCamp == m_selfCamp) Raise(event, seat);
}

void GeRaceData::SendSkillIdEvent(int slot) { Raise(events::UI_Skill_Panel_Skill_Id, {.IntParam = slot}); }

void GeRaceData::SendEventSkillIdChange(int seat, int slot)
{
    if (CanSelfSkillUpdate(seat)) SendSkillIdEvent(slot);
}

void GeRaceData::SendSkillLevelChangeEvent(int seat, int level, int slot)
{
    if (CanSelfSkillUpdate(seat))
        RaiseDelayed(events::UI_Skill_Panel_Skill_Level, {.IntParam = slot, .IntParam1 = level});
}

void GeRaceData::SendSkillCDTimeEvent(int seat, int slot)
{
    if (CanSelfSkillUpdate(seat)) RaiseDelayed(events::UI_Skill_Panel_Skill_Cd_Update, {.IntParam = slot});
}

void GeRaceData::SendSkillCountChangedEvent(int seat, int, int slot)
{
    if (CanSelfSkillUpdate(seat)) Raise(events::UI_Skill_Panel_Skill_Count, {.IntParam = slot});
}

void GeRaceData::SendSkillForbidChangedEvent(int seat, bool isForbidden, int slot)
{
    if (CanSelfSkillUpdate(seat))
        Raise(events::UI_Skill_Panel_Skill_Forbid, {.IntParam = slot, .BoolParam = isForbidden});
}

void GeRaceData::SendSkillActiveChangedEvent(int seat, bool isActive, int slot)
{
    if (CanSelfSkillUpdate(seat))
        Raise(events::UI_Skill_Panel_Skill_Active, {.IntParam = slot, .BoolParam = isActive});
}

void GeRaceData::SendItemForbidEvent()
{
    Raise(events::UI_Skill_Panel_Item_Forbid, {.BoolParam = (m_carryFlag & BUCF_ISFORBIDITEM) != 0});
}

bool GeRaceData::HasSkill(int skillId, int seat) const
{
    const auto& skills = OrLocal(seat)->SkillInfos;
    return std::any_of(skills.begin(), skills.end(),
                       [&](const SePureUnitSkillInfo& skill) { return skill.m_iSkillId == skillId; });
}

int GeRaceData::GetSkillLevel2TypeID(int skillId) const
{
    for (const SePureUnitSkillInfo& skill : OrLocal(-1)->SkillInfos)
        if (skill.m_iSkillId == skillId) return skill.m_iSkillLevel - 1;
    return 0;
}

void GeRaceData::ChangeHero()
{
    for (int slot = 0; slot < 3; ++slot)
        GetSkillInfo(slot, -1).m_iSkillId = 0;
}

const SkillTable* GeRaceData::GetSkillTable(int slot) const
{
    return zolt::GetSkillTable(static_cast<uint32_t>(GetSkillIDAt(slot, -1)));
}

const SkillTable* GeRaceData::GetOrgSkillTable(int slot) const
{
    const int skill = GetSkillOrgId(slot, -1);
    return skill >= 1 ? zolt::GetSkillTable(static_cast<uint32_t>(skill)) : nullptr;
}

bool GeRaceData::IsOrgSkillYanShenSkill(int slot) const
{
    const SePureUnitSkillInfo& skill = GetSkillInfo(slot, -1);
    return skill.m_iOrgSkillId > 0 && skill.m_iSkillId > 0 && skill.m_iOrgSkillId != skill.m_iSkillId;
}

const SkillTable* GeRaceData::GetOrgSkillTableCheckIsYanShenSkill(int slot) const
{
    return IsOrgSkillYanShenSkill(slot) ? GetOrgSkillTable(slot) : GetSkillTable(slot);
}

int GeRaceData::TryGetUnitMaxLevel() const
{
    int levels = 0;
    for (int slot = 0; slot < kLearnedSkills; ++slot)
        if (const SkillTable* row = GetOrgSkillTableCheckIsYanShenSkill(slot)) levels += row->iSkillMaxLevel;
    return levels - 1;
}

bool GeRaceData::TryGetAllSkillLevelSum(int seat, int& sum) const
{
    for (int slot = 0; slot < kLearnedSkills; ++slot)
        sum = clampToInt(int64_t{sum} + GetSkillLevelAt(slot, seat));
    return sum >= 0;
}

void GeRaceData::SetSkillPoint(int seat)
{
    int spent = 0;
    if (!TryGetAllSkillLevelSum(seat, spent)) return;
    if (HasExclusiveItem(seat) && GetSkillLevelAt(kBigSkill, seat) >= 2) --spent; // the item gave one level
    GeRacePlayerData& player = *Exact(seat);
    player.m_iSkillPoint = player.m_iControlHeroLevel - spent;
    if (IsLocalSeat(seat)) RaiseDelayed(events::UI_Skill_Panel_Skill_Point);
}

bool GeRaceData::HasExclusiveItem(int seat) const
{
    const auto& items = OrLocal(seat)->ItemInfos;
    return std::any_of(items.begin(), items.begin() + kItemsWithSkills, [](const SePureUnitItemInfo& item) {
        return item.iItemProperty & ITEM_ITEMPROPERTY_EXCLUSIVEITEM;
    });
}

bool GeRaceData::IsPuYuan() const
{
    const MatchUnit* unit = GetSelfUnit();
    return unit && unit->GetTypeID() == String2ID("U041");
}

bool GeRaceData::IsYuanJunLingUsingState() const
{
    const int slot = FeedServices::Instance().reinforcementSkillSlot;
    return slot >= 0 && slot <= 3 && GetOriginTypeID(GetSkillTable(slot)) == String2ID("T096");
}

void GeRaceData::SetCarryFlag(int unitId, int flags)
{
    if (unitId != m_localLogicID || flags == m_carryFlag) return;
    m_carryFlag = flags;
    for (int slot = 0; slot < BHSP_TOTALSKILL; ++slot)
        SendSkillForbidChangedEvent(-1, IsSkillForbid(slot, -1), slot);
    SendItemForbidEvent();
}

/// The local hero may have been silenced before the client knew that it is the local one.
void GeRaceData::TakeCarryFlags()
{
    const MatchUnit* hero = MatchScene::Current().GetUnitByID(m_localLogicID);
    SetCarryFlag(m_localLogicID, hero ? static_cast<int>(hero->GetCarryFlag()) : 0);
}

void GeRaceData::SetSkillForbid(int seat, bool isForbidden, int slot)
{
    At(Exact(seat)->SkillInfos, slot, "slot").m_abSkillForbid = isForbidden;
    SendSkillForbidChangedEvent(seat, IsSkillForbid(slot, seat), slot);
}

void GeRaceData::SetAllSKillForbid(bool isForbidden)
{
    for (int slot = 0; slot < BHSP_TOTALSKILL; ++slot)
        SetSkillForbid(m_localPlayerIndex, isForbidden, slot);
}

bool GeRaceData::IsSkillForbid(int slot, int seat) const
{
    const bool isSilenced = m_carryFlag & (BUCF_ISFORBIDSKILL | BUCF_ISFORBIDSKILL_SELF);
    return GetSkillInfo(slot, seat).m_abSkillForbid || (isSilenced && CanSelfSkillUpdate(seat));
}

bool GeRaceData::IsSkillUsable(int slot) const { return !IsSkillForbid(slot, -1); }

} // namespace zolt
