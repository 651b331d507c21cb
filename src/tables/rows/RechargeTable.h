#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_RechargeTable(C)                                                                             \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiType)                                                                                      \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(RowText, kItemID)                                                                                      \
    C(int32_t[2], iNum)                                                                                      \
    C(int32_t, iConditionId)                                                                                 \
    C(int32_t, iMoney)                                                                                       \
    C(int32_t, iMoneyChina)                                                                                  \
    C(RowText, kText)                                                                                        \
    C(RowText, kTextChina)                                                                                   \
    C(int32_t, iRechargeLevel)                                                                               \
    C(int32_t, iFirstAdditionalDiamond)                                                                      \
    C(RowText, kCurrency)                                                                                    \
    C(RowText, kIcon)                                                                                        \
    C(int32_t, iOpen)                                                                                        \
    C(int32_t, iLimitCharge)                                                                                 \
    C(int32_t, iNotifyClient)                                                                                \
    C(int32_t, iCarnivalDay)                                                                                 \
    C(float, fUpLoadPrice)
TABLE_ROW(RechargeTable, 71)

#define E_RECHARGETABLE_TYPE_VALUES(V)                                                                       \
    V(RECHARGE_TYPE_Q7B, 0)                                                                                  \
    V(RECHARGE_TYPE_ITEM, 1)                                                                                 \
    V(RECHARGE_TYPE_CARD, 2)                                                                                 \
    V(RECHARGE_TYPE_FUND, 3)                                                                                 \
    V(RECHARGE_TYPE_GIFT, 4)                                                                                 \
    V(RECHARGE_TYPE_ZHENGZHAN, 5)                                                                            \
    V(RECHARGE_TYPE_YEARACTIVE, 6)                                                                           \
    V(RECHARGE_TYPE_SEALDEVIL, 7)                                                                            \
    V(RECHARGE_TYPE_ACTIVITYBOX, 8)                                                                          \
    V(RECHARGE_TYPE_HEROGIFT, 9)
TABLE_ENUMERATION(E_RECHARGETABLE_TYPE)

} // namespace zolt
