#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_DamageBonusTable(C)                                                                          \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiType)                                                                                      \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiDamageBonusType)                                                                           \
    C(float, fDamageBonusPer)
TABLE_ROW(DamageBonusTable, 18)

#define E_DAMAGEBONUSTABLE_TYPE_VALUES(V)                                                                    \
    V(DAMAGEBONUS_TYPE_NONE, 0)                                                                              \
    V(DAMAGEBONUS_TYPE_RACE, 1)                                                                              \
    V(DAMAGEBONUS_TYPE_GUANQIA, 2)                                                                           \
    V(DAMAGEBONUS_TYPE_GUIDE, 3)                                                                             \
    V(DAMAGEBONUS_TYPE_BATTLE, 4)
TABLE_ENUMERATION(E_DAMAGEBONUSTABLE_TYPE)

#define E_DAMAGEBONUSTABLE_DAMAGEBONUSTYPE_VALUES(V)                                                         \
    V(DAMAGEBONUS_DAMAGEBONUSTYPE_MAXHP, 1)                                                                  \
    V(DAMAGEBONUS_DAMAGEBONUSTYPE_DAMAGE, 2)                                                                 \
    V(DAMAGEBONUS_DAMAGEBONUSTYPE_TARGETMAXHP, 3)
TABLE_ENUMERATION(E_DAMAGEBONUSTABLE_DAMAGEBONUSTYPE)

} // namespace zolt
