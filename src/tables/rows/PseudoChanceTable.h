#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_PseudoChanceTable(C)                                                                         \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiChanceType)                                                                                \
    C(int32_t, iTypeIndex)                                                                                   \
    C(RowText, kName)                                                                                        \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint32_t, uiConnectTypeID)                                                                             \
    C(int32_t, iNumbers)                                                                                     \
    C(int32_t, iMoonlightShow)                                                                               \
    C(int32_t, iProbability)                                                                                 \
    C(int32_t, iLuckyLimitation1)                                                                            \
    C(int32_t, iProbability1)                                                                                \
    C(int32_t, iLuckyDeduction1)                                                                             \
    C(int32_t, iLuckyLimitation2)                                                                            \
    C(int32_t, iProbability2)                                                                                \
    C(int32_t, iLuckyDeduction2)                                                                             \
    C(int32_t, iLuckyLimitation3)                                                                            \
    C(int32_t, iProbability3)                                                                                \
    C(int32_t, iLuckyDeduction3)
TABLE_ROW(PseudoChanceTable, 60)

#define E_PSEUDOCHANCETABLE_CHANCETYPE_VALUES(V)                                                             \
    V(PSEUDOCHANCE_CHANCETYPE_PRIMARYBLESSING, 1)                                                            \
    V(PSEUDOCHANCE_CHANCETYPE_INTERMEDIATEBLESSING, 2)                                                       \
    V(PSEUDOCHANCE_CHANCETYPE_SENIORBLESSING, 3)                                                             \
    V(PSEUDOCHANCE_CHANCETYPE_MOONLIGHTBOX, 4)                                                               \
    V(PSEUDOCHANCE_CHANCETYPE_MOONLIGHTBOXTEN, 5)                                                            \
    V(PSEUDOCHANCE_CHANCETYPE_MOONLIGHTBOX2, 6)                                                              \
    V(PSEUDOCHANCE_CHANCETYPE_MOONLIGHTBOXTEN2, 7)                                                           \
    V(PSEUDOCHANCE_CHANCETYPE_MOONLIGHTBOX3, 8)                                                              \
    V(PSEUDOCHANCE_CHANCETYPE_MOONLIGHTBOXTEN3, 9)                                                           \
    V(PSEUDOCHANCE_CHANCETYPE_NOVICEBOX, 10)                                                                 \
    V(PSEUDOCHANCE_CHANCETYPE_NOVICEBOXTEN, 11)                                                              \
    V(PSEUDOCHANCE_CHANCETYPE_NOREPEATRANDBOX, 12)                                                           \
    V(PSEUDOCHANCE_CHANCETYPE_RANDBOXCANTEN, 13)
TABLE_ENUMERATION(E_PSEUDOCHANCETABLE_CHANCETYPE)

#define M_PSEUDOCHANCETABLE_PROPERTY_VALUES(V)                                                               \
    V(PSEUDOCHANCE_PROPERTY_RESERVED, 1)                                                                     \
    V(PSEUDOCHANCE_PROPERTY_FORCE_BIND, 2)
TABLE_ENUMERATION(M_PSEUDOCHANCETABLE_PROPERTY)

} // namespace zolt
