#pragma once

#include "base/math/Geometry.h"
#include "base/math/Numbers.h"
#include "feed/MatchScene.h"
#include "feed/race/GeRacePlayerData.h"
#include "feed/records/ShowRecords.h"
#include "tables/rows/UnitTable.h"

#include <string>

namespace zolt {

/// Flags that the client itself sets on a unit.
struct GePureFlag
{
    enum : uint32_t
    {
        StartPathFinder = 0x1,      // walks
        NoPathFinderCurFrame = 0x2, // was placed in this logic frame
        NoCalHPCurFrame = 0x4,
        NoCalMPCurFrame = 0x8,
        TowerDamageHero = 0x10, // a tower that has just shot at the local hero
        YinShen = 0x20,         // hidden
        TouMing = 0x40,         // transparent
        JiFei = 0x80,
        JiTui = 0x100,
        NotInVision = 0x200,
        NeedUpdateTuoZhan = 0x400,
        SkillTouMing = 0x800, // half transparent
        LastUpdatePos = 0x1000
    };
};

/// The carry flags under which a unit doesn't obey the joystick.
constexpr uint32_t kHeldInPlace =
    BUCF_CANNOTMOVE | BUCF_DIZZY | BUCF_CANNOTCONTROL | BUCF_CANNOTCONTROL_SELF | BUCF_CANNOTMOVE_SELF;

/// The last values that the client received for a unit. Positions are logic centimetres, times milliseconds
/// of the match.
struct UnitValues
{
    BeShareUnitData Data{.iCamp = -1}; // its change flags name all values that have come

    int m_iLogicID = 0;
    const UnitTable* m_kTableData = nullptr; // null after a morph into an unknown type
    uint32_t m_uiClass = UNIT_CLASSTYPE_HERO;
    uint32_t m_iPureFlag = 0;
    int m_dwFightTime = 0;
    int m_iDeathStartTime = 0;                      // 0 while it lives
    int m_iDeathBeginTime = 0, m_iDeathEndTime = 0; // the time between death and respawn
    bool m_BFirstShowHpBar = false;

    float DeathDownEndZ = 0; // the height to which its corpse sinks
    float m_eddy = 0;        // its angle in an orbit; 0 until it is placed
    int iVisitMark = 0;      // for scripts
};

/// The getters that need only a unit's last record and its row, and the setters that raise events about
/// changes.
class UnitState : public MatchUnit, public UnitValues
{
public:
    int GetID() const final { return m_iLogicID; }
    uint32_t GetTypeID() const final { return Data.iUnitTypeID; }
    int GetCamp() const final { return Data.iCamp; }
    int GetPlayer() const final { return Data.iPlayer; }
    bool IsPlayer() const { return Seats::CheckId(Data.iPlayer); }
    /// Whether this is the local player's hero. The player may control another unit for a while.
    bool IsLocalPlayer() const;
    bool IsControlled() const;

    // Flags: all given bits are set

    bool HasFlag(uint32_t bits) const { return (Data.iFlag & bits) == bits; }
    bool HasClientFlag(uint32_t bits) const { return (Data.iClientFlag & bits) == bits; }
    bool HasUnitCarryFlag(uint32_t bits) const { return (Data.iUnitCarryFlag & bits) == bits; }
    bool HasUnitGuankaFlag(uint32_t bits) const { return (Data.iGuankaFlag & bits) == bits; }
    bool HasOtherFlag(uint32_t bits) const { return (Data.iOtherFlag & bits) == bits; }
    bool HasPureFlag(uint32_t bits) const { return (m_iPureFlag & bits) == bits; }
    bool HasUnitInvisibleFlag(int camp) const { return Data.iUnitInvisibleFlag >> (camp & 31) & 1; }
    bool HasProperty(uint32_t bits) const { return m_kTableData && (Row().uiProperty & bits) == bits; }
    void SetPureFlag(uint32_t bits) { m_iPureFlag |= bits; }
    void ClrPureFlag(uint32_t bits) { m_iPureFlag &= ~bits; }
    uint32_t GetCarryFlag() const final { return Data.iUnitCarryFlag; }

    bool IsDead() const final { return HasFlag(BUF_DEAD); }
    bool IsGhost() const { return HasFlag(BUF_ISGHOST); }
    bool IsDividMan() const { return HasFlag(BUF_ISDIVIDMAN); } // an illusion
    bool IsHide() const { return HasFlag(BUF_HIDE); }
    bool IsClientHide() const;
    bool IsInvincible() const { return HasFlag(BUF_ISINVINCIBLE) || HasUnitCarryFlag(BUCF_ISINVINCIBLE); }
    bool IsMoving() const { return HasPureFlag(GePureFlag::StartPathFinder); }
    bool IsInMorphState() const { return Data.eMorphType != BUMT_NULL; }
    bool GetUnitCanMove() const;

    // Kind

    uint32_t GetClass() const { return m_uiClass; }
    bool IsHero() const { return m_uiClass == UNIT_CLASSTYPE_HERO; }
    bool IsBuilding() const { return m_uiClass == UNIT_CLASSTYPE_BUILDING; }
    bool IsMonster() const { return m_uiClass == UNIT_CLASSTYPE_MONST; }
    bool IsBoss() const { return m_uiClass == UNIT_CLASSTYPE_BOSS; }
    bool IsShop() const { return m_uiClass == UNIT_CLASSTYPE_SHOP; }
    bool HasBossProperty() const;
    /// A final boss in its own shape or in one of its skills.
    bool IsShownAsFinalBoss() const;
    bool IsCampBarrack(int camp) const { return GetCamp() == camp && HasProperty(UNIT_PROPERTY_BINGYING); }

    // Row of the table

    const UnitTable* GetUnitTableData() const final { return m_kTableData; }
    /// The unit's row, or a row of zeros when it has none.
    const UnitTable& Row() const { return m_kTableData ? *m_kTableData : kNoRow; }
    std::string GetName() const final;
    int GetOrgAttackCD() const { return Row().iOrgAttackCD; }
    float GetOrgArmor() const { return Row().fOrgArmor; }
    float GetAlertRange() const { return Row().fAlertRange; }
    uint32_t GetHeroPrimary() const { return Row().uiPrimary; }
    uint32_t GetWeaponType() const { return Row().uiAttackType; }
    int GetDefenseType() const final { return static_cast<int>(Row().uiDefenseType); }
    float GetUnitHPBarHeight() const { return Row().fBarHeight; }
    float GetUnitBubbleHeight() const { return Row().fBubbleHeight; }
    int GetCollision() const;

    // Type before a morph

    uint32_t GetUnitBeforeMorphUnitTypeId() const final { return Data.iBackTypeID; }
    bool TryGetUnitOrgTypeIdTable(const UnitTable*& row) const;
    std::string GetUnitNameBeforeMorph() const;
    bool TryGetUnitHeadIconName(std::string& icon) const;
    /// Type 1 returns the icon, any other the name.
    std::string GetUnitBossIconOrName(int iconType) const;

    // Position

    float GetX() const final { return Data.fPosX; }
    float GetY() const final { return Data.fPosY; }
    Vector2 GetPosition() const { return {Data.fPosX, Data.fPosY}; }
    float GetZ() const { return Data.fPosZ; }
    float GetFace() const { return Data.fFace; }
    float GetTargetFace() const { return Data.fTarFace; }
    float GetMoveSpeed() const { return Data.fMoveSpeed; }
    /// The point at which its missiles start.
    float GetLaunchX() const;
    float GetLaunchY() const;
    float SquaredDistanceTo(const UnitState& other) const;

    // Values

    int GetLevel() const final { return Data.iUnitLevel; }
    int GetExp() const { return Data.iExp; }
    float GetCurHp() const { return Data.fCurHp; }
    float GetCurMp() const { return Data.fCurMp; }
    /// While no maximum is known, the getters take the one of the unit's row.
    float GetMaxHp();
    float GetMaxMp();
    float GetHPPercent();
    float GetMPPercent();
    float GetRegenHp() const { return HasUnitCarryFlag(BUCF_NO_REVERTHPMP) ? 0 : Data.fRegenHP; }
    float GetRegenMp() const { return HasUnitCarryFlag(BUCF_NO_REVERTHPMP) ? 0 : Data.fRegenMp; }
    float GetShield() const { return Data.fShild; }
    float GetMagicShield() const { return Data.fMagicShild; }
    float GetMinDamage() const { return Data.fMinDamage != 0 ? Data.fMinDamage : Row().fOrgMinDamage; }
    float GetMaxDamage() const { return Data.fMaxDamage != 0 ? Data.fMaxDamage : Row().fOrgMaxDamage; }
    float GetAddDamage() const { return Data.fAddDamage; }
    float GetSkillDamagePer() const { return Data.fSkillDamagePer; }
    float GetMagicArmor() const { return Data.fMagicArmor; }
    float GetAntiPhysic() const { return Data.fAntiPhysic; }
    float GetEnemyAntiMagic() const { return Data.fEnemyAntiMagic; }
    float GetDecCDTime() const { return Data.fDecCDTime; }
    int GetAttackCD() const { return Data.iAttackCD; }
    float GetAttackRange() const { return Data.fAttackRange; }
    float GetAttackSearchRange() const { return Data.fAttackRange + Row().fAttackExtraRange; }
    float GetAttackMoveSearchRange() const { return Data.fAttackRange + Row().fMoveAttackExtraRange; }
    float GetThirdAttackSearchRange() const { return Data.fAttackRange + Row().fThirdAttackExtraRange; }
    int GetActionType() const { return Data.eActionType; }
    const std::vector<SeShopItemData>& GetShopItemDataList() const { return Data.akSellItem; }

    void SetCurHp(float hp);
    void SetCurMp(float mp);
    void SetMaxHp(float hp);
    void SetLevel(int level);
    void SetCamp(int camp);
    /// Sets the base values of the unit's row.
    void OnInitAttribute();

    // Times

    int GetAllLiveTime() const { return Data.iAllLiveTime; }
    int GetUnitCreateTime() const { return Data.iUnitCreateTime; }
    int GetFightTime() const { return m_dwFightTime; }
    int GetFightLeaveTime() const { return clampToInt(int64_t{m_dwFightTime} + 6000); }
    bool IsLongOutOfFight(int time) const { return int64_t{time} - GetFightLeaveTime() > 7000; }
    bool IsDeath() const;
    int GetDeathBeginTime() const { return m_iDeathBeginTime; }
    int GetDeathEndTime() const final { return m_iDeathEndTime; }
    int GetUnitReliveTime() const { return m_iDeathEndTime - m_iDeathBeginTime; }
    void SetDeathBeginTime(int time) final { m_iDeathBeginTime = time; }
    void SetDeathEndTime(int time) final;
    void SendDeathEndTimeEvent();

    // Bars

    bool ShowHp() const { return !HasProperty(UNIT_PROPERTY_HIDEBAR) && !IsGhost(); }
    bool IsCreateLiveBar() const;
    /// A soldier shows its bar even at full life.
    bool GetFirstShowHpBar() const { return m_BFirstShowHpBar; }
    void SetFirstShowHpBar(bool shows) { m_BFirstShowHpBar = shows; }

private:
    static const UnitTable kNoRow;
};

} // namespace zolt
