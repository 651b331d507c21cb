#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ACHelperTable(C)                                                                             \
    C(uint32_t, uiNGID)                                                                                      \
    C(uint32_t, uiMapID)                                                                                     \
    C(RowText, kMapName)                                                                                     \
    C(uint32_t, uiDifficulty)                                                                                \
    C(int32_t, iTime)                                                                                        \
    C(int32_t, iReduceTime)                                                                                  \
    C(int32_t, iEquipScore)                                                                                  \
    C(int32_t, iTimes)                                                                                       \
    C(uint32_t, uiItemCost)                                                                                  \
    C(int32_t, iSDCost)                                                                                      \
    C(RowText, kItemDrops)                                                                                   \
    C(RowText, kNormalMission)                                                                               \
    C(float, fHideMissionNum)                                                                                \
    C(float, fScoreModify)                                                                                   \
    C(uint32_t, uiACBoss)                                                                                    \
    C(uint32_t, uiProperty)                                                                                  \
    C(RowText, kMapBelong)                                                                                   \
    C(int32_t, iTurn)                                                                                        \
    C(int32_t, iLuckyCost)                                                                                   \
    C(RowText, kChapterDescrible)                                                                            \
    C(int32_t, iBelong)                                                                                      \
    C(uint32_t, uiACID)                                                                                      \
    C(int32_t, iOpen)
TABLE_ROW(ACHelperTable, 2)

#define E_ACHELPERTABLE_DIFFICULTY_VALUES(V)                                                                 \
    V(ACHELPER_DIFFICULTY_NORMAL, 0)                                                                         \
    V(ACHELPER_DIFFICULTY_DIFFICULT, 1)                                                                      \
    V(ACHELPER_DIFFICULTY_LEGEND, 2)
TABLE_ENUMERATION(E_ACHELPERTABLE_DIFFICULTY)

#define M_ACHELPERTABLE_PROPERTY_VALUES(V)                                                                   \
    V(ACHELPER_PROPERTY_HELPER, 1)                                                                           \
    V(ACHELPER_PROPERTY_POCKET, 2)                                                                           \
    V(ACHELPER_PROPERTY_SWEEP, 4)
TABLE_ENUMERATION(M_ACHELPERTABLE_PROPERTY)

} // namespace zolt
