#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_MaterialComposeTable(C)                                                                      \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiComposeItemType)                                                                           \
    C(RowText, kComposeItemName)                                                                             \
    C(int32_t, iGetShulian)                                                                                  \
    C(int32_t, iFood)                                                                                        \
    C(int32_t, iShulian)                                                                                     \
    C(uint32_t, uiNeedItem1)                                                                                 \
    C(RowText, kItem1Name)                                                                                   \
    C(int32_t, iNeedItemNum1)                                                                                \
    C(uint32_t, uiNeedItem2)                                                                                 \
    C(RowText, kItem2Name)                                                                                   \
    C(int32_t, iNeedItemNum2)                                                                                \
    C(uint32_t, uiNeedItem3)                                                                                 \
    C(RowText, kItem3Name)                                                                                   \
    C(int32_t, iNeedItemNum3)                                                                                \
    C(uint32_t, uiNeedItem4)                                                                                 \
    C(RowText, kItem4Name)                                                                                   \
    C(int32_t, iNeedItemNum4)                                                                                \
    C(uint32_t, uiNeedItem5)                                                                                 \
    C(RowText, kItem5Name)                                                                                   \
    C(int32_t, iNeedItemNum5)                                                                                \
    C(uint32_t, uiNeedItem6)                                                                                 \
    C(RowText, kItem6Name)                                                                                   \
    C(int32_t, iNeedItemNum6)                                                                                \
    C(uint32_t, uiComposeOpen)                                                                               \
    C(uint32_t, uiOpen)
TABLE_ROW(MaterialComposeTable, 49)

#define E_MATERIALCOMPOSETABLE_COMPOSEOPEN_VALUES(V)                                                         \
    V(MATERIALCOMPOSE_COMPOSEOPEN_DONTOPEN, 0)                                                               \
    V(MATERIALCOMPOSE_COMPOSEOPEN_OPEN, 1)
TABLE_ENUMERATION(E_MATERIALCOMPOSETABLE_COMPOSEOPEN)

#define E_MATERIALCOMPOSETABLE_OPEN_VALUES(V)                                                                \
    V(MATERIALCOMPOSE_OPEN_DONTOPEN, 0)                                                                      \
    V(MATERIALCOMPOSE_OPEN_OPEN, 1)
TABLE_ENUMERATION(E_MATERIALCOMPOSETABLE_OPEN)

} // namespace zolt
