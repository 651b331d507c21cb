#pragma once

#include "tables/Row.h"

namespace zolt {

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
    C(uint32_t, uiWashPropertyData1)                                                                         \
    C(uint32_t, uimultiple1)                                                                                 \
    C(int32_t[2], iWashPropertySection1)                                                                     \
    C(int32_t[2], iWashSection1)                                                                             \
    C(int32_t[2], iWashLuckySection1)                                                                        \
    C(int32_t[2], iWashFullLuckySection1)                                                                    \
    C(uint32_t, uiWashPropertyData2)                                                                         \
    C(uint32_t, uimultiple2)                                                                                 \
    C(int32_t[2], iWashPropertySection2)                                                                     \
    C(int32_t[2], iWashSection2)                                                                             \
    C(int32_t[2], iWashLuckySection2)                                                                        \
    C(int32_t[2], iWashFullLuckySection2)                                                                    \
    C(uint32_t, uiWashPropertyData3)                                                                         \
    C(uint32_t, uimultiple3)                                                                                 \
    C(int32_t[2], iWashPropertySection3)                                                                     \
    C(int32_t[2], iWashSection3)                                                                             \
    C(int32_t[2], iWashLuckySection3)                                                                        \
    C(int32_t[2], iWashFullLuckySection3)                                                                    \
    C(uint32_t, uiWashPropertyData4)                                                                         \
    C(uint32_t, uimultiple4)                                                                                 \
    C(int32_t[2], iWashPropertySection4)                                                                     \
    C(int32_t[2], iWashSection4)                                                                             \
    C(int32_t[2], iWashLuckySection4)                                                                        \
    C(int32_t[2], iWashFullLuckySection4)                                                                    \
    C(uint32_t, uiWashPropertyData5)                                                                         \
    C(uint32_t, uimultiple5)                                                                                 \
    C(int32_t[2], iWashPropertySection5)                                                                     \
    C(int32_t[2], iWashSection5)                                                                             \
    C(int32_t[2], iWashLuckySection5)                                                                        \
    C(int32_t[2], iWashFullLuckySection5)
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
