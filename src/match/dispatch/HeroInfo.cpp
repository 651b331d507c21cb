// Stores the values of hero records, and of the records of heroes' units, in the seats. The tables have a row
// for each change flag, in the order in which the flags are applied.

#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/camera/GeRaceCamera.h"
#include "match/dispatch/RecordHandlers.h"
#include "match/registry/MatchUnits.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"

namespace zolt {

namespace {

using Race = GeRaceData;
using Hero = BeShareHeroData;
using Item = SePureUnitItemInfo;

/// A flag of a record's second word.
constexpr uint64_t Second(uint32_t flag) { return uint64_t(flag) << 32; }

constexpr bool kLocalOnly = true;

template<class Source>
struct Row
{
    uint64_t flag;
    void (*apply)(Race& race, int seat, Source& source);
    bool isLocalOnly = false;
};

template<class Record>
uint64_t FlagsOf(const Record& record)
{
    return record.iChangeFlag | Second(record.iChangeFlag1);
}

template<class Source, size_t Count>
void Apply(const Row<Source> (&rows)[Count], uint64_t flags, int seat, Source& source)
{
    Race& race = RaceData();
    const bool isLocal = seat == race.GetLocalPlayerIndex();
    for (const Row<Source>& row : rows)
        if (flags & row.flag && (isLocal || !row.isLocalOnly)) row.apply(race, seat, source);
}

// Items

struct ItemRow
{
    uint32_t flag;
    void (*apply)(Race& race, int seat, const Item& item, int slot);
};

template<auto Field, auto Setter>
void OfItem(Race& race, int seat, const Item& item, int slot)
{
    (race.*Setter)(seat, item.*Field, slot);
}

constexpr ItemRow kItemRows[] = {
    {SPUICF_PILECOUNT, OfItem<&Item::iPileCount, &Race::SetItemInfoPileCount>},
    {SPUICF_USECOUNT, OfItem<&Item::iUseCount, &Race::SetItemInfoUseCount>},
    {SPUICF_SPECIALNUM, OfItem<&Item::iSpecialNums, &Race::SetItemInfoSpecialNum>},
    {SPUICF_LEVELUPITEMNUM, OfItem<&Item::iLevelUpNums, &Race::SetItemInfoLevelUpNums>},
    {SPUICF_OWNERPLAYER, OfItem<&Item::iOwnerPlay, &Race::SetItemInfoOwnerPlayer>},
    {SPUICF_VALIDTIME, OfItem<&Item::iValidTime, &Race::SetItemInfoValidTime>},
    {SPUICF_LASTVALIDTIME, OfItem<&Item::iLastValidTime, &Race::SetItemInfoLastvalidtime>},
    {SPUICF_DATA, OfItem<&Item::iData, &Race::SetItemInfoData>},
    {SPUICF_PACKAGEPOS, OfItem<&Item::iPackagePos, &Race::SetItemInfoPackagePos>},
    {SPUICF_BUYTIME, OfItem<&Item::iBuyTime, &Race::SetItemInfoBuyTime>},
    {SPUICF_REFRESHTIME, OfItem<&Item::uiRefreshTime, &Race::SetItemInfoRefreshtime>},
    {SPUICF_RECYCLETIME, OfItem<&Item::uiRecycleTime, &Race::SetItemInfoRecycletime>},
    {SPUICF_DEADBUYIN, OfItem<&Item::bDeadBuyIn, &Race::SetItemInfoDeadBuyIn>},
    {SPUICF_ASCRIPTIONTIME, OfItem<&Item::uiAscriptionTime, &Race::SetItemInfoAscriptionTime>},
    {SPUICF_LASTUSETIME, OfItem<&Item::iLastUseTime, &Race::SetItemInfoLastUseTime>},
    {SPUICF_CANSELL, OfItem<&Item::bCanSell, &Race::SetItemInfoCanSell>},
    {SPUICF_VALID, OfItem<&Item::bValid, &Race::SetItemInfoValid>},
    {SPUICF_PROPERTY, OfItem<&Item::iItemProperty, &Race::SetItemInfoProperty>},
    {SPUICF_COOLDOWN, OfItem<&Item::iCoolDown, &Race::SetItemInfoCoolDown>},
    {SPUICF_PACKAGE, OfItem<&Item::bPackage, &Race::SetItemInfoPackage>},
    {SPUICF_PACKAGEVALIDTIME, OfItem<&Item::iPackageValidTime, &Race::SetItemInfoPackageValidTime>},
};

void UpdateItemInfo(Race& race, int seat, const Item& item, int slot)
{
    for (const ItemRow& row : kItemRows)
        if (item.iChangeFlag & row.flag) row.apply(race, seat, item, slot);
}

void UpdatePetItemInfo(Race& race, int seat, const SePurePetItemInfo& item, int slot)
{
    if (item.iChangeFlag & SPUICF_PILECOUNT) race.SetPetItemInfoPileCount(seat, item.iPileCount, slot);
    if (item.iChangeFlag & SPUICF_BUYTIME) race.SetPetItemInfoBuyTime(seat, item.iBuyTime, slot);
}

// The hero record

template<auto Field, auto Setter>
void Value(Race& race, int seat, const Hero& hero)
{
    (race.*Setter)(seat, hero.*Field);
}

template<auto Field, auto Setter>
void Slots(Race& race, int seat, const Hero& hero)
{
    for (const auto& [slot, value] : hero.*Field)
        std::invoke(Setter, race, seat, value, slot);
}

bool FitsSlot(int skill, int slot) { return skill > 0 || Race::IsRacSwapSkill(slot); }

void SetOrgSkill(Race& race, int seat, int skill, int slot)
{
    if (FitsSlot(skill, slot)) race.GetSkillInfo(slot, seat).m_iOrgSkillId = skill;
}

void SetSkill(Race& race, int seat, int skill, int slot)
{
    if (!FitsSlot(skill, slot)) return;
    race.SetSkillIDAt(seat, skill, slot);
    const SkillTable* row = GetSkillTable(static_cast<uint32_t>(skill));
    const int level = race.GetSkillLevelAt(slot, seat);
    if (row && level > 0)
        race.SetSkillManaSpend(seat, toInt(row->fManaSpend.AtLevel(level, row->fManaSpend.At(0))), slot);
}

void SetCoolDownStart(Race& race, int seat, int time, int slot)
{
    if (slot >= 0) race.SetSkillEnterCDTime(seat, time, slot);
}

void SetSkillLevels(Race& race, int seat, const Hero& hero)
{
    for (const auto& [slot, level] : hero.iSkillLevel) {
        race.SetSkillLevelAt(seat, level, slot);
        const SkillTable* row = GetSkillTable(static_cast<uint32_t>(race.GetSkillIDAt(slot, seat)));
        if (row && level != 0) race.SetSkillManaSpend(seat, GetSkillMana(*row, level - 1), slot);
    }
    race.SetSkillPoint(seat);
}

void SetOwnHero(Race& race, int, const Hero& hero)
{
    if (race.GetLocalPlayerLogicID() == hero.iUnitID) return;
    race.SetLocalPlayerLogicID(hero.iUnitID);
    Raise(events::UpdateLocalPlayer); // the hero may have a bar and an icon already
}

void SetControlledUnit(Race& race, int seat, const Hero& hero)
{
    race.SetCurrentControlID(hero.iControlHeroID);
    const bool isCountedLater = hero.iChangeFlag & BSDCF_SKILLLEVEL;
    if (!isCountedLater) race.SetSkillPoint(seat); // the hero's level may have come before
}

void SetFocus(Race& race, int, const Hero& hero)
{
    if (race.IsWatching() || hero.iFocusPlayerID == race.GetFocusPlayerID()) return;
    race.SetFocusPlayerID(hero.iFocusPlayerID);
    if (hero.iFocusPlayerID == -1)
        race.SetCurrentControlCamera(race.GetSelfUnit());
    else
        race.SetCurrentControlCamera(hero.iFocusPlayerID);
}

void LockCamera(Race&, int, const Hero& hero)
{
    constexpr float kForGood = 2147483648.0f;
    GeRaceCamera& camera = GeRaceCamera::Instance();
    camera.RemoveCommandByPriority(CameraPriority::Hold);
    if (hero.bCameraLock) camera.PushCommand(std::make_shared<HoldCameraCommand>(kForGood));
}

void SetCardGain(Race& race, int seat, const Hero& hero)
{
    race.SetCardGet(seat, hero.iCardRPValue, hero.iCardBaoZangKa);
    if (race.IsReLink()) return; // the player has read of it
    BeShareUIWindowData message;
    message.eWindowType = BWT_GET_JINNANGITEM;
    message.iShowPlayer = seat;
    message.iSkillID = hero.iCardTypeID;
    message.iID = hero.iCardItemTypeID;
    message.iValue1 = static_cast<uint32_t>(hero.iCardGetMoney);
    MatchServices::Instance().windows.showMessage(message);
}

void UseLogicFace(Race& race, int, const Hero& hero)
{
    if (hero.iUseLogicTargetFace > 0)
        race.SetUseLogciTargetFaceTime(Clock::time * 1000 + hero.iUseLogicTargetFace);
}

// clang-format off
constexpr Row<const Hero> kHeroRows[] = {
    {BSDCF_SELFID, SetOwnHero, kLocalOnly},
    {BSDCF_CONTROLUNITID, SetControlledUnit, kLocalOnly},
    {BSDCF_PETID, Value<&Hero::iPetID, &Race::SetPetID>},
    {Second(BSDCF1_PETITEM), Slots<&Hero::aiPetItemTypeID, &Race::SetPetItemTypeId>},
    {Second(BSDCF1_UPDATE_PETITEM), Slots<&Hero::akUpdatePetItem, UpdatePetItemInfo>},
    {Second(BSDCF1_ITEM), Slots<&Hero::aiItemTypeID, &Race::SetItemTypeId>},
    {Second(BSDCF1_UPDATE_ITEM), Slots<&Hero::akUpdateItem, UpdateItemInfo>},

    {BSDCF_ORGSKILLTYPEID, Slots<&Hero::iOrgSkillTypeID, SetOrgSkill>},
    {BSDCF_SKILLTYPEID, Slots<&Hero::iSkillTypeID, SetSkill>},
    {BSDCF_ENTERCDTIME, Slots<&Hero::iSkillEnterCdTime, SetCoolDownStart>},
    {BSDCF_ALLCDTIME, Slots<&Hero::iSkillAllCdTime, &Race::SetSkillAllCDTime>},
    {BSDCF_PILECD, Slots<&Hero::iSkillPileCDTime, &Race::SetSkillPileCDTime>},
    {BSDCF_SKILLLEVEL, SetSkillLevels},
    {BSDCF_SKILLCOUNTER, Slots<&Hero::iSkillCounter, &Race::SetSkillCountAt>},
    {BSDCF_SKILLMAXPILENUM, Slots<&Hero::iSkillMaxPileNum, &Race::SetSkillMaxPileNumAt>},
    {BSDCF_SPELLDISTANCE, Slots<&Hero::aiSpellDistance, &Race::SetSpellDistance>},
    {BSDCF_EFFECTSCOPE, Slots<&Hero::aiEffectScope, &Race::SetEffectScope>},
    {BSDCF_SKILLFORBID, Slots<&Hero::abSkillForbid, &Race::SetSkillForbid>},
    {BSDCF_SKILLACTIVE, Slots<&Hero::abSkillActive, &Race::SetSkillActive>},
    {BSDCF_MPCOST, Slots<&Hero::aiMPCost, &Race::SetSkillManaSpend>},
    {BSDCF_FOCUSPLAYER, SetFocus, kLocalOnly},

    {BSDCF_MAGICNUM, Value<&Hero::fMagicNum, &Race::SetPlayerMagicNum>},
    {BSDCF_ARMOR, Value<&Hero::fArmor, &Race::SetPlayerArmor>},
    {BSDCF_MAGICARMOR, Value<&Hero::fMagicArmor, &Race::SetPlayerMagicArmor>},
    {BSDCF_ARMORPASS, Value<&Hero::fArmorPass, &Race::SetPlayerArmorPass>},
    {BSDCF_MAGICPASS, Value<&Hero::fMagicPass, &Race::SetPlayerMagicPass>},
    {Second(BSDCF1_PHYSICCRITICAL), Value<&Hero::fPhysicCritical, &Race::SetPlayerPhysicCritical>},
    {Second(BSDCF1_MAGICCRITICAL), Value<&Hero::fMagicCritical, &Race::SetPlayerMagicCritical>},
    {Second(BSDCF1_MAGICBLOOD), Value<&Hero::fMagicBlood, &Race::SetPlayerMagicBlood>},
    {Second(BSDCF1_MAGICCOST), Value<&Hero::fMagicCost, &Race::SetPlayerMagicCost>},
    {Second(BSDCF1_SKILLCD), Value<&Hero::fSkillCD, &Race::SetPlayerSkillCD>},
    {BSDCF_CAMERALOCK, LockCamera},
    {BSDCF_ATTACKEID, [](Race& race, int, const Hero& hero) { race.SetTargetUnitID(hero.iAttackedID, false, true); }, kLocalOnly},
    {BSDCF_ATTACKEID, Value<&Hero::iAttackedID, &Race::SetAttackingUnitID>},
    {Second(BSDCF1_XuLi_MaxTime), Slots<&Hero::iSkillXuLiMaxTime, &Race::SetXuLiMaxTime>},
    {Second(BSDCF1_XuLi_PerfectTime), Slots<&Hero::iSkillXuLiPerfectTime, &Race::SetXuLiPerfectTime>},
    {Second(BSDCF1_XuLi_MaxLength), Slots<&Hero::iSkillXuLiMaxLength, &Race::SetXuLiMaxHeight>},
    {Second(BSDCF1_BASESTR), Value<&Hero::fBaseStr, &Race::SetPlayerBaseStr>},
    {Second(BSDCF1_BASEAGI), Value<&Hero::fBaseAgi, &Race::SetPlayerBaseAgi>},
    {Second(BSDCF1_BASEINT), Value<&Hero::fBaseInt, &Race::SetPlayerBaseInt>},
    {Second(BSDCF1_ADDSTR), Value<&Hero::fAddStr, &Race::SetPlayerAddStr>},
    {Second(BSDCF1_ADDAGI), Value<&Hero::fAddAgi, &Race::SetPlayerAddAgi>},
    {Second(BSDCF1_ADDINT), Value<&Hero::fAddInt, &Race::SetPlayerAddInt>},
    {BSDCF_MONEY, Value<&Hero::iSelfMoney, &Race::SetPlayerMoney>},
    {BSDCF_MONEY, Value<&Hero::iAllMoney, &Race::SetPlayerAllMoney>},

    {Second(BSDCF1_CARD), Value<&Hero::akJinNangID, &Race::SetCard>, kLocalOnly},
    {Second(BSDCF1_CARDITEM), [](Race& race, int seat, const Hero& hero) {
         race.SetCardItem(seat, hero.akJinNangItemTypeID, hero.iCurCardTypeID);
     }, kLocalOnly},
    {Second(BSDCF1_CARDSEL), [](Race& race, int seat, const Hero& hero) {
         race.SetCardSelect(seat, hero.akVecJinNangSel, hero.akVecJinNangSelIndex, hero.akVecJinNangItemIndex, hero.iCurCardStep);
     }, kLocalOnly},
    {Second(BSDCF1_CARDGET), SetCardGain, kLocalOnly},
    {Second(BSDCF1_USE_LOGIC_TARGET_FACE), UseLogicFace, kLocalOnly},
    {Second(BSDCF1_SKILL_DAMAGE_PER), Value<&Hero::fSkillDamagePer, &Race::SetPlayerSkillDamagePer>},
    {Second(BSDCF_CONTROLTYPE), Value<&Hero::iControlType, &Race::SetControlType>},
    {Second(BSDCF_CONTROLTYPE), [](Race&, int, const Hero& hero) { Raise(events::ControlTypeChanged, hero.iControlType); }, kLocalOnly},
};
// clang-format on

// The hero's unit

template<auto Getter, auto Setter>
void Mirror(Race& race, int seat, GeUnit& unit)
{
    (race.*Setter)(seat, (unit.*Getter)());
}

template<auto Getter, auto Setter>
void MirrorWhole(Race& race, int seat, GeUnit& unit)
{
    (race.*Setter)(seat, toInt((unit.*Getter)()));
}

template<auto Getter, auto Field>
void MirrorOwn(Race& race, int, GeUnit& unit)
{
    race.*Field = (unit.*Getter)();
}

void MirrorType(Race& race, int seat, GeUnit& unit)
{
    race.SetCurrentControlHero(seat, static_cast<int>(unit.GetTypeID()));
}

void MirrorAttackInterval(Race& race, int seat, GeUnit& unit)
{
    race.SetAttackCd(seat, unit.GetAttackCD() < 1 ? unit.GetOrgAttackCD() : unit.GetAttackCD());
    race.SetAttackSpeed(seat);
}

constexpr Row<GeUnit> kUnitRows[] = {
    {BSUDCF_TYPEID, MirrorType},
    {BSUDCF_UNITLEVEL, Mirror<&GeUnit::GetLevel, &Race::SetControlHeroLevel>},
    {BSUDCF_MAXHP, MirrorWhole<&GeUnit::GetMaxHp, &Race::SetPlayerMaxHp>},
    {BSUDCF_MAXHP, MirrorOwn<&GeUnit::GetMaxHp, &Race::fMaxHp>, kLocalOnly},
    {BSUDCF_MAXMP, MirrorWhole<&GeUnit::GetMaxMp, &Race::SetPlayerMaxMp>},
    {BSUDCF_MAXMP, MirrorOwn<&GeUnit::GetMaxMp, &Race::fMaxMp>, kLocalOnly},
    {BSUDCF_CURHP, MirrorWhole<&GeUnit::GetCurHp, &Race::SetPlayerCurrentHp>},
    {BSUDCF_MOVESPEED, Mirror<&GeUnit::GetMoveSpeed, &Race::SetMoveSpeed>, kLocalOnly},
    {BSUDCF_CURMP, MirrorWhole<&GeUnit::GetCurMp, &Race::SetPlayerCurrentMp>},
    {BSUDCF_REGENHP, MirrorOwn<&GeUnit::GetRegenHp, &Race::fRegenHP>, kLocalOnly},
    {BSUDCF_REGENMP, MirrorOwn<&GeUnit::GetRegenMp, &Race::fRegenMP>, kLocalOnly},
    {BSUDCF_ATTACKCD, MirrorAttackInterval},
    {BSUDCF_SHELD, MirrorOwn<&GeUnit::GetShield, &Race::fShild>, kLocalOnly},
    {Second(BSUDCF_CAMP), [](Race& race, int, GeUnit& unit) { race.SetSelfCamp(unit.GetCamp()); },
     kLocalOnly},
    {Second(BSUDCF_MINDAMAGE), Mirror<&GeUnit::GetMinDamage, &Race::SetMinDamage>, kLocalOnly},
    {Second(BSUDCF_MAXDAMAGE), Mirror<&GeUnit::GetMaxDamage, &Race::SetMaxDamage>, kLocalOnly},
    {Second(BSUDCF_ADDDAMAGE), Mirror<&GeUnit::GetAddDamage, &Race::SetAddDamage>, kLocalOnly},
};

/// Tells a seat and its hero's unit about each other when both are known. Either may come first.
void Join(Race& race, int seat, GeUnit& unit)
{
    Apply(kUnitRows, FlagsOf(unit.Data), seat, unit);
    race.RepeatDeath(seat);
}

void SetAppearance(Race& race, const BeShareUnitData& record)
{
    if (!Race::CheckId(record.iPlayer)) return;
    race.SetPlayerSkin(record.iPlayer, record.dwHeroSkinID);
    race.SetUnlockSkin(record.iPlayer, record.dwUnlockSkin);
    race.SetEquipItem(record.iPlayer, record.akEquipItem);
    race.UpdateRaceShowInfo(record.iPlayer, record.dwSkillEffectIndex);
}

} // namespace

void LogicUpdateHeroInfo(const BeShareHeroData& hero) { Apply(kHeroRows, FlagsOf(hero), hero.iSeat, hero); }

void LogicUpdateUnitInfoWithContext(const UpdateUnitDataContext& context, const BeShareUnitData& record)
{
    Race& race = RaceData();
    GeUnitMgr& units = GeUnitMgr::Instance();
    if (record.iChangeFlag & BSUDCF_REFRESH_INFO) SetAppearance(race, record);
    const bool isKnown = units.GetUnitByID(record.iUnitLogicID);
    units.LogicUpdateUnitDataWithContext(context, record);

    int seat = 0;
    GeUnit* unit = units.GetUnitByID(record.iUnitLogicID);
    if (!unit || !race.TryGetUnitSeat(record.iUnitLogicID, seat)) return;
    if (!isKnown) return Join(race, seat, *unit);
    Apply(kUnitRows, FlagsOf(record), seat, *unit);
}

void SeatHero(int seat, int hero)
{
    Race& race = RaceData();
    const bool isNew = race.GetHeroIDBySeat(seat) != hero;
    race.SetPlayerLogicID(seat, hero);
    GeUnit* unit = isNew && Race::CheckId(seat) ? FindUnit(hero) : nullptr;
    if (!unit) return;
    Raise(events::AddUnit, *unit); // the windows didn't know whose it was
    Join(race, seat, *unit);
}

} // namespace zolt
