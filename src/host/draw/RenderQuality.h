#pragma once

#include "base/Geometry.h"

namespace zolt::host {

/// How finely the scene is drawn. Plain data that the settings change and the painter reads.
struct RenderQuality
{
    int level = 2;                 // 0 to 5
    Vector2 resolutionScale{1, 1}; // of what the main camera draws into
};

inline RenderQuality renderQuality;

} // namespace zolt::host
