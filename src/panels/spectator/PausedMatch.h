#pragma once

namespace zolt {

/// Called every frame. During a pause the slower updaters stop, but a spectator can still switch seats and
/// open tips. So this updates sight and windows without any time passing.
void UpdatePausedMatch(float milliseconds);

} // namespace zolt
