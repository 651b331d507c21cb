/*
 * Lays out one exchange row, in which up to four requirements and up to four results sit side by
 * side in flat columns, and names the codes used by some of them. The column list feeds TABLE_ROW,
 * and four value lists follow, covering the exchange type, the first need, the first result type
 * and the repeat type. Unlike the bit values in TargetSelectionTable, these are plain numbers, so
 * a column holds one code at a time and codes must be compared for equality, not tested with a
 * mask. Several lists have gaps in their numbering, so code must not loop over them as a
 * continuous range.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// After the identifying and text columns come two groups of four slots, three columns per slot. A
// need slot is uiNeedN, uiNeedItemNID, uiNeedNumN; a result slot is uiResultTypeN,
// uiResultItemNID, iExChangeItemNumN. The slots are separate columns rather than arrays, so code
// cannot index them by N, and adding a fifth slot means adding three columns. Need amounts are
// uint32_t but result amounts are int32_t: comparing the two directly converts the signed one, so
// -1 would become 4294967295. iDesc and iName_ChinaID are uint64_t despite their i prefix.
#define COLUMNS_TaskExchangeTable(C)                                                                         \
    C(uint32_t, uiExchangeTypeID)                                                                            \
    C(uint32_t, uiOrgTypeID)                                                                                 \
    C(uint32_t, uiSubTaskType)                                                                               \
    C(uint32_t, uiExchangeType)                                                                              \
    C(uint32_t, uiExchangeSetIndex)                                                                          \
    C(uint64_t, iDesc)                                                                                       \
    C(uint64_t, iName_ChinaID)                                                                               \
    C(RowText, kName_China)                                                                                  \
    C(uint32_t, uiNeed1)                                                                                     \
    C(uint32_t, uiNeedItem1ID)                                                                               \
    C(uint32_t, uiNeedNum1)                                                                                  \
    C(uint32_t, uiNeed2)                                                                                     \
    C(uint32_t, uiNeedItem2ID)                                                                               \
    C(uint32_t, uiNeedNum2)                                                                                  \
    C(uint32_t, uiNeed3)                                                                                     \
    C(uint32_t, uiNeedItem3ID)                                                                               \
    C(uint32_t, uiNeedNum3)                                                                                  \
    C(uint32_t, uiNeed4)                                                                                     \
    C(uint32_t, uiNeedItem4ID)                                                                               \
    C(uint32_t, uiNeedNum4)                                                                                  \
    C(uint32_t, uiResultType1)                                                                               \
    C(uint32_t, uiResultItem1ID)                                                                             \
    C(int32_t, iExChangeItemNum1)                                                                            \
    C(uint32_t, uiResultType2)                                                                               \
    C(uint32_t, uiResultItem2ID)                                                                             \
    C(int32_t, iExChangeItemNum2)                                                                            \
    C(uint32_t, uiResultType3)                                                                               \
    C(uint32_t, uiResultItem3ID)                                                                             \
    C(int32_t, iExChangeItemNum3)                                                                            \
    C(uint32_t, uiResultType4)                                                                               \
    C(uint32_t, uiResultItem4ID)                                                                             \
    C(int32_t, iExChangeItemNum4)                                                                            \
    C(int32_t, iOpen)                                                                                        \
    C(uint32_t, uiRepeatType)
// Codes belong to their own list, even when names look alike: RECHARGERANK is 8 as an exchange
// type but 18 as a need, and DUELRANK is 23 against 40. Zero is named in the need, result and
// repeat lists, but exchange types start at 1. Needs skip 37 and 38, then jump from 71 to 77 and
// 81; results jump from 3 to 10. Repeat codes are not counts: DAYTWO is 3 and DAYTEN is 6, so a
// limit has to be looked up from the code. Only slot 1 of the needs and results has a value list.
TABLE_ROW(TaskExchangeTable, 85)

#define E_TASKEXCHANGETABLE_EXCHANGETYPE_VALUES(V)                                                           \
    V(TASKEXCHANGE_EXCHANGETYPE_COLLECTHEROCARD, 1)                                                          \
    V(TASKEXCHANGE_EXCHANGETYPE_LEVELUP, 2)                                                                  \
    V(TASKEXCHANGE_EXCHANGETYPE_ACHIEVEMENT, 3)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_DAILYACTIVE, 4)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_FIGHTRANK, 5)                                                                \
    V(TASKEXCHANGE_EXCHANGETYPE_EQUIPMENTSCORERANK, 6)                                                       \
    V(TASKEXCHANGE_EXCHANGETYPE_LEVELRANK, 7)                                                                \
    V(TASKEXCHANGE_EXCHANGETYPE_RECHARGERANK, 8)                                                             \
    V(TASKEXCHANGE_EXCHANGETYPE_CONSUMERANK, 9)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_WELFARE, 10)                                                                 \
    V(TASKEXCHANGE_EXCHANGETYPE_CHARM, 11)                                                                   \
    V(TASKEXCHANGE_EXCHANGETYPE_CUTDOWN, 12)                                                                 \
    V(TASKEXCHANGE_EXCHANGETYPE_CORPLIMIT, 13)                                                               \
    V(TASKEXCHANGE_EXCHANGETYPE_RACE, 14)                                                                    \
    V(TASKEXCHANGE_EXCHANGETYPE_FUNFIGTHSCOREGROWRANK, 15)                                                   \
    V(TASKEXCHANGE_EXCHANGETYPE_GUANDUFIGTHSCOREGROWRANK, 16)                                                \
    V(TASKEXCHANGE_EXCHANGETYPE_GUANDUFIGTHSCORERANK, 17)                                                    \
    V(TASKEXCHANGE_EXCHANGETYPE_WORLDBOSSPLAYERREWARD, 18)                                                   \
    V(TASKEXCHANGE_EXCHANGETYPE_WORLDBOSSTOTALREWARD, 19)                                                    \
    V(TASKEXCHANGE_EXCHANGETYPE_MONTHCARDREWARD, 20)                                                         \
    V(TASKEXCHANGE_EXCHANGETYPE_FUNDREWARD, 21)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_WEEKLYACTIVE, 22)                                                            \
    V(TASKEXCHANGE_EXCHANGETYPE_DUELRANK, 23)                                                                \
    V(TASKEXCHANGE_EXCHANGETYPE_VIPMONTHCARD, 24)                                                            \
    V(TASKEXCHANGE_EXCHANGETYPE_LEAGUESOUL, 25)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_LUCKYJADEPENDANT, 26)                                                        \
    V(TASKEXCHANGE_EXCHANGETYPE_SOULSTONE, 27)                                                               \
    V(TASKEXCHANGE_EXCHANGETYPE_EXPLOREITEMSHOP, 28)                                                         \
    V(TASKEXCHANGE_EXCHANGETYPE_YEARACTIVE, 29)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_YEARPLYREWARD, 30)                                                           \
    V(TASKEXCHANGE_EXCHANGETYPE_ACTIVEHEART, 31)                                                             \
    V(TASKEXCHANGE_EXCHANGETYPE_SHAREREWARD, 32)                                                             \
    V(TASKEXCHANGE_EXCHANGETYPE_YEARACTIVEHUIGU, 33)                                                         \
    V(TASKEXCHANGE_EXCHANGETYPE_YEARACTIVEADDREWARD, 34)                                                     \
    V(TASKEXCHANGE_EXCHANGETYPE_SEALDEVILITEMEXCHANGE, 35)                                                   \
    V(TASKEXCHANGE_EXCHANGETYPE_SEALDEVILDONATE, 36)                                                         \
    V(TASKEXCHANGE_EXCHANGETYPE_SEALDEVILFREEREWARD, 37)                                                     \
    V(TASKEXCHANGE_EXCHANGETYPE_FUNFIGTHSCORESEASONRANK, 38)                                                 \
    V(TASKEXCHANGE_EXCHANGETYPE_GUANDUFIGTHSCORESEASONRANK, 39)                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_CHARGEITEMREWARD, 40)                                                        \
    V(TASKEXCHANGE_EXCHANGETYPE_ACTIVITYCONSUMENUM, 41)                                                      \
    V(TASKEXCHANGE_EXCHANGETYPE_FRIENDSHIP, 42)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_CHUZHENGTASKREWARD, 43)                                                      \
    V(TASKEXCHANGE_EXCHANGETYPE_HONORSCORE, 44)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_WEEKGUANQIAENDLESSREWARD, 45)                                                \
    V(TASKEXCHANGE_EXCHANGETYPE_WEEKGUANQIALEITAIRANK, 46)                                                   \
    V(TASKEXCHANGE_EXCHANGETYPE_JIUZHOUACTIVE, 47)                                                           \
    V(TASKEXCHANGE_EXCHANGETYPE_JIUZHOUPLYREWARD, 48)                                                        \
    V(TASKEXCHANGE_EXCHANGETYPE_SEALWEIXIEREWARD, 49)                                                        \
    V(TASKEXCHANGE_EXCHANGETYPE_SEALWEIXIEPERSONREWARD, 50)                                                  \
    V(TASKEXCHANGE_EXCHANGETYPE_SAVEHEROACTIVITY, 51)                                                        \
    V(TASKEXCHANGE_EXCHANGETYPE_PICTUREACT, 52)                                                              \
    V(TASKEXCHANGE_EXCHANGETYPE_PICTUREFINISH, 53)                                                           \
    V(TASKEXCHANGE_EXCHANGETYPE_CONFIGHTTASK, 54)                                                            \
    V(TASKEXCHANGE_EXCHANGETYPE_OPENMAZEROOMNUM, 55)
TABLE_ENUMERATION(E_TASKEXCHANGETABLE_EXCHANGETYPE)

#define E_TASKEXCHANGETABLE_NEED1_VALUES(V)                                                                  \
    V(TASKEXCHANGE_NEED1_UNSET, 0)                                                                           \
    V(TASKEXCHANGE_NEED1_ACCOUNTLEVEL, 1)                                                                    \
    V(TASKEXCHANGE_NEED1_HERONUM, 2)                                                                         \
    V(TASKEXCHANGE_NEED1_HEROLEVEL, 3)                                                                       \
    V(TASKEXCHANGE_NEED1_PETLEVEL, 4)                                                                        \
    V(TASKEXCHANGE_NEED1_VIPLEVEL, 5)                                                                        \
    V(TASKEXCHANGE_NEED1_NEWBIESCORE, 6)                                                                     \
    V(TASKEXCHANGE_NEED1_EQUIPSCORE, 7)                                                                      \
    V(TASKEXCHANGE_NEED1_ACCOUNTBIND, 8)                                                                     \
    V(TASKEXCHANGE_NEED1_UPVOTE, 9)                                                                          \
    V(TASKEXCHANGE_NEED1_WEEKLYRACEPRIZE, 10)                                                                \
    V(TASKEXCHANGE_NEED1_WEEKLYMATCHWIN, 11)                                                                 \
    V(TASKEXCHANGE_NEED1_ACHIEVEMENTSCORE, 12)                                                               \
    V(TASKEXCHANGE_NEED1_FINISHALLDAILYTASK, 13)                                                             \
    V(TASKEXCHANGE_NEED1_DAYACTIVE, 14)                                                                      \
    V(TASKEXCHANGE_NEED1_FIGHTSCORERANK, 15)                                                                 \
    V(TASKEXCHANGE_NEED1_EQUIPSCORERANK, 16)                                                                 \
    V(TASKEXCHANGE_NEED1_PLAYERSCORERANK, 17)                                                                \
    V(TASKEXCHANGE_NEED1_RECHARGERANK, 18)                                                                   \
    V(TASKEXCHANGE_NEED1_CONSUMERANK, 19)                                                                    \
    V(TASKEXCHANGE_NEED1_ACRACEFIGHTSCORE, 20)                                                               \
    V(TASKEXCHANGE_NEED1_FOOD, 21)                                                                           \
    V(TASKEXCHANGE_NEED1_USEITEM, 22)                                                                        \
    V(TASKEXCHANGE_NEED1_FUNFIGTHSCOREGROWRANK, 23)                                                          \
    V(TASKEXCHANGE_NEED1_GUANDUFIGTHSCOREGROWRANK, 24)                                                       \
    V(TASKEXCHANGE_NEED1_GUANDUFIGTHSCORERANK, 25)                                                           \
    V(TASKEXCHANGE_NEED1_WORLDBOSSPLAYERDAMAGE, 26)                                                          \
    V(TASKEXCHANGE_NEED1_WORLDBOSSPERCENT, 27)                                                               \
    V(TASKEXCHANGE_NEED1_BAGITEM, 28)                                                                        \
    V(TASKEXCHANGE_NEED1_DIRECTCHARGERECORD, 29)                                                             \
    V(TASKEXCHANGE_NEED1_FIRSTGUANKAAC, 30)                                                                  \
    V(TASKEXCHANGE_NEED1_SECONDGUANKAAC, 31)                                                                 \
    V(TASKEXCHANGE_NEED1_THIRDGUANKAAC, 32)                                                                  \
    V(TASKEXCHANGE_NEED1_RACEFIGHTSCORE, 33)                                                                 \
    V(TASKEXCHANGE_NEED1_CORPGUANDUNUM, 34)                                                                  \
    V(TASKEXCHANGE_NEED1_ZHENGZHANLVL, 35)                                                                   \
    V(TASKEXCHANGE_NEED1_GUANDULVL, 36)                                                                      \
    V(TASKEXCHANGE_NEED1_WEEKACTIVE, 39)                                                                     \
    V(TASKEXCHANGE_NEED1_DUELRANK, 40)                                                                       \
    V(TASKEXCHANGE_NEED1_EXPLOREITEMSHOP, 41)                                                                \
    V(TASKEXCHANGE_NEED1_YEARACTIVEMONEY, 42)                                                                \
    V(TASKEXCHANGE_NEED1_YEARTREASURELEVEL, 43)                                                              \
    V(TASKEXCHANGE_NEED1_YEARPLYCONSUME, 44)                                                                 \
    V(TASKEXCHANGE_NEED1_SEALDEVILDONATE, 45)                                                                \
    V(TASKEXCHANGE_NEED1_SEALDEVILLEVEL, 46)                                                                 \
    V(TASKEXCHANGE_NEED1_FUNFIGTHSCORESEASONRANK, 47)                                                        \
    V(TASKEXCHANGE_NEED1_GUANDUFIGTHSCORESEASONRANK, 48)                                                     \
    V(TASKEXCHANGE_NEED1_CHARGEITEMRECORD, 49)                                                               \
    V(TASKEXCHANGE_NEED1_ACTIVITYCONSUMENUM, 50)                                                             \
    V(TASKEXCHANGE_NEED1_CORPGUANDUNUMWIN, 51)                                                               \
    V(TASKEXCHANGE_NEED1_HONORSCORE, 52)                                                                     \
    V(TASKEXCHANGE_NEED1_FOURTHGUANKAAC, 53)                                                                 \
    V(TASKEXCHANGE_NEED1_FIFTHGUANKAAC, 54)                                                                  \
    V(TASKEXCHANGE_NEED1_SIXTHGUANKAAC, 55)                                                                  \
    V(TASKEXCHANGE_NEED1_WEEKENDLESSBESTLEVEL, 56)                                                           \
    V(TASKEXCHANGE_NEED1_WEEKLEITAIBESTRANK, 57)                                                             \
    V(TASKEXCHANGE_NEED1_JIUZHOUACTIVEMONEY, 58)                                                             \
    V(TASKEXCHANGE_NEED1_SEALYEARACTIVEMONEY, 59)                                                            \
    V(TASKEXCHANGE_NEED1_JIUZHOUPLYCONSUME, 60)                                                              \
    V(TASKEXCHANGE_NEED1_SEALWEIXIEVALUE, 61)                                                                \
    V(TASKEXCHANGE_NEED1_SEALWEIXIETOTALVALUE, 62)                                                           \
    V(TASKEXCHANGE_NEED1_HASHERO, 63)                                                                        \
    V(TASKEXCHANGE_NEED1_PICTUREPILLNUM, 64)                                                                 \
    V(TASKEXCHANGE_NEED1_PICTUREFINISH, 65)                                                                  \
    V(TASKEXCHANGE_NEED1_TOTALWEIMING, 66)                                                                   \
    V(TASKEXCHANGE_NEED1_BEFORETASKID, 67)                                                                   \
    V(TASKEXCHANGE_NEED1_BESTLEVEL, 68)                                                                      \
    V(TASKEXCHANGE_NEED1_FINISHMAPCOUNT, 69)                                                                 \
    V(TASKEXCHANGE_NEED1_YATAIVALUE, 70)                                                                     \
    V(TASKEXCHANGE_NEED1_OPENMAZEROOMNUM, 71)                                                                \
    V(TASKEXCHANGE_NEED1_ZHENGZHANPROMOTE, 77)                                                               \
    V(TASKEXCHANGE_NEED1_ACTIVEMONTHCARD, 81)
TABLE_ENUMERATION(E_TASKEXCHANGETABLE_NEED1)

#define E_TASKEXCHANGETABLE_RESULTTYPE1_VALUES(V)                                                            \
    V(TASKEXCHANGE_RESULTTYPE1_NONE, 0)                                                                      \
    V(TASKEXCHANGE_RESULTTYPE1_GOLD, 1)                                                                      \
    V(TASKEXCHANGE_RESULTTYPE1_DIAMOND, 2)                                                                   \
    V(TASKEXCHANGE_RESULTTYPE1_TOWNITEM, 3)                                                                  \
    V(TASKEXCHANGE_RESULTTYPE1_YEARTREASURE, 10)                                                             \
    V(TASKEXCHANGE_RESULTTYPE1_YEARACTIVERATE, 11)
TABLE_ENUMERATION(E_TASKEXCHANGETABLE_RESULTTYPE1)

#define E_TASKEXCHANGETABLE_REPEATTYPE_VALUES(V)                                                             \
    V(TASKEXCHANGE_REPEATTYPE_NONE, 0)                                                                       \
    V(TASKEXCHANGE_REPEATTYPE_NOTLIMIT, 1)                                                                   \
    V(TASKEXCHANGE_REPEATTYPE_DAYONE, 2)                                                                     \
    V(TASKEXCHANGE_REPEATTYPE_DAYTWO, 3)                                                                     \
    V(TASKEXCHANGE_REPEATTYPE_DAYTHREE, 4)                                                                   \
    V(TASKEXCHANGE_REPEATTYPE_DAYFIVE, 5)                                                                    \
    V(TASKEXCHANGE_REPEATTYPE_DAYTEN, 6)                                                                     \
    V(TASKEXCHANGE_REPEATTYPE_WEEKONE, 10)                                                                   \
    V(TASKEXCHANGE_REPEATTYPE_WEEKTHREE, 11)                                                                 \
    V(TASKEXCHANGE_REPEATTYPE_WEEKFIVE, 12)                                                                  \
    V(TASKEXCHANGE_REPEATTYPE_MONTHONE, 15)                                                                  \
    V(TASKEXCHANGE_REPEATTYPE_MONTHTHREE, 16)                                                                \
    V(TASKEXCHANGE_REPEATTYPE_MONTHFIVE, 17)                                                                 \
    V(TASKEXCHANGE_REPEATTYPE_WEEKENDONE, 20)                                                                \
    V(TASKEXCHANGE_REPEATTYPE_FRIONE, 21)                                                                    \
    V(TASKEXCHANGE_REPEATTYPE_SATONE, 28)                                                                    \
    V(TASKEXCHANGE_REPEATTYPE_SUNONE, 29)                                                                    \
    V(TASKEXCHANGE_REPEATTYPE_ALLTWO, 35)                                                                    \
    V(TASKEXCHANGE_REPEATTYPE_ALLFIVE, 36)                                                                   \
    V(TASKEXCHANGE_REPEATTYPE_ALLTEN, 37)                                                                    \
    V(TASKEXCHANGE_REPEATTYPE_ALLTTEN, 38)                                                                   \
    V(TASKEXCHANGE_REPEATTYPE_ALLFTEN, 39)                                                                   \
    V(TASKEXCHANGE_REPEATTYPE_ALLOTEN, 40)                                                                   \
    V(TASKEXCHANGE_REPEATTYPE_SEASONONE, 41)                                                                 \
    V(TASKEXCHANGE_REPEATTYPE_MONTHLASTSUN, 45)
TABLE_ENUMERATION(E_TASKEXCHANGETABLE_REPEATTYPE)

} // namespace zolt
