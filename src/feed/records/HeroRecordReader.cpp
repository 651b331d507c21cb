// Reads the record of a hero.
#include "feed/records/ShowRecordReaders.h"

namespace zolt {

namespace {

template<class T, int Capacity, class ReadValue>
void ReadSlots(ByteReader& in, SlotValues<T, Capacity>& slots, ReadValue readValue)
{
    int count = 0;
    in.U8OrNone(count);
    if (!slots.Resize(count)) return in.Fail();
    for (auto& [slot, value] : slots) {
        in.U8OrNone(slot);
        readValue(value);
    }
}

void ReadItem(ByteReader& in, SePureUnitItemInfo& item)
{
    item = SePureUnitItemInfo();
    in.U32(item.iChangeFlag);
    in.U24OrNone(item.iID);
    const uint32_t flags = item.iChangeFlag;
    if (flags & SPUICF_PILECOUNT) in.I16(item.iPileCount);
    if (flags & SPUICF_USECOUNT) in.I16(item.iUseCount);
    if (flags & SPUICF_SPECIALNUM) in.I16(item.iSpecialNums);
    if (flags & SPUICF_LEVELUPITEMNUM) in.I16(item.iLevelUpNums);
    if (flags & SPUICF_OWNERPLAYER) in.I16(item.iOwnerPlay);
    if (flags & SPUICF_VALIDTIME) in.I32(item.iValidTime);
    if (flags & SPUICF_LASTVALIDTIME) in.I32(item.iLastValidTime);
    if (flags & SPUICF_DATA) in.I32(item.iData);
    if (flags & SPUICF_PACKAGEPOS) in.U8OrNone(item.iPackagePos);
    if (flags & SPUICF_BUYTIME) in.I32(item.iBuyTime);
    if (flags & SPUICF_REFRESHTIME) in.U32(item.uiRefreshTime);
    if (flags & SPUICF_RECYCLETIME) in.U32(item.uiRecycleTime);
    if (flags & SPUICF_DEADBUYIN) in.Bool(item.bDeadBuyIn);
    if (flags & SPUICF_ASCRIPTIONTIME) in.U32(item.uiAscriptionTime);
    if (flags & SPUICF_LASTUSETIME) in.I32(item.iLastUseTime);
    if (flags & SPUICF_CANSELL) in.Bool(item.bCanSell);
    if (flags & SPUICF_VALID) in.Bool(item.bValid);
    if (flags & SPUICF_PROPERTY) in.I32(item.iItemProperty);
    if (flags & SPUICF_COOLDOWN) in.U32(item.iCoolDown);
    if (flags & SPUICF_PACKAGE) in.Bool(item.bPackage);
    if (flags & SPUICF_PACKAGEVALIDTIME) in.I32(item.iPackageValidTime);
}

void ReadPetItem(ByteReader& in, SePurePetItemInfo& item)
{
    item = SePurePetItemInfo();
    in.U32(item.iChangeFlag);
    if (item.iChangeFlag & SPUICF_PILECOUNT) in.I16(item.iPileCount);
    if (item.iChangeFlag & SPUICF_BUYTIME) in.I32(item.iBuyTime);
}

template<class List, class ReadOne>
void ReadCards(ByteReader& in, List& list, ReadOne readOne)
{
    int count = 0;
    in.U8OrNone(count);
    ReadList(in, count, list, readOne);
}

} // namespace

void Read(ByteReader& in, BeShareHeroData& hero)
{
    const auto u8 = [&](auto& value) { in.U8OrNone(value); };
    const auto i16 = [&](auto& value) { in.I16(value); };
    const auto u24 = [&](auto& value) { in.U24OrNone(value); };
    const auto i32 = [&](auto& value) { in.I32(value); };
    const auto boolean = [&](auto& value) { in.Bool(value); };

    in.U32(hero.iChangeFlag, hero.iChangeFlag1);
    in.U8OrNone(hero.iSeat);

    const uint32_t first = hero.iChangeFlag;
    const uint32_t second = hero.iChangeFlag1;
    if (first & BSDCF_SELFID) in.UnitId(hero.iUnitID);
    if (first & BSDCF_MONEY) in.U24OrNone(hero.iSelfMoney, hero.iAllMoney);
    if (first & BSDCF_ENTERCDTIME) ReadSlots(in, hero.iSkillEnterCdTime, u24);
    if (first & BSDCF_ALLCDTIME) ReadSlots(in, hero.iSkillAllCdTime, u24);
    if (first & BSDCF_PILECD) ReadSlots(in, hero.iSkillPileCDTime, u24);
    if (first & BSDCF_SKILLTYPEID) ReadSlots(in, hero.iSkillTypeID, i32);
    if (first & BSDCF_ORGSKILLTYPEID) ReadSlots(in, hero.iOrgSkillTypeID, i32);
    if (first & BSDCF_SKILLLEVEL) ReadSlots(in, hero.iSkillLevel, [&](int& level) { in.U8(level); });
    if (first & BSDCF_SKILLCOUNTER) ReadSlots(in, hero.iSkillCounter, u8);
    if (first & BSDCF_SKILLMAXPILENUM) ReadSlots(in, hero.iSkillMaxPileNum, u8);
    if (first & BSDCF_SKILLACTIVE) ReadSlots(in, hero.abSkillActive, boolean);
    if (first & BSDCF_FOCUSPLAYER) in.I32(hero.iFocusPlayerID);
    if (first & BSDCF_PETID) in.I32(hero.iPetID);
    if (first & BSDCF_CONTROLUNITID) in.UnitId(hero.iControlHeroID);
    if (second & BSDCF_CONTROLTYPE) in.I16(hero.iControlType);
    if (first & BSDCF_MAGICNUM) in.F32(hero.fMagicNum);
    if (first & BSDCF_ARMOR) in.F32(hero.fArmor);
    if (first & BSDCF_MAGICARMOR) in.F32(hero.fMagicArmor);
    if (first & BSDCF_ARMORPASS) in.F32(hero.fArmorPass);
    if (first & BSDCF_MAGICPASS) in.F32(hero.fMagicPass);
    if (first & BSDCF_CAMERALOCK) in.Bool(hero.bCameraLock);
    if (first & BSDCF_ATTACKEID) in.UnitId(hero.iAttackedID);
    if (first & BSDCF_SPELLDISTANCE) ReadSlots(in, hero.aiSpellDistance, i16);
    if (first & BSDCF_EFFECTSCOPE) ReadSlots(in, hero.aiEffectScope, i16);
    if (first & BSDCF_MPCOST) ReadSlots(in, hero.aiMPCost, i16);
    if (first & BSDCF_SKILLFORBID) ReadSlots(in, hero.abSkillForbid, boolean);

    if (second & BSDCF1_PETITEM) ReadSlots(in, hero.aiPetItemTypeID, i32);
    if (second & BSDCF1_UPDATE_PETITEM)
        ReadSlots(in, hero.akUpdatePetItem, [&](auto& item) { ReadPetItem(in, item); });
    if (second & BSDCF1_ITEM) ReadSlots(in, hero.aiItemTypeID, i32);
    if (second & BSDCF1_UPDATE_ITEM)
        ReadSlots(in, hero.akUpdateItem, [&](auto& item) { ReadItem(in, item); });
    if (second & BSDCF1_XuLi_MaxTime) ReadSlots(in, hero.iSkillXuLiMaxTime, u24);
    if (second & BSDCF1_XuLi_PerfectTime) ReadSlots(in, hero.iSkillXuLiPerfectTime, u24);
    if (second & BSDCF1_XuLi_MaxLength) ReadSlots(in, hero.iSkillXuLiMaxLength, u24);
    if (second & BSDCF1_PHYSICCRITICAL) in.F32(hero.fPhysicCritical);
    if (second & BSDCF1_MAGICCRITICAL) in.F32(hero.fMagicCritical);
    if (second & BSDCF1_MAGICBLOOD) in.F32(hero.fMagicBlood);
    if (second & BSDCF1_MAGICCOST) in.F32(hero.fMagicCost);
    if (second & BSDCF1_SKILLCD) in.F32(hero.fSkillCD);
    if (second & BSDCF1_BASESTR) in.F32(hero.fBaseStr);
    if (second & BSDCF1_BASEAGI) in.F32(hero.fBaseAgi);
    if (second & BSDCF1_BASEINT) in.F32(hero.fBaseInt);
    if (second & BSDCF1_ADDSTR) in.F32(hero.fAddStr);
    if (second & BSDCF1_ADDAGI) in.F32(hero.fAddAgi);
    if (second & BSDCF1_ADDINT) in.F32(hero.fAddInt);

    if (second & BSDCF1_CARD) ReadCards(in, hero.akJinNangID, i32);
    if (second & BSDCF1_CARDITEM) {
        ReadCards(in, hero.akJinNangItemTypeID, i32);
        in.I32(hero.iCurCardTypeID);
    }
    if (second & BSDCF1_CARDSEL) {
        ReadCards(in, hero.akVecJinNangSel, boolean);
        ReadCards(in, hero.akVecJinNangSelIndex, i32);
        ReadCards(in, hero.akVecJinNangItemIndex, i32);
        in.U8OrNone(hero.iCurCardStep);
    }
    if (second & BSDCF1_CARDGET) {
        in.I16(hero.iCardRPValue);
        in.I32(hero.iCardBaoZangKa, hero.iCardTypeID, hero.iCardItemTypeID);
        in.I16(hero.iCardGetMoney);
    }
    if (second & BSDCF1_CARDUI) in.I32(hero.iCardUIFlag);
    if (second & BSDCF1_USE_LOGIC_TARGET_FACE) in.I32(hero.iUseLogicTargetFace);
    if (second & BSDCF1_SKILL_DAMAGE_PER) in.F32(hero.fSkillDamagePer);

    uint8_t last = 0; // ends the record, and has no meaning; it may be missing at the end of the message
    if (in.Left() > 0) in.U8(last);
}

} // namespace zolt
