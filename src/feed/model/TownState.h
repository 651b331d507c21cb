#pragma once

#include "tables/format/Row.h"

namespace zolt {

/// Where the player is in the town.
#define GE_TOWN_STATE_VALUES(V) V(GTS_TOWN, 0) V(GTS_ROOM, 1) V(GTS_OTHER, 3) V(GTS_NUM, 4)
TABLE_ENUMERATION(GE_TOWN_STATE)

} // namespace zolt
