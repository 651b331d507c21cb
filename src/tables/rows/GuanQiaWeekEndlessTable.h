#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_GuanQiaWeekEndlessTable(C)                                                                   \
    C(uint32_t, uiSkillID)                                                                                   \
    C(uint32_t, uiSkillGroup)                                                                                \
    C(uint32_t, uiRate)                                                                                      \
    C(uint32_t, uiBuffID)                                                                                    \
    C(RowText, kDesc)
TABLE_ROW(GuanQiaWeekEndlessTable, 27)

} // namespace zolt
