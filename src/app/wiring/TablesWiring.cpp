// The tables.
#include "app/wiring/Wiring.h"

#include "feed/model/GeDataMgr.h"
#include "tables/TableServices.h"
#include "tables/TablesBinding.h"

namespace zolt {

void WireTables(LuaMachine& lua)
{
    TableServices::Instance().currentMap = [] {
        const GeRaceData& race = GeDataMgr::Instance().Race;
        return MapKind{race.GetMapType(), race.GetRaceMapType()};
    };
    BindTables(lua);
}

} // namespace zolt
