#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_RenJiConditionsTable(C)                                                                      \
    C(uint32_t, uiConditionID)                                                                               \
    C(uint32_t, uiConditionUnit)                                                                             \
    C(int32_t[10], iTypeID)                                                                                  \
    C(uint32_t, uiConditionType)                                                                             \
    C(int32_t, iConditionScope)                                                                              \
    C(uint32_t, uiCompareType)                                                                               \
    C(float, fConditionValue)                                                                                \
    C(uint32_t, uiConditionTarget)                                                                           \
    C(uint32_t, uiSpecialValue)                                                                              \
    C(int32_t, iSpecConditionValue)                                                                          \
    C(int32_t, iDelTime)                                                                                     \
    C(uint32_t, uiProperty)                                                                                  \
    C(RowText, kDiscription)
TABLE_ROW(RenJiConditionsTable, 73)

#define E_RENJICONDITIONSTABLE_CONDITIONUNIT_VALUES(V)                                                       \
    V(RENJICONDITIONS_CONDITIONUNIT_SELF, 1)                                                                 \
    V(RENJICONDITIONS_CONDITIONUNIT_SOLDIER, 2)                                                              \
    V(RENJICONDITIONS_CONDITIONUNIT_QUANSHUI, 3)                                                             \
    V(RENJICONDITIONS_CONDITIONUNIT_TOWER, 4)                                                                \
    V(RENJICONDITIONS_CONDITIONUNIT_MAPITEM, 5)                                                              \
    V(RENJICONDITIONS_CONDITIONUNIT_OURSOLDIER, 6)                                                           \
    V(RENJICONDITIONS_CONDITIONUNIT_ENEMYHERO, 7)                                                            \
    V(RENJICONDITIONS_CONDITIONUNIT_OURHERO, 8)                                                              \
    V(RENJICONDITIONS_CONDITIONUNIT_MERCENARY, 9)                                                            \
    V(RENJICONDITIONS_CONDITIONUNIT_OURTOEWR, 10)
TABLE_ENUMERATION(E_RENJICONDITIONSTABLE_CONDITIONUNIT)

#define E_RENJICONDITIONSTABLE_CONDITIONTYPE_VALUES(V)                                                       \
    V(RENJICONDITIONS_CONDITIONTYPE_HP, 1)                                                                   \
    V(RENJICONDITIONS_CONDITIONTYPE_MP, 2)                                                                   \
    V(RENJICONDITIONS_CONDITIONTYPE_HPPERCENT, 3)                                                            \
    V(RENJICONDITIONS_CONDITIONTYPE_MPPERCENT, 4)                                                            \
    V(RENJICONDITIONS_CONDITIONTYPE_GAMETIME, 5)                                                             \
    V(RENJICONDITIONS_CONDITIONTYPE_ATTACK, 6)                                                               \
    V(RENJICONDITIONS_CONDITIONTYPE_DISTANCE, 7)                                                             \
    V(RENJICONDITIONS_CONDITIONTYPE_RANGE, 8)                                                                \
    V(RENJICONDITIONS_CONDITIONTYPE_FIGHTPOWERPERCENT, 9)                                                    \
    V(RENJICONDITIONS_CONDITIONTYPE_ENEMYNUM, 10)                                                            \
    V(RENJICONDITIONS_CONDITIONTYPE_ENEMYSOLDIERMUN, 11)                                                     \
    V(RENJICONDITIONS_CONDITIONTYPE_ENEMYHERONUM, 12)                                                        \
    V(RENJICONDITIONS_CONDITIONTYPE_AWAYFROMHOME, 13)                                                        \
    V(RENJICONDITIONS_CONDITIONTYPE_FIGHTING, 14)                                                            \
    V(RENJICONDITIONS_CONDITIONTYPE_CYCLETIME, 15)                                                           \
    V(RENJICONDITIONS_CONDITIONTYPE_DAMAGEPERCENT, 16)                                                       \
    V(RENJICONDITIONS_CONDITIONTYPE_OURHERONUM, 17)                                                          \
    V(RENJICONDITIONS_CONDITIONTYPE_OURSOLDIERNUM, 18)                                                       \
    V(RENJICONDITIONS_CONDITIONTYPE_COOLDOWN, 19)                                                            \
    V(RENJICONDITIONS_CONDITIONTYPE_HEROREDUCE, 20)                                                          \
    V(RENJICONDITIONS_CONDITIONTYPE_HPPERCENTREDUCE, 21)                                                     \
    V(RENJICONDITIONS_CONDITIONTYPE_ENEMYFIGNTPOWER, 22)                                                     \
    V(RENJICONDITIONS_CONDITIONTYPE_OURFIGHTPOWER, 23)                                                       \
    V(RENJICONDITIONS_CONDITIONTYPE_FIGHTPOWERREDUCE, 24)                                                    \
    V(RENJICONDITIONS_CONDITIONTYPE_SIGNAL, 25)
TABLE_ENUMERATION(E_RENJICONDITIONSTABLE_CONDITIONTYPE)

#define E_RENJICONDITIONSTABLE_COMPARETYPE_VALUES(V)                                                         \
    V(RENJICONDITIONS_COMPARETYPE_GREATER, 1)                                                                \
    V(RENJICONDITIONS_COMPARETYPE_LESS, 2)                                                                   \
    V(RENJICONDITIONS_COMPARETYPE_EQUAL, 3)                                                                  \
    V(RENJICONDITIONS_COMPARETYPE_NOTEQUAL, 4)                                                               \
    V(RENJICONDITIONS_COMPARETYPE_NOTLESS, 5)                                                                \
    V(RENJICONDITIONS_COMPARETYPE_NOTGREATER, 6)
TABLE_ENUMERATION(E_RENJICONDITIONSTABLE_COMPARETYPE)

#define M_RENJICONDITIONSTABLE_PROPERTY_VALUES(V)                                                            \
    V(RENJICONDITIONS_PROPERTY_GETUNIT, 2)                                                                   \
    V(RENJICONDITIONS_PROPERTY_GETITEM, 4)
TABLE_ENUMERATION(M_RENJICONDITIONSTABLE_PROPERTY)

} // namespace zolt
