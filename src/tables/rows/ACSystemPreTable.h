#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ACSystemPreTable(C)                                                                          \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiACNameKey)                                                                                 \
    C(RowText, kACName)                                                                                      \
    C(int32_t, iPremise1)                                                                                    \
    C(uint32_t, uiMapID1)                                                                                    \
    C(int32_t, iNumber1)                                                                                     \
    C(int32_t, iPremise2)                                                                                    \
    C(uint32_t, uiMapID2)                                                                                    \
    C(int32_t, iNumber2)                                                                                     \
    C(int32_t, iPremise3)                                                                                    \
    C(uint32_t, uiMapID3)                                                                                    \
    C(int32_t, iNumber3)                                                                                     \
    C(int32_t, iPremise4)                                                                                    \
    C(uint32_t, uiMapID4)                                                                                    \
    C(int32_t, iNumber4)                                                                                     \
    C(int32_t, iPremise5)                                                                                    \
    C(uint32_t, uiMapID5)                                                                                    \
    C(int32_t, iNumber5)                                                                                     \
    C(int32_t, iPremise6)                                                                                    \
    C(uint32_t, uiMapID6)                                                                                    \
    C(int32_t, iNumber6)
TABLE_ROW(ACSystemPreTable, 4)

} // namespace zolt
