#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GoodsInfoTable(C)                                                                            \
    C(uint32_t, uiID)                                                                                        \
    C(int32_t, iSealValueMin)                                                                                \
    C(int32_t, iSealValueMax)                                                                                \
    C(uint32_t, uiGoodsType)                                                                                 \
    C(RowText, kCarryFigthWinReward)                                                                         \
    C(RowText, kRobFigthWinReward)                                                                           \
    C(RowText, kFightLoseReward)                                                                             \
    C(RowText, kGoodsCarryReward)                                                                            \
    C(RowText, kCarryLoseReward)
TABLE_ROW(GoodsInfoTable, 25)

#define E_GOODSINFOTABLE_GOODSTYPE_VALUES(V)                                                                 \
    V(GOODSINFO_GOODSTYPE_BLUE, 1)                                                                           \
    V(GOODSINFO_GOODSTYPE_PURPLE, 2)                                                                         \
    V(GOODSINFO_GOODSTYPE_ORANGE, 3)                                                                         \
    V(GOODSINFO_GOODSTYPE_GOLD, 4)
TABLE_ENUMERATION(E_GOODSINFOTABLE_GOODSTYPE)

} // namespace zolt
