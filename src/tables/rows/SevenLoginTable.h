#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_SevenLoginTable(C)                                                                           \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiMainClass)                                                                                 \
    C(uint32_t, uiLoginDay)                                                                                  \
    C(uint32_t, uiAwardItem1)                                                                                \
    C(uint32_t, uiItemNumb1)                                                                                 \
    C(uint32_t, uiTaskID)                                                                                    \
    C(RowText, kTask_Name)                                                                                   \
    C(RowText, kTask_Desc)                                                                                   \
    C(RowText, kDesc_Detial)
TABLE_ROW(SevenLoginTable, 77)

#define E_SEVENLOGINTABLE_MAINCLASS_VALUES(V)                                                                \
    V(SEVENLOGIN_MAINCLASS_FRIST, 0)                                                                         \
    V(SEVENLOGIN_MAINCLASS_NORMAL, 1)                                                                        \
    V(SEVENLOGIN_MAINCLASS_SELECT1, 2)                                                                       \
    V(SEVENLOGIN_MAINCLASS_SELECT2, 3)                                                                       \
    V(SEVENLOGIN_MAINCLASS_SELECT3, 4)                                                                       \
    V(SEVENLOGIN_MAINCLASS_SELECT4, 5)                                                                       \
    V(SEVENLOGIN_MAINCLASS_SELECT5, 6)                                                                       \
    V(SEVENLOGIN_MAINCLASS_SELECT6, 7)                                                                       \
    V(SEVENLOGIN_MAINCLASS_SELECT7, 8)                                                                       \
    V(SEVENLOGIN_MAINCLASS_SELECT8, 9)                                                                       \
    V(SEVENLOGIN_MAINCLASS_TOTAL, 10)
TABLE_ENUMERATION(E_SEVENLOGINTABLE_MAINCLASS)

} // namespace zolt
