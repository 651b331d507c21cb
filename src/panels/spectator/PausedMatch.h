#pragma once

namespace zolt {

/// Every frame. A pause stops the slower updaters, but the spectator goes on looking: at other seats, with
/// their camp's sight, and into tips. So this runs what shows these, without any time passing.
void UpdatePausedMatch(float milliseconds);

} // namespace zolt
