/*
 * Describes one row of guide data as a macro list of type and name pairs, then hands the row name
 * and a number to TABLE_ROW. The columns fall into trigger conditions, the UI element and effect
 * to show, text, and screen positions. Two value lists follow the row and go through
 * TABLE_ENUMERATION; they name the numbers for uiTrigger_TaskPhase and uiNoTriggerType, which the
 * row itself keeps as plain uint32_t. Nothing here checks that a stored number is one of the
 * listed values.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// The list takes a macro C and applies it to every column in order, so one list can drive several
// expansions: a C that expands to +1 would yield 24, the column count. Each entry must keep
// exactly two arguments, so a type containing a bare comma cannot be used. Array types put the
// extent before the name, and since float[2] fEffectPos is not a valid declaration, C has to go
// through an alias or template. Keep // comments out of the list, because spliced lines would make
// one swallow every entry after it.
#define COLUMNS_LittleHelperTable(C)                                                                         \
    C(uint32_t, uiTypeID)                                                                                    \
    C(int32_t, iForceGuide)                                                                                  \
    C(uint32_t, uiRepeat)                                                                                    \
    C(uint32_t, uiTrigger_TaskID)                                                                            \
    C(uint32_t, uiTrigger_TaskPhase)                                                                         \
    C(uint32_t, uiTrigger_ShengBing)                                                                         \
    C(uint32_t, uiTrigger_RaceMapFrequencyID)                                                                \
    C(uint32_t, uiTrigger_TaskActvityID)                                                                     \
    C(uint32_t, uiTrigger_ManorWar)                                                                          \
    C(uint32_t, uiTrigger_YingWuBaoKu)                                                                       \
    C(uint32_t, uiNextGuideID)                                                                               \
    C(RowText, kUIName)                                                                                      \
    C(RowText, kSonUIName)                                                                                   \
    C(RowText, kBtnPath)                                                                                     \
    C(uint32_t, uiItemID)                                                                                    \
    C(RowText, kEffectPath)                                                                                  \
    C(float[2], fEffectPos)                                                                                  \
    C(uint64_t, iTextDes)                                                                                    \
    C(RowText, kHintText)                                                                                    \
    C(float[2], fUIPos)                                                                                      \
    C(uint32_t, uiNoTriggerType)                                                                             \
    C(RowText, kNoTrrigerValue)                                                                              \
    C(float, fAngle)                                                                                         \
    C(float[2], fUIArrowPos)
// The row name passed here matches the suffix of the column list, so rename both together. In the
// lists below, task phases are exclusive steps numbered 0 to 4, not flags: 3 means CANFINISH, not
// CANACCEPT combined with PROCESSING. Zero is the NONE value in both lists.
TABLE_ROW(LittleHelperTable, 42)

#define E_LITTLEHELPERTABLE_TRIGGER_TASKPHASE_VALUES(V)                                                      \
    V(LITTLEHELPER_TRIGGER_TASKPHASE_NONE, 0)                                                                \
    V(LITTLEHELPER_TRIGGER_TASKPHASE_CANACCEPT, 1)                                                           \
    V(LITTLEHELPER_TRIGGER_TASKPHASE_PROCESSING, 2)                                                          \
    V(LITTLEHELPER_TRIGGER_TASKPHASE_CANFINISH, 3)                                                           \
    V(LITTLEHELPER_TRIGGER_TASKPHASE_FINISHED, 4)
TABLE_ENUMERATION(E_LITTLEHELPERTABLE_TRIGGER_TASKPHASE)

#define E_LITTLEHELPERTABLE_NOTRIGGERTYPE_VALUES(V)                                                          \
    V(LITTLEHELPER_NOTRIGGERTYPE_NONE, 0)                                                                    \
    V(LITTLEHELPER_NOTRIGGERTYPE_SHENBING, 1)                                                                \
    V(LITTLEHELPER_NOTRIGGERTYPE_ACHIVE, 2)
TABLE_ENUMERATION(E_LITTLEHELPERTABLE_NOTRIGGERTYPE)

} // namespace zolt
