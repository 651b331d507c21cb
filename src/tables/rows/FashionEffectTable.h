#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_FashionEffectTable(C)                                                                        \
    C(uint32_t, uiEffectID)                                                                                  \
    C(uint32_t, uiEffectType)                                                                                \
    C(uint32_t, uiOwnType)                                                                                   \
    C(int32_t, iOwnNum)                                                                                      \
    C(uint32_t, uiEquipPos)                                                                                  \
    C(float[], fStartTime)                                                                                   \
    C(uint64_t, iItemName)                                                                                   \
    C(RowText, kItemName_China)                                                                              \
    C(uint64_t, iDesc)                                                                                       \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiUnitID)                                                                                    \
    C(RowText, kRemark1)                                                                                     \
    C(RowText, kIcon)                                                                                        \
    C(RowText, kGif)                                                                                         \
    C(RowText, kConsumablesName)                                                                             \
    C(RowText, kConsumables)                                                                                 \
    C(int32_t[2], iHeroSkinIndex)                                                                            \
    C(int32_t, iOpen)
TABLE_ROW(FashionEffectTable, 20)

#define E_FASHIONEFFECTTABLE_EFFECTTYPE_VALUES(V)                                                            \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_JUMP, 0)                                                             \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_BACK_HOME, 1)                                                        \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_LIGHT, 2)                                                            \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_PET_MAGIC, 3)                                                        \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_CHAT_BACK, 4)                                                        \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_CONTINUE_KILL, 5)                                                    \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_KILL, 6)                                                             \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_DOUBLE_ATTACK, 7)                                                    \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOU_PROFICIENCY, 8)                                                      \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_TEMP4, 9)                                                            \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_TEMP5, 10)                                                           \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_TEMP6, 11)                                                           \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_TEMP7, 12)                                                           \
    V(FASHIONEFFECT_EFFECTTYPE_RACESHOW_TEMP8, 13)
TABLE_ENUMERATION(E_FASHIONEFFECTTABLE_EFFECTTYPE)

#define E_FASHIONEFFECTTABLE_OWNTYPE_VALUES(V)                                                               \
    V(FASHIONEFFECT_OWNTYPE_BUY, 0)                                                                          \
    V(FASHIONEFFECT_OWNTYPE_COMPOSE, 6)                                                                      \
    V(FASHIONEFFECT_OWNTYPE_PRO_REWARD, 11)
TABLE_ENUMERATION(E_FASHIONEFFECTTABLE_OWNTYPE)

#define E_FASHIONEFFECTTABLE_EQUIPPOS_VALUES(V)                                                              \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_JUMP, 0)                                                               \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_BACK_HOME, 1)                                                          \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_LIGHT, 2)                                                              \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_PET_MAGIC, 3)                                                          \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_CHAT_BACK, 4)                                                          \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_CONTINUE_KILL, 5)                                                      \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_KILL, 6)                                                               \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_DOUBLE_ATTACK, 7)                                                      \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOU_PROFICIENCY, 8)                                                        \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_TEMP4, 9)                                                              \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_TEMP5, 10)                                                             \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_TEMP6, 11)                                                             \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_TEMP7, 12)                                                             \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_TEMP8, 13)                                                             \
    V(FASHIONEFFECT_EQUIPPOS_RACESHOW_TOTAL_NUM, 14)
TABLE_ENUMERATION(E_FASHIONEFFECTTABLE_EQUIPPOS)

} // namespace zolt
