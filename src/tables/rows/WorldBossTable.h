/*
 * Describes the row of the world boss table, which ties a boss to a unit and a map by number and
 * gives its texts and rewards.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// uiBossId, uiUnitID and uiMapID are three different ids of the same type, so the compiler won't
// notice when they are swapped. The reward columns are RowText, so a reader has to parse them
// before it can use any number in them.
#define COLUMNS_WorldBossTable(C)                                                                            \
    C(uint32_t, uiBossId)                                                                                    \
    C(uint32_t, uiUnitID)                                                                                    \
    C(uint32_t, uiMapID)                                                                                     \
    C(RowText, kBossName)                                                                                    \
    C(uint64_t, iLangKey)                                                                                    \
    C(RowText, kBossTip)                                                                                     \
    C(RowText, kCorpReward)                                                                                  \
    C(RowText, kDamageReward)
TABLE_ROW(WorldBossTable, 103)

} // namespace zolt
