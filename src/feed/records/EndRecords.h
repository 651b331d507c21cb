#pragma once

#include "feed/records/ByteReader.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <string>

/// The results of a seat at the end of a match, with a record for each kind of match. The fields of a record
/// are listed once, in the order of their bytes:
///
///     FIELD(U8OrNone, iSeatIndex, -1)        a number, named as in ByteReader, and its initial value
///     IDS(iTaskIDNums, uint32_t, adwTaskIDs, 40)        their count, and room for that many
///     IDS(iTaskIDNums, uint32_t, aiTaskIDs, 40, Unsent)  not a part of the message
///     TEXT(kDebugStr)
///     RECORD(SeRaceExInfo, kExInfo)
namespace zolt {

struct SeRaceMission
{
    uint32_t dwMissionID = 0;
};

struct SeRaceHonor
{
    uint32_t dwHonorID = 0;
};

#define FIELDS_SeRaceExInfo(FIELD, IDS, TEXT, RECORD)                                                        \
    FIELD(U32, dwItemID1)                                                                                    \
    FIELD(U32, dwItemID2)                                                                                    \
    FIELD(U32, dwItemID3)                                                                                    \
    FIELD(U32, dwItemID4)                                                                                    \
    FIELD(U32, dwItemID5)                                                                                    \
    FIELD(U32, dwItemID6)                                                                                    \
    FIELD(I16, sZhenYanNum)                                                                                  \
    FIELD(I16, sJiaYanNum)                                                                                   \
    FIELD(I16, sKillSoildiersIn10)                                                                           \
    FIELD(I16, sImKillSoildiersIn10)                                                                         \
    FIELD(U24OrNone, iTeamContribution)                                                                      \
    FIELD(U24OrNone, iDestroyLightNum)                                                                       \
    FIELD(Bool, bFirstBlood)                                                                                 \
    FIELD(I16, sFourKillCount)                                                                               \
    FIELD(I16, sFiveKillCount)                                                                               \
    FIELD(I16, sDestroyTurretNum)                                                                            \
    FIELD(I16, sDenyTurretNum)                                                                               \
    FIELD(I16, sDestroyBarracksNum)                                                                          \
    FIELD(I16, sAssistDestroyTurretNum)                                                                      \
    FIELD(I16, sAssistDestroyBarracksNum)                                                                    \
    FIELD(U32, dwBuildingDamage)                                                                             \
    FIELD(Bool, bDestroyBases)                                                                               \
    FIELD(I16, sWishType)                                                                                    \
    FIELD(I16, sEpicBoss)                                                                                    \
    FIELD(I16, sYuanguBoss)                                                                                  \
    FIELD(U24OrNone, iGoldFromMonster)                                                                       \
    FIELD(I16, sRune)                                                                                        \
    FIELD(I16, sBuyBack)

#define FIELDS_SeRaceSendInfo(FIELD, IDS, TEXT, RECORD)                                                      \
    FIELD(U8OrNone, iSeatIndex, -1)                                                                          \
    FIELD(U32, dwHeroTypeID)                                                                                 \
    FIELD(U32, dwSkinTypeID)                                                                                 \
    FIELD(U32, dwMapID)                                                                                      \
    FIELD(U32, dwRaceTime)                                                                                   \
    FIELD(U8OrNone, iDifficult)                                                                              \
    FIELD(I32, iRaceEndFlag)                                                                                 \
    FIELD(U8OrNone, iHeroLevel)                                                                              \
    FIELD(U8OrNone, iDeathNums)                                                                              \
    FIELD(U8OrNone, iKillSoildiers)                                                                          \
    FIELD(U8OrNone, iImKillSoildiers)                                                                        \
    FIELD(I16, iFightValue)                                                                                  \
    FIELD(I16, iBaseScore)                                                                                   \
    FIELD(I16, iScore)                                                                                       \
    FIELD(I32, iCardExp)                                                                                     \
    FIELD(I16, iFood)                                                                                        \
    FIELD(I16, iSoildierNums)                                                                                \
    FIELD(U8OrNone, iPrize, -1)                                                                              \
    FIELD(U32, dwWishID)                                                                                     \
    FIELD(U8OrNone, iKillHeroNums)                                                                           \
    FIELD(U8OrNone, iComboMaxKills)                                                                          \
    FIELD(U8OrNone, iAssistanceNums)                                                                         \
    FIELD(U8OrNone, iKilledBuild)                                                                            \
    FIELD(I32, iMoney)                                                                                       \
    IDS(iMissionCount, SeRaceMission, adwMissionID, 40)                                                      \
    IDS(iHonorCount, SeRaceHonor, adwHonorID, 30)                                                            \
    TEXT(kDebugStr)                                                                                          \
    FIELD(I16, iRealDeathNums)                                                                               \
    RECORD(SeRaceExInfo, kExInfo)

#define FIELDS_BeRaceStatisticExtraData(FIELD, IDS, TEXT, RECORD)                                            \
    FIELD(Bool, bJoinZhongTui)                                                                               \
    FIELD(U8OrNone, iKillNum)                                                                                \
    FIELD(U8OrNone, iMaxContinueKill)                                                                        \
    FIELD(I32, iDamageValue)                                                                                 \
    FIELD(I32, iBeDamagedValue)                                                                              \
    FIELD(I32, iCureValue)                                                                                   \
    FIELD(U8OrNone, iRevengeNum)                                                                             \
    FIELD(I32, iContributeValue)                                                                             \
    FIELD(U8OrNone, iBuildingNum)                                                                            \
    RECORD(SeRaceSendInfo, kSendInfo)

#define FIELDS_SeGuanqiaSendInfo(FIELD, IDS, TEXT, RECORD)                                                   \
    FIELD(U8OrNone, iSeatIndex, -1)                                                                          \
    FIELD(U32, dwMapID)                                                                                      \
    FIELD(U32, dwRaceTime)                                                                                   \
    FIELD(U32, dwHeroTypeID)                                                                                 \
    FIELD(I32, iRaceEndFlag)                                                                                 \
    FIELD(I16, iKillSoildiers)                                                                               \
    FIELD(I16, iScore)                                                                                       \
    FIELD(I16, iFood)                                                                                        \
    FIELD(Bool, bShuchu)                                                                                     \
    FIELD(Bool, bZhiLiao)                                                                                    \
    FIELD(Bool, bDamageEndure)                                                                               \
    FIELD(U8OrNone, iDifficult)                                                                              \
    FIELD(U8OrNone, iDeathNums)                                                                              \
    FIELD(U8OrNone, iPrize, -1)                                                                              \
    IDS(iKillBossNums, uint32_t, adwBossID, 30)                                                              \
    IDS(iMissionCount, uint32_t, adwMissionID, 50)                                                           \
    IDS(iHideMissionCount, uint32_t, adwHideMissionID, 50)                                                   \
    IDS(iTaskIDNums, uint32_t, adwTaskIDs, 40)

#define FIELDS_BeGuanQiaStatisticExtraData(FIELD, IDS, TEXT, RECORD)                                         \
    FIELD(U8OrNone, iHeroLevel)                                                                              \
    FIELD(U8OrNone, iMissionRate)                                                                            \
    FIELD(U8OrNone, iKillBossNums)                                                                           \
    FIELD(U32, iMoney)                                                                                       \
    FIELD(U32, dwShuZhu)                                                                                     \
    FIELD(U32, dwZhiLiao)                                                                                    \
    FIELD(U32, dwDamageEndure)                                                                               \
    RECORD(SeGuanqiaSendInfo, kSendInfo)

#define FIELDS_SeZhanchangSendInfo(FIELD, IDS, TEXT, RECORD)                                                 \
    FIELD(U8OrNone, iSeatIndex, -1)                                                                          \
    FIELD(U32, dwHeroTypeID)                                                                                 \
    FIELD(U32, dwMapID)                                                                                      \
    FIELD(U32, dwRaceTime)                                                                                   \
    FIELD(I32, iRaceEndFlag)                                                                                 \
    FIELD(I16, iKillSoildiers)                                                                               \
    FIELD(I16, iImKillSoildiers)                                                                             \
    FIELD(I16, iScore)                                                                                       \
    FIELD(I16, iFood)                                                                                        \
    FIELD(U8OrNone, iDeathNums)                                                                              \
    FIELD(U8OrNone, iKillHeroNums)                                                                           \
    FIELD(U8OrNone, iAssistanceNums)                                                                         \
    FIELD(Bool, bBestHero)                                                                                   \
    FIELD(Bool, bShuchu)                                                                                     \
    FIELD(Bool, bZhiLiao)                                                                                    \
    FIELD(Bool, bDamageEndure)                                                                               \
    FIELD(U8OrNone, iPrize, -1)                                                                              \
    IDS(iTaskIDNums, uint32_t, aiTaskIDs, 40, Unsent)

#define FIELDS_BeZhanChangStatisticExtraData(FIELD, IDS, TEXT, RECORD)                                       \
    FIELD(U8OrNone, iHeroLevel)                                                                              \
    FIELD(U32, iMoney)                                                                                       \
    RECORD(SeZhanchangSendInfo, kSendInfo)

#define FIELDS_SeCorpWarPlyEndInfo(FIELD, IDS, TEXT, RECORD)                                                 \
    FIELD(U8OrNone, iSeatIndex, -1)                                                                          \
    FIELD(U32, dwMapID)                                                                                      \
    FIELD(U32, dwRaceTime)                                                                                   \
    FIELD(U32, dwHeroTypeID)                                                                                 \
    FIELD(I32, iRaceEndFlag)                                                                                 \
    FIELD(I16, iScore)                                                                                       \
    FIELD(I16, iFood)                                                                                        \
    FIELD(U8OrNone, iDeathNums)                                                                              \
    FIELD(U8OrNone, iKillHeroNums)                                                                           \
    FIELD(U8OrNone, iAssistanceNums)                                                                         \
    FIELD(U8OrNone, iPrize, -1)                                                                              \
    FIELD(U8OrNone, iRank)                                                                                   \
    IDS(iTaskIDNums, uint32_t, aiTaskIDs, 40)

#define FIELDS_BeSingleOverStatisticExtraData(FIELD, IDS, TEXT, RECORD) RECORD(SeCorpWarPlyEndInfo, kSendInfo)

/// All records, each behind those that it contains.
#define ALL_END_RECORDS(RECORD)                                                                              \
    RECORD(SeRaceExInfo)                                                                                     \
    RECORD(SeRaceSendInfo)                                                                                   \
    RECORD(BeRaceStatisticExtraData)                                                                         \
    RECORD(SeGuanqiaSendInfo)                                                                                \
    RECORD(BeGuanQiaStatisticExtraData)                                                                      \
    RECORD(SeZhanchangSendInfo)                                                                              \
    RECORD(BeZhanChangStatisticExtraData)                                                                    \
    RECORD(SeCorpWarPlyEndInfo)                                                                              \
    RECORD(BeSingleOverStatisticExtraData)

namespace endrecord {

using U32 = uint32_t;
using I32 = int32_t;
using I16 = int32_t;
using U24OrNone = int32_t;
using U8OrNone = int32_t;
using Bool = bool;

} // namespace endrecord

#define END_RECORD_FIELD(Form, Name, ...) endrecord::Form Name{__VA_ARGS__};
#define END_RECORD_IDS(Count, Type, Name, Capacity, ...)                                                     \
    int32_t Count = 0;                                                                                       \
    std::array<Type, Capacity> Name{};
#define END_RECORD_TEXT(Name) std::string Name;
#define END_RECORD_RECORD(Type, Name) Type Name;
#define END_RECORD(Record)                                                                                   \
    struct Record                                                                                            \
    {                                                                                                        \
        FIELDS_##Record(END_RECORD_FIELD, END_RECORD_IDS, END_RECORD_TEXT, END_RECORD_RECORD)                \
    };                                                                                                       \
    void Read(ByteReader& in, Record& record);
ALL_END_RECORDS(END_RECORD)
#undef END_RECORD
#undef END_RECORD_RECORD
#undef END_RECORD_TEXT
#undef END_RECORD_IDS
#undef END_RECORD_FIELD

} // namespace zolt
