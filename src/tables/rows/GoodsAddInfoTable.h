#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GoodsAddInfoTable(C)                                                                         \
    C(uint32_t, uiGoodsAddLvl)                                                                               \
    C(uint32_t, uiAddScore)                                                                                  \
    C(int32_t, iGreenReward)                                                                                 \
    C(int32_t, iBlueReward)                                                                                  \
    C(int32_t, iPurpleReward)                                                                                \
    C(int32_t, iOrangeReward)                                                                                \
    C(int32_t, iGoldReward)
TABLE_ROW(GoodsAddInfoTable, 24)

} // namespace zolt
