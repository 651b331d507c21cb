#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TownSpItemLevelTable(C)                                                                      \
    C(uint32_t, uiItemID)                                                                                    \
    C(uint32_t, uiSUIT_AC)                                                                                   \
    C(uint32_t, uiSuit_Type)                                                                                 \
    C(uint32_t, uiDetailLevel)                                                                               \
    C(RowText, kName)
TABLE_ROW(TownSpItemLevelTable, 97)

#define E_TOWNSPITEMLEVELTABLE_SUIT_AC_VALUES(V)                                                             \
    V(TOWNSPITEMLEVEL_SUIT_AC_1, 0)                                                                          \
    V(TOWNSPITEMLEVEL_SUIT_AC_2, 1)                                                                          \
    V(TOWNSPITEMLEVEL_SUIT_AC_3, 2)                                                                          \
    V(TOWNSPITEMLEVEL_SUIT_AC_4, 3)                                                                          \
    V(TOWNSPITEMLEVEL_SUIT_AC_5, 4)                                                                          \
    V(TOWNSPITEMLEVEL_SUIT_AC_6, 5)                                                                          \
    V(TOWNSPITEMLEVEL_SUIT_AC_7, 6)                                                                          \
    V(TOWNSPITEMLEVEL_SUIT_AC_NUM, 7)
TABLE_ENUMERATION(E_TOWNSPITEMLEVELTABLE_SUIT_AC)

#define E_TOWNSPITEMLEVELTABLE_SUIT_TYPE_VALUES(V)                                                           \
    V(TOWNSPITEMLEVEL_SUIT_TYPE_PHY, 0)                                                                      \
    V(TOWNSPITEMLEVEL_SUIT_TYPE_MAG, 1)                                                                      \
    V(TOWNSPITEMLEVEL_SUIT_TYPE_SUR, 2)                                                                      \
    V(TOWNSPITEMLEVEL_SUIT_TYPE_NUM, 3)
TABLE_ENUMERATION(E_TOWNSPITEMLEVELTABLE_SUIT_TYPE)

#define E_TOWNSPITEMLEVELTABLE_DETAILLEVEL_VALUES(V)                                                         \
    V(TOWNSPITEMLEVEL_DETAILLEVEL_A, 0)                                                                      \
    V(TOWNSPITEMLEVEL_DETAILLEVEL_B, 1)                                                                      \
    V(TOWNSPITEMLEVEL_DETAILLEVEL_C, 2)                                                                      \
    V(TOWNSPITEMLEVEL_DETAILLEVEL_D, 3)                                                                      \
    V(TOWNSPITEMLEVEL_DETAILLEVEL_NUM, 4)
TABLE_ENUMERATION(E_TOWNSPITEMLEVELTABLE_DETAILLEVEL)

} // namespace zolt
