#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_BookExchangeTable(C)                                                                         \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint32_t, uiMinLvl)                                                                                    \
    C(uint32_t, uiMaxLvl)                                                                                    \
    C(RowText, kDesc)                                                                                        \
    C(uint32_t, uiExchangeItime1)                                                                            \
    C(uint32_t, uiNum1)
TABLE_ROW(BookExchangeTable, 10)

#define E_BOOKEXCHANGETABLE_PROPERTY_VALUES(V) V(BOOKEXCHANGE_PROPERTY_NOTRUE, 0)
TABLE_ENUMERATION(E_BOOKEXCHANGETABLE_PROPERTY)

} // namespace zolt
