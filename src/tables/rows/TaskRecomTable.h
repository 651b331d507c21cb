#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TaskRecomTable(C)                                                                            \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiRecommendType)                                                                             \
    C(int32_t[2], iValue)                                                                                    \
    C(int32_t[50], iTaskList)
TABLE_ROW(TaskRecomTable, 90)

#define E_TASKRECOMTABLE_RECOMMENDTYPE_VALUES(V)                                                             \
    V(TASKRECOM_RECOMMENDTYPE_OTHER, 0)                                                                      \
    V(TASKRECOM_RECOMMENDTYPE_LEVEL, 1)                                                                      \
    V(TASKRECOM_RECOMMENDTYPE_MAXRECHARGEDIAMOND, 2)                                                         \
    V(TASKRECOM_RECOMMENDTYPE_TOTAL, 3)
TABLE_ENUMERATION(E_TASKRECOMTABLE_RECOMMENDTYPE)

} // namespace zolt
