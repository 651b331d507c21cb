#pragma once

#include "tables/format/Row.h"

namespace zolt {

#define COLUMNS_ItemComposeTable(C)                                                                          \
    C(uint32_t, uiItemTypeID)                                                                                \
    C(uint64_t, iItemIDA)                                                                                    \
    C(uint64_t, iItemIDB)                                                                                    \
    C(uint64_t, iItemIDC)                                                                                    \
    C(uint64_t, iItemIDD)                                                                                    \
    C(RowText, kMeaterialA)                                                                                  \
    C(RowText, kMeaterialB)                                                                                  \
    C(RowText, kMeaterialC)                                                                                  \
    C(RowText, kMeaterialD)                                                                                  \
    C(uint64_t, iReelID)                                                                                     \
    C(RowText, kJZName)                                                                                      \
    C(uint64_t, iSpecialDesc)                                                                                \
    C(uint32_t, uiProperty)                                                                                  \
    C(RowText, kName)
TABLE_ROW(ItemComposeTable, 36)

#define M_ITEMCOMPOSETABLE_PROPERTY_VALUES(V)                                                                \
    V(ITEMCOMPOSE_PROPERTY_YULE_CANT, 1)                                                                     \
    V(ITEMCOMPOSE_PROPERTY_GUANDU_CANT, 2)                                                                   \
    V(ITEMCOMPOSE_PROPERTY_CLASSIC_CANT, 4)                                                                  \
    V(ITEMCOMPOSE_PROPERTY_IMBA_CANT, 8)                                                                     \
    V(ITEMCOMPOSE_PROPERTY_BATTLE_CANT, 16)
TABLE_ENUMERATION(M_ITEMCOMPOSETABLE_PROPERTY)

} // namespace zolt
