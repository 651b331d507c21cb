#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TaskMapTable(C)                                                                              \
    C(uint32_t, uiTaskID)                                                                                    \
    C(uint32_t, uiMapID)                                                                                     \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint64_t, iDesc)                                                                                       \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiDifficulty)                                                                                \
    C(uint32_t, uiProperty)                                                                                  \
    C(int32_t, iCompleteNum)                                                                                 \
    C(uint32_t, uiConditon1)                                                                                 \
    C(uint32_t, uiCondValue1)                                                                                \
    C(uint32_t, uiConditon2)                                                                                 \
    C(uint32_t, uiCondValue2)                                                                                \
    C(uint32_t, uiConditon3)                                                                                 \
    C(uint32_t, uiCondValue3)                                                                                \
    C(int32_t, iStar)
TABLE_ROW(TaskMapTable, 88)

#define E_TASKMAPTABLE_DIFFICULTY_VALUES(V)                                                                  \
    V(TASKMAP_DIFFICULTY_NORMAL, 0)                                                                          \
    V(TASKMAP_DIFFICULTY_HARD, 1)                                                                            \
    V(TASKMAP_DIFFICULTY_NIGHTMARE, 2)
TABLE_ENUMERATION(E_TASKMAPTABLE_DIFFICULTY)

#define E_TASKMAPTABLE_PROPERTY_VALUES(V)                                                                    \
    V(TASKMAP_PROPERTY_SINGLE, 1)                                                                            \
    V(TASKMAP_PROPERTY_ADDUP, 2)
TABLE_ENUMERATION(E_TASKMAPTABLE_PROPERTY)

#define E_TASKMAPTABLE_CONDITON1_VALUES(V)                                                                   \
    V(TASKMAP_CONDITON1_DEATHNUM, 1)                                                                         \
    V(TASKMAP_CONDITON1_HEROTYPE, 2)                                                                         \
    V(TASKMAP_CONDITON1_RACETIME, 3)                                                                         \
    V(TASKMAP_CONDITON1_PLAYBOSS, 4)                                                                         \
    V(TASKMAP_CONDITON1_RACEWIN, 5)                                                                          \
    V(TASKMAP_CONDITON1_EDITORVALUE, 6)
TABLE_ENUMERATION(E_TASKMAPTABLE_CONDITON1)

} // namespace zolt
