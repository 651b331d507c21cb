#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_UIShowRuleTable(C)                                                                           \
    C(uint32_t, uiTypeID)                                                                                    \
    C(RowText, kName_China)                                                                                  \
    C(uint32_t, uiType)                                                                                      \
    C(RowText, kPath)                                                                                        \
    C(uint32_t, uiRule)                                                                                      \
    C(int32_t, iValue)
TABLE_ROW(UIShowRuleTable, 99)

#define E_UISHOWRULETABLE_TYPE_VALUES(V)                                                                     \
    V(UISHOWRULE_TYPE_ICON, 0)                                                                               \
    V(UISHOWRULE_TYPE_WINDOW, 1)
TABLE_ENUMERATION(E_UISHOWRULETABLE_TYPE)

#define E_UISHOWRULETABLE_RULE_VALUES(V)                                                                     \
    V(UISHOWRULE_RULE_LOGINCOUNT, 0)                                                                         \
    V(UISHOWRULE_RULE_EQUIPVALUE, 1)
TABLE_ENUMERATION(E_UISHOWRULETABLE_RULE)

} // namespace zolt
