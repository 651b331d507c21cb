#include "match/units/UnitContexts.h"

#include "feed/model/MatchFacts.h"
#include "match/units/GeUnit.h"
#include "tables/rows/MapInfoTable.h"

namespace zolt {

UnitUpdateContext UnitUpdateContext::Init()
{
    const GeRaceData& race = RaceData();
    return {race.GetSelfCamp(), race.IsWatching(), race.GetLocalPlayerLogicID(), ControlledUnit(),
            race.HasMapProperty(MAPINFO_PROPERTY_NOFOG) || race.IsNoFogMap()};
}

UpdateUnitClientShowContext UpdateUnitClientShowContext::Init()
{
    return {RaceData().GetLocalPlayerLogicID(), LibraryTime()};
}

UpdateUnitDataContext UpdateUnitDataContext::Init()
{
    return {RaceData().GetLocalPlayerLogicID(), LibraryTime()};
}

} // namespace zolt
