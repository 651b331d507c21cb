/*
 * Describes a 15-column table row through a macro list of type and name pairs, which TABLE_ROW
 * picks up by the row name.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// The last two columns are uint64_t although their names begin with i, so treat them as unsigned
// and do not narrow them to 32 bits. kBackUpEquip and kBackUpEquip2 are not neighbours:
// kFinalEquip stands between them, which matters to anything that walks the columns by position.
#define COLUMNS_RacehelpTable(C)                                                                             \
    C(uint32_t, uiID)                                                                                        \
    C(uint32_t, uiTypeID)                                                                                    \
    C(RowText, kName)                                                                                        \
    C(RowText, kName_Chinese)                                                                                \
    C(RowText, kMapTypeIDs)                                                                                  \
    C(uint32_t, uiRecommend)                                                                                 \
    C(RowText, kRecommendSkill)                                                                              \
    C(RowText, kLearnSkill)                                                                                  \
    C(RowText, kBeginEquip)                                                                                  \
    C(RowText, kMiddleEquip)                                                                                 \
    C(RowText, kBackUpEquip)                                                                                 \
    C(RowText, kFinalEquip)                                                                                  \
    C(RowText, kBackUpEquip2)                                                                                \
    C(uint64_t, iRestraintMethod)                                                                            \
    C(uint64_t, iAttackStrategy)
// The name given here has a lower-case h, as in COLUMNS_RacehelpTable, and the two spellings must
// stay equal.
TABLE_ROW(RacehelpTable, 63)

} // namespace zolt
