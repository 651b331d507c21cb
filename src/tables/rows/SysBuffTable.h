/*
 * Declares the row layout of one data table as a macro list of (type, name) columns and hands the
 * table's name and number to TABLE_ROW.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// C is applied once per column, in list order. The i prefix says nothing about signedness: iName
// and iNameMore are uint64_t, while iProbability and the month and day bounds are int32_t.
#define COLUMNS_SysBuffTable(C)                                                                              \
    C(uint32_t, uiID)                                                                                        \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint64_t, iNameMore)                                                                                   \
    C(RowText, kNameMore_China)                                                                              \
    C(uint32_t, uiMapID)                                                                                     \
    C(uint32_t, uiSkillID)                                                                                   \
    C(int32_t, iProbability)                                                                                 \
    C(int32_t, iStartMonth)                                                                                  \
    C(int32_t, iStartDay)                                                                                    \
    C(int32_t, iEndMonth)                                                                                    \
    C(int32_t, iEndDay)                                                                                      \
    C(RowText, kIcon)
// The name given here matches the suffix of COLUMNS_SysBuffTable, so rename both together.
// TargetSelectionTable passes 84 and TaskExchangeTable 85, so these tables do not share a number.
TABLE_ROW(SysBuffTable, 83)

} // namespace zolt
