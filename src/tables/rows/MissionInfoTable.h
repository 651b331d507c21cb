#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_MissionInfoTable(C)                                                                          \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiMapinfoID)                                                                                 \
    C(uint32_t, uiDifficulty)                                                                                \
    C(uint64_t, iNameKey)                                                                                    \
    C(RowText, kName)                                                                                        \
    C(uint32_t, uiType)                                                                                      \
    C(uint32_t, uiMissionProperty)                                                                           \
    C(int32_t, iMissionPoint)                                                                                \
    C(uint64_t, iTipKey)                                                                                     \
    C(RowText, kTipDesc)                                                                                     \
    C(int32_t, iNeedNum)                                                                                     \
    C(RowText, kRefId)                                                                                       \
    C(int32_t, iTime)                                                                                        \
    C(uint64_t, iDiscribeKey)                                                                                \
    C(RowText, kDiscribeDesc)                                                                                \
    C(int32_t, iExperience)                                                                                  \
    C(int32_t, iGoldCoin)                                                                                    \
    C(RowText, kGoods)                                                                                       \
    C(uint32_t, uiKeyA)                                                                                      \
    C(RowText, kKeyADesc)                                                                                    \
    C(RowText, kPosA)                                                                                        \
    C(uint32_t, uiKeyB)                                                                                      \
    C(RowText, kKeyBDesc)                                                                                    \
    C(RowText, kPosB)                                                                                        \
    C(uint32_t, uiKeyC)                                                                                      \
    C(RowText, kKeyCDesc)                                                                                    \
    C(RowText, kPosC)                                                                                        \
    C(RowText, kKeyD)                                                                                        \
    C(RowText, kKeyDDesc)                                                                                    \
    C(RowText, kPosD)
TABLE_ROW(MissionInfoTable, 52)

#define MISSION_TARGETS(V, PREFIX)                                                                           \
    V(PREFIX##_UNITTYPEID, 0)                                                                                \
    V(PREFIX##_ITEMTYPEID, 1)                                                                                \
    V(PREFIX##_TARGETPOS, 2)                                                                                 \
    V(PREFIX##_DEFTARGET, 3)                                                                                 \
    V(PREFIX##_BUYITEM, 4)                                                                                   \
    V(PREFIX##_DEFTARGETPOS, 5)                                                                              \
    V(PREFIX##_ESCORTTARGET, 6)

#define E_MISSIONINFOTABLE_DIFFICULTY_VALUES(V)                                                              \
    V(MISSIONINFO_DIFFICULTY_NONE, 0)                                                                        \
    V(MISSIONINFO_DIFFICULTY_HARD, 1)                                                                        \
    V(MISSIONINFO_DIFFICULTY_LEGEND, 2)
TABLE_ENUMERATION(E_MISSIONINFOTABLE_DIFFICULTY)

#define E_MISSIONINFOTABLE_TYPE_VALUES(V)                                                                    \
    V(MISSIONINFO_TYPE_NORMAL, 0)                                                                            \
    V(MISSIONINFO_TYPE_ITEM, 1)                                                                              \
    V(MISSIONINFO_TYPE_MONSTER, 2)                                                                           \
    V(MISSIONINFO_TYPE_GUARD, 3)                                                                             \
    V(MISSIONINFO_TYPE_DIALOGUE, 4)
TABLE_ENUMERATION(E_MISSIONINFOTABLE_TYPE)

#define M_MISSIONINFOTABLE_MISSIONPROPERTY_VALUES(V)                                                         \
    V(MISSIONINFO_MISSIONPROPERTY_NOCOMPLETION, 1)                                                           \
    V(MISSIONINFO_MISSIONPROPERTY_RACETAKEOUT, 2)                                                            \
    V(MISSIONINFO_MISSIONPROPERTY_TIME, 4)                                                                   \
    V(MISSIONINFO_MISSIONPROPERTY_TIMELIMIT, 8)
TABLE_ENUMERATION(M_MISSIONINFOTABLE_MISSIONPROPERTY)

#define E_MISSIONINFOTABLE_KEYA_VALUES(V) MISSION_TARGETS(V, MISSIONINFO_KEYA)
TABLE_ENUMERATION(E_MISSIONINFOTABLE_KEYA)

#define E_MISSIONINFOTABLE_KEYB_VALUES(V) MISSION_TARGETS(V, MISSIONINFO_KEYB)
TABLE_ENUMERATION(E_MISSIONINFOTABLE_KEYB)

#define E_MISSIONINFOTABLE_KEYC_VALUES(V) MISSION_TARGETS(V, MISSIONINFO_KEYC)
TABLE_ENUMERATION(E_MISSIONINFOTABLE_KEYC)

} // namespace zolt
