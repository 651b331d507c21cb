/*
 * Describes a loop task row of eight columns and passes it to TABLE_ROW, with no value lists of
 * its own. The loop limits are signed integers, while kRoundRange and kFirstLoop are text that a
 * reader has to interpret.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// Nothing here enforces that iMinLoop is at most iMaxLoop, so code using the pair must not assume
// the order.
#define COLUMNS_LoopTaskTable(C)                                                                             \
    C(uint32_t, uiTypeID)                                                                                    \
    C(int32_t, iGroupNum)                                                                                    \
    C(RowText, kRoundRange)                                                                                  \
    C(uint32_t, uiXuanShangTypeID)                                                                           \
    C(int32_t, iRandNum)                                                                                     \
    C(int32_t, iMinLoop)                                                                                     \
    C(int32_t, iMaxLoop)                                                                                     \
    C(RowText, kFirstLoop)
TABLE_ROW(LoopTaskTable, 43)

} // namespace zolt
