#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ItemWayTable(C)                                                                              \
    C(uint32_t, uiItemID)                                                                                    \
    C(uint32_t, uiWay)                                                                                       \
    C(RowText, kStarNum)                                                                                     \
    C(int32_t[6], iLevelMapTypeIDArr)                                                                        \
    C(int32_t[6], iLevelMapStarArr)                                                                          \
    C(int32_t[6], iActivityMapTypeIDArr)                                                                     \
    C(int32_t[6], iActivityMapStarArr)                                                                       \
    C(uint32_t, uiShopType)                                                                                  \
    C(uint32_t, uiShopSubType)                                                                               \
    C(RowText, kSpecialActivity)                                                                             \
    C(RowText, kSpecialActivityStarNum)                                                                      \
    C(RowText, kTemp1)                                                                                       \
    C(RowText, kTemp2)
TABLE_ROW(ItemWayTable, 38)

#define M_ITEMWAYTABLE_WAY_VALUES(V)                                                                         \
    V(ITEMWAY_WAY_NONE, 1)                                                                                   \
    V(ITEMWAY_WAY_SHOP, 2)                                                                                   \
    V(ITEMWAY_WAY_TRADE, 4)                                                                                  \
    V(ITEMWAY_WAY_EXCHANGE, 8)                                                                               \
    V(ITEMWAY_WAY_TASKREWARD, 16)                                                                            \
    V(ITEMWAY_WAY_TREASURE, 32)                                                                              \
    V(ITEMWAY_WAY_QUICKBUY, 64)                                                                              \
    V(ITEMWAY_WAY_ACTIVATION, 128)                                                                           \
    V(ITEMWAY_WAY_CAMPAIGN, 256)                                                                             \
    V(ITEMWAY_WAY_SPORTSREWARD, 512)                                                                         \
    V(ITEMWAY_WAY_GROUPWARFARE, 1024)                                                                        \
    V(ITEMWAY_WAY_MOONBOX, 2048)                                                                             \
    V(ITEMWAY_WAY_TREASURY, 4096)                                                                            \
    V(ITEMWAY_WAY_SWEEP, 8192)                                                                               \
    V(ITEMWAY_WAY_ACHIEVEMENTREWARD, 16384)                                                                  \
    V(ITEMWAY_WAY_ACGUANQIA2, 32768)                                                                         \
    V(ITEMWAY_WAY_CHUZHENGGROUP, 65536)                                                                      \
    V(ITEMWAY_WAY_DAILYACTIVITY, 131072)                                                                     \
    V(ITEMWAY_WAY_SECRETGROUP, 262144)                                                                       \
    V(ITEMWAY_WAY_QUICKEXCHANGE, 524288)
TABLE_ENUMERATION(M_ITEMWAYTABLE_WAY)

#define E_ITEMWAYTABLE_SHOPTYPE_VALUES(V)                                                                    \
    V(ITEMWAY_SHOPTYPE_RECOMMEND, 0)                                                                         \
    V(ITEMWAY_SHOPTYPE_FUNCTION, 1)                                                                          \
    V(ITEMWAY_SHOPTYPE_WEAPON, 2)                                                                            \
    V(ITEMWAY_SHOPTYPE_EQUIP, 3)                                                                             \
    V(ITEMWAY_SHOPTYPE_HEROCARD, 4)                                                                          \
    V(ITEMWAY_SHOPTYPE_CHANGESKIN, 5)                                                                        \
    V(ITEMWAY_SHOPTYPE_CONSUME, 6)                                                                           \
    V(ITEMWAY_SHOPTYPE_OUTOTHERS, 7)                                                                         \
    V(ITEMWAY_SHOPTYPE_MAX, 8)
TABLE_ENUMERATION(E_ITEMWAYTABLE_SHOPTYPE)

#define E_ITEMWAYTABLE_SHOPSUBTYPE_VALUES(V)                                                                 \
    V(ITEMWAY_SHOPSUBTYPE_HOT, 0)                                                                            \
    V(ITEMWAY_SHOPSUBTYPE_GIFT, 1)                                                                           \
    V(ITEMWAY_SHOPSUBTYPE_STRENGTHEN, 2)                                                                     \
    V(ITEMWAY_SHOPSUBTYPE_TIAOZHANLING, 3)                                                                   \
    V(ITEMWAY_SHOPSUBTYPE_SINGLEHANDLE, 4)                                                                   \
    V(ITEMWAY_SHOPSUBTYPE_LONGHANDLE, 5)                                                                     \
    V(ITEMWAY_SHOPSUBTYPE_DOUBLEHANDLE, 6)                                                                   \
    V(ITEMWAY_SHOPSUBTYPE_BOW, 7)                                                                            \
    V(ITEMWAY_SHOPSUBTYPE_BOXCLAW, 8)                                                                        \
    V(ITEMWAY_SHOPSUBTYPE_CAVALRY, 9)                                                                        \
    V(ITEMWAY_SHOPSUBTYPE_WING, 10)                                                                          \
    V(ITEMWAY_SHOPSUBTYPE_WEIHEROCARD, 11)                                                                   \
    V(ITEMWAY_SHOPSUBTYPE_SHUHEROCARD, 12)                                                                   \
    V(ITEMWAY_SHOPSUBTYPE_WUHEROCARD, 13)                                                                    \
    V(ITEMWAY_SHOPSUBTYPE_MIDHEROCARD, 14)                                                                   \
    V(ITEMWAY_SHOPSUBTYPE_FENGLINGYU, 15)                                                                    \
    V(ITEMWAY_SHOPSUBTYPE_PECULIAR, 16)                                                                      \
    V(ITEMWAY_SHOPSUBTYPE_ASSISTANT, 17)                                                                     \
    V(ITEMWAY_SHOPSUBTYPE_PREPAREWAR, 18)                                                                    \
    V(ITEMWAY_SHOPSUBTYPE_LOSERECOVER, 19)                                                                   \
    V(ITEMWAY_SHOPSUBTYPE_SEALDEVIL, 20)                                                                     \
    V(ITEMWAY_SHOPSUBTYPE_MAX, 21)
TABLE_ENUMERATION(E_ITEMWAYTABLE_SHOPSUBTYPE)

} // namespace zolt
