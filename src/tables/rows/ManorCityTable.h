/*
 * Describes a city row, covering its name, position, neighbours, camp and fight limits, and
 * registers it through TABLE_ROW. Two value lists then name the numbers held in uiCamp and
 * uiCityType. Both columns are plain uint32_t, so the lists give meaning to the data without
 * restricting it.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// iNearCityArr has room for six entries, and a city with fewer still carries all six. Its elements
// are signed while uiCityTypeID is unsigned, so a direct comparison converts the signed side: -1
// would compare as 4294967295.
#define COLUMNS_ManorCityTable(C)                                                                            \
    C(uint32_t, uiCityTypeID)                                                                                \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(float, fPosX)                                                                                          \
    C(float, fPosY)                                                                                          \
    C(int32_t[6], iNearCityArr)                                                                              \
    C(RowText, kIcon)                                                                                        \
    C(uint32_t, uiCamp)                                                                                      \
    C(uint32_t, uiCityType)                                                                                  \
    C(uint32_t, uiMaxFightNum)                                                                               \
    C(uint32_t, uiDefendValue)
// uiCityTypeID and uiCityType are different columns, and only the latter uses the CITYTYPE list.
// Those numbers are labels, not a size scale: BIG is 2 and SMALL is 3.
TABLE_ROW(ManorCityTable, 44)

#define E_MANORCITYTABLE_CAMP_VALUES(V)                                                                      \
    V(MANORCITY_CAMP_NONE, 0)                                                                                \
    V(MANORCITY_CAMP_WEI, 1)                                                                                 \
    V(MANORCITY_CAMP_SHU, 2)                                                                                 \
    V(MANORCITY_CAMP_WU, 3)
TABLE_ENUMERATION(E_MANORCITYTABLE_CAMP)

#define E_MANORCITYTABLE_CITYTYPE_VALUES(V)                                                                  \
    V(MANORCITY_CITYTYPE_NONE, 0)                                                                            \
    V(MANORCITY_CITYTYPE_HOME, 1)                                                                            \
    V(MANORCITY_CITYTYPE_BIG, 2)                                                                             \
    V(MANORCITY_CITYTYPE_SMALL, 3)
TABLE_ENUMERATION(E_MANORCITYTABLE_CITYTYPE)

} // namespace zolt
