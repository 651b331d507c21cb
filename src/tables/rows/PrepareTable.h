#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_PrepareTable(C)                                                                              \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(int32_t, iVoiceID)                                                                                     \
    C(uint32_t, uiPrepareType)
TABLE_ROW(PrepareTable, 58)

#define E_PREPARETABLE_PREPARETYPE_VALUES(V)                                                                 \
    V(PREPARE_PREPARETYPE_ATTACK, 0)                                                                         \
    V(PREPARE_PREPARETYPE_DEFENSE, 1)                                                                        \
    V(PREPARE_PREPARETYPE_COMMUNICATION, 2)
TABLE_ENUMERATION(E_PREPARETABLE_PREPARETYPE)

} // namespace zolt
