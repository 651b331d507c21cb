/*
 * Describes a nine-column table row, two unsigned numbers followed by seven texts, and names the
 * bits that uiProperty can carry.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// The seven RowText columns share one type, so swapping two of them still compiles while changing
// which text each name receives by position.
#define COLUMNS_RaceShopDataTable(C)                                                                         \
    C(uint32_t, uiShopTypeID)                                                                                \
    C(uint32_t, uiProperty)                                                                                  \
    C(RowText, kItemsStr)                                                                                    \
    C(RowText, kAllItem)                                                                                     \
    C(RowText, kPhysics)                                                                                     \
    C(RowText, kMagic)                                                                                       \
    C(RowText, kTank)                                                                                        \
    C(RowText, kShoes)                                                                                       \
    C(RowText, kDesc)
// The property values below are separate bits starting at 2; bit 1 has no name here. BIGSHOP with
// NODISTANCELIMIT is 2 | 8 = 10, so test a single bit with & instead of comparing the whole value.
TABLE_ROW(RaceShopDataTable, 68)

#define M_RACESHOPDATATABLE_PROPERTY_VALUES(V)                                                               \
    V(RACESHOPDATA_PROPERTY_BIGSHOP, 2)                                                                      \
    V(RACESHOPDATA_PROPERTY_WILDSHOP, 4)                                                                     \
    V(RACESHOPDATA_PROPERTY_NODISTANCELIMIT, 8)
TABLE_ENUMERATION(M_RACESHOPDATATABLE_PROPERTY)

} // namespace zolt
