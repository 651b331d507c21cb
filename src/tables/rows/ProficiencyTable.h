#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ProficiencyTable(C)                                                                          \
    C(uint32_t, uiID)                                                                                        \
    C(int32_t, iLevel)                                                                                       \
    C(uint32_t, uiExp_Type)                                                                                  \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kLevel_China)                                                                                 \
    C(int32_t, iProficiency)                                                                                 \
    C(RowText, kIcon)                                                                                        \
    C(RowText, kIcon2)                                                                                       \
    C(RowText, kLevelNameColor)
TABLE_ROW(ProficiencyTable, 59)

#define E_PROFICIENCYTABLE_EXP_TYPE_VALUES(V)                                                                \
    V(PROFICIENCY_EXP_TYPE_ACCOUNTEXP, 0)                                                                    \
    V(PROFICIENCY_EXP_TYPE_VIPEXP, 1)                                                                        \
    V(PROFICIENCY_EXP_TYPE_MASTERPOINT, 2)
TABLE_ENUMERATION(E_PROFICIENCYTABLE_EXP_TYPE)

} // namespace zolt
