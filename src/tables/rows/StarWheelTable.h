#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_StarWheelTable(C)                                                                            \
    C(uint32_t, uiID)                                                                                        \
    C(RowText, kConstell)                                                                                    \
    C(uint32_t, uiAbilityType)                                                                               \
    C(RowText, kAbility)                                                                                     \
    C(uint32_t, uiLevel)                                                                                     \
    C(uint32_t, uiBufferID)                                                                                  \
    C(float, fValue)                                                                                         \
    C(int32_t, iOdds)                                                                                        \
    C(RowText, kIcon)
TABLE_ROW(StarWheelTable, 80)

#define E_STARWHEELTABLE_ABILITYTYPE_VALUES(V)                                                               \
    V(STARWHEEL_ABILITYTYPE_NONE, 0)                                                                         \
    V(STARWHEEL_ABILITYTYPE_HEROLIFE, 1)                                                                     \
    V(STARWHEEL_ABILITYTYPE_HEROATTACK, 2)                                                                   \
    V(STARWHEEL_ABILITYTYPE_HEROSKILLDAMAGE, 3)                                                              \
    V(STARWHEEL_ABILITYTYPE_SOLIDERNUM, 4)                                                                   \
    V(STARWHEEL_ABILITYTYPE_SOLIDERHP, 5)                                                                    \
    V(STARWHEEL_ABILITYTYPE_SOLIDERATTACK, 6)                                                                \
    V(STARWHEEL_ABILITYTYPE_KILLADD, 7)                                                                      \
    V(STARWHEEL_ABILITYTYPE_INITMONEY, 8)                                                                    \
    V(STARWHEEL_ABILITYTYPE_DESTROYTOWER, 9)                                                                 \
    V(STARWHEEL_ABILITYTYPE_DECRELIVETIME, 10)
TABLE_ENUMERATION(E_STARWHEELTABLE_ABILITYTYPE)

#define E_STARWHEELTABLE_LEVEL_VALUES(V)                                                                     \
    V(STARWHEEL_LEVEL_LOW, 1)                                                                                \
    V(STARWHEEL_LEVEL_MID, 2)                                                                                \
    V(STARWHEEL_LEVEL_HIGH, 3)
TABLE_ENUMERATION(E_STARWHEELTABLE_LEVEL)

} // namespace zolt
