#pragma once

#include <array>

namespace zolt::host {

/// How much work the painter puts into the looks of a frame.
struct RenderQuality
{
    int smoothSamples;    // samples a pixel for smooth edges; 1 leaves them as they are
    float shadowDistance; // from the camera; things farther away cast no shadows
    int pointLights;      // the most that shine at once, beside the sun; up to 4

    /// Calls visit(name, value) for each setting.
    template<class Visit>
    void ForEach(Visit visit)
    {
        visit("smoothSamples", smoothSamples);
        visit("shadowDistance", shadowDistance);
        visit("pointLights", pointLights);
    }
};

/// From the fastest to the finest.
inline constexpr std::array<RenderQuality, 6> kRenderQualities{
    {{1, 30, 1}, {2, 45, 2}, {4, 60, 4}, {4, 60, 4}, {4, 60, 4}, {8, 60, 4}}};

inline RenderQuality renderQuality = kRenderQualities[2];

} // namespace zolt::host
