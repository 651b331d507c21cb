#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ItemStrengthenTable(C)                                                                       \
    C(uint32_t, uiStrengthenID)                                                                              \
    C(uint32_t, uiLevel)                                                                                     \
    C(uint32_t, uiStrengthenPlanID)                                                                          \
    C(uint32_t, uiColorLevel)                                                                                \
    C(uint32_t, uiApplyClass)                                                                                \
    C(uint32_t, uiSuccessRate)                                                                               \
    C(uint32_t, uiUnDropRate)                                                                                \
    C(uint32_t, uiDropLevel1Rate)                                                                            \
    C(uint32_t, uiDropLevel2Rate)                                                                            \
    C(uint32_t, uiDropLevel3Rate)                                                                            \
    C(uint32_t, uiModifyValue)                                                                               \
    C(uint32_t, uiStrStoneID)                                                                                \
    C(RowText, kStrStoneName)                                                                                \
    C(uint32_t, uiStrStoneNum)                                                                               \
    C(RowText, kStrProperty1)                                                                                \
    C(float, fStrResult1)                                                                                    \
    C(RowText, kStrProperty2)                                                                                \
    C(float, fStrResult2)                                                                                    \
    C(RowText, kStrProperty3)                                                                                \
    C(float, fStrResult3)                                                                                    \
    C(RowText, kStrProperty4)                                                                                \
    C(float, fStrResult4)                                                                                    \
    C(RowText, kStrProperty5)                                                                                \
    C(float, fStrResult5)                                                                                    \
    C(uint32_t, uiExpMin)                                                                                    \
    C(uint32_t, uiExpMax)                                                                                    \
    C(uint32_t, uiExpLevelUp)                                                                                \
    C(uint32_t, uiExpRateStart)                                                                              \
    C(uint32_t, uiWishRate)                                                                                  \
    C(uint32_t, uiWishStrengthStone)                                                                         \
    C(uint32_t, uiWishLuckyItem)                                                                             \
    C(uint32_t, uiWishLevelItem)                                                                             \
    C(uint32_t, uiChopSkillID)                                                                               \
    C(uint32_t, uiChopSkillLevel)                                                                            \
    C(uint32_t, uiChopGuardCardNum)
TABLE_ROW(ItemStrengthenTable, 37)

#define E_ITEMSTRENGTHENTABLE_COLORLEVEL_VALUES(V)                                                           \
    V(ITEMSTRENGTHEN_COLORLEVEL_WHITE, 0)                                                                    \
    V(ITEMSTRENGTHEN_COLORLEVEL_GREEN, 1)                                                                    \
    V(ITEMSTRENGTHEN_COLORLEVEL_BLUE, 2)                                                                     \
    V(ITEMSTRENGTHEN_COLORLEVEL_PURPLE, 3)                                                                   \
    V(ITEMSTRENGTHEN_COLORLEVEL_ORANGE, 4)                                                                   \
    V(ITEMSTRENGTHEN_COLORLEVEL_GOLDEN, 5)                                                                   \
    V(ITEMSTRENGTHEN_COLORLEVEL_BLACK_GOLDEN, 6)                                                             \
    V(ITEMSTRENGTHEN_COLORLEVEL_COLOURFUL, 7)
TABLE_ENUMERATION(E_ITEMSTRENGTHENTABLE_COLORLEVEL)

#define M_ITEMSTRENGTHENTABLE_APPLYCLASS_VALUES(V)                                                           \
    V(ITEMSTRENGTHEN_APPLYCLASS_NULL, 1)                                                                     \
    V(ITEMSTRENGTHEN_APPLYCLASS_WING, 2)                                                                     \
    V(ITEMSTRENGTHEN_APPLYCLASS_CAVALR, 4)                                                                   \
    V(ITEMSTRENGTHEN_APPLYCLASS_CHOP, 8)                                                                     \
    V(ITEMSTRENGTHEN_APPLYCLASS_ARMGUARD, 16)                                                                \
    V(ITEMSTRENGTHEN_APPLYCLASS_SHOES, 32)                                                                   \
    V(ITEMSTRENGTHEN_APPLYCLASS_NECKLACE, 64)                                                                \
    V(ITEMSTRENGTHEN_APPLYCLASS_GIRDLE, 128)                                                                 \
    V(ITEMSTRENGTHEN_APPLYCLASS_FINGERRING, 256)                                                             \
    V(ITEMSTRENGTHEN_APPLYCLASS_CLOTHES, 512)                                                                \
    V(ITEMSTRENGTHEN_APPLYCLASS_SINGERHANDLE, 1024)                                                          \
    V(ITEMSTRENGTHEN_APPLYCLASS_LONGHANDLE, 2048)                                                            \
    V(ITEMSTRENGTHEN_APPLYCLASS_DOUBLEHANDLE, 4096)                                                          \
    V(ITEMSTRENGTHEN_APPLYCLASS_BOW, 8192)                                                                   \
    V(ITEMSTRENGTHEN_APPLYCLASS_BOXCLAW, 16384)                                                              \
    V(ITEMSTRENGTHEN_APPLYCLASS_ALL, 32768)
TABLE_ENUMERATION(M_ITEMSTRENGTHENTABLE_APPLYCLASS)

} // namespace zolt
