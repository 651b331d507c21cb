#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ItemTable(C)                                                                                 \
    C(uint32_t, uiItemTypeID)                                                                                \
    C(uint64_t, iNameKey)                                                                                    \
    C(RowText, kName)                                                                                        \
    C(uint64_t, iItemDescKey)                                                                                \
    C(uint64_t, iKeywords)                                                                                   \
    C(RowText, kBuyDesc)                                                                                     \
    C(uint64_t, iSimpleItemDescKey)                                                                          \
    C(RowText, kBuySimpleDesc)                                                                               \
    C(int32_t[6], iItemSkill)                                                                                \
    C(uint32_t, uiCDSkill)                                                                                   \
    C(uint32_t, uiItemProperty)                                                                              \
    C(int32_t, iInitPileCount)                                                                               \
    C(int32_t, iPileCount)                                                                                   \
    C(int32_t, iGrowthWeaponKillMaxCount)                                                                    \
    C(int32_t, iMaxStock)                                                                                    \
    C(int32_t, iBuyGold)                                                                                     \
    C(float, fRecoveryPricePt)                                                                               \
    C(int32_t, iOrgUseCount)                                                                                 \
    C(uint32_t, uiShopDetail)                                                                                \
    C(int32_t, iStockDelay)                                                                                  \
    C(int32_t, iStockCD)                                                                                     \
    C(int32_t, iSystemRecoveryInterval)                                                                      \
    C(RowText, kIcon)                                                                                        \
    C(int32_t, iPickVoice)                                                                                   \
    C(int32_t, iEffect)                                                                                      \
    C(int32_t, iModelFile)                                                                                   \
    C(int32_t, iRefreshCD)                                                                                   \
    C(uint32_t, uiClassType)                                                                                 \
    C(uint64_t, iSimpleDesc)                                                                                 \
    C(uint32_t, uiChildItem)                                                                                 \
    C(int32_t, iItemLevel)                                                                                   \
    C(float, fOrgLife)                                                                                       \
    C(int32_t, iSoldiers)                                                                                    \
    C(int32_t, iFood)                                                                                        \
    C(int32_t, iIntegralPoint)                                                                               \
    C(int32_t, iTownItemID)                                                                                  \
    C(uint32_t, uiPosRelatedID)
TABLE_ROW(ItemTable, 39)

#define M_ITEMTABLE_ITEMPROPERTY_VALUES(V)                                                                   \
    V(ITEM_ITEMPROPERTY_CANUSE, 2)                                                                           \
    V(ITEM_ITEMPROPERTY_USEDEL, 4)                                                                           \
    V(ITEM_ITEMPROPERTY_CANTDROP, 8)                                                                         \
    V(ITEM_ITEMPROPERTY_DROPDEATH, 16)                                                                       \
    V(ITEM_ITEMPROPERTY_PICKUSE, 32)                                                                         \
    V(ITEM_ITEMPROPERTY_CANTSELL, 64)                                                                        \
    V(ITEM_ITEMPROPERTY_SHAREUSE, 128)                                                                       \
    V(ITEM_ITEMPROPERTY_SHARESELL, 256)                                                                      \
    V(ITEM_ITEMPROPERTY_CANSPLICE, 512)                                                                      \
    V(ITEM_ITEMPROPERTY_ONLYONE, 1024)                                                                       \
    V(ITEM_ITEMPROPERTY_CARRYCD, 2048)                                                                       \
    V(ITEM_ITEMPROPERTY_SHOWNUMS, 4096)                                                                      \
    V(ITEM_ITEMPROPERTY_MUMACANNTPICK, 8192)                                                                 \
    V(ITEM_ITEMPROPERTY_SHARECOMPOSE, 16384)                                                                 \
    V(ITEM_ITEMPROPERTY_LEVELUP, 32768)                                                                      \
    V(ITEM_ITEMPROPERTY_TONGJIITEM, 65536)                                                                   \
    V(ITEM_ITEMPROPERTY_PERISHABLEBYSKILL, 131072)                                                           \
    V(ITEM_ITEMPROPERTY_ITEMSTR, 262144)                                                                     \
    V(ITEM_ITEMPROPERTY_ITEMAGI, 524288)                                                                     \
    V(ITEM_ITEMPROPERTY_ITEMINT, 1048576)                                                                    \
    V(ITEM_ITEMPROPERTY_FULLNOPICK, 2097152)                                                                 \
    V(ITEM_ITEMPROPERTY_DLDGOLD, 4194304)                                                                    \
    V(ITEM_ITEMPROPERTY_GROWTHWEAPON, 8388608)                                                               \
    V(ITEM_ITEMPROPERTY_EXCLUSIVEITEM, 16777216)                                                             \
    V(ITEM_ITEMPROPERTY_AUTOPICK, 33554432)                                                                  \
    V(ITEM_ITEMPROPERTY_COMPOSEHIDE, 67108864)                                                               \
    V(ITEM_ITEMPROPERTY_IMMEDIATEUSE, 134217728)                                                             \
    V(ITEM_ITEMPROPERTY_CANNOTPREORDER, 268435456)                                                           \
    V(ITEM_ITEMPROPERTY_GUANDUCANNOTBUYOVERMAP, 536870912)                                                   \
    V(ITEM_ITEMPROPERTY_CANTRECORD, 1073741824)
TABLE_ENUMERATION(M_ITEMTABLE_ITEMPROPERTY)

#define M_ITEMTABLE_SHOPDETAIL_VALUES(V)                                                                     \
    V(ITEM_SHOPDETAIL_ATTACK, 2)                                                                             \
    V(ITEM_SHOPDETAIL_SPELL, 4)                                                                              \
    V(ITEM_SHOPDETAIL_LIFE, 8)                                                                               \
    V(ITEM_SHOPDETAIL_ASSIST, 16)                                                                            \
    V(ITEM_SHOPDETAIL_SHOE, 32)
TABLE_ENUMERATION(M_ITEMTABLE_SHOPDETAIL)

#define E_ITEMTABLE_CLASSTYPE_VALUES(V)                                                                      \
    V(ITEM_CLASSTYPE_USABLE, 0)                                                                              \
    V(ITEM_CLASSTYPE_ATTRIBUTE, 1)                                                                           \
    V(ITEM_CLASSTYPE_SKILL, 2)                                                                               \
    V(ITEM_CLASSTYPE_ROULEAU, 3)
TABLE_ENUMERATION(E_ITEMTABLE_CLASSTYPE)

} // namespace zolt
