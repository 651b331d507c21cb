#pragma once

#include <array>

namespace zolt::host {

/// What the painter spends on looks.
struct RenderQuality
{
    int smoothSamples;    // a pixel, for smooth edges; 1 for edges as they come
    float shadowDistance; // from the camera, up to which things cast shadows
    int pointLights;      // that shine at once, beside the sun; at most 4

    /// Calls visit(name, value) for each of them.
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
