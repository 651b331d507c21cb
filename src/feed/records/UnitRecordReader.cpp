// Reads the record of a unit.
#include "feed/records/ShowRecordReaders.h"

namespace zolt {

namespace {

void ReadEquipment(ByteReader& in, std::vector<SePtlEquipItem>& items)
{
    int16_t count = 0;
    in.I16(count);
    ReadList(in, count, items, [&](SePtlEquipItem& item) {
        in.U32(item.dwItemTypeID, item.dwCardTypeID, item.dwStrengthenTypeID, item.dwRandomID);
    });
}

void ReadGoods(ByteReader& in, std::vector<SeShopItemData>& goods)
{
    int16_t count = 0;
    in.I16(count);
    ReadList(in, count, goods, [&](SeShopItemData& item) {
        in.I16(item.iPos);
        in.I32(item.iTypeID);
        in.U8(item.iCurStorage);
        in.I32(item.iStockTime);
    });
}

void ReadColors(ByteReader& in, std::vector<std::pair<uint32_t, uint32_t>>& colors)
{
    int count = 0;
    in.U8OrNone(count);
    for (int i = 0; i < count && in.IsOk(); ++i) {
        uint32_t key = 0, color = 0;
        in.U32(key, color);
        const auto known =
            std::find_if(colors.begin(), colors.end(), [&](auto& c) { return c.first == key; });
        if (known != colors.end())
            known->second = color;
        else
            colors.emplace_back(key, color);
    }
}

} // namespace

void Read(ByteReader& in, BeShareUnitData& unit)
{
    in.U32(unit.iChangeFlag);
    in.UnitId(unit.iUnitLogicID);

    const uint32_t first = unit.iChangeFlag;
    const uint32_t path = BSUDCF_PATHFINDER | BSUDCF_PATHFINDERSUCESS | BSUDCF_STOPPATHFIND;
    if (first & BSUDCF_TYPEID) in.U32(unit.iUnitTypeID);
    if (first & BSUDCF_POSX) in.I16(unit.fPosX, unit.fPosY);
    if (first & BSUDCF_FACE) in.Hundredths(unit.fFace);
    if (first & BSUDCF_TARGET_FACE) in.TenThousandths(unit.fTarFace);
    if (first & BSUDCF_CURHP) in.U32(unit.fCurHp);
    if (first & BSUDCF_MAXHP) in.U32(unit.fMaxHp);
    if (first & BSUDCF_REGENHP) in.I16(unit.fRegenHP);
    if (first & BSUDCF_ATTACKCD) in.I16(unit.iAttackCD);
    if (first & BSUDCF_UNITLEVEL) in.U8OrNone(unit.iUnitLevel);
    if (first & BSUDCF_CURMP) in.U24OrNone(unit.fCurMp);
    if (first & BSUDCF_MAXMP) in.U24OrNone(unit.fMaxMp);
    if (first & BSUDCF_REGENMP) in.I16(unit.fRegenMp);
    if (first & BSUDCF_MOVESPEED) in.I16(unit.fMoveSpeed);
    if (first & BSUDCF_MORPH) in.U8OrNone(unit.eMorphType);
    if (first & BSUDCF_GUANKAFLAG) in.I16(unit.iGuankaFlag);
    if (first & BSUDCF_FLAG) in.U32(unit.iFlag);
    if (first & BSUDCF_CARRYFLAG) in.U32(unit.iUnitCarryFlag);
    if (first & BSUDCF_INVISFLAG) in.U32(unit.iUnitInvisibleFlag);
    if (first & BSUDCF_ACTIONNAME) {
        int action = 0;
        in.U8(action);
        if (action <= BAN_ActionNum) unit.eActionName = action;
    }
    if (first & BSUDCF_ACTIONTIME) in.I16(unit.iActionAllTime);
    if ((first & path) == path) in.U8OrNone(unit.iPathSucessTime);
    if (first & BSUDCF_EXP) in.I16(unit.iExp);
    if (first & BSUDCF_SHELD) in.I16(unit.fShild);
    if (first & BSUDCF_CLIENTFLAG) in.U8OrNone(unit.iClientFlag);
    if (first & BSUDCF_BEDAMAGED) in.UnitId(unit.iBeDamageAttackerID);
    if (first & BSUDCF_ACTIONTYPE) in.U8OrNone(unit.eActionType);
    if (first & BSUDCF_REFRESH_INFO) {
        in.U32(unit.dwHeroSkinID, unit.dwSkillEffectIndex, unit.dwUnlockSkin);
        ReadEquipment(in, unit.akEquipItem);
        ReadEquipment(in, unit.akOtherPets);
    }

    in.U32(unit.iChangeFlag1);
    const uint32_t second = unit.iChangeFlag1;
    if (second & BSUDCF_ATTACKRANGE) in.I16(unit.fAttackRange);
    if (second & BSUDCF_POSZ) in.I16(unit.fPosZ);
    if (second & BSUDCF_SCALE) in.Hundredths(unit.fScale);
    if (second & BSUDCF_CHANGE_SCALE) in.Hundredths(unit.fScale);
    if (second & BSUDCF_BACKTYPEID) in.U32(unit.iBackTypeID);
    if (second & BSUDCF_CHANGE_DAMAGE_EFFECT) in.I16(unit.iBeDamageEffectID);
    if (second & BSUDCF_CAMP) in.U8OrNone(unit.iCamp);
    if (second & BSUDCF_TRANS_TIME) in.I16(unit.iTransTime);
    if (second & BSUDCF_MINDAMAGE) in.F32(unit.fMinDamage);
    if (second & BSUDCF_MAXDAMAGE) in.F32(unit.fMaxDamage);
    if (second & BSUDCF_ADDDAMAGE) in.F32(unit.fAddDamage);
    if (second & BSUDCF_SKILLDAMAGEPER) in.Hundredths(unit.fSkillDamagePer);
    if (second & BSUDCF_DECCDTIME) in.Hundredths(unit.fDecCDTime);
    if (second & BSUDCF_ENEMYANTIMAGIC) in.Hundredths(unit.fEnemyAntiMagic);
    if (second & BSUDCF_ANTIPHYSIC) in.Hundredths(unit.fAntiPhysic);
    if (second & BSUDCF_PLAYER) in.U8OrNone(unit.iPlayer);
    if (second & BSUDCF_SELLITEM) ReadGoods(in, unit.akSellItem);
    if (second & BSUDCF_BUFCOLOR) ReadColors(in, unit.kPureMapChangeColor);
    if (second & BSUDCF_MOVETYPE) in.U8OrNone(unit.iMoveType);
    if (second & BSUDCF_MAGICSHELD) in.F32(unit.fMagicShild);
    if (second & BSUDCF_MAGICARMOR) in.Hundredths(unit.fMagicArmor);
    if (second & BSUDCF_ACTION_LOOP) in.Bool(unit.bActionLoop);
    if (second & BSUDCF_VISIONRANGE) in.U24OrNone(unit.iVisionRange);
    if (second & BSUDCF_CREATETIME) in.U24OrNone(unit.iUnitCreateTime);
    if (second & BSUDCF_ALLLIVETIME) in.U24OrNone(unit.iAllLiveTime);
}

} // namespace zolt
