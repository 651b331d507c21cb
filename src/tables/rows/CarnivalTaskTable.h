#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_CarnivalTaskTable(C)                                                                         \
    C(uint32_t, uiCarnivalTaskID)                                                                            \
    C(RowText, kDescSpriteName)                                                                              \
    C(uint32_t, uiTaskDesID)                                                                                 \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiDescID)                                                                                    \
    C(uint32_t, uiLoginDay)                                                                                  \
    C(uint32_t, uiMapID)                                                                                     \
    C(uint32_t, uiType)                                                                                      \
    C(int32_t, iFinshedCondition)                                                                            \
    C(uint32_t, uiTargetValue)                                                                               \
    C(int32_t, iCanGetReward)                                                                                \
    C(int32_t, iTriggerInitTarget)                                                                           \
    C(int32_t, iSumOrUpdateTarget)                                                                           \
    C(int32_t[5], iAwardItemID1)                                                                             \
    C(int32_t[5], iAwardNum1)                                                                                \
    C(int32_t[5], iAwardItemID2)                                                                             \
    C(int32_t[5], iAwardNum2)
TABLE_ROW(CarnivalTaskTable, 106)

#define E_CARNIVALTASKTABLE_TYPE_VALUES(V)                                                                   \
    V(CARNIVALTASK_TYPE_NONE, 0)                                                                             \
    V(CARNIVALTASK_TYPE_LOGIN, 1)                                                                            \
    V(CARNIVALTASK_TYPE_ONLINETIME, 2)                                                                       \
    V(CARNIVALTASK_TYPE_MAPCHALLENGE, 3)                                                                     \
    V(CARNIVALTASK_TYPE_COMMENT, 4)                                                                          \
    V(CARNIVALTASK_TYPE_ACTIVEDEGREE, 5)                                                                     \
    V(CARNIVALTASK_TYPE_EXCHANGE, 6)                                                                         \
    V(CARNIVALTASK_TYPE_TOTALCOMPLETE, 7)                                                                    \
    V(CARNIVALTASK_TYPE_FIGHTSCOREATTAIN, 8)                                                                 \
    V(CARNIVALTASK_TYPE_EQUIPSCOREATTAIN, 9)                                                                 \
    V(CARNIVALTASK_TYPE_ACRATE, 10)                                                                          \
    V(CARNIVALTASK_TYPE_COMPOSEITEMTYPEID, 11)                                                               \
    V(CARNIVALTASK_TYPE_COMPOSECARD, 12)                                                                     \
    V(CARNIVALTASK_TYPE_STRENGTHENITEMNUM, 13)                                                               \
    V(CARNIVALTASK_TYPE_ZHENGZHANLVL, 14)                                                                    \
    V(CARNIVALTASK_TYPE_GUANQIAXUANSHANG, 15)                                                                \
    V(CARNIVALTASK_TYPE_RACEXUANSHANG, 16)                                                                   \
    V(CARNIVALTASK_TYPE_ACHELP, 17)                                                                          \
    V(CARNIVALTASK_TYPE_RECHARGED, 18)                                                                       \
    V(CARNIVALTASK_TYPE_FIRSTRECHARGEONE, 19)                                                                \
    V(CARNIVALTASK_TYPE_FIRSTRECHARGETWO, 20)                                                                \
    V(CARNIVALTASK_TYPE_FIRSTRECHARGETHREE, 21)                                                              \
    V(CARNIVALTASK_TYPE_ACTIVEHEROCARD, 22)                                                                  \
    V(CARNIVALTASK_TYPE_ACTIVESKINHERONUM, 23)                                                               \
    V(CARNIVALTASK_TYPE_MOONLIGHTDRAW, 24)                                                                   \
    V(CARNIVALTASK_TYPE_COSTMANUAL, 25)                                                                      \
    V(CARNIVALTASK_TYPE_INFINITELAYER, 26)                                                                   \
    V(CARNIVALTASK_TYPE_EQUIPARMORQUALITY, 27)                                                               \
    V(CARNIVALTASK_TYPE_EQUIPWEAPONQUALITY, 28)                                                              \
    V(CARNIVALTASK_TYPE_EQUIPITEMTYPEID, 29)                                                                 \
    V(CARNIVALTASK_TYPE_EQUIPSTRENGTHENLEVEL, 30)                                                            \
    V(CARNIVALTASK_TYPE_EQUIPPOS, 31)                                                                        \
    V(CARNIVALTASK_TYPE_EQUIPDOCARDTOITEM, 32)                                                               \
    V(CARNIVALTASK_TYPE_ACTREASUREMAPRATE, 33)                                                               \
    V(CARNIVALTASK_TYPE_ACALLTREASURERATE, 34)                                                               \
    V(CARNIVALTASK_TYPE_ACMAPCOUNT, 35)                                                                      \
    V(CARNIVALTASK_TYPE_JOINCORP, 36)                                                                        \
    V(CARNIVALTASK_TYPE_CORPDONATENUM, 37)                                                                   \
    V(CARNIVALTASK_TYPE_GETFRIENDMANUAL, 38)                                                                 \
    V(CARNIVALTASK_TYPE_HEROMASTER, 39)                                                                      \
    V(CARNIVALTASK_TYPE_CORPGUANDUFIGHTVAL, 40)
TABLE_ENUMERATION(E_CARNIVALTASKTABLE_TYPE)

} // namespace zolt
