#pragma once

#include "tables/NamedTables.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

/// The row of a map in the table MapInfo, or null.
inline const MapInfoTable* MapRow(int mapId)
{
    return MapInfoTableMgr::Get().GetTable(static_cast<uint32_t>(mapId));
}

} // namespace zolt
