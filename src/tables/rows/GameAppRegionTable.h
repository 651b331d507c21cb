#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GameAppRegionTable(C)                                                                        \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiRegion)                                                                                    \
    C(uint32_t, uiAreaGroup)
TABLE_ROW(GameAppRegionTable, 22)

#define E_GAMEAPPREGIONTABLE_REGION_VALUES(V)                                                                \
    V(GAMEAPPREGION_REGION_CN_OFFICAL1, 1)                                                                   \
    V(GAMEAPPREGION_REGION_CN_REVIEW, 2)                                                                     \
    V(GAMEAPPREGION_REGION_CN_PTR, 3)                                                                        \
    V(GAMEAPPREGION_REGION_QUORVEL_BUY1, 4)                                                                  \
    V(GAMEAPPREGION_REGION_CN_OFFICAL2, 5)                                                                   \
    V(GAMEAPPREGION_REGION_JP_OFFICAL1, 6)                                                                   \
    V(GAMEAPPREGION_REGION_TW_PTR, 7)                                                                        \
    V(GAMEAPPREGION_REGION_TW_OFFICAL1, 8)
TABLE_ENUMERATION(E_GAMEAPPREGIONTABLE_REGION)

} // namespace zolt
