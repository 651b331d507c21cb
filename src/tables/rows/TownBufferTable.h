#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TownBufferTable(C)                                                                           \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint64_t, iName)                                                                                       \
    C(RowText, kName_China)                                                                                  \
    C(uint32_t, uiMainClass)                                                                                 \
    C(uint32_t, uiUseType)                                                                                   \
    C(float, fMutiple)                                                                                       \
    C(uint32_t, uiTaskRecomID)                                                                               \
    C(uint32_t, uiProperty)                                                                                  \
    C(uint64_t, iDesc)                                                                                       \
    C(RowText, kDesc_China)                                                                                  \
    C(RowText, kBuffIcon)                                                                                    \
    C(uint32_t, uiBuffType)                                                                                  \
    C(uint64_t, iTipsType)
TABLE_ROW(TownBufferTable, 94)

#define E_TOWNBUFFERTABLE_MAINCLASS_VALUES(V)                                                                \
    V(TOWNBUFFER_MAINCLASS_NONE, 0)                                                                          \
    V(TOWNBUFFER_MAINCLASS_VIP, 1)                                                                           \
    V(TOWNBUFFER_MAINCLASS_ACCOUNTSCORE, 2)                                                                  \
    V(TOWNBUFFER_MAINCLASS_STATES, 3)                                                                        \
    V(TOWNBUFFER_MAINCLASS_FIGHTSCORE, 4)                                                                    \
    V(TOWNBUFFER_MAINCLASS_ITEMDROP, 5)                                                                      \
    V(TOWNBUFFER_MAINCLASS_FOOD, 6)                                                                          \
    V(TOWNBUFFER_MAINCLASS_FREETURNCARD, 7)                                                                  \
    V(TOWNBUFFER_MAINCLASS_ACADDCOUNT, 8)                                                                    \
    V(TOWNBUFFER_MAINCLASS_SPECIALFIGHTSCORE, 9)                                                             \
    V(TOWNBUFFER_MAINCLASS_FIGHTSCOREPROTECT, 10)                                                            \
    V(TOWNBUFFER_MAINCLASS_CORPWARSCORE, 11)                                                                 \
    V(TOWNBUFFER_MAINCLASS_HUANGCHENG, 12)
TABLE_ENUMERATION(E_TOWNBUFFERTABLE_MAINCLASS)

#define E_TOWNBUFFERTABLE_USETYPE_VALUES(V)                                                                  \
    V(TOWNBUFFER_USETYPE_NONE, 0)                                                                            \
    V(TOWNBUFFER_USETYPE_ITEMDORP_ITEM, 6)                                                                   \
    V(TOWNBUFFER_USETYPE_ITEMDORP_ACTIVITY, 7)                                                               \
    V(TOWNBUFFER_USETYPE_FIGHTSCORE_ITEM, 8)                                                                 \
    V(TOWNBUFFER_USETYPE_FIGHTSCORE_ACTIVITY, 9)                                                             \
    V(TOWNBUFFER_USETYPE_ACCOUNTSCORE_ITEM, 10)                                                              \
    V(TOWNBUFFER_USETYPE_ACCOUNTSCORE_ACTIVITY, 11)                                                          \
    V(TOWNBUFFER_USETYPE_FOOD_ITEM, 12)                                                                      \
    V(TOWNBUFFER_USETYPE_FOOD_ACTIVITY, 13)                                                                  \
    V(TOWNBUFFER_USETYPE_FREETURNCARD_ITEM, 14)                                                              \
    V(TOWNBUFFER_USETYPE_FREETURNCARD_ACTIVITY, 15)                                                          \
    V(TOWNBUFFER_USETYPE_SPECIALFIGHTSCORE_ITEM, 16)                                                         \
    V(TOWNBUFFER_USETYPE_FIGHTSCOREPROTECT_ITEM, 17)                                                         \
    V(TOWNBUFFER_USETYPE_CORPWARSCORE_ITEM, 18)                                                              \
    V(TOWNBUFFER_USETYPE_HUANGCHENG_ITEM, 19)                                                                \
    V(TOWNBUFFER_USETYPE_TRANSFORMCARD, 50)
TABLE_ENUMERATION(E_TOWNBUFFERTABLE_USETYPE)

#define M_TOWNBUFFERTABLE_PROPERTY_VALUES(V)                                                                 \
    V(TOWNBUFFER_PROPERTY_TIMELIMIT, 1)                                                                      \
    V(TOWNBUFFER_PROPERTY_RAMTIME, 2)                                                                        \
    V(TOWNBUFFER_PROPERTY_NOTSHOW, 4)                                                                        \
    V(TOWNBUFFER_PROPERTY_ADDUP, 8)                                                                          \
    V(TOWNBUFFER_PROPERTY_CANREMOVE, 16)
TABLE_ENUMERATION(M_TOWNBUFFERTABLE_PROPERTY)

#define E_TOWNBUFFERTABLE_BUFFTYPE_VALUES(V)                                                                 \
    V(TOWNBUFFER_BUFFTYPE_PLAY, 0)                                                                           \
    V(TOWNBUFFER_BUFFTYPE_TIME, 1)
TABLE_ENUMERATION(E_TOWNBUFFERTABLE_BUFFTYPE)

} // namespace zolt
