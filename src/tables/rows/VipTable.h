/*
 * Describes the row of the VIP table, keyed to a level, with its money amounts, bonuses and gift
 * pack, as one column list that TABLE_ROW turns into the row.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// iPrivilegedGiftPack and iPrivilegedGiftPackItemCount both have three places; code that pairs
// them by index needs the two lengths to stay equal. The two price columns are single numbers, so
// they aren't split over those places. iDescribe is a 64-bit number while kDescribe_China is text,
// so the two can't stand in for each other.
#define COLUMNS_VipTable(C)                                                                                  \
    C(uint32_t, uiVipLevel)                                                                                  \
    C(uint32_t, uiMoneyAmount)                                                                               \
    C(uint32_t, uiMoneyConsume)                                                                              \
    C(uint64_t, iDescribe)                                                                                   \
    C(RowText, kDescribe_China)                                                                              \
    C(float, fFightAddPersent)                                                                               \
    C(float, fExclusiveAddPersent)                                                                           \
    C(uint32_t, uiMonthlyUserTaskExchangeId)                                                                 \
    C(uint32_t, uiAllRandomSelectHeroAddCount)                                                               \
    C(uint32_t, uiIsYaBiaoFirstDrawGreatPurple)                                                              \
    C(uint32_t, uiCanLevelAddFreeReliveNum)                                                                  \
    C(int32_t[3], iPrivilegedGiftPack)                                                                       \
    C(int32_t[3], iPrivilegedGiftPackItemCount)                                                              \
    C(uint32_t, uiPrivilegedGiftPackOrgPrice)                                                                \
    C(uint32_t, uiPrivilegedGiftPackPrice)                                                                   \
    C(float, fYueGuangBaoHeDiscount)
// The name given here has to keep the spelling of the suffix of COLUMNS_VipTable, since macro
// names are case sensitive.
TABLE_ROW(VipTable, 101)

} // namespace zolt
