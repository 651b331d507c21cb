#pragma once

#include <optional>

namespace zolt {

/// The number of players in a camp on the peach-forest map; 0 if the map's row has no camps. Without a row it
/// logs an error and returns nothing.
std::optional<int> PeachForestCampSize();

/// Whether this is the seat of the player, who plays in the peach forest and doesn't just watch.
bool IsOwnForestSeat(int seat);

} // namespace zolt
