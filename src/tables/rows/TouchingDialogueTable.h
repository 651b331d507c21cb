#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_TouchingDialogueTable(C)                                                                     \
    C(uint32_t, uiTypeID)                                                                                    \
    C(uint32_t, uiManualID)                                                                                  \
    C(uint32_t, uiDiaCondition)                                                                              \
    C(uint64_t, iDiaContent)                                                                                 \
    C(RowText, kDesc_China)                                                                                  \
    C(uint32_t, uiDiaTriggerProperty)                                                                        \
    C(RowText, kAction)                                                                                      \
    C(RowText, kExpression)                                                                                  \
    C(uint64_t, iVoice)                                                                                      \
    C(RowText, kJumpTo)                                                                                      \
    C(uint32_t, uiHasTask)
TABLE_ROW(TouchingDialogueTable, 93)

#define E_TOUCHINGDIALOGUETABLE_DIACONDITION_VALUES(V)                                                       \
    V(TOUCHINGDIALOGUE_DIACONDITION_NONE, 0)                                                                 \
    V(TOUCHINGDIALOGUE_DIACONDITION_FUNCTION, 1)                                                             \
    V(TOUCHINGDIALOGUE_DIACONDITION_1PROFICIENCY, 3)                                                         \
    V(TOUCHINGDIALOGUE_DIACONDITION_2PROFICIENCY, 4)                                                         \
    V(TOUCHINGDIALOGUE_DIACONDITION_3PROFICIENCY, 5)                                                         \
    V(TOUCHINGDIALOGUE_DIACONDITION_4PROFICIENCY, 6)                                                         \
    V(TOUCHINGDIALOGUE_DIACONDITION_JNBONUS, 7)                                                              \
    V(TOUCHINGDIALOGUE_DIACONDITION_ENBONUS, 8)                                                              \
    V(TOUCHINGDIALOGUE_DIACONDITION_NIGHT, 9)                                                                \
    V(TOUCHINGDIALOGUE_DIACONDITION_MORNING, 10)                                                             \
    V(TOUCHINGDIALOGUE_DIACONDITION_MIDDAY, 11)                                                              \
    V(TOUCHINGDIALOGUE_DIACONDITION_AFTERNOON, 12)                                                           \
    V(TOUCHINGDIALOGUE_DIACONDITION_EVENING, 13)
TABLE_ENUMERATION(E_TOUCHINGDIALOGUETABLE_DIACONDITION)

#define E_TOUCHINGDIALOGUETABLE_DIATRIGGERPROPERTY_VALUES(V)                                                 \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_NONE, 0)                                                           \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_RECHARGE, 1)                                                       \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_GIFT, 2)                                                           \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_SUPPLIES, 3)                                                       \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_EVENT, 4)                                                          \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_INBOX, 5)                                                          \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_TASK, 6)                                                           \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_PINBALL, 7)                                                        \
    V(TOUCHINGDIALOGUE_DIATRIGGERPROPERTY_FIRSTWIN, 8)
TABLE_ENUMERATION(E_TOUCHINGDIALOGUETABLE_DIATRIGGERPROPERTY)

} // namespace zolt
