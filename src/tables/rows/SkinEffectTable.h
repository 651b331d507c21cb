#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_SkinEffectTable(C)                                                                           \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiSkinID)                                                                                    \
    C(int32_t, iOrgEffectID)                                                                                 \
    C(int32_t, iReplaceEffectID)                                                                             \
    C(RowText, kName_China)
TABLE_ROW(SkinEffectTable, 79)

} // namespace zolt
