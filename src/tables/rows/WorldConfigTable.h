/*
 * Describes the row of the world configuration table: a country entry with its login endpoints,
 * its node lists and a few settings.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// kLoginIP and kLoginPort have eight places each; when an address and its port are paired by
// index, both lengths have to change together. The ports are text and need converting before use
// as numbers. iNodeA, iNodeB and iNodeC likewise share one length, ten. kCountryCode is text while
// iCountryNum is a signed number.
#define COLUMNS_WorldConfigTable(C)                                                                          \
    C(uint32_t, uiID)                                                                                        \
    C(RowText, kCountry)                                                                                     \
    C(RowText, kCountry_CH)                                                                                  \
    C(RowText, kCountryCode)                                                                                 \
    C(int32_t, iCountryNum)                                                                                  \
    C(RowText[8], kLoginIP)                                                                                  \
    C(RowText[8], kLoginPort)                                                                                \
    C(int32_t[10], iNodeA)                                                                                   \
    C(int32_t[10], iNodeB)                                                                                   \
    C(int32_t[10], iNodeC)                                                                                   \
    C(RowText, kIcon)                                                                                        \
    C(int32_t, iChooseAccess)                                                                                \
    C(uint64_t, iNameID)                                                                                     \
    C(int32_t, iMatchConfig)
// The row name is also what callers use as the type, so renaming it reaches beyond this header.
TABLE_ROW(WorldConfigTable, 104)

} // namespace zolt
