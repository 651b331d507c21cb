#pragma once

#include "host/draw/Camera.h"
#include "host/draw/FrameDraws.h"
#include "host/window/CanvasPainter.h"
#include "host/window/LightPainter.h"
#include "host/window/SurfacePainter.h"

#include <array>
#include <optional>

namespace zolt::host {

/// Draws what the scene's cameras see and the canvases, with OpenGL ES 3. It reads their data as it is and
/// keeps nothing but copies on the graphics processor. Needs the context that is current when it is made.
class Painter
{
public:
    Painter();

    /// Paints the frame and shows it in a window of so many pixels.
    void Paint(int windowWidth, int windowHeight);
    /// Of a frame that nobody sees, only the pictures that later frames may show.
    void FillTextures();
    /// What was painted last.
    std::shared_ptr<Texture> ReadScreen() const;
    /// How many draws that took.
    int DrawCount() const { return m_gpu.drawCount; }

private:
    void BeginFrame(bool showsScene);
    void Paint(const PictureDraw& picture);
    void Fill(const GpuTarget& target, const Material& material, std::shared_ptr<const Texture> picture = {});
    void Paint(const Camera& camera, const GpuTarget& screen);
    void PaintWithEffects(const Camera& camera, const GpuTarget& target);
    void PaintScene(const Camera& camera, const GpuTarget& target, const std::string& shader = {});
    void PaintUi(std::span<const Surface> surfaces, LayerMask layers);

    Gpu m_gpu;
    Subjects m_subjects;
    SurfacePainter m_surfacePainter{m_gpu, m_subjects};
    CanvasPainter m_canvasPainter{m_gpu};
    SurfaceList m_surfaces{m_gpu, m_subjects};
    LightPainter m_lightPainter{m_gpu, m_surfaces, m_surfacePainter};

    std::optional<GpuTarget> m_screen;
    std::optional<GpuTarget> m_stage; // for a camera that draws more finely than the screen, or coarser
    std::array<std::shared_ptr<RenderTexture>, 3> m_pictures; // the scene's, and two for effects in turn
    std::shared_ptr<const Mesh> m_wholePicture;
    int m_frames = 0;
};

} // namespace zolt::host
