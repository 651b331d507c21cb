#include "panels/modes/PeachForest.h"

#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MapRow.h"
#include "feed/model/MatchFacts.h"

namespace zolt {

std::optional<int> PeachForestCampSize()
{
    const uint32_t mapID = String2ID("MZ06");
    const MapInfoTable* mapInfo = MapRow(static_cast<int>(mapID));
    if (!mapInfo) {
        Q7Debug::LogErrorFormat("地图不存在{0}", mapID);
        return std::nullopt;
    }
    return mapInfo->iCampNum > 0 ? mapInfo->iMaxPlayer / mapInfo->iCampNum : 0;
}

bool IsOwnForestSeat(int seat)
{
    const GeRaceData& race = RaceData();
    return race.IsPeachForrestMap() && !race.IsWatching() && seat == race.GetLocalPlayerIndex();
}

} // namespace zolt
