#pragma once

#include "script/binding/LuaMachine.h"

namespace zolt {

/// Makes the feed known to scripts: links and streams, the data model, the records of a match's end.
void BindFeed(LuaMachine& lua);

void BindFeedLinks(LuaMachine& lua);
void BindFeedModel(LuaMachine& lua);
void BindGeRaceData(LuaMachine& lua);
void BindFeedRecords(LuaMachine& lua);

} // namespace zolt
