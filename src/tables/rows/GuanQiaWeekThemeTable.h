#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GuanQiaWeekThemeTable(C)                                                                     \
    C(uint32_t, uiTheme)                                                                                     \
    C(uint32_t, uiMapID)                                                                                     \
    C(RowText, kImage)                                                                                       \
    C(RowText, kDescribe)                                                                                    \
    C(uint64_t, iDescribeDes)                                                                                \
    C(int32_t, iParam1)                                                                                      \
    C(int32_t, iParam2)                                                                                      \
    C(RowText, kDesc)
TABLE_ROW(GuanQiaWeekThemeTable, 28)

} // namespace zolt
