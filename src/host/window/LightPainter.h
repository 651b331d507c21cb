#pragma once

#include "host/draw/Light.h"
#include "host/window/SurfacePainter.h"

namespace zolt::host {

/// Tells the shaders of the scene's lights, and draws the shadows of the first that shines from afar.
class LightPainter
{
public:
    LightPainter(Gpu& gpu, SurfaceList& surfaces, SurfacePainter& painter);

    void Paint();

private:
    void SetPointLights();
    void PaintShadows(const Light& sun, const Camera& camera);

    Gpu& m_gpu;
    SurfaceList& m_surfaces;
    SurfacePainter& m_painter;
    GlFramebuffer m_target;
    GlTexture m_shadowMap;
};

} // namespace zolt::host
