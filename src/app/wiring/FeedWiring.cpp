// The match feed.
#include "app/wiring/Wiring.h"

#include "match/feed/FeedBinding.h"
#include "match/feed/FeedServices.h"
#include "town/items/rules/ItemLookup.h"

namespace zolt {

void WireFeed(LuaMachine& lua)
{
    FeedServices::Instance().equipSlot = GetEquipCoteByTypeID;
    BindFeed(lua);
}

} // namespace zolt
