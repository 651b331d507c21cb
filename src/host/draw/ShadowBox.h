#pragma once

#include "host/draw/Camera.h"

#include <optional>

namespace zolt::host {

/// The matrix from the world to the clip space of a directional light. Its box encloses the ground that a
/// camera sees up to a distance, what stands on it, and what casts shadows on it. The box moves by whole
/// pixels of the shadow map, so that shadows don't shimmer. Empty when the camera sees no ground.
std::optional<Matrix4> FitShadowBox(const Camera& camera, float distance, Quaternion light, int pixels);

} // namespace zolt::host
