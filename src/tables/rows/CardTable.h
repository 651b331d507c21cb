#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_CardTable(C)                                                                                 \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiLevel)                                                                                     \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(int32_t, iUp)                                                                                          \
    C(int32_t, iLeft)                                                                                        \
    C(int32_t, iRight)                                                                                       \
    C(int32_t, iDown)                                                                                        \
    C(int32_t, iTotal)
TABLE_ROW(CardTable, 13)

#define E_CARDTABLE_LEVEL_VALUES(V)                                                                          \
    V(CARD_LEVEL_FIRST, 0)                                                                                   \
    V(CARD_LEVEL_SECOND, 1)                                                                                  \
    V(CARD_LEVEL_THIRD, 2)                                                                                   \
    V(CARD_LEVEL_FOURTH, 3)                                                                                  \
    V(CARD_LEVEL_FIFTH, 4)                                                                                   \
    V(CARD_LEVEL_SIXTH, 5)                                                                                   \
    V(CARD_LEVEL_SEVENTH, 6)                                                                                 \
    V(CARD_LEVEL_EIGTH, 7)                                                                                   \
    V(CARD_LEVEL_NINTH, 8)                                                                                   \
    V(CARD_LEVEL_TENTH, 9)
TABLE_ENUMERATION(E_CARDTABLE_LEVEL)

} // namespace zolt
