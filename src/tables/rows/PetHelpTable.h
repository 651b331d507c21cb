#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_PetHelpTable(C)                                                                              \
    C(uint32_t, uiRecomID)                                                                                   \
    C(uint32_t, uiHeroUnitID)                                                                                \
    C(uint32_t, uiPetUnitID)                                                                                 \
    C(int32_t[5], iPetRecom)                                                                                 \
    C(int32_t[2], iPetEquip)
TABLE_ROW(PetHelpTable, 55)

} // namespace zolt
