#pragma once

#include "host/draw/Camera.h"
#include "host/draw/FrameDraws.h"
#include "host/draw/Light.h"
#include "host/window/CanvasPainter.h"
#include "host/window/SurfacePainter.h"

#include <array>
#include <optional>
#include <vector>

namespace zolt::host {

/// Draws what the scene's cameras see and the canvases, with OpenGL ES 3. It reads their data as it is and
/// keeps nothing but copies on the graphics processor. Needs the context that is current when it is made.
class Painter
{
public:
    Painter();

    /// Paints the frame and shows it in a window of so many pixels.
    void Paint(int windowWidth, int windowHeight);
    /// What was painted last.
    std::shared_ptr<Texture> ReadScreen() const;

private:
    void PrepareLights();
    void PaintShadows(const Light& sun, const Camera& camera);

    void Paint(const PictureDraw& picture);
    void Fill(const GpuTarget& target, const Material& material, std::shared_ptr<const Texture> picture = {});
    void Paint(const Camera& camera);
    void PaintWithEffects(const Camera& camera, const GpuTarget& target);
    void Paint(const Camera& camera, const GpuTarget& target, const std::string& shader = {});
    void PaintUi(LayerMask layers);

    void ListSurfaces(const Camera& camera);
    void AddSurfaces(Renderer& renderer, Vector3 eye, Vector3 forward);
    void AddSurface(const MeshDraw& draw);

    Gpu m_gpu;
    SurfacePainter m_surfacePainter{m_gpu};
    CanvasPainter m_canvasPainter{m_gpu};
    std::vector<Surface> m_surfaces; // that a camera sees, in the order in which they are drawn

    std::optional<GpuTarget> m_screen;
    std::optional<GpuTarget> m_stage; // for a camera that draws more finely than the screen, or coarser
    std::array<std::shared_ptr<RenderTexture>, 3> m_pictures; // the scene's, and two for effects in turn
    GlFramebuffer m_shadowTarget;
    GlTexture m_shadowMap;
    int m_frames = 0;
};

} // namespace zolt::host
