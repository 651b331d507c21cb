#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_DayTaskTable(C)                                                                              \
    C(uint32_t, uiTaskID)                                                                                    \
    C(uint32_t, uiTaskType)                                                                                  \
    C(uint32_t, uiTaskSubType)                                                                               \
    C(RowText, kDesc)                                                                                        \
    C(uint32_t, uiTaskNeed)                                                                                  \
    C(uint32_t, uiTaskProperty)                                                                              \
    C(uint32_t, uiSepcificID)                                                                                \
    C(int32_t, iTaskNum)                                                                                     \
    C(int32_t, iTaskFactor)                                                                                  \
    C(uint32_t, uiEncourageType1)                                                                            \
    C(int32_t, iEncourageNum1)                                                                               \
    C(uint32_t, uiEncourageType2)                                                                            \
    C(int32_t, iEncourageNum2)                                                                               \
    C(uint32_t, uiEncourageType3)                                                                            \
    C(int32_t, iEncourageNum3)                                                                               \
    C(uint32_t, uiEncourageType4)                                                                            \
    C(int32_t, iEncourageNum4)                                                                               \
    C(uint32_t, uiopen)
TABLE_ROW(DayTaskTable, 19)

#define M_DAYTASKTABLE_TASKTYPE_VALUES(V)                                                                    \
    V(DAYTASK_TASKTYPE_ACTIVENESS, 1)                                                                        \
    V(DAYTASK_TASKTYPE_GROUP, 2)                                                                             \
    V(DAYTASK_TASKTYPE_DAILYRECOMMEND, 4)                                                                    \
    V(DAYTASK_TASKTYPE_GROUPBUILD, 8)                                                                        \
    V(DAYTASK_TASKTYPE_NATION, 16)                                                                           \
    V(DAYTASK_TASKTYPE_GROUP1, 32)                                                                           \
    V(DAYTASK_TASKTYPE_GROUP2, 64)                                                                           \
    V(DAYTASK_TASKTYPE_GROUP3, 128)                                                                          \
    V(DAYTASK_TASKTYPE_GROUP4, 256)                                                                          \
    V(DAYTASK_TASKTYPE_GROUP5, 512)                                                                          \
    V(DAYTASK_TASKTYPE_GROUP6, 1024)                                                                         \
    V(DAYTASK_TASKTYPE_GROUP10, 1024)                                                                        \
    V(DAYTASK_TASKTYPE_GROUP7, 2048)                                                                         \
    V(DAYTASK_TASKTYPE_GROUP11, 2048)                                                                        \
    V(DAYTASK_TASKTYPE_GROUP8, 4096)                                                                         \
    V(DAYTASK_TASKTYPE_GROUP12, 4096)                                                                        \
    V(DAYTASK_TASKTYPE_GROUP9, 8192)                                                                         \
    V(DAYTASK_TASKTYPE_GROUP13, 8192)                                                                        \
    V(DAYTASK_TASKTYPE_GROUP14, 8192)
TABLE_ENUMERATION(M_DAYTASKTABLE_TASKTYPE)

#define E_DAYTASKTABLE_TASKSUBTYPE_VALUES(V)                                                                 \
    V(DAYTASK_TASKSUBTYPE_NULL, 0)                                                                           \
    V(DAYTASK_TASKSUBTYPE_ONLINETIME, 1)                                                                     \
    V(DAYTASK_TASKSUBTYPE_LOOPTASK, 2)                                                                       \
    V(DAYTASK_TASKSUBTYPE_CHECK, 3)                                                                          \
    V(DAYTASK_TASKSUBTYPE_DUNGEONSUCCESS, 4)                                                                 \
    V(DAYTASK_TASKSUBTYPE_ANSWER, 5)                                                                         \
    V(DAYTASK_TASKSUBTYPE_GROUPTASK, 6)                                                                      \
    V(DAYTASK_TASKSUBTYPE_RESOURCE, 7)                                                                       \
    V(DAYTASK_TASKSUBTYPE_FLOWER, 8)                                                                         \
    V(DAYTASK_TASKSUBTYPE_MATCH, 11)                                                                         \
    V(DAYTASK_TASKSUBTYPE_COMPOSE, 15)                                                                       \
    V(DAYTASK_TASKSUBTYPE_EXPPILL, 16)                                                                       \
    V(DAYTASK_TASKSUBTYPE_EGGTOOTHER, 17)                                                                    \
    V(DAYTASK_TASKSUBTYPE_FLOWERTOKING, 18)                                                                  \
    V(DAYTASK_TASKSUBTYPE_GROUPWISH, 19)                                                                     \
    V(DAYTASK_TASKSUBTYPE_MAX, 20)
TABLE_ENUMERATION(E_DAYTASKTABLE_TASKSUBTYPE)

#define E_DAYTASKTABLE_TASKNEED_VALUES(V)                                                                    \
    V(DAYTASK_TASKNEED_NONE, 0)                                                                              \
    V(DAYTASK_TASKNEED_SPECIFICITEM, 1)                                                                      \
    V(DAYTASK_TASKNEED_HEROCARD, 2)                                                                          \
    V(DAYTASK_TASKNEED_BASEDESK, 3)                                                                          \
    V(DAYTASK_TASKNEED_BASECARD, 4)                                                                          \
    V(DAYTASK_TASKNEED_BASEDECORATION, 5)                                                                    \
    V(DAYTASK_TASKNEED_ONEHANDWEAPON, 6)                                                                     \
    V(DAYTASK_TASKNEED_LONGWEAPON, 7)                                                                        \
    V(DAYTASK_TASKNEED_TREASUER, 8)                                                                          \
    V(DAYTASK_TASKNEED_DUALWEAPON, 9)                                                                        \
    V(DAYTASK_TASKNEED_BOW, 10)                                                                              \
    V(DAYTASK_TASKNEED_FISTCLAW, 11)                                                                         \
    V(DAYTASK_TASKNEED_CLOTHES, 12)                                                                          \
    V(DAYTASK_TASKNEED_SHOES, 13)                                                                            \
    V(DAYTASK_TASKNEED_HANDGUARD, 14)                                                                        \
    V(DAYTASK_TASKNEED_BELT, 15)                                                                             \
    V(DAYTASK_TASKNEED_RING, 16)                                                                             \
    V(DAYTASK_TASKNEED_NECKLACE, 17)                                                                         \
    V(DAYTASK_TASKNEED_TRANSFORMCARD, 18)                                                                    \
    V(DAYTASK_TASKNEED_WING, 19)                                                                             \
    V(DAYTASK_TASKNEED_RIDER, 20)                                                                            \
    V(DAYTASK_TASKNEED_MAP, 21)
TABLE_ENUMERATION(E_DAYTASKTABLE_TASKNEED)

#define E_DAYTASKTABLE_TASKPROPERTY_VALUES(V)                                                                \
    V(DAYTASK_TASKPROPERTY_WHITE, 1)                                                                         \
    V(DAYTASK_TASKPROPERTY_GREEN, 2)                                                                         \
    V(DAYTASK_TASKPROPERTY_BLUE, 3)                                                                          \
    V(DAYTASK_TASKPROPERTY_PURPLE, 4)                                                                        \
    V(DAYTASK_TASKPROPERTY_ORANGE, 5)
TABLE_ENUMERATION(E_DAYTASKTABLE_TASKPROPERTY)

#define E_DAYTASKTABLE_ENCOURAGETYPE1_VALUES(V)                                                              \
    V(DAYTASK_ENCOURAGETYPE1_REPUTION, 1)                                                                    \
    V(DAYTASK_ENCOURAGETYPE1_GLORY, 2)                                                                       \
    V(DAYTASK_ENCOURAGETYPE1_CORPFOOD, 3)                                                                    \
    V(DAYTASK_ENCOURAGETYPE1_CORPMONEY, 4)
TABLE_ENUMERATION(E_DAYTASKTABLE_ENCOURAGETYPE1)

#define E_DAYTASKTABLE_OPEN_VALUES(V)                                                                        \
    V(DAYTASK_OPEN_CLOSE, 0)                                                                                 \
    V(DAYTASK_OPEN_OPEN, 1)
TABLE_ENUMERATION(E_DAYTASKTABLE_OPEN)

} // namespace zolt
