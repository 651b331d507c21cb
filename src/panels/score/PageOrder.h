#pragma once

#include "host/scene/Node.h"

namespace zolt {

/// Puts a page where the scoreboard lies. In the order of its window it would be below the minimap, where it
/// stays if its template gives it no canvas.
void PutInPlaceOfScoreboard(const host::Node& page);

} // namespace zolt
