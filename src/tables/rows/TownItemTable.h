#pragma once

#include "tables/format/Row.h"
#include "tables/rows/SharedValues.h"

namespace zolt {

#define COLUMNS_TownItemTable(C)                                                                             \
    C(uint32_t, uiItemID)                                                                                    \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint64_t, iDesc)                                                                                       \
    C(uint32_t, uiClass)                                                                                     \
    C(uint32_t, uiSubClass)                                                                                  \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint32_t, uiLevel)                                                                                     \
    C(int32_t, iNeedLevel)                                                                                   \
    C(int32_t, iCanUseDay)                                                                                   \
    C(int32_t, iPileCount)                                                                                   \
    C(uint32_t, uiAttachModel1)                                                                              \
    C(uint32_t, uiAttachModel2)                                                                              \
    C(uint32_t, uiAttachModel3)                                                                              \
    C(uint32_t, uiStrengthenPlanID)                                                                          \
    C(uint32_t, uiDataA)                                                                                     \
    C(RowText, kValueA)                                                                                      \
    C(uint32_t, uiDataB)                                                                                     \
    C(RowText, kValueB)                                                                                      \
    C(uint32_t, uiDataC)                                                                                     \
    C(RowText, kValueC)                                                                                      \
    C(uint32_t, uiDataD)                                                                                     \
    C(RowText, kValueD)                                                                                      \
    C(uint32_t, uiDataE)                                                                                     \
    C(RowText, kValueE)                                                                                      \
    C(uint32_t, uiDataF)                                                                                     \
    C(RowText, kValueF)                                                                                      \
    C(uint32_t, uiDataG)                                                                                     \
    C(RowText, kValueG)                                                                                      \
    C(uint32_t, uiDataH)                                                                                     \
    C(RowText, kValueH)                                                                                      \
    C(RowText, kIcon)
TABLE_ROW(TownItemTable, 95)

#define E_TOWNITEMTABLE_CLASS_VALUES(V)                                                                      \
    V(TOWNITEM_CLASS_NONE, 0)                                                                                \
    V(TOWNITEM_CLASS_EQUIP, 1)                                                                               \
    V(TOWNITEM_CLASS_USE, 2)                                                                                 \
    V(TOWNITEM_CLASS_FUCTION, 3)                                                                             \
    V(TOWNITEM_CLASS_MATERIAL, 4)                                                                            \
    V(TOWNITEM_CLASS_WEAPON, 5)                                                                              \
    V(TOWNITEM_CLASS_HEROCARD, 6)                                                                            \
    V(TOWNITEM_CLASS_END, 50)
TABLE_ENUMERATION(E_TOWNITEMTABLE_CLASS)

#define E_TOWNITEMTABLE_SUBCLASS_VALUES(V)                                                                   \
    V(TOWNITEM_SUBCLASS_NONE, 0)                                                                             \
    V(TOWNITEM_SUBCLASS_TPS, 1)                                                                              \
    V(TOWNITEM_SUBCLASS_FINGERRING, 2)                                                                       \
    V(TOWNITEM_SUBCLASS_NECKLACE, 3)                                                                         \
    V(TOWNITEM_SUBCLASS_CLOTHES, 4)                                                                          \
    V(TOWNITEM_SUBCLASS_GIRDLE, 5)                                                                           \
    V(TOWNITEM_SUBCLASS_CHOP, 6)                                                                             \
    V(TOWNITEM_SUBCLASS_ARMGUARD, 7)                                                                         \
    V(TOWNITEM_SUBCLASS_SHOES, 8)                                                                            \
    V(TOWNITEM_SUBCLASS_CAVALRY, 9)                                                                          \
    V(TOWNITEM_SUBCLASS_WING, 10)                                                                            \
    V(TOWNITEM_SUBCLASS_PET, 11)                                                                             \
    V(TOWNITEM_SUBCLASS_TIGERSIGN1, 12)                                                                      \
    V(TOWNITEM_SUBCLASS_WEI_HEROCARD, 31)                                                                    \
    V(TOWNITEM_SUBCLASS_SHU_HEROCARD, 32)                                                                    \
    V(TOWNITEM_SUBCLASS_WU_HEROCARD, 33)                                                                     \
    V(TOWNITEM_SUBCLASS_MID_HEROCARD, 34)                                                                    \
    V(TOWNITEM_SUBCLASS_SPIRIT_CARD, 35)                                                                     \
    V(TOWNITEM_SUBCLASS_WEAPON_CARD, 36)                                                                     \
    V(TOWNITEM_SUBCLASS_ARMOR_CARD, 37)                                                                      \
    V(TOWNITEM_SUBCLASS_CHOP_CARD, 38)                                                                       \
    V(TOWNITEM_SUBCLASS_JEWELRY_CARD, 39)                                                                    \
    V(TOWNITEM_SUBCLASS_MOUNT_CARD, 40)                                                                      \
    V(TOWNITEM_SUBCLASS_CONSUME, 41)                                                                         \
    V(TOWNITEM_SUBCLASS_RANDOM_CARD, 42)                                                                     \
    V(TOWNITEM_SUBCLASS_SELFCHOICE, 43)                                                                      \
    V(TOWNITEM_SUBCLASS_DISCOUNT, 44)                                                                        \
    V(TOWNITEM_SUBCLASS_ASSISTANT, 51)                                                                       \
    V(TOWNITEM_SUBCLASS_JINGDAI, 52)                                                                         \
    V(TOWNITEM_SUBCLASS_STRENGTHEN, 53)                                                                      \
    V(TOWNITEM_SUBCLASS_FIREFLOWER, 54)                                                                      \
    V(TOWNITEM_SUBCLASS_CHANG_BODY, 55)                                                                      \
    V(TOWNITEM_SUBCLASS_AC, 57)                                                                              \
    V(TOWNITEM_SUBCLASS_TIAOZHANLING, 58)                                                                    \
    V(TOWNITEM_SUBCLASS_ORE, 71)                                                                             \
    V(TOWNITEM_SUBCLASS_LUMBER, 72)                                                                          \
    V(TOWNITEM_SUBCLASS_FUR, 73)                                                                             \
    V(TOWNITEM_SUBCLASS_PECULIAR, 74)                                                                        \
    V(TOWNITEM_SUBCLASS_FOOD, 75)                                                                            \
    V(TOWNITEM_SUBCLASS_SINGERHANDLE, 91)                                                                    \
    V(TOWNITEM_SUBCLASS_LONGHANDLE, 92)                                                                      \
    V(TOWNITEM_SUBCLASS_DOUBLEHANDLE, 93)                                                                    \
    V(TOWNITEM_SUBCLASS_BOW, 94)                                                                             \
    V(TOWNITEM_SUBCLASS_BOXCLAW, 95)                                                                         \
    V(TOWNITEM_SUBCLASS_END, 200)
TABLE_ENUMERATION(E_TOWNITEMTABLE_SUBCLASS)

#define M_TOWNITEMTABLE_PROPERTY_VALUES(V)                                                                   \
    V(TOWNITEM_PROPERTY_RESERVED, 1)                                                                         \
    V(TOWNITEM_PROPERTY_PICKBIND, 2)                                                                         \
    V(TOWNITEM_PROPERTY_EQUIPBIND, 4)                                                                        \
    V(TOWNITEM_PROPERTY_NODISCARD, 8)                                                                        \
    V(TOWNITEM_PROPERTY_NOTICE, 16)                                                                          \
    V(TOWNITEM_PROPERTY_TOWN_NOTICE, 32)                                                                     \
    V(TOWNITEM_PROPERTY_HORSE_NOTICE, 64)                                                                    \
    V(TOWNITEM_PROPERTY_USEWHENADD, 128)                                                                     \
    V(TOWNITEM_PROPERTY_NO_SPLIT, 256)                                                                       \
    V(TOWNITEM_PROPERTY_UNSEAL, 512)                                                                         \
    V(TOWNITEM_PROPERTY_NO_INLAY, 1024)                                                                      \
    V(TOWNITEM_PROPERTY_NECKLACE, 2048)                                                                      \
    V(TOWNITEM_PROPERTY_CLOTHES, 4096)                                                                       \
    V(TOWNITEM_PROPERTY_GIRDLE, 8192)                                                                        \
    V(TOWNITEM_PROPERTY_CHOP, 16384)                                                                         \
    V(TOWNITEM_PROPERTY_ARMGUARD, 32768)                                                                     \
    V(TOWNITEM_PROPERTY_SHOES, 65536)                                                                        \
    V(TOWNITEM_PROPERTY_CAVALRY, 131072)                                                                     \
    V(TOWNITEM_PROPERTY_WEAPON, 262144)                                                                      \
    V(TOWNITEM_PROPERTY_FINGERRING, 524288)                                                                  \
    V(TOWNITEM_PROPERTY_FLYCAVALRY, 1048576)                                                                 \
    V(TOWNITEM_PROPERTY_NO_STRENGTHEN, 2097152)                                                              \
    V(TOWNITEM_PROPERTY_SUITING_SHOW, 8388608)                                                               \
    V(TOWNITEM_PROPERTY_UNSELL, 16777216)                                                                    \
    V(TOWNITEM_PROPERTY_PETEGG, 33554432)                                                                    \
    V(TOWNITEM_PROPERTY_NOT_DISSOLVE, 67108864)                                                              \
    V(TOWNITEM_PROPERTY_OPEN_BIND_WHEN_BIND, 134217728)                                                      \
    V(TOWNITEM_PROPERTY_QUICK_USE, 268435456)                                                                \
    V(TOWNITEM_PROPERTY_BATCH_USE, 536870912)                                                                \
    V(TOWNITEM_PROPERTY_CONTINUE_FIGHT, 1073741824)
TABLE_ENUMERATION(M_TOWNITEMTABLE_PROPERTY)

#define E_TOWNITEMTABLE_LEVEL_VALUES(V) QUALITIES(V, TOWNITEM_LEVEL)
TABLE_ENUMERATION(E_TOWNITEMTABLE_LEVEL)

#define E_TOWNITEMTABLE_DATAA_VALUES(V)                                                                      \
    V(TOWNITEM_DATAA_NONE, 0)                                                                                \
    V(TOWNITEM_DATAA_SUIT_NUMBER, 1)                                                                         \
    V(TOWNITEM_DATAA_RED_BUGLE, 2)                                                                           \
    V(TOWNITEM_DATAA_BLUE_BUGLE, 3)                                                                          \
    V(TOWNITEM_DATAA_YELLOW_BUGLE, 4)                                                                        \
    V(TOWNITEM_DATAA_ALLZONE_BUGLE, 5)                                                                       \
    V(TOWNITEM_DATAA_JINDAI, 6)                                                                              \
    V(TOWNITEM_DATAA_RANDOM_CARD, 7)                                                                         \
    V(TOWNITEM_DATAA_FORAGE, 8)                                                                              \
    V(TOWNITEM_DATAA_ACBAOWU, 9)                                                                             \
    V(TOWNITEM_DATAA_ACITEMPOS, 10)                                                                          \
    V(TOWNITEM_DATAA_ADDSCOREPER, 11)                                                                        \
    V(TOWNITEM_DATAA_EQUIPLIMIT, 12)                                                                         \
    V(TOWNITEM_DATAA_FREQUENCY, 13)                                                                          \
    V(TOWNITEM_DATAA_MULTIPLE, 14)                                                                           \
    V(TOWNITEM_DATAA_SCORE, 15)                                                                              \
    V(TOWNITEM_DATAA_EXP, 16)                                                                                \
    V(TOWNITEM_DATAA_QUICKSTRENGTHENSCROLL, 17)                                                              \
    V(TOWNITEM_DATAA_STRENGTHENLVLUP, 18)                                                                    \
    V(TOWNITEM_DATAA_STRENGTHENLVLUP_MAX, 19)                                                                \
    V(TOWNITEM_DATAA_CORPFOOD, 20)                                                                           \
    V(TOWNITEM_DATAA_MANUAL, 21)                                                                             \
    V(TOWNITEM_DATAA_CORPMONEY, 22)                                                                          \
    V(TOWNITEM_DATAA_TIME_LENGTH, 23)                                                                        \
    V(TOWNITEM_DATAA_GOODSROBNUM, 24)                                                                        \
    V(TOWNITEM_DATAA_ZHENGZHANSCORE, 25)                                                                     \
    V(TOWNITEM_DATAA_ZHENGZHANPROMOTE, 26)                                                                   \
    V(TOWNITEM_DATAA_BINDQ7B, 27)                                                                            \
    V(TOWNITEM_DATAA_CORPWARSCORE, 28)                                                                       \
    V(TOWNITEM_DATAA_DISCOUNTCONTAINITEMNUM, 29)                                                             \
    V(TOWNITEM_DATAA_ZHENGZHANPROMOTECOMPENSATE, 30)                                                         \
    V(TOWNITEM_DATAA_ADDQ7GMONEYCOST, 31)                                                                    \
    V(TOWNITEM_DATAA_ADDACTIVE, 32)                                                                          \
    V(TOWNITEM_DATAA_YEARMONEY, 40)                                                                          \
    V(TOWNITEM_DATAA_YEARDIKOU, 41)                                                                          \
    V(TOWNITEM_DATAA_YEARZHEKOU, 42)                                                                         \
    V(TOWNITEM_DATAA_SEALDEVILEXP, 43)                                                                       \
    V(TOWNITEM_DATAA_TIGERRECHARGE, 44)                                                                      \
    V(TOWNITEM_DATAA_PENGLAILEVELREWARD, 45)                                                                 \
    V(TOWNITEM_DATAA_TRYSKINCARDCANUSEDAY, 46)                                                               \
    V(TOWNITEM_DATAA_HONORSCORE, 47)                                                                         \
    V(TOWNITEM_DATAA_SEALDEVILDISCOUNTCONTAINITEMDIKOU, 48)                                                  \
    V(TOWNITEM_DATAA_ASSOCIATEDITEM, 49)                                                                     \
    V(TOWNITEM_DATAA_RACEGUANQIALEVELREWARD, 50)                                                             \
    V(TOWNITEM_DATAA_TREEMANURE, 51)                                                                         \
    V(TOWNITEM_DATAA_JIUZHOUMONEY, 52)                                                                       \
    V(TOWNITEM_DATAA_JIUZHOUDIKOU, 53)                                                                       \
    V(TOWNITEM_DATAA_JIUZHOUZHEKOU, 54)                                                                      \
    V(TOWNITEM_DATAA_YEARGOODVALUE, 55)                                                                      \
    V(TOWNITEM_DATAA_PICTUREVALUE, 56)                                                                       \
    V(TOWNITEM_DATAA_FIGHTWEI, 57)                                                                           \
    V(TOWNITEM_DATAA_JUNWEIVALUE, 58)                                                                        \
    V(TOWNITEM_DATAA_CORPFUND, 59)                                                                           \
    V(TOWNITEM_DATAA_CORPRESOURCE, 60)                                                                       \
    V(TOWNITEM_DATAA_TYPEID, 500)                                                                            \
    V(TOWNITEM_DATAA_ACCHAPTERID, 501)                                                                       \
    V(TOWNITEM_DATAA_USELIMIT, 502)                                                                          \
    V(TOWNITEM_DATAA_SCORECARD, 503)                                                                         \
    V(TOWNITEM_DATAA_EXPCARD, 504)                                                                           \
    V(TOWNITEM_DATAA_ITEMDROP, 505)                                                                          \
    V(TOWNITEM_DATAA_FOOD, 506)                                                                              \
    V(TOWNITEM_DATAA_FREETURNCARD, 507)                                                                      \
    V(TOWNITEM_DATAA_REPLACE, 508)                                                                           \
    V(TOWNITEM_DATAA_COMATCARD, 509)                                                                         \
    V(TOWNITEM_DATAA_SKINCARD, 510)                                                                          \
    V(TOWNITEM_DATAA_ACUPGRADECARD, 511)                                                                     \
    V(TOWNITEM_DATAA_RACESHOWADDTIME, 512)                                                                   \
    V(TOWNITEM_DATAA_SPECIALCOMATCARD, 513)                                                                  \
    V(TOWNITEM_DATAA_COMATPROTECTCARD, 514)                                                                  \
    V(TOWNITEM_DATAA_CORPWARSCORECARD, 515)                                                                  \
    V(TOWNITEM_DATAA_DISCOUNTCONTAINITEMID, 516)                                                             \
    V(TOWNITEM_DATAA_TIAOZHANLINGRELATEDMAP, 517)                                                            \
    V(TOWNITEM_DATAA_CANGBAOTU, 518)                                                                         \
    V(TOWNITEM_DATAA_HONORTITLE, 519)                                                                        \
    V(TOWNITEM_DATAA_TRYSKINCARD, 520)                                                                       \
    V(TOWNITEM_DATAA_PET, 521)                                                                               \
    V(TOWNITEM_DATAA_PETSKILL, 522)                                                                          \
    V(TOWNITEM_DATAA_PETITEM, 523)                                                                           \
    V(TOWNITEM_DATAA_HUANGCHENGCARD, 524)                                                                    \
    V(TOWNITEM_DATAA_ATTRBEGIN, 1000)                                                                        \
    ATTRIBUTE_KINDS(V, TOWNITEM_DATAA, 1000)                                                                 \
    V(TOWNITEM_DATAA_SKILL, 1100)
TABLE_ENUMERATION(E_TOWNITEMTABLE_DATAA)

} // namespace zolt
