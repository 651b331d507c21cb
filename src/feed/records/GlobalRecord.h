#pragma once

#include "base/containers/ZoltList.h"
#include "feed/records/EndRecords.h"

#include <ShowData.h>

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace zolt {

struct BeHeroIDStruct
{
    int32_t iSeat = 0;
    int32_t iHeroID = 0;
};

struct BeCampKillNumData
{
    int32_t iCamp = 0;
    int32_t iKillNum = 0;
};

/// A sound to play or to stop.
struct BeSoundPlayData
{
    uint32_t iChangeFlag = 0; // BeSoundPlayChangeFlag
    int32_t iSoundID = 0;
    float fPosX = 0, fPosY = 0;
    int32_t iSpeakerID = 0;
    int32_t iListenerCamp = 0;
    int32_t iListenerPlayer = 0;
};

/// The area of a camp of monsters.
struct BeMapMonsterData
{
    float fX1 = 0, fY1 = 0, fX2 = 0, fY2 = 0;
    int32_t iIndex = 0;
    int32_t iBossID = 0;
    uint32_t iAllLevel = 0;
};

struct MapDamageData
{
    int32_t iSkillID = 0;
    float fDamage = 0;
};

/// One of the attackers in the record of a hero's death.
struct SeFinalDeathRecordData
{
    int32_t iTypeID = 0;
    std::vector<int32_t> aiItemTypeID;
    std::vector<MapDamageData> kMapDamage;
};

/// The changed statistics of a seat.
struct BeRacePlayerData
{
    uint32_t iChangeFlag = 0; // BeRacePlayerDataChangeFlag
    int32_t iSeat = 0;
    uint32_t iPlayerID = 0;
    std::string kName;
    int32_t iTypeID = 0; // of the hero
    int32_t iCamp = 0;

    int32_t iKill = 0, iDeath = 0, iAssist = 0;
    int32_t iZBNums = 0, iFBNums = 0;
    int32_t iComboKill = 0;
    int32_t iContinueKill2 = 0, iContinueKill3 = 0, iContinueKill4 = 0, iContinueKill5 = 0;
    int32_t iKillBossNums = 0;
    int32_t iAllDamage = 0, iAllBeDamage = 0, iAllCure = 0;
    int32_t iMissionRate = 0;
    int32_t iMVPValue = 0;
    int32_t iDLDGold = 0;

    int32_t iDeathBeginTime = 0, iDeathEndTime = 0;
    int32_t iDeathRecordLastTime = 0;
    int32_t iLastHitSkill = 0, iLastHitUnit = 0, iLastHitTime = 0;
    float fDeathRecordTotalDamage = 0;
    std::array<SeFinalDeathRecordData, 3> akFinalDeathRecord;

    int32_t iTalentSkillTypeID = -1;
    int32_t iRandSkillLessTime = 0, iRandSkillLessNums = 0;
    std::array<int32_t, 4> aiRandSkillTypeID{};
    std::array<bool, 4> abRanSkillLock{};
};

/// The data of the match as a whole. The lists have only what the last global record contained; the other
/// values stay until a record changes them.
struct BeGloabalData
{
    uint32_t iChangeFlag = 0; // BeGlobalDataChangeFlag
    int32_t iRaceBeginFlag = 0;
    std::array<int32_t, 4> aiCampKill{}; // camps A to D
    float fMapWidth = 0, fMapHeight = 0;
    bool bShowFog = true;
    bool bIsNight = false;
    float fGameSpeed = 1;

    int32_t iMapTypeID = 0;
    int32_t iType = 0; // E_MAPINFOTABLE_TYPE
    std::string byRaceID;
    ZoltList<BeRaceStatisticExtraData> kRaceEndExtraInfo;
    ZoltList<BeGuanQiaStatisticExtraData> kQuanQiaEndExtraInfo;
    ZoltList<BeZhanChangStatisticExtraData> kZhanChangEndExtraInfo;
    ZoltList<BeSingleOverStatisticExtraData> kSingleOverEndExtraInfo;

    ZoltList<BeHeroIDStruct> kHeroID;
    ZoltList<BeRacePlayerData> akPlayerRaceData;
    ZoltList<BeSoundPlayData> akSoundPlayerData;
    ZoltList<BeCampKillNumData> akCampKillBossData;
    ZoltList<BeCampKillNumData> akCampKillTowerData;
    ZoltList<BeMapMonsterData> akMapMonster;

    /// Empties the lists.
    void InitInRace();
};

/// Reads a global record into data whose lists were emptied.
void Read(ByteReader& in, BeGloabalData& data);

} // namespace zolt
