#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_FunctionOpenTable(C)                                                                         \
    C(uint32_t, uiTaskID)                                                                                    \
    C(uint32_t, uiType)                                                                                      \
    C(int32_t, iLevel)                                                                                       \
    C(int32_t, iTips)                                                                                        \
    C(RowText, kIcon)                                                                                        \
    C(int32_t, iTitle)                                                                                       \
    C(int32_t, iShow)
TABLE_ROW(FunctionOpenTable, 21)

#define E_FUNCTIONOPENTABLE_TYPE_VALUES(V)                                                                   \
    V(FUNCTIONOPEN_TYPE_MAGICBOOK, 1)                                                                        \
    V(FUNCTIONOPEN_TYPE_PET, 2)                                                                              \
    V(FUNCTIONOPEN_TYPE_TURBULENCE, 3)                                                                       \
    V(FUNCTIONOPEN_TYPE_FILLING, 4)                                                                          \
    V(FUNCTIONOPEN_TYPE_DAILYTASK, 5)                                                                        \
    V(FUNCTIONOPEN_TYPE_LIST, 6)                                                                             \
    V(FUNCTIONOPEN_TYPE_COMMUNITY, 7)                                                                        \
    V(FUNCTIONOPEN_TYPE_MAINLINE, 8)                                                                         \
    V(FUNCTIONOPEN_TYPE_RELATION, 9)                                                                         \
    V(FUNCTIONOPEN_TYPE_SEVENLOGIN, 10)                                                                      \
    V(FUNCTIONOPEN_TYPE_RANK, 11)                                                                            \
    V(FUNCTIONOPEN_TYPE_RECHARGE, 12)                                                                        \
    V(FUNCTIONOPEN_TYPE_SHOP, 13)                                                                            \
    V(FUNCTIONOPEN_TYPE_PVE, 14)                                                                             \
    V(FUNCTIONOPEN_TYPE_FIRSTRECHARGE, 15)                                                                   \
    V(FUNCTIONOPEN_TYPE_LOTTERY, 16)                                                                         \
    V(FUNCTIONOPEN_TYPE_STAR, 17)                                                                            \
    V(FUNCTIONOPEN_TYPE_ACHIEVEMENT, 18)                                                                     \
    V(FUNCTIONOPEN_TYPE_GIFT, 19)                                                                            \
    V(FUNCTIONOPEN_TYPE_PREPARE, 20)                                                                         \
    V(FUNCTIONOPEN_TYPE_EVENT, 21)                                                                           \
    V(FUNCTIONOPEN_TYPE_MAIL, 22)
TABLE_ENUMERATION(E_FUNCTIONOPENTABLE_TYPE)

} // namespace zolt
