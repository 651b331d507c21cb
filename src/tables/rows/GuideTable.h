#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GuideTable(C)                                                                                \
    C(uint32_t, uiGuideID)                                                                                   \
    C(RowText, kOpenCondition)                                                                               \
    C(RowText, kNotes)                                                                                       \
    C(uint32_t, uiBreakTime)                                                                                 \
    C(uint32_t, uiAttribute)                                                                                 \
    C(uint32_t, uiComponentType)                                                                             \
    C(RowText, kComponent)                                                                                   \
    C(int32_t[3], iActive)                                                                                   \
    C(RowText[3], kActiveParams)                                                                             \
    C(int32_t[8], iAttachEffectID)                                                                           \
    C(RowText[8], kAttachEffectParams)                                                                       \
    C(uint32_t, uiPhaseID)
TABLE_ROW(GuideTable, 29)

} // namespace zolt
