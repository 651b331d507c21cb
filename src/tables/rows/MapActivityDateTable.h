/*
 * Describes when a map activity runs: an ID, a type and three times, passed together to TABLE_ROW.
 * The value list that follows names the seven activity types used in uiType.
 */
#pragma once

#include "tables/format/Row.h"

namespace zolt {

// The three times are stored as text, so they need parsing before they can be compared with a
// clock. The row does not enforce that start, end and reward end come in that order.
#define COLUMNS_MapActivityDateTable(C)                                                                      \
    C(uint32_t, uiMapActivityID)                                                                             \
    C(uint32_t, uiType)                                                                                      \
    C(RowText, kStartTime)                                                                                   \
    C(RowText, kEndTime)                                                                                     \
    C(RowText, kRewardEndTime)
// Activity types start at 1, so a zeroed uiType matches no listed activity.
TABLE_ROW(MapActivityDateTable, 46)

#define E_MAPACTIVITYDATETABLE_TYPE_VALUES(V)                                                                \
    V(MAPACTIVITYDATE_TYPE_CORPWAR, 1)                                                                       \
    V(MAPACTIVITYDATE_TYPE_SEALDEVIL, 2)                                                                     \
    V(MAPACTIVITYDATE_TYPE_TIGERSHAPEDRANK, 3)                                                               \
    V(MAPACTIVITYDATE_TYPE_MINTIMEPENGLAI, 4)                                                                \
    V(MAPACTIVITYDATE_TYPE_JIUZHOUEXCHANGE, 5)                                                               \
    V(MAPACTIVITYDATE_TYPE_THEMEACTIVITY, 6)                                                                 \
    V(MAPACTIVITYDATE_TYPE_HUANGCHENG, 7)
TABLE_ENUMERATION(E_MAPACTIVITYDATETABLE_TYPE)

} // namespace zolt
