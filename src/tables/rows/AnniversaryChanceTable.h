#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_AnniversaryChanceTable(C)                                                                    \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiAnType)                                                                                    \
    C(uint32_t, uiKeyID)                                                                                     \
    C(uint32_t, uiPos)                                                                                       \
    C(RowText, kName)                                                                                        \
    C(uint32_t, uiItemTypeID)                                                                                \
    C(uint32_t, uiNumbers)                                                                                   \
    C(uint32_t, uiProbability)
TABLE_ROW(AnniversaryChanceTable, 8)

#define E_ANNIVERSARYCHANCETABLE_ANTYPE_VALUES(V)                                                            \
    V(ANNIVERSARYCHANCE_ANTYPE_YEARACTIVE, 1)                                                                \
    V(ANNIVERSARYCHANCE_ANTYPE_JIUZHOUACTIVE, 2)
TABLE_ENUMERATION(E_ANNIVERSARYCHANCETABLE_ANTYPE)

} // namespace zolt
