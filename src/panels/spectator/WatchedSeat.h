#pragma once

/// A spectator sees the match from one seat at a time, as if it were the local one. The windows get only
/// events about changes, and only for the local seat, so after a switch the events for the new seat's values
/// are raised again.

namespace zolt {

/// Makes a seat the local one, with its hero, camp, skills and items.
void TakeWatchedSeat(int seat);
/// Raises the events for life, mana, attributes and the time of a death again.
void RetellValues(int seat);

} // namespace zolt
