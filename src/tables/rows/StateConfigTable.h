#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_StateConfigTable(C)                                                                          \
    C(uint32_t, uiID)                                                                                        \
    C(RowText, kState)                                                                                       \
    C(RowText, kState_CH)                                                                                    \
    C(int32_t[10], iNodeA)                                                                                   \
    C(int32_t[10], iNodeB)                                                                                   \
    C(int32_t[10], iNodeC)
TABLE_ROW(StateConfigTable, 81)

} // namespace zolt
