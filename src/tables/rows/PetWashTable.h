#pragma once

#include "tables/format/Row.h"

namespace zolt {

/// The columns for a property that a wash changes, with the ranges of its value.
#define WASHED_PROPERTY(C, N)                                                                                \
    C(uint32_t, uiWashPropertyData##N)                                                                       \
    C(uint32_t, uimultiple##N)                                                                               \
    C(int32_t[2], iWashPropertySection##N)                                                                   \
    C(int32_t[2], iWashSection##N)                                                                           \
    C(int32_t[2], iWashLuckySection##N)                                                                      \
    C(int32_t[2], iWashFullLuckySection##N)

#define COLUMNS_PetWashTable(C)                                                                              \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiPetID)                                                                                     \
    C(uint32_t, uiSegment)                                                                                   \
    C(uint32_t, uiWashType)                                                                                  \
    C(uint32_t, uiWashItem)                                                                                  \
    C(uint32_t, uiWashItemNum)                                                                               \
    C(uint32_t, uiWashItemLucky)                                                                             \
    C(uint32_t, uiBasicItem)                                                                                 \
    C(uint32_t, uiBasicItemNum)                                                                              \
    C(uint32_t, uiBasicItemLucky)                                                                            \
    C(uint32_t, uiWashLucky)                                                                                 \
    WASHED_PROPERTY(C, 1)                                                                                    \
    WASHED_PROPERTY(C, 2)                                                                                    \
    WASHED_PROPERTY(C, 3)                                                                                    \
    WASHED_PROPERTY(C, 4)                                                                                    \
    WASHED_PROPERTY(C, 5)
TABLE_ROW(PetWashTable, 56)

#define E_PETWASHTABLE_WASHTYPE_VALUES(V)                                                                    \
    V(PETWASH_WASHTYPE_NORMAL, 0)                                                                            \
    V(PETWASH_WASHTYPE_PROMOTE, 1)
TABLE_ENUMERATION(E_PETWASHTABLE_WASHTYPE)

#define E_PETWASHTABLE_WASHPROPERTYDATA1_VALUES(V)                                                           \
    V(PETWASH_WASHPROPERTYDATA1_NULL, 0)                                                                     \
    V(PETWASH_WASHPROPERTYDATA1_PRIMARY, 1)                                                                  \
    V(PETWASH_WASHPROPERTYDATA1_ALLPRI, 2)                                                                   \
    V(PETWASH_WASHPROPERTYDATA1_ATTACK, 3)                                                                   \
    V(PETWASH_WASHPROPERTYDATA1_FASHANGPER, 4)                                                               \
    V(PETWASH_WASHPROPERTYDATA1_WUSHIMAGICAMORPER, 5)                                                        \
    V(PETWASH_WASHPROPERTYDATA1_WUSHIAMOR, 6)                                                                \
    V(PETWASH_WASHPROPERTYDATA1_MAXHP, 7)                                                                    \
    V(PETWASH_WASHPROPERTYDATA1_STR, 8)                                                                      \
    V(PETWASH_WASHPROPERTYDATA1_AGI, 9)                                                                      \
    V(PETWASH_WASHPROPERTYDATA1_INT, 10)                                                                     \
    V(PETWASH_WASHPROPERTYDATA1_HUIFUHP, 11)                                                                 \
    V(PETWASH_WASHPROPERTYDATA1_MAXMP, 12)                                                                   \
    V(PETWASH_WASHPROPERTYDATA1_HUIFUMP, 13)                                                                 \
    V(PETWASH_WASHPROPERTYDATA1_MAXVALUE, 14)
TABLE_ENUMERATION(E_PETWASHTABLE_WASHPROPERTYDATA1)

} // namespace zolt
