#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TaskFriendTable(C)                                                                           \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiTaskType)                                                                                  \
    C(uint32_t, uiMapID)                                                                                     \
    C(int32_t, iEquipScoreLimit)                                                                             \
    C(int32_t, iTaskNum)                                                                                     \
    C(uint32_t, uiDifficult)                                                                                 \
    C(int32_t, iRate)                                                                                        \
    C(uint32_t, uiQuality)                                                                                   \
    C(uint32_t, uiCondition1)                                                                                \
    C(int32_t, iFinshedCondition1)                                                                           \
    C(uint32_t, uiCompare1)                                                                                  \
    C(uint32_t, uiCondition2)                                                                                \
    C(int32_t, iFinshedCondition2)                                                                           \
    C(uint32_t, uiCompare2)                                                                                  \
    C(RowText, kName)                                                                                        \
    C(RowText, kDescribe)                                                                                    \
    C(uint64_t, iDescribeDes)                                                                                \
    C(RowText, kAwardItem)
TABLE_ROW(TaskFriendTable, 86)

#define TASKFRIEND_CONDITIONS(V, PREFIX)                                                                     \
    V(PREFIX##_NONE, 0)                                                                                      \
    V(PREFIX##_COMMENT, 1)                                                                                   \
    V(PREFIX##_DIFFICULTY, 2)                                                                                \
    V(PREFIX##_KILLHERO, 3)                                                                                  \
    V(PREFIX##_DEATHNUM, 4)                                                                                  \
    V(PREFIX##_ASSITNUM, 5)                                                                                  \
    V(PREFIX##_KILLTHEIRMINIONNUM, 6)                                                                        \
    V(PREFIX##_KILLOURMINIONNUM, 7)                                                                          \
    V(PREFIX##_BESTHERO, 8)                                                                                  \
    V(PREFIX##_MATCH, 9)                                                                                     \
    V(PREFIX##_HERONATIONALITY, 10)                                                                          \
    V(PREFIX##_HEROTYPE, 11)                                                                                 \
    V(PREFIX##_SINGLEMATCHVICTORY, 12)                                                                       \
    V(PREFIX##_COUNTSTART, 100)                                                                              \
    V(PREFIX##_COUNTKILLHERO, 101)                                                                           \
    V(PREFIX##_COUNTASSITNUM, 103)                                                                           \
    V(PREFIX##_COUNTKILLTHEIRMINIONNUM, 104)                                                                 \
    V(PREFIX##_COUNTKILLOURMINIONNUM, 105)                                                                   \
    V(PREFIX##_COUNTBESTHERO, 106)                                                                           \
    V(PREFIX##_COUNTCOMMENTS, 107)                                                                           \
    V(PREFIX##_COUNTCOMMENTA, 108)                                                                           \
    V(PREFIX##_COUNTCOMMENTB, 109)                                                                           \
    V(PREFIX##_COUNTWIN, 110)                                                                                \
    V(PREFIX##_COUNTEND, 120)

#define E_TASKFRIENDTABLE_TASKTYPE_VALUES(V)                                                                 \
    V(TASKFRIEND_TASKTYPE_MATCHTASK, 0)                                                                      \
    V(TASKFRIEND_TASKTYPE_GUANQIATASK, 1)                                                                    \
    V(TASKFRIEND_TASKTYPE_ZHANCHANGTASK, 2)
TABLE_ENUMERATION(E_TASKFRIENDTABLE_TASKTYPE)

#define E_TASKFRIENDTABLE_DIFFICULT_VALUES(V)                                                                \
    V(TASKFRIEND_DIFFICULT_DIFFICULTY0, 0)                                                                   \
    V(TASKFRIEND_DIFFICULT_DIFFICULTY1, 1)                                                                   \
    V(TASKFRIEND_DIFFICULT_DIFFICULTY2, 2)                                                                   \
    V(TASKFRIEND_DIFFICULT_DIFFICULTY3, 3)                                                                   \
    V(TASKFRIEND_DIFFICULT_DIFFICULTY4, 4)
TABLE_ENUMERATION(E_TASKFRIENDTABLE_DIFFICULT)

#define E_TASKFRIENDTABLE_QUALITY_VALUES(V)                                                                  \
    V(TASKFRIEND_QUALITY_WHITEQUALITY, 0)                                                                    \
    V(TASKFRIEND_QUALITY_BLUEQUALITY, 1)                                                                     \
    V(TASKFRIEND_QUALITY_VIOLETQUALITY, 2)                                                                   \
    V(TASKFRIEND_QUALITY_GOLDTQUALITY, 3)                                                                    \
    V(TASKFRIEND_QUALITY_DARKQUALITY, 4)
TABLE_ENUMERATION(E_TASKFRIENDTABLE_QUALITY)

#define E_TASKFRIENDTABLE_CONDITION1_VALUES(V) TASKFRIEND_CONDITIONS(V, TASKFRIEND_CONDITION1)
TABLE_ENUMERATION(E_TASKFRIENDTABLE_CONDITION1)

#define E_TASKFRIENDTABLE_COMPARE1_VALUES(V)                                                                 \
    V(TASKFRIEND_COMPARE1_MORE, 0)                                                                           \
    V(TASKFRIEND_COMPARE1_LESS, 1)                                                                           \
    V(TASKFRIEND_COMPARE1_EQUAL, 2)                                                                          \
    V(TASKFRIEND_COMPARE1_MOREEQUAL, 3)                                                                      \
    V(TASKFRIEND_COMPARE1_LESSEQUAL, 4)
TABLE_ENUMERATION(E_TASKFRIENDTABLE_COMPARE1)

#define E_TASKFRIENDTABLE_CONDITION2_VALUES(V) TASKFRIEND_CONDITIONS(V, TASKFRIEND_CONDITION2)
TABLE_ENUMERATION(E_TASKFRIENDTABLE_CONDITION2)

} // namespace zolt
