#pragma once

/// A spectator takes the place of one seat at a time. The match's data tells of the local seat only, and only
/// of changes: so what a seat has is told again when it is taken.

namespace zolt {

/// Makes a seat with a hero the local one, with its camera, camp, skills and items.
void TakeWatchedSeat(int seat);
/// Life, mana, attributes and the time of a death.
void RetellValues(int seat);

} // namespace zolt
