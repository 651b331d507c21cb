#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_AddtionalTable(C)                                                                            \
    C(uint32_t, uiTypeID)                                                                                    \
    C(RowText, kAdditional0)                                                                                 \
    C(RowText, kAdditional1)                                                                                 \
    C(RowText, kAdditional2)
TABLE_ROW(AddtionalTable, 6)

} // namespace zolt
