#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_HeroMasterRewardTable(C)                                                                     \
    C(uint32_t, uiUnitID)                                                                                    \
    C(uint32_t, uiCondition1)                                                                                \
    C(uint32_t, uiType1)                                                                                     \
    C(uint32_t, uiReward1)                                                                                   \
    C(uint32_t, uiCondition2)                                                                                \
    C(uint32_t, uiType2)                                                                                     \
    C(uint32_t, uiReward2)                                                                                   \
    C(uint32_t, uiCondition3)                                                                                \
    C(uint32_t, uiType3)                                                                                     \
    C(uint32_t, uiReward3)                                                                                   \
    C(uint32_t, uiCondition4)                                                                                \
    C(uint32_t, uiType4)                                                                                     \
    C(uint32_t, uiReward4)                                                                                   \
    C(uint32_t, uiCondition5)                                                                                \
    C(uint32_t, uiType5)                                                                                     \
    C(uint32_t, uiReward5)                                                                                   \
    C(uint32_t, uiFinalType)                                                                                 \
    C(uint32_t, uiFinalReward)
TABLE_ROW(HeroMasterRewardTable, 31)

#define E_HEROMASTERREWARDTABLE_TYPE1_VALUES(V)                                                              \
    V(HEROMASTERREWARD_TYPE1_ITEM, 0)                                                                        \
    V(HEROMASTERREWARD_TYPE1_FIGHTSCORE, 1)                                                                  \
    V(HEROMASTERREWARD_TYPE1_TOWNEFFECT, 2)
TABLE_ENUMERATION(E_HEROMASTERREWARDTABLE_TYPE1)

} // namespace zolt
