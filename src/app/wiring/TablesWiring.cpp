// The tables.
#include "app/wiring/Wiring.h"

#include "feed/model/MatchFacts.h"
#include "tables/TableServices.h"
#include "tables/TablesBinding.h"

namespace zolt {

void WireTables(LuaMachine& lua)
{
    TableServices::Instance().currentMap = [] {
        const GeRaceData& race = RaceData();
        return MapKind{race.GetMapType(), race.GetRaceMapType()};
    };
    BindTables(lua);
}

} // namespace zolt
