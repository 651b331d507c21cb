#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ComposeLineTable(C)                                                                          \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiSubClass)                                                                                  \
    C(uint32_t, uiPosX)                                                                                      \
    C(uint32_t, uiPosY)                                                                                      \
    C(uint32_t, uiEquipTypeID)                                                                               \
    C(uint32_t, uiLine1)                                                                                     \
    C(uint32_t, uiLine2)                                                                                     \
    C(uint32_t, uiLine3)                                                                                     \
    C(uint32_t, uiLine4)                                                                                     \
    C(uint32_t, uiPosYTotalCount)
TABLE_ROW(ComposeLineTable, 16)

} // namespace zolt
