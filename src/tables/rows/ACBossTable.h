#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ACBossTable(C)                                                                               \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiMapID)                                                                                     \
    C(uint32_t, uiACID)                                                                                      \
    C(uint64_t, iNameKey)                                                                                    \
    C(RowText, kName)                                                                                        \
    C(int32_t, iHP)                                                                                          \
    C(uint32_t, uiProperty)                                                                                  \
    C(int32_t, iMaxKillNums)                                                                                 \
    C(RowText, kAwardInterval)                                                                               \
    C(int32_t, iIncreaseRate)                                                                                \
    C(uint64_t, iSuccessDescKey)                                                                             \
    C(RowText, kSuccessDesc)
TABLE_ROW(ACBossTable, 1)

#define M_ACBOSSTABLE_PROPERTY_VALUES(V)                                                                     \
    V(ACBOSS_PROPERTY_HIDEBOSS, 1)                                                                           \
    V(ACBOSS_PROPERTY_FINALBOSS, 2)
TABLE_ENUMERATION(M_ACBOSSTABLE_PROPERTY)

} // namespace zolt
