/*
 * Describes the row of the chance table, which links a type id to another one with a count, two
 * probabilities and a player level pair. Its uiProperty column combines bits, while uiType picks a
 * single value from a list.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// iProbability1 and iProbability2 are integers, so a reader has to know their scale before
// comparing them with a random number. The two probabilities are separate members, whereas
// iPlayerLevel is one array column with two places.
#define COLUMNS_chanceTable(C)                                                                               \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiOrgTypeID)                                                                                 \
    C(RowText, kName)                                                                                        \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint32_t, uiConnectTypeID)                                                                             \
    C(int32_t, iNumbers)                                                                                     \
    C(int32_t, iProbability1)                                                                                \
    C(int32_t, iProbability2)                                                                                \
    C(uint32_t, uiType)                                                                                      \
    C(int32_t[2], iPlayerLevel)
// The row name starts with a small letter, and COLUMNS_chanceTable has to match it exactly. In
// uiProperty the value 3 means both bits, 1 + 2. In uiType the number in a RAND name is one less
// than its value: CHANCE_TYPE_RAND1 is 2 and CHANCE_TYPE_RAND8 is 9, so code that derives one from
// the other has to add or subtract 1.
TABLE_ROW(chanceTable, 14)

#define M_CHANCETABLE_PROPERTY_VALUES(V)                                                                     \
    V(CHANCE_PROPERTY_RESERVED, 1)                                                                           \
    V(CHANCE_PROPERTY_FORCE_BIND, 2)
TABLE_ENUMERATION(M_CHANCETABLE_PROPERTY)

#define E_CHANCETABLE_TYPE_VALUES(V)                                                                         \
    V(CHANCE_TYPE_INVALID, 0)                                                                                \
    V(CHANCE_TYPE_GIFT, 1)                                                                                   \
    V(CHANCE_TYPE_RAND1, 2)                                                                                  \
    V(CHANCE_TYPE_RAND2, 3)                                                                                  \
    V(CHANCE_TYPE_RAND3, 4)                                                                                  \
    V(CHANCE_TYPE_RAND4, 5)                                                                                  \
    V(CHANCE_TYPE_RAND5, 6)                                                                                  \
    V(CHANCE_TYPE_RAND6, 7)                                                                                  \
    V(CHANCE_TYPE_RAND7, 8)                                                                                  \
    V(CHANCE_TYPE_RAND8, 9)
TABLE_ENUMERATION(E_CHANCETABLE_TYPE)

} // namespace zolt
