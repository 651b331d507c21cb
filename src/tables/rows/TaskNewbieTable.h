#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TaskNewbieTable(C)                                                                           \
    C(uint32_t, uiNewbieStep)                                                                                \
    C(int32_t[10], iTaskList)
TABLE_ROW(TaskNewbieTable, 89)

} // namespace zolt
