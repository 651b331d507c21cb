#pragma once

#include "tables/NamedTables.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

/// Null for a map without a row.
inline const MapInfoTable* MapRow(int mapId)
{
    return MapInfoTableMgr::Get().GetTable(static_cast<uint32_t>(mapId));
}

} // namespace zolt
