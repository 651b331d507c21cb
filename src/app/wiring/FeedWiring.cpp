// The match feed.
#include "app/wiring/Wiring.h"

#include "feed/FeedBinding.h"
#include "feed/FeedServices.h"
#include "items/rules/ItemLookup.h"

namespace zolt {

void WireFeed(LuaMachine& lua)
{
    // Assigned without a wrapper, so the signature of the lookup has to fit the type of equipSlot.
    FeedServices::Instance().equipSlot = GetEquipCoteByTypeID;
    BindFeed(lua);
}

} // namespace zolt
