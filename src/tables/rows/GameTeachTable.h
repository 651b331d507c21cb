#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GameTeachTable(C)                                                                            \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiTeachType)                                                                                 \
    C(int32_t, iStep)                                                                                        \
    C(uint32_t, uiAwardGvieType)                                                                             \
    C(uint32_t, uiAwardType1)                                                                                \
    C(uint32_t, uiAwardItem1)                                                                                \
    C(int32_t, iAwardNum1)                                                                                   \
    C(uint32_t, uiAwardType2)                                                                                \
    C(uint32_t, uiAwardItem2)                                                                                \
    C(int32_t, iAwardNum2)                                                                                   \
    C(uint32_t, uiAwardType3)                                                                                \
    C(uint32_t, uiAwardItem3)                                                                                \
    C(int32_t, iAwardNum3)                                                                                   \
    C(RowText, kNotes)
TABLE_ROW(GameTeachTable, 23)

#define E_GAMETEACHTABLE_TEACHTYPE_VALUES(V)                                                                 \
    V(GAMETEACH_TEACHTYPE_INTOWN, 1)                                                                         \
    V(GAMETEACH_TEACHTYPE_INPLAY, 2)
TABLE_ENUMERATION(E_GAMETEACHTABLE_TEACHTYPE)

#define E_GAMETEACHTABLE_AWARDGVIETYPE_VALUES(V)                                                             \
    V(GAMETEACH_AWARDGVIETYPE_NONE, 1)                                                                       \
    V(GAMETEACH_AWARDGVIETYPE_ALL, 2)                                                                        \
    V(GAMETEACH_AWARDGVIETYPE_SELECT_ONE, 3)                                                                 \
    V(GAMETEACH_AWARDGVIETYPE_RENAME, 4)                                                                     \
    V(GAMETEACH_AWARDGVIETYPE_SERVER_RECOMMEND_FRIEND, 5)                                                    \
    V(GAMETEACH_AWARDGVIETYPE_SELECT_SEVEN_LOGIN, 6)
TABLE_ENUMERATION(E_GAMETEACHTABLE_AWARDGVIETYPE)

#define E_GAMETEACHTABLE_AWARDTYPE1_VALUES(V) V(GAMETEACH_AWARDTYPE1_ITEM, 1)
TABLE_ENUMERATION(E_GAMETEACHTABLE_AWARDTYPE1)

} // namespace zolt
