#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_RenJiTable(C)                                                                                \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiAction)                                                                                    \
    C(int32_t[10], iConditions)                                                                              \
    C(uint32_t, uiCharacter)                                                                                 \
    C(uint32_t, uiMustDone)                                                                                  \
    C(int32_t[10], iMapSelect)                                                                               \
    C(RowText, kDiscription)
TABLE_ROW(RenJiTable, 75)

#define M_RENJITABLE_CHARACTER_VALUES(V)                                                                     \
    V(RENJI_CHARACTER_RADICAL, 1)                                                                            \
    V(RENJI_CHARACTER_BRAVE, 2)                                                                              \
    V(RENJI_CHARACTER_POSITIVE, 4)                                                                           \
    V(RENJI_CHARACTER_NEGATIVE, 8)                                                                           \
    V(RENJI_CHARACTER_CONSERVATIVE, 16)                                                                      \
    V(RENJI_CHARACTER_WEAK, 32)                                                                              \
    V(RENJI_CHARACTER_COMPUTER, 64)
TABLE_ENUMERATION(M_RENJITABLE_CHARACTER)

#define E_RENJITABLE_MUSTDONE_VALUES(V)                                                                      \
    V(RENJI_MUSTDONE_NOTNEEDDONE, 0)                                                                         \
    V(RENJI_MUSTDONE_MUSTDONE, 1)
TABLE_ENUMERATION(E_RENJITABLE_MUSTDONE)

} // namespace zolt
