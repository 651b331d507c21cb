#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_IndexofferTable(C)                                                                           \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiLocation)                                                                                  \
    C(int32_t, iHurt)                                                                                        \
    C(int32_t, iDamaged)                                                                                     \
    C(int32_t, iTreatment)                                                                                   \
    C(int32_t, iKill)                                                                                        \
    C(int32_t, iAssist)                                                                                      \
    C(int32_t, iDeath)                                                                                       \
    C(int32_t, iHurtNonhero)
TABLE_ROW(IndexofferTable, 34)

#define E_INDEXOFFERTABLE_LOCATION_VALUES(V)                                                                 \
    V(INDEXOFFER_LOCATION_TANK, 0)                                                                           \
    V(INDEXOFFER_LOCATION_WARRIAR, 1)                                                                        \
    V(INDEXOFFER_LOCATION_ARCHER, 2)                                                                         \
    V(INDEXOFFER_LOCATION_MAGE, 3)                                                                           \
    V(INDEXOFFER_LOCATION_SUPPORT, 4)
TABLE_ENUMERATION(E_INDEXOFFERTABLE_LOCATION)

} // namespace zolt
