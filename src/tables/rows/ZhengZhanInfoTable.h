/*
 * Describes the row of the ZhengZhan table, which sets rewards against up to two needs, along with
 * the named values of its type and its first need.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// A need is spread over two columns, the kind in uiNeed1 and the amount in uiNeedNum1, and again
// in uiNeed2 and uiNeedNum2. For example, uiNeed1 = 5 with uiNeedNum1 = 300 reads as
// ZHENGZHANINFO_NEED1_EQUIPSCORE with the number 300.
#define COLUMNS_ZhengZhanInfoTable(C)                                                                        \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiType)                                                                                      \
    C(int32_t, iRewardLvl)                                                                                   \
    C(RowText, kNormalReward)                                                                                \
    C(RowText, kPromoteReward)                                                                               \
    C(uint32_t, uiNeed1)                                                                                     \
    C(uint32_t, uiNeedNum1)                                                                                  \
    C(uint32_t, uiNeed2)                                                                                     \
    C(uint32_t, uiNeedNum2)
// Zero means different things in the two coded columns below. In uiNeed1 it is
// ZHENGZHANINFO_NEED1_UNSET, so it can mark an absent need, but in uiType it is
// ZHENGZHANINFO_TYPE_LVLREWARD, a real type. A row whose uiType was left at 0 therefore can't be
// told from a level reward row.
TABLE_ROW(ZhengZhanInfoTable, 107)

#define E_ZHENGZHANINFOTABLE_TYPE_VALUES(V)                                                                  \
    V(ZHENGZHANINFO_TYPE_LVLREWARD, 0)                                                                       \
    V(ZHENGZHANINFO_TYPE_ACREWARD, 1)                                                                        \
    V(ZHENGZHANINFO_TYPE_SFIGHTSCOREREWARD, 2)                                                               \
    V(ZHENGZHANINFO_TYPE_SGUANDULEVELREWARD, 3)                                                              \
    V(ZHENGZHANINFO_TYPE_LVLSCORE, 4)
TABLE_ENUMERATION(E_ZHENGZHANINFOTABLE_TYPE)

#define E_ZHENGZHANINFOTABLE_NEED1_VALUES(V)                                                                 \
    V(ZHENGZHANINFO_NEED1_UNSET, 0)                                                                          \
    V(ZHENGZHANINFO_NEED1_RACEFIGHTSCORE, 1)                                                                 \
    V(ZHENGZHANINFO_NEED1_ZHENGZHANLVL, 2)                                                                   \
    V(ZHENGZHANINFO_NEED1_GUANDULVL, 3)                                                                      \
    V(ZHENGZHANINFO_NEED1_CORPGUANDUFIGHTVAL, 4)                                                             \
    V(ZHENGZHANINFO_NEED1_EQUIPSCORE, 5)                                                                     \
    V(ZHENGZHANINFO_NEED1_CORPGUANDURANKLVL, 6)
TABLE_ENUMERATION(E_ZHENGZHANINFOTABLE_NEED1)

} // namespace zolt
