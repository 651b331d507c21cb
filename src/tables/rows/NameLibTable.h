#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_NameLibTable(C)                                                                              \
    C(uint32_t, uiTypeID)                                                                                    \
    C(RowText, kDataA)                                                                                       \
    C(uint64_t, iDataADes)                                                                                   \
    C(RowText, kDataC)                                                                                       \
    C(uint64_t, iDataCDes)                                                                                   \
    C(RowText, kDataD)                                                                                       \
    C(uint64_t, iDataDDes)
TABLE_ROW(NameLibTable, 54)

} // namespace zolt
