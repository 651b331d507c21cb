// The match feed.
#include "app/wiring/Wiring.h"

#include "match/feed/FeedBinding.h"

namespace zolt {

void WireFeed(LuaMachine& lua) { BindFeed(lua); }

} // namespace zolt
