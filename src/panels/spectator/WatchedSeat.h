#pragma once

/// A spectator sees the match from one seat at a time, as if it were the local one. The windows hear only of
/// changes, and only of the local seat's: so after a switch the events for the new seat's values are raised
/// again.

namespace zolt {

/// Makes a seat the local one, if it has a hero: camera, camp, skills and items follow.
void TakeWatchedSeat(int seat);
/// Raises the events for life, mana, attributes and the time of a death again.
void RetellValues(int seat);

} // namespace zolt
