#include "feed/FeedBinding.h"

namespace zolt {

void BindFeed(LuaMachine& lua)
{
    BindFeedRecords(lua);
    BindFeedLinks(lua);
    BindFeedModel(lua);
    BindGeRaceData(lua);
}

} // namespace zolt
