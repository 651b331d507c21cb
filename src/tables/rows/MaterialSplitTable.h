#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_MaterialSplitTable(C)                                                                        \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiOpenType)                                                                                  \
    C(uint32_t, uiItemID)                                                                                    \
    C(uint32_t, uiSubClass)                                                                                  \
    C(uint32_t, uiLevel)                                                                                     \
    C(uint32_t, uiItem1ID)                                                                                   \
    C(RowText, kItem1Name)                                                                                   \
    C(int32_t, iItem1Num)                                                                                    \
    C(int32_t, iodds1)                                                                                       \
    C(uint32_t, uiItem2ID)                                                                                   \
    C(RowText, kItem2Name)                                                                                   \
    C(int32_t, iItem2Num)                                                                                    \
    C(int32_t, iodds2)                                                                                       \
    C(uint32_t, uiItem3ID)                                                                                   \
    C(RowText, kItem3Name)                                                                                   \
    C(int32_t, iItem3Num)                                                                                    \
    C(int32_t, iodds3)                                                                                       \
    C(uint32_t, uiItem4ID)                                                                                   \
    C(RowText, kItem4Name)                                                                                   \
    C(int32_t, iItem4Num)                                                                                    \
    C(int32_t, iodds4)                                                                                       \
    C(uint32_t, uiItem5ID)                                                                                   \
    C(RowText, kItem5Name)                                                                                   \
    C(int32_t, iItem5Num)                                                                                    \
    C(int32_t, iodds5)                                                                                       \
    C(uint32_t, uiItem6ID)                                                                                   \
    C(RowText, kItem6Name)                                                                                   \
    C(int32_t, iItem6Num)                                                                                    \
    C(int32_t, iodds6)                                                                                       \
    C(uint32_t, uiItem7ID)                                                                                   \
    C(RowText, kItem7Name)                                                                                   \
    C(int32_t, iItem7Num)                                                                                    \
    C(int32_t, iodds7)                                                                                       \
    C(int32_t, isplitValue)
TABLE_ROW(MaterialSplitTable, 50)

#define E_MATERIALSPLITTABLE_OPENTYPE_VALUES(V)                                                              \
    V(MATERIALSPLIT_OPENTYPE_CLOSE, 0)                                                                       \
    V(MATERIALSPLIT_OPENTYPE_OPEN, 1)
TABLE_ENUMERATION(E_MATERIALSPLITTABLE_OPENTYPE)

#define E_MATERIALSPLITTABLE_SUBCLASS_VALUES(V)                                                              \
    V(MATERIALSPLIT_SUBCLASS_NONE, 0)                                                                        \
    V(MATERIALSPLIT_SUBCLASS_TPS, 1)                                                                         \
    V(MATERIALSPLIT_SUBCLASS_FINGERRING, 2)                                                                  \
    V(MATERIALSPLIT_SUBCLASS_NECKLACE, 3)                                                                    \
    V(MATERIALSPLIT_SUBCLASS_CLOTHES, 4)                                                                     \
    V(MATERIALSPLIT_SUBCLASS_GIRDLE, 5)                                                                      \
    V(MATERIALSPLIT_SUBCLASS_CHOP, 6)                                                                        \
    V(MATERIALSPLIT_SUBCLASS_ARMGUARD, 7)                                                                    \
    V(MATERIALSPLIT_SUBCLASS_SHOES, 8)                                                                       \
    V(MATERIALSPLIT_SUBCLASS_CAVALRY, 9)                                                                     \
    V(MATERIALSPLIT_SUBCLASS_WING, 10)                                                                       \
    V(MATERIALSPLIT_SUBCLASS_PET, 11)                                                                        \
    V(MATERIALSPLIT_SUBCLASS_TIGERSIGN1, 12)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_WEI_HEROCARD, 31)                                                               \
    V(MATERIALSPLIT_SUBCLASS_SHU_HEROCARD, 32)                                                               \
    V(MATERIALSPLIT_SUBCLASS_WU_HEROCARD, 33)                                                                \
    V(MATERIALSPLIT_SUBCLASS_MID_HEROCARD, 34)                                                               \
    V(MATERIALSPLIT_SUBCLASS_SPIRIT_CARD, 35)                                                                \
    V(MATERIALSPLIT_SUBCLASS_WEAPON_CARD, 36)                                                                \
    V(MATERIALSPLIT_SUBCLASS_ARMOR_CARD, 37)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_CHOP_CARD, 38)                                                                  \
    V(MATERIALSPLIT_SUBCLASS_JEWELRY_CARD, 39)                                                               \
    V(MATERIALSPLIT_SUBCLASS_MOUNT_CARD, 40)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_CONSUME, 41)                                                                    \
    V(MATERIALSPLIT_SUBCLASS_RANDOM_CARD, 42)                                                                \
    V(MATERIALSPLIT_SUBCLASS_SELFCHOICE, 43)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_ASSISTANT, 51)                                                                  \
    V(MATERIALSPLIT_SUBCLASS_JINGDAI, 52)                                                                    \
    V(MATERIALSPLIT_SUBCLASS_STRENGTHEN, 53)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_FIREFLOWER, 54)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_CHANG_BODY, 55)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_AC, 57)                                                                         \
    V(MATERIALSPLIT_SUBCLASS_TIAOZHANLING, 58)                                                               \
    V(MATERIALSPLIT_SUBCLASS_ORE, 71)                                                                        \
    V(MATERIALSPLIT_SUBCLASS_LUMBER, 72)                                                                     \
    V(MATERIALSPLIT_SUBCLASS_FUR, 73)                                                                        \
    V(MATERIALSPLIT_SUBCLASS_PECULIAR, 74)                                                                   \
    V(MATERIALSPLIT_SUBCLASS_FOOD, 75)                                                                       \
    V(MATERIALSPLIT_SUBCLASS_SINGERHANDLE, 91)                                                               \
    V(MATERIALSPLIT_SUBCLASS_LONGHANDLE, 92)                                                                 \
    V(MATERIALSPLIT_SUBCLASS_DOUBLEHANDLE, 93)                                                               \
    V(MATERIALSPLIT_SUBCLASS_BOW, 94)                                                                        \
    V(MATERIALSPLIT_SUBCLASS_BOXCLAW, 95)                                                                    \
    V(MATERIALSPLIT_SUBCLASS_RACESHOW_JUMP, 100)                                                             \
    V(MATERIALSPLIT_SUBCLASS_RACESHOW_BACK_HOME, 101)                                                        \
    V(MATERIALSPLIT_SUBCLASS_RACESHOW_LIGHT, 102)                                                            \
    V(MATERIALSPLIT_SUBCLASS_RACESHOW_PET_MAGIC, 103)                                                        \
    V(MATERIALSPLIT_SUBCLASS_RACESHOW_BOTTLE, 104)                                                           \
    V(MATERIALSPLIT_SUBCLASS_END, 200)
TABLE_ENUMERATION(E_MATERIALSPLITTABLE_SUBCLASS)

#define E_MATERIALSPLITTABLE_LEVEL_VALUES(V) QUALITIES(V, MATERIALSPLIT_LEVEL)
TABLE_ENUMERATION(E_MATERIALSPLITTABLE_LEVEL)

} // namespace zolt
