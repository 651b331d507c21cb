#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_SuitingTable(C)                                                                              \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_Desc)                                                                                   \
    C(uint32_t, uiData2)                                                                                     \
    C(RowText, kValue2)                                                                                      \
    C(int32_t, iEquipScore2)                                                                                 \
    C(uint32_t, uiData3)                                                                                     \
    C(RowText, kValue3)                                                                                      \
    C(int32_t, iEquipScore3)                                                                                 \
    C(uint32_t, uiData4)                                                                                     \
    C(RowText, kValue4)                                                                                      \
    C(int32_t, iEquipScore4)                                                                                 \
    C(uint32_t, uiData5)                                                                                     \
    C(RowText, kValue5)                                                                                      \
    C(int32_t, iEquipScore5)                                                                                 \
    C(uint32_t, uiData6)                                                                                     \
    C(RowText, kValue6)                                                                                      \
    C(int32_t, iEquipScore6)                                                                                 \
    C(uint32_t, uiData7)                                                                                     \
    C(RowText, kValue7)                                                                                      \
    C(int32_t, iEquipScore7)
TABLE_ROW(SuitingTable, 82)

#define E_SUITINGTABLE_DATA2_VALUES(V)                                                                       \
    V(SUITING_DATA2_NONE, 0)                                                                                 \
    V(SUITING_DATA2_SUIT_NUMBER, 1)                                                                          \
    V(SUITING_DATA2_RED_BUGLE, 2)                                                                            \
    V(SUITING_DATA2_BLUE_BUGLE, 3)                                                                           \
    V(SUITING_DATA2_YELLOW_BUGLE, 4)                                                                         \
    V(SUITING_DATA2_ALLZONE_BUGLE, 5)                                                                        \
    V(SUITING_DATA2_JINDAI, 6)                                                                               \
    V(SUITING_DATA2_RANDOM_CARD, 7)                                                                          \
    V(SUITING_DATA2_FORAGE, 8)                                                                               \
    V(SUITING_DATA2_ACBAOWU, 9)                                                                              \
    V(SUITING_DATA2_ACITEMPOS, 10)                                                                           \
    V(SUITING_DATA2_ADDSCOREPER, 11)                                                                         \
    V(SUITING_DATA2_EQUIPLIMIT, 12)                                                                          \
    V(SUITING_DATA2_FREQUENCY, 13)                                                                           \
    V(SUITING_DATA2_MULTIPLE, 14)                                                                            \
    V(SUITING_DATA2_SCORE, 15)                                                                               \
    V(SUITING_DATA2_EXP, 16)                                                                                 \
    V(SUITING_DATA2_TYPEID, 500)                                                                             \
    V(SUITING_DATA2_ACCHAPTERID, 501)                                                                        \
    V(SUITING_DATA2_USELIMIT, 502)                                                                           \
    V(SUITING_DATA2_SCORECARD, 503)                                                                          \
    V(SUITING_DATA2_EXPCARD, 504)                                                                            \
    ATTRIBUTE_KINDS(V, SUITING_DATA2, 1000)                                                                  \
    V(SUITING_DATA2_SKILL, 1100)
TABLE_ENUMERATION(E_SUITINGTABLE_DATA2)

} // namespace zolt
