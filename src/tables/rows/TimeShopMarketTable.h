#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TimeShopMarketTable(C)                                                                       \
    C(uint32_t, uiShopID)                                                                                    \
    C(uint32_t, uiGroupType)                                                                                 \
    C(uint32_t, uiItemTypeID)                                                                                \
    C(RowText, kItemName)                                                                                    \
    C(uint32_t, uiDiscount)                                                                                  \
    C(uint32_t, uiBillType)                                                                                  \
    C(uint32_t, uiPrice)                                                                                     \
    C(uint32_t, uiItemNum)                                                                                   \
    C(uint32_t, uiBind)                                                                                      \
    C(uint32_t, uiSellCount)                                                                                 \
    C(uint32_t, uiProbiliy)                                                                                  \
    C(int32_t, iVipLimit)
TABLE_ROW(TimeShopMarketTable, 92)

#define E_TIMESHOPMARKETTABLE_GROUPTYPE_VALUES(V)                                                            \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP1, 1)                                                                    \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP2, 2)                                                                    \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP3, 3)                                                                    \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP4, 4)                                                                    \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP5, 5)                                                                    \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP6, 6)                                                                    \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP7, 7)                                                                    \
    V(TIMESHOPMARKET_GROUPTYPE_GROUP8, 8)
TABLE_ENUMERATION(E_TIMESHOPMARKETTABLE_GROUPTYPE)

#define E_TIMESHOPMARKETTABLE_BILLTYPE_VALUES(V)                                                             \
    V(TIMESHOPMARKET_BILLTYPE_Q7B, 0)                                                                        \
    V(TIMESHOPMARKET_BILLTYPE_BINDQ7B, 1)                                                                    \
    V(TIMESHOPMARKET_BILLTYPE_FOOD, 2)
TABLE_ENUMERATION(E_TIMESHOPMARKETTABLE_BILLTYPE)

} // namespace zolt
