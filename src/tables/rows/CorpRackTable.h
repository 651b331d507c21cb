#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_CorpRackTable(C)                                                                             \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiItemTypeID)                                                                                \
    C(RowText, kName)                                                                                        \
    C(uint32_t, uiNeedType)                                                                                  \
    C(uint32_t, uiPrice)                                                                                     \
    C(uint32_t, uiNeedGlory)                                                                                 \
    C(uint32_t, uiSort)                                                                                      \
    C(uint32_t, uiLevel)                                                                                     \
    C(uint32_t, uiForceBind)                                                                                 \
    C(RowText, kConstructionLevel)                                                                           \
    C(uint32_t, uiLimitTaskID)
TABLE_ROW(CorpRackTable, 17)

#define E_CORPRACKTABLE_NEEDTYPE_VALUES(V)                                                                   \
    V(CORPRACK_NEEDTYPE_ENERGY, 1)                                                                           \
    V(CORPRACK_NEEDTYPE_GLORY, 2)                                                                            \
    V(CORPRACK_NEEDTYPE_CITY, 3)                                                                             \
    V(CORPRACK_NEEDTYPE_COUNTRY, 4)                                                                          \
    V(CORPRACK_NEEDTYPE_MONEY, 5)
TABLE_ENUMERATION(E_CORPRACKTABLE_NEEDTYPE)

#define E_CORPRACKTABLE_FORCEBIND_VALUES(V)                                                                  \
    V(CORPRACK_FORCEBIND_YES, 0)                                                                             \
    V(CORPRACK_FORCEBIND_NO, 1)
TABLE_ENUMERATION(E_CORPRACKTABLE_FORCEBIND)

} // namespace zolt
