/*
 * Describes a three-column table row, one numeric ID and two texts, through a macro list handed to
 * TABLE_ROW by name.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// Entry order is expansion order, so append or move columns with care.
#define COLUMNS_RaceRobotTable(C)                                                                            \
    C(uint32_t, uiID)                                                                                        \
    C(RowText, kName)                                                                                        \
    C(RowText, kAvatarPath)
TABLE_ROW(RaceRobotTable, 67)

} // namespace zolt
