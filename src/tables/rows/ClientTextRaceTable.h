#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ClientTextRaceTable(C)                                                                       \
    C(uint32_t, uiIndex)                                                                                     \
    C(uint64_t, iKey)                                                                                        \
    C(RowText, kSimple_China)
TABLE_ROW(ClientTextRaceTable, 15)

} // namespace zolt
