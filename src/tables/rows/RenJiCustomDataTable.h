#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_RenJiCustomDataTable(C)                                                                      \
    C(uint32_t, uiType)                                                                                      \
    C(float, fValue)
TABLE_ROW(RenJiCustomDataTable, 74)

#define E_RENJICUSTOMDATATABLE_TYPE_VALUES(V)                                                                \
    V(RENJICUSTOMDATA_TYPE_HP, 1)                                                                            \
    V(RENJICUSTOMDATA_TYPE_MP, 2)                                                                            \
    V(RENJICUSTOMDATA_TYPE_ATTACK, 3)                                                                        \
    V(RENJICUSTOMDATA_TYPE_ATTACKSPEED, 4)                                                                   \
    V(RENJICUSTOMDATA_TYPE_SKILLDAMAGE, 5)                                                                   \
    V(RENJICUSTOMDATA_TYPE_ARMOR, 6)                                                                         \
    V(RENJICUSTOMDATA_TYPE_MAGICRESIST, 7)                                                                   \
    V(RENJICUSTOMDATA_TYPE_HPREGEN, 8)                                                                       \
    V(RENJICUSTOMDATA_TYPE_MPREGEN, 9)                                                                       \
    V(RENJICUSTOMDATA_TYPE_MOVESPEED, 10)                                                                    \
    V(RENJICUSTOMDATA_TYPE_LEECH, 11)                                                                        \
    V(RENJICUSTOMDATA_TYPE_DECCD, 12)                                                                        \
    V(RENJICUSTOMDATA_TYPE_DECARMOR, 13)                                                                     \
    V(RENJICUSTOMDATA_TYPE_DECMAGICRESIST, 14)                                                               \
    V(RENJICUSTOMDATA_TYPE_NORMALSKILL, 15)                                                                  \
    V(RENJICUSTOMDATA_TYPE_FINALSKILL, 16)                                                                   \
    V(RENJICUSTOMDATA_TYPE_SELFSOLDIER, 17)                                                                  \
    V(RENJICUSTOMDATA_TYPE_ENEMYSOLDIER, 18)                                                                 \
    V(RENJICUSTOMDATA_TYPE_SELFHERO, 19)                                                                     \
    V(RENJICUSTOMDATA_TYPE_ENEMYHERO, 20)                                                                    \
    V(RENJICUSTOMDATA_TYPE_SELFBUILDING, 21)                                                                 \
    V(RENJICUSTOMDATA_TYPE_ENEMYBUILDING, 22)
TABLE_ENUMERATION(E_RENJICUSTOMDATATABLE_TYPE)

} // namespace zolt
