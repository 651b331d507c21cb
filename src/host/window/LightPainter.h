#pragma once

#include "host/draw/Light.h"
#include "host/window/SurfacePainter.h"

#include <optional>
#include <utility>
#include <vector>

namespace zolt::host {

/// Sends the scene's lights to the shaders, and draws the shadows of the first directional light.
class LightPainter
{
public:
    LightPainter(Gpu& gpu, SurfaceList& surfaces, SurfacePainter& painter);

    /// Reads the present lights. Returns the box in which objects cast shadows, or nothing if none do.
    std::optional<Frustum> TakeLights();
    void PaintShadows();
    /// Chooses the point lights that shine in a camera's picture, the nearest if they are too many. Call it
    /// before the camera's view is set.
    void TakePointLights(const Camera& camera);

private:
    Gpu& m_gpu;
    SurfaceList& m_surfaces;
    SurfacePainter& m_painter;
    const int m_pixels; // along an edge of the shadow map
    std::optional<Matrix4> m_shadowBox;
    std::vector<std::pair<float, size_t>> m_pointLights; // how far away each is, and its number
    GlFramebuffer m_target;
    GlTexture m_shadowMap;
};

} // namespace zolt::host
