#pragma once

#include "base/Error.h"
#include "base/containers/OrderedMap.h"
#include "feed/records/GlobalRecord.h"
#include "feed/records/ShowRecords.h"

#include <array>

namespace zolt {

/// A skill in one of a hero's slots.
struct SePureUnitSkillInfo
{
    int32_t m_iItemId = 0; // the item that has it
    int32_t m_iSkillId = 0;
    int32_t m_iOrgSkillId = 0; // the skill from which m_iSkillId was derived
    int32_t m_iSkillLevel = 0;
    int32_t m_iSkillCount = 0;
    int32_t m_iSkillMaxPileNum = 0;
    int32_t m_iSkillEnterCdTime = 0;
    int32_t m_iSkillAllCdTime = 0;
    int32_t m_iSkillPileCDTime = 0;
    int32_t m_iSkillMana = 0;
    int32_t m_iSpellDistance = 0;
    int32_t m_iEffectScope = 0;
    int32_t m_iSkillXuLiMaxTime = 0;
    int32_t m_iSkillXuLiMaxPerfectTime = 0;
    int32_t m_iSkillXuLiMaxHeight = 0;
    bool m_abSkillActive = false;
    bool m_abSkillForbid = false;
};

/// One hit that a hero took.
struct SeHeroBeDamagedData
{
    int32_t iAttackerID = 0;
    int32_t iAttackSeat = 0;
    int32_t iDamageType = 0;
    float fDamage = 0;
    uint32_t iSkillID = 0;
    uint32_t iDamageTime = 0;
};

/// The recap of a death: three attackers, and up to five hits of each, one after the other.
struct GeDeathRecordData
{
    static constexpr int kDealers = 3;
    static constexpr int kHits = 5;

    std::array<int32_t, kDealers> aiUnitID{};
    std::array<int32_t, kDealers> aiTypeID{};
    std::array<int32_t, kDealers> aiLevel{};
    std::array<std::string, kDealers> akName;
    std::array<int32_t, kDealers * kHits> aiDamage{};
    std::array<int32_t, kDealers * kHits> aiDamageType{};
    std::array<int32_t, kDealers * kHits> aiSkillTypeID{};

    void Clear() { *this = GeDeathRecordData(); }
};

/// The slots for a hero's equipment from the town.
enum SeEquipCote : int32_t
{
    SEQ_BASE_TPS,
    SEQ_FINGER_RING,
    SEQ_NECKLACE,
    SEQ_CLOTHING,
    SEQ_CAESTUS,
    SEQ_ARMGUARD,
    SEQ_SHOES,
    SEQ_CHOP,
    SEQ_CAVALRY,
    SEQ_WEAPON,
    SEQ_PET1,
    SEQ_PET2,
    SEQ_PET3,
    SEQ_PET4,
    SEQ_PET5,
    SEQ_TIGERSIGN1,
    SEQ_NUM // no slot
};

/// The player of a seat, and values that are sent again for each match.
struct SeatPlayer
{
    int32_t iSeatIndex = -1;
    std::string kName;
    int64_t iCurPlayerID = 0; // the present player
    int64_t iOrgPlayerID = 0; // the first player
    bool m_bIsHalfWayJoinPlyer = false;
    uint32_t iHeroTypeID = 0;
    uint32_t m_iHeroState = 0;
    uint32_t m_dwUnlockSkin = 0;
    int32_t iSeatFlag = 0;
    uint32_t iTeamID = 0;
    uint32_t iScore = 0;
    uint32_t iHeroScore = 0;
    int32_t m_iShowLvl = 0;
    bool m_bMonthCard = false;

    int32_t m_iAttributePoint = 0;
    int32_t m_iKillerLogicID = 0;
    int32_t iDeathCDTime = 0;
    int32_t iReliveBuyCDTime = 0;
    int32_t iMaxHp = 0, iMaxMp = 0;
    int32_t iCurrentHp = 0, iCurrentMp = 0;
    float fBaseStr = 0, fBaseAgi = 0, fBaseInt = 0;
    float fAddStr = 0, fAddAgi = 0, fAddInt = 0;
    float fMinDamage = 0, fMaxDamage = 0, fAddDamage = 0;
    int32_t iAttackCd = 0;
    float fAttackSpeed = 0;
    float fPetExp = 0;
};

/// The values that a seat keeps when the match is sent again after a lost connection.
struct SeatSetup
{
    int32_t iCamp = -1;
    float fGameHeath = 1;
    int32_t iTypeID = 0;
    uint32_t m_iSkinID = 0;
    int32_t m_iMVPValue = 0;
    int32_t m_iEquipScore = 0;
    int32_t m_iAreaID = -1;
    uint32_t m_uiHeroMasterPoint = 0;
    int32_t m_VipLevel = 0;
    uint8_t m_byManorWarWinNum = 0;
    std::array<SePtlEquipItem, SEQ_NUM> akEquipItem;
    std::vector<int32_t> akRaceShowInfo;
    OrderedMap<int32_t, std::vector<SeHeroBeDamagedData>> m_akHeroBeDamageData; // by attacker
};

/// The progress of a seat in the match.
struct SeatProgress
{
    int32_t iGold = 0, iAllGold = 0;
    int32_t iKill = 0, iDeath = 0, iAssist = 0;
    int32_t iZBNums = 0, iFBNums = 0;
    int32_t iComboKill = 0;
    int32_t iContinueKill2 = 0, iContinueKill3 = 0, iContinueKill4 = 0, iContinueKill5 = 0;
    int32_t iContributeValue = 0;
    int32_t iDLDGold = 0;
    int32_t iDeathBeginTime = 0, iDeathEndTime = 0;
    int32_t iMMR = 0;
    int32_t iWinLose = 0;
    uint32_t dwHeroDamage = 0;
    int32_t iSelectStatu = 0;
    int32_t iLastSelectTime = 0;
    int32_t iLastSelectLevel = 1;
    int32_t m_iOnline = 1;
    int32_t m_iKillBossNum = 0;
    int32_t m_iAllDamage = 0, m_iAllBeDamage = 0, m_iAllCure = 0;
    int32_t m_iMissionRate = 0;
    int32_t m_iTalentSkillTypeID = -1;

    int32_t m_iCurrentControlHero = 0;
    int32_t m_iControlHeroLevel = 0;
    int32_t iControlType = 0;
    int32_t iAttackingUnitID = 0;
    int32_t m_iSkillPoint = 0;
    int32_t m_iSkillManaType = 0;
    int32_t iEnergyValue = 0;
    int32_t m_iPetID = 0;
    int32_t iPetCurLevel = 0, iPetCanLearnLevel = 0;
    int32_t m_iCharactor = 0;
    float m_fAttack = 0, m_fMagicNum = 0, m_fSkillDamagePer = 0, m_fMissRate = 0;
    float m_fArmor = 0, m_fMagicArmor = 0, m_fArmorPass = 0, m_fMagicPass = 0;
    float fPhysicCritical = 0, fMagicCritical = 0, fMagicBlood = 0, fMagicCost = 0, fSkillCD = 0;

    std::array<SePureUnitSkillInfo, BHSP_TOTALSKILL> SkillInfos;
    std::array<int32_t, 12> aiItemTypeID{};
    std::array<SePureUnitItemInfo, 12> ItemInfos;
    std::array<int32_t, 6> aiPetItemTypeID{};
    std::array<SePurePetItemInfo, 6> PetItemInfos;
    GeDeathRecordData kDeathRecordData;
    std::array<SeFinalDeathRecordData, 3> akFinalDeathRecord;
};

/// All data of one seat.
struct GeRacePlayerData : SeatPlayer, SeatSetup, SeatProgress
{
    static constexpr bool kStaysInPlace = true;

    GeRacePlayerData() = default;
    GeRacePlayerData(const GeRacePlayerData&) = delete;
    GeRacePlayerData& operator=(const GeRacePlayerData&) = default;

    /// A message that a player sends to everybody.
    struct NameAndMessage
    {
        static constexpr bool kIsValue = true;

        std::string name;
        std::string message;
    };
    static NameAndMessage GetNewHornStruct() { return {}; }
    /// Raises an event for the message. It isn't stored, so GetHornList is always empty.
    static void SetHornList(const NameAndMessage& horn);
    static const std::vector<NameAndMessage>& GetHornList();
    /// A separate record, for scripts.
    static GeRacePlayerData& Get();

    void Clear() { *this = GeRacePlayerData(); }
    /// Resets the seat for a new match of the same player.
    void ClearRaceData()
    {
        ClearRaceRelinkData();
        static_cast<SeatSetup&>(*this) = SeatSetup();
    }
    /// Resets the seat before the match is sent again from its start.
    void ClearRaceRelinkData() { static_cast<SeatProgress&>(*this) = SeatProgress(); }
};

/// The seats of a match, numbered from 0.
class Seats
{
public:
    static constexpr int kSeats = 20;

    Seats() = default;
    Seats(const Seats&) = delete;
    Seats& operator=(const Seats&) = delete;

    static bool CheckId(int seat) { return seat >= 0 && seat < kSeats; }
    /// Finds the first seat that a player has now. Otherwise the result is false, and `seat` -1.
    bool TryGetSeatByPlayerId(int64_t playerId, int& seat) const;

protected:
    /// Null for a seat that doesn't exist.
    GeRacePlayerData* InRange(int seat) const
    {
        return CheckId(seat) ? &m_players[static_cast<size_t>(seat)] : nullptr;
    }
    /// Throws for a seat that doesn't exist.
    GeRacePlayerData* Exact(int seat) const;
    /// What a list has for a seat or slot. Throws for one that doesn't exist.
    template<class List>
    static auto& At(List& list, int index, const char* what)
    {
        if (index < 0 || static_cast<size_t>(index) >= list.size()) throw OutOfRange(what);
        return list[static_cast<size_t>(index)];
    }

private:
    mutable std::array<GeRacePlayerData, kSeats> m_players;
};

} // namespace zolt
