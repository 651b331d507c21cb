#pragma once

#include "host/draw/Camera.h"

#include <optional>

namespace zolt::host {

/// From the world to the clip space of a light that shines from afar: a box round the ground that a camera
/// sees up to a distance, with what stands on it, and long enough towards the light for what casts shadows
/// there. It moves by whole pixels of the shadow map, so that shadows don't shimmer. Empty when no ground is
/// seen.
std::optional<Matrix4> FitShadowBox(const Camera& camera, float distance, Quaternion light, int pixels);

} // namespace zolt::host
