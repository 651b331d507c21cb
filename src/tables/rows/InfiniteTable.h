#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_InfiniteTable(C)                                                                             \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiType)                                                                                      \
    C(int32_t, iTargetValue)                                                                                 \
    C(int32_t, iStartDay)                                                                                    \
    C(int32_t, iEndDay)                                                                                      \
    C(int32_t[5], iAwardItemID)                                                                              \
    C(int32_t[5], iAwardNum)
TABLE_ROW(InfiniteTable, 35)

#define E_INFINITETABLE_TYPE_VALUES(V)                                                                       \
    V(INFINITE_TYPE_SINGLECHALLENGETIME, 0)                                                                  \
    V(INFINITE_TYPE_LAYERREWARD, 1)                                                                          \
    V(INFINITE_TYPE_RANKREWARD, 2)
TABLE_ENUMERATION(E_INFINITETABLE_TYPE)

} // namespace zolt
