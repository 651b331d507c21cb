#pragma once

namespace zolt {

/// One step of a critically damped spring that takes about `smoothTime` to its target and never passes it.
/// The caller keeps the velocity from step to step.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float seconds);

} // namespace zolt
