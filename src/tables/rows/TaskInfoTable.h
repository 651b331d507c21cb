#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TaskInfoTable(C)                                                                             \
    C(uint32_t, uiTaskID)                                                                                    \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint64_t, iDesc)                                                                                       \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiType)                                                                                      \
    C(int32_t[10], iMapList)                                                                                 \
    C(int32_t[10], iHeroList)                                                                                \
    C(uint32_t, uiConditon)                                                                                  \
    C(int32_t[3], iCondValue)                                                                                \
    C(int32_t[5], iAwardItemID)                                                                              \
    C(int32_t[5], iAwardNum)                                                                                 \
    C(int32_t[3], iSideTask)                                                                                 \
    C(int32_t, iAddCount)                                                                                    \
    C(int32_t, iAddRate)                                                                                     \
    C(int32_t, iWeight)                                                                                      \
    C(int32_t, iCDDay)
TABLE_ROW(TaskInfoTable, 87)

#define E_TASKINFOTABLE_TYPE_VALUES(V)                                                                       \
    V(TASKINFO_TYPE_DAILY, 1)                                                                                \
    V(TASKINFO_TYPE_MAIN, 2)                                                                                 \
    V(TASKINFO_TYPE_SIDE, 3)                                                                                 \
    V(TASKINFO_TYPE_NEWBIE, 4)                                                                               \
    V(TASKINFO_TYPE_COMMUNITY, 5)                                                                            \
    V(TASKINFO_TYPE_VIPTASK, 6)                                                                              \
    V(TASKINFO_TYPE_RECHARGEGIFT, 7)                                                                         \
    V(TASKINFO_TYPE_FIRSTRECHARGETASK, 8)                                                                    \
    V(TASKINFO_TYPE_HOMEHIDEDAILY, 9)                                                                        \
    V(TASKINFO_TYPE_TOTAL, 10)
TABLE_ENUMERATION(E_TASKINFOTABLE_TYPE)

#define E_TASKINFOTABLE_CONDITON_VALUES(V)                                                                   \
    V(TASKINFO_CONDITON_RACEOVER, 1)                                                                         \
    V(TASKINFO_CONDITON_CHALLENGEOVER, 2)                                                                    \
    V(TASKINFO_CONDITON_RACEWIN, 3)                                                                          \
    V(TASKINFO_CONDITON_ATYPE, 4)                                                                            \
    V(TASKINFO_CONDITON_BTYPE, 5)                                                                            \
    V(TASKINFO_CONDITON_CTYPE, 6)                                                                            \
    V(TASKINFO_CONDITON_DTYPE, 7)                                                                            \
    V(TASKINFO_CONDITON_TEAMRACE, 8)                                                                         \
    V(TASKINFO_CONDITON_SHARERACE, 9)                                                                        \
    V(TASKINFO_CONDITON_SHOPBUY, 10)                                                                         \
    V(TASKINFO_CONDITON_KILLTOWER, 11)                                                                       \
    V(TASKINFO_CONDITON_KILLBOSS, 12)                                                                        \
    V(TASKINFO_CONDITON_KILLHERO, 13)                                                                        \
    V(TASKINFO_CONDITON_MVPGET, 14)                                                                          \
    V(TASKINFO_CONDITON_THREEKILL, 15)                                                                       \
    V(TASKINFO_CONDITON_ATYPEWIN, 16)                                                                        \
    V(TASKINFO_CONDITON_BTYPEWIN, 17)                                                                        \
    V(TASKINFO_CONDITON_CTYPEWIN, 18)                                                                        \
    V(TASKINFO_CONDITON_DTYPEWIN, 19)                                                                        \
    V(TASKINFO_CONDITON_CONTINUOUSLYWIN, 20)                                                                 \
    V(TASKINFO_CONDITON_RANKSCORE, 21)                                                                       \
    V(TASKINFO_CONDITON_TEAMWIN, 22)                                                                         \
    V(TASKINFO_CONDITON_DAMAGE, 23)                                                                          \
    V(TASKINFO_CONDITON_BEDAMAGE, 24)                                                                        \
    V(TASKINFO_CONDITON_GOLDMEDAL, 25)                                                                       \
    V(TASKINFO_CONDITON_ISRANK, 26)                                                                          \
    V(TASKINFO_CONDITON_DOUBLEKILL, 27)                                                                      \
    V(TASKINFO_CONDITON_FOURKILL, 28)                                                                        \
    V(TASKINFO_CONDITON_FIVEKILL, 29)                                                                        \
    V(TASKINFO_CONDITON_WORLDSTRONGEST, 30)                                                                  \
    V(TASKINFO_CONDITON_SILVERMEDAL, 31)                                                                     \
    V(TASKINFO_CONDITON_BRONZEMEDAL, 32)                                                                     \
    V(TASKINFO_CONDITON_PLAYERLEVEL, 33)                                                                     \
    V(TASKINFO_CONDITON_FRIENDNUM, 34)                                                                       \
    V(TASKINFO_CONDITON_UNLOCKHERO, 35)                                                                      \
    V(TASKINFO_CONDITON_JOINCOMUNITY, 36)                                                                    \
    V(TASKINFO_CONDITON_CONTRIBUTECOMUNITY, 37)                                                              \
    V(TASKINFO_CONDITON_HEROEXPLVL, 38)                                                                      \
    V(TASKINFO_CONDITON_WHENLOGIN, 39)                                                                       \
    V(TASKINFO_CONDITON_LEAGUE5V5SCORE, 40)                                                                  \
    V(TASKINFO_CONDITON_LEAGUEDLDSCORE, 41)                                                                  \
    V(TASKINFO_CONDITON_HEROLEVELTARGET, 42)                                                                 \
    V(TASKINFO_CONDITON_HEROLEVELUPNUM, 43)                                                                  \
    V(TASKINFO_CONDITON_SINGLERACEKILLHERO, 44)                                                              \
    V(TASKINFO_CONDITON_SINGLERACEBEKILLEDLESS, 45)                                                          \
    V(TASKINFO_CONDITON_SINGLERACEKILLSAMEHERO, 46)                                                          \
    V(TASKINFO_CONDITON_SINGLERACEDAMAGE, 47)                                                                \
    V(TASKINFO_CONDITON_FRIENDEDNUM, 48)                                                                     \
    V(TASKINFO_CONDITON_RACEGOLDNUM, 49)                                                                     \
    V(TASKINFO_CONDITON_RACEMONEYNUM, 50)                                                                    \
    V(TASKINFO_CONDITON_KILLSOILDIER, 51)                                                                    \
    V(TASKINFO_CONDITON_KILLMONSTER, 52)                                                                     \
    V(TASKINFO_CONDITON_ACCUMULATERECHARGE, 53)                                                              \
    V(TASKINFO_CONDITON_SINGLERECHARGE, 54)                                                                  \
    V(TASKINFO_CONDITON_COSTGOLD, 55)                                                                        \
    V(TASKINFO_CONDITON_COSTDIAMOND, 56)                                                                     \
    V(TASKINFO_CONDITON_ANYLEAGUESCORE, 57)                                                                  \
    V(TASKINFO_CONDITON_SINGLERACEKILLSOILDIER, 58)                                                          \
    V(TASKINFO_CONDITON_SINGLERACEKILLMONSTER, 59)                                                           \
    V(TASKINFO_CONDITON_CONTINUELOGINDAYS, 60)                                                               \
    V(TASKINFO_CONDITON_KILLSMALLBOSS, 61)                                                                   \
    V(TASKINFO_CONDITON_KILLBIGBOSS, 62)
TABLE_ENUMERATION(E_TASKINFOTABLE_CONDITON)

} // namespace zolt
