#pragma once

#include "host/draw/Light.h"
#include "host/window/SurfacePainter.h"

#include <optional>

namespace zolt::host {

/// Tells the shaders of the scene's lights, and draws the shadows of the first that shines from afar.
class LightPainter
{
public:
    LightPainter(Gpu& gpu, SurfaceList& surfaces, SurfacePainter& painter);

    /// Takes the lights as they stand now. Gives the box within which things cast shadows, if any do.
    std::optional<Frustum> TakeLights();
    void PaintShadows();

private:
    void TakePointLights();

    Gpu& m_gpu;
    SurfaceList& m_surfaces;
    SurfacePainter& m_painter;
    const int m_pixels; // along an edge of the shadow map
    std::optional<Matrix4> m_shadowBox;
    GlFramebuffer m_target;
    GlTexture m_shadowMap;
};

} // namespace zolt::host
