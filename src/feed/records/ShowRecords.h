#pragma once

#include <ShowData.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <string>
#include <utility>
#include <vector>

/// The records of the show data, as the match's scene receives them. Most contain only changes: the fields
/// whose change flags are set were sent, the others have their initial values. Positions are in centimetres
/// of the match, times in milliseconds, type ids are four packed characters, and -1 means none.
namespace zolt {

/// Values for some of a hero's slots, in the order in which they were sent.
template<class T, int Capacity>
class SlotValues
{
public:
    using Entry = std::pair<int32_t, T>; // slot, value

    SlotValues() = default;
    SlotValues(const SlotValues& other) { *this = other; }
    SlotValues& operator=(const SlotValues& other)
    {
        m_count = other.m_count;
        std::copy(other.begin(), other.end(), m_entries.begin());
        return *this;
    }

    /// Makes room for `count` entries, which the caller then fills in; false when they don't fit.
    bool Resize(int count)
    {
        if (count > Capacity) return false;
        m_count = std::max(count, 0);
        return true;
    }

    auto begin() { return m_entries.begin(); }
    auto end() { return m_entries.begin() + m_count; }
    auto begin() const { return m_entries.begin(); }
    auto end() const { return m_entries.begin() + m_count; }

private:
    int m_count = 0;
    std::array<Entry, Capacity> m_entries;
};

template<class T>
using SkillValues = SlotValues<T, BHSP_TOTALSKILL>;

struct SeShopItemData
{
    static constexpr bool kIsValue = true;

    int32_t iPos = 0;
    int32_t iTypeID = 0;
    int32_t iCurStorage = 0;
    int32_t iStockTime = 0; // until it is restocked

    bool operator==(const SeShopItemData&) const = default;
};

struct SePtlEquipItem
{
    static constexpr bool kIsValue = true;

    uint32_t dwItemTypeID = 0;
    uint32_t dwCardTypeID = 0;
    uint32_t dwStrengthenTypeID = 0;
    uint32_t dwRandomID = 0;
};

struct SePtlPetSkill
{
    uint32_t dwSkillID = 0;
    uint8_t bySkillLvl = 0;
};

/// The changes of one unit.
struct BeShareUnitData
{
    uint32_t iChangeFlag = 0;  // BeShareUnitDataChangeFlag
    uint32_t iChangeFlag1 = 0; // BeShareUnitDataChangeFlag1
    int32_t iUnitLogicID = 0;
    uint32_t iUnitTypeID = 0;
    uint32_t iBackTypeID = 0; // the unit's own type behind a transformation
    int32_t iCamp = 0;
    int32_t iPlayer = -1; // seat of the owner
    int32_t iUnitLevel = 1;
    int32_t iExp = 0;

    float fPosX = 0, fPosY = 0, fPosZ = 0;
    float fTargetX = 0, fTargetY = 0;
    float fFace = 0;
    float fTarFace = 0; // the facing to turn to
    float fScale = 1;
    float fMoveSpeed = 0;
    int32_t iMoveType = 0;
    int32_t iPathSucessTime = 0;
    int32_t iTransTime = 0;

    float fCurHp = 0, fMaxHp = 0, fRegenHP = 0;
    float fCurMp = 0, fMaxMp = 0, fRegenMp = 0;
    float fShild = 0, fMagicShild = 0;
    float fAttackRange = 0, fPreAttack = 0;
    float fMinDamage = 0, fMaxDamage = 0, fAddDamage = 0, fSkillDamagePer = 0;
    float fMagicArmor = 0, fAntiPhysic = 0, fEnemyAntiMagic = 0;
    float fDecCDTime = 0;
    int32_t iAttackCD = 0;
    int32_t iBeDamageAttackerID = 0;
    int32_t iBeDamageEffectID = 0;

    uint32_t iFlag = 0;              // BeUnitFlag
    uint32_t iOtherFlag = 0;         // BeUnitOtherFlag; never sent
    uint32_t iUnitCarryFlag = 0;     // BeUnitCarryFlag
    uint32_t iClientFlag = 0;        // BeUnitClientFlag
    uint32_t iGuankaFlag = 0;        // BeUnitGuankaFlag
    uint32_t iUnitInvisibleFlag = 0; // a bit for each camp that sees it all the same

    int32_t eActionName = 0; // BeActionName
    int32_t iActionAllTime = 0;
    bool bActionLoop = false;
    int32_t eActionType = 0; // BeUnitAction
    int32_t eMorphType = 0;  // BeUnitMorphType

    int32_t iVisionRange = 0;
    int32_t iGrassIndex = 0;
    int32_t iUpdateTime = 0;
    int32_t iFightTime = 0;
    int32_t iUnitCreateTime = 0;
    int32_t iAllLiveTime = 0;

    uint32_t dwHeroSkinID = 0;
    uint32_t dwSkillEffectIndex = 0;
    uint32_t dwUnlockSkin = 0;
    std::vector<SePtlEquipItem> akEquipItem;
    std::vector<SePtlEquipItem> akOtherPets;
    std::vector<SeShopItemData> akSellItem;
    std::vector<std::pair<uint32_t, uint32_t>> kPureMapChangeColor; // key and colour, each key once
};

/// The changes of the item in a slot.
struct SePureUnitItemInfo
{
    static constexpr bool kIsValue = true;

    uint32_t iChangeFlag = 0; // SePureUnitItemChangeFlag
    int32_t iID = 0;
    int32_t iTypeID = 0;
    int32_t iPileCount = 0;
    int32_t iUseCount = 0;
    int32_t iSpecialNums = 0;
    int32_t iLevelUpNums = 0;
    int32_t iOwnerPlay = -1;
    int32_t iValidTime = 0;
    int32_t iLastValidTime = 0;
    int32_t iData = 0;
    int32_t iPackagePos = 0;
    int32_t iBuyTime = 0;
    uint32_t uiRefreshTime = 0xFFFFFFFF;
    uint32_t uiRecycleTime = 0xFFFFFFFF;
    bool bDeadBuyIn = false;
    uint32_t uiAscriptionTime = 0;
    int32_t iLastUseTime = 0;
    bool bCanSell = false;
    bool bValid = false;
    int32_t iItemProperty = 0;
    uint32_t iCoolDown = 0;
    bool bPackage = false;
    int32_t iPackageValidTime = 0;
};

struct SePurePetItemInfo
{
    uint32_t iChangeFlag = 0; // SePureUnitItemChangeFlag, pile count and buy time only
    int32_t iPileCount = 0;
    int32_t iBuyTime = 0;
};

/// The changes of a seat's hero that aren't in the record of its unit.
struct BeShareHeroData
{
    uint32_t iChangeFlag = 0;  // BeSelfDataChangeFlag
    uint32_t iChangeFlag1 = 0; // BeSelfDataChangeFlag1
    int32_t iSeat = 0;
    int32_t iUnitID = 0;
    int32_t iSelfMoney = 0, iAllMoney = 0;
    int32_t iFocusPlayerID = 0;
    int32_t iPetID = 0;
    int32_t iControlHeroID = 0; // the unit that the seat controls
    int32_t iControlType = 0;
    int32_t iAttackedID = 0;
    bool bCameraLock = false;
    int32_t iUseLogicTargetFace = 0;

    float fMagicNum = 0, fSkillDamagePer = 0;
    float fArmor = 0, fMagicArmor = 0, fArmorPass = 0, fMagicPass = 0;
    float fPhysicCritical = 0, fMagicCritical = 0, fMagicBlood = 0, fMagicCost = 0, fSkillCD = 0;
    float fBaseStr = 0, fBaseAgi = 0, fBaseInt = 0;
    float fAddStr = 0, fAddAgi = 0, fAddInt = 0;

    SkillValues<int32_t> iSkillEnterCdTime; // when the cooldown began
    SkillValues<int32_t> iSkillAllCdTime;   // how long it lasts
    SkillValues<int32_t> iSkillPileCDTime;
    SkillValues<int32_t> iSkillTypeID;
    SkillValues<int32_t> iOrgSkillTypeID; // before a replacement
    SkillValues<int32_t> iSkillLevel;
    SkillValues<int32_t> iSkillCounter;
    SkillValues<int32_t> iSkillMaxPileNum;
    SkillValues<bool> abSkillActive;
    SkillValues<bool> abSkillForbid;
    SkillValues<int32_t> aiSpellDistance;
    SkillValues<int32_t> aiEffectScope;
    SkillValues<int32_t> aiMPCost;
    SkillValues<int32_t> iSkillXuLiMaxTime; // charging up
    SkillValues<int32_t> iSkillXuLiPerfectTime;
    SkillValues<int32_t> iSkillXuLiMaxLength;

    SlotValues<int32_t, 12> aiItemTypeID;
    SlotValues<SePureUnitItemInfo, 12> akUpdateItem;
    SlotValues<int32_t, 6> aiPetItemTypeID;
    SlotValues<SePurePetItemInfo, 6> akUpdatePetItem;

    std::vector<int32_t> akJinNangID; // the cards on offer
    std::vector<int32_t> akJinNangItemTypeID;
    std::vector<bool> akVecJinNangSel;
    std::vector<int32_t> akVecJinNangSelIndex;
    std::vector<int32_t> akVecJinNangItemIndex;
    int32_t iCurCardTypeID = 0;
    int32_t iCurCardStep = 0;
    int32_t iCardRPValue = 0;
    int32_t iCardBaoZangKa = 0;
    int32_t iCardTypeID = 0;
    int32_t iCardItemTypeID = 0;
    int32_t iCardGetMoney = 0;
    int32_t iCardUIFlag = 0;
};

/// The changes of one effect.
struct BeShareEffectData
{
    uint32_t iChangeFlag = 0;  // BeEffectChangeFlag
    uint32_t iChangeFlag1 = 0; // BeEffectChangeFlag1
    int32_t iEffectLogicID = 0;
    int32_t eRace = 0; // BeEffectRace
    int32_t iModleName = 0;
    int32_t iSkinID = 0;
    int32_t iOwnUnitID = 0;
    int32_t iTarUnitID = 0;
    int32_t iBackUnitID = 0;
    int32_t iCamp = 0;
    int32_t iShowGroup = 0;
    int32_t iShowPlayer = -1;
    int32_t iAlphaToCamp = 0;

    float fPosX = 0, fPosY = 0, fPosZ = 0;
    float fTarX = 0, fTarY = 0, fTarZ = 0;
    float fBackX = 0, fBackY = 0, fBackZ = 0; // where it returns to
    float fCtrlPosX1 = 0, fCtrlPosY1 = 0, fCtrlPosZ1 = 0;
    float fCtrlPosX2 = 0, fCtrlPosY2 = 0, fCtrlPosZ2 = 0;
    float fFace = 0, fPitch = 0;
    float fScale = 1;
    float fMoveSpeed = 0;
    float fMissileArc = 0;
    float fCycleAngel = 0;
    float fCycleRadius = 50;

    uint32_t iProperty = 0; // BeEffectProperty
    uint32_t iFlag = 0;     // BeEffectFlag
    int32_t eAttach = 0;    // BeAttachPos
    int32_t eTarAttach = 0; // BeAttachPos
    int32_t iMaxAttachNum = 0;
    int32_t eCurveStyle = BECS_COUNT;
    int32_t eCurveType = BECT_COUNT;
    int32_t iBumpCount = 0;

    int32_t iUpdateTime = 0;
    int32_t iMoveTime = 0;
    int32_t iWaitTime = 0;
    int32_t iActionTime = 0;
    int32_t iBirthTime = 0;
};

struct BeShareBufferData
{
    uint32_t iChangeFlag = 0; // BeShareBufChangeFlag
    int32_t iBufferLogicID = 0;
    int32_t iBufferTypeID = 0;
    int32_t iRemoveTime = -1;
    int32_t iSkinID = 0;
    bool bDeathRemove = false;
    int32_t iUnitID = 0; // who gave the buff
    int32_t iEffectFile = 0;
    float fEffectScale = 0;
};

/// A line between two ends, each a unit, an effect or a point.
struct BeShareChainEffectData
{
    uint32_t iChangeFlag = 0; // BeShareChainEffectDataChangeFlag
    int32_t iChainID = 0;
    int32_t iType = 0;
    int32_t eSrcType = BCTF_UNIT;
    int32_t eTarType = BCTF_UNIT;
    int32_t iSrcUnitID = 0;
    int32_t eSrcAttach = BAP_Chain01_Ref;
    int32_t iTarUnitID = 0;
    float fSrcX = 0, fSrcY = 0, fSrcZ = 0;
    float fDstX = 0, fDstY = 0, fDstZ = 0;
    float fWidth = -1;
    uint32_t kColor = 0xFFFFFFFF; // alpha in the highest byte
    int32_t iEffectID = 0;
    int32_t iSkinID = 0;
    int32_t iRemoveTime = 0;
    int32_t iConnectBufferID = 0;
    int32_t iConnectUnitID = 0;
};

/// A model attached to a unit.
struct BeShareAttachData
{
    int32_t iUnitLogicID = 0;
    int32_t iRemoveTime = 0;
    bool bChangeFace = true; // turns with the unit
    bool bRemove = false;
    bool bRandFace = false;
    int32_t iModleName = 0;
    int32_t eAttachTo = 0; // BeAttachPos
    float fScale = 1;
    int32_t iSkinID = 0;
};

struct BeShareKillHeroData
{
    int32_t iAttackerID = 0;
    int32_t iDeathID = 0;
    int32_t iRevengeNum = 0;
    int32_t eType = BKT_NONE;
    std::vector<int32_t> aiAssistTypeID;
    int32_t iComboKill = 0;
    int32_t iAttackerContinueKill = 0;
    int32_t iAttackedComboKills = 0;
    int32_t iAttackerCamp = 0;
    int32_t iAttackerTypeID = 0;
    int32_t iAttackerGroupComboKill = 0;
};

/// A number that floats up from a unit.
struct BeShareDamageData
{
    int32_t eType = BSDT_DAMAGE;
    int32_t iAttackerID = 0;
    int32_t iUnitID = 0;
    int32_t iDamageType = 0;
    float fValue = 0;
    int32_t iShareExp = 0;
    int32_t eShakeType = NONE_SHAKE;
    int32_t iShakeCameraID = 0;
};

/// An item that lies on the map.
struct BeShareMapItemData
{
    uint32_t iChangeFlag = 0; // BeShareMapItemChangeFlag
    int32_t iLogicID = 0;
    int32_t iItemTypeID = 0;
    float fPosX = 0, fPosY = 0;
    bool bRemove = false;
    int32_t iOwnPlayer = -1;
    int32_t iShowGroup = -1;
    int32_t iShowPlayer = -1;
};

/// A point on the minimap.
struct BeShareMapPointData
{
    uint32_t iChangeFlag = 0; // BeShareMapPointChangeFlag
    int32_t iID = 0;
    int32_t iTypeID = 0;
    int32_t iCamp = 0;
    float fPosX = 0, fPosY = 0;
};

/// A message to the windows of the match. The meaning of its values depends on the window.
struct BeShareUIWindowData
{
    int32_t eWindowType = 0; // BeUiWindowType
    int32_t iID = 0;
    int32_t iSkillID = 0;
    int32_t iRemoveTime = 0;
    int32_t iResID = 0;
    uint64_t ullResID = 0;
    int32_t iUnitID = -1;
    bool bRemove = false;
    uint32_t iValue1 = 0;
    float fValue1 = 0, fValue2 = 0, fValue3 = 0, fValue4 = 0;
    int32_t iShowGroup = -1;
    int32_t iShowPlayer = -1;
    float fHeight = 80;
    std::string kDebugStr;
    std::vector<int32_t> aiDatas;
};

/// A value that is stored with a unit under a key. The record sets or erases it.
struct BeUserDataOperate
{
    int32_t iType = BUDOT_SET;
    int32_t iData = 0; // the key
    int32_t iDataType = BUDT_INT;
    int32_t iValue = 0;
    float fValue = 0;
};

/// Flags of a unit that only scripts set.
enum BeUnitOtherFlag : uint32_t
{
    BUOF_72BIAN = 0x1,
    BUOF_SPECIAL_RELIVE = 0x2,
    BUOF_CANNT_TP = 0x4,
    BUOF_WEIYI = 0x8,
    BUOF_AREA = 0x10,
    BUOF_SHOUWEI = 0x20,
    BUOF_ATK_NOCD = 0x40,
    BUOF_IGNORE_DIVISIVE = 0x80,
    BUOF_NEEDREFRESHITEM = 0x100,
    BUOF_CANNOT_WEIYI = 0x200,
    BUOF_NODISTANCE_SHOP = 0x400,
    BUOF_FELLOW = 0x800,
    BUOF_CANT_AUTOBETARGET = 0x1000,
    BUOF_ONLYATTACKBUILD = 0x2000,
    BUOF_CANT_DIZZY = 0x4000,
    BUOF_NEVEDEATH = 0x8000,
    BUOF_SPELL_DELAY = 0x10000,
    BUOF_IGNORE_SPLAHS = 0x20000,
    BUOF_BUILDING_TURN = 0x40000,
    BUOF_GUT_EATHOTHER = 0x80000,
    BUOF_AREA_SELF = 0x100000,
    BUOF_SPELL_XULI_SKILL = 0x200000,
    BUF_NEEDRECYCLEITEM = 0x400000,
    BUF_BUYLIVE = 0x800000
};

} // namespace zolt
