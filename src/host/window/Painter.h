#pragma once

#include "host/draw/Camera.h"
#include "host/draw/FrameDraws.h"
#include "host/window/CanvasPainter.h"
#include "host/window/LightPainter.h"
#include "host/window/SurfacePainter.h"

#include <array>
#include <optional>

namespace zolt::host {

/// Draws the canvases and what the scene's cameras see, with OpenGL ES 3. It only reads their data, and keeps
/// copies of assets on the graphics processor. An OpenGL context must be current when it is created.
class Painter
{
public:
    Painter();

    /// Paints the frame, and copies it to a window of this size in pixels.
    void Paint(int windowWidth, int windowHeight);
    /// For a frame that isn't shown: draws only the textures that later frames may show.
    void FillTextures();
    void Upload(const std::shared_ptr<const Texture>& texture) { m_gpu.textures.Of(texture); }
    /// The frame that was painted last; null before the first.
    std::shared_ptr<Texture> ReadScreen() const;
    bool IsSoftware() const { return m_gpu.isSoftware; }
    /// The number of draws in the last call of Paint or FillTextures.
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
    std::optional<GpuTarget> m_stage; // for a camera with another resolution, or smoothed edges
    std::array<std::shared_ptr<RenderTexture>, 3> m_pictures; // of the scene, and two for effects in turn
    std::shared_ptr<const Mesh> m_wholePicture;
    int m_frames = 0;
};

} // namespace zolt::host
