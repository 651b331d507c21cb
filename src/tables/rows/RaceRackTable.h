/*
 * Describes a four-column table row as a macro list of type and name pairs and hands its name to
 * TABLE_ROW.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// Both iPrice and iFood are signed, so a negative value is representable.
#define COLUMNS_RaceRackTable(C)                                                                             \
    C(uint32_t, uiTypeID)                                                                                    \
    C(RowText, kName)                                                                                        \
    C(int32_t, iPrice)                                                                                       \
    C(int32_t, iFood)
TABLE_ROW(RaceRackTable, 66)

} // namespace zolt
