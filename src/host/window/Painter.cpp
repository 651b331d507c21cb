#include "host/window/Painter.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "host/draw/RenderQuality.h"
#include "host/scene/Node.h"
#include "host/system/Device.h"
#include "host/window/ShaderPrelude.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace zolt::host {

namespace {

void Use(const GpuTarget& target)
{
    glBindFramebuffer(GL_FRAMEBUFFER, target.Framebuffer());
    glViewport(0, 0, target.Width(), target.Height());
}

void Clear(Camera::Clear what, Color color)
{
    if (what == Camera::Clear::Nothing) return;
    glClearColor(color.r, color.g, color.b, color.a);
    glDepthMask(GL_TRUE);
    glStencilMask(~0u);
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT |
            (what == Camera::Clear::Color ? GL_COLOR_BUFFER_BIT : 0));
}

/// Copies a picture. Its depth is lost, so that a processor that paints in tiles needn't store it.
void Copy(const GpuTarget& from, GLuint framebuffer, int width, int height)
{
    constexpr GLenum kDepth[] = {GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT};
    const bool isSameSize = from.Width() == width && from.Height() == height;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.Framebuffer());
    glInvalidateFramebuffer(GL_READ_FRAMEBUFFER, std::size(kDepth), kDepth);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, framebuffer);
    glBlitFramebuffer(0, 0, from.Width(), from.Height(), 0, 0, width, height, GL_COLOR_BUFFER_BIT,
                      isSameSize ? GL_NEAREST : GL_LINEAR);
}

/// The samples for each pixel: as many as renderQuality wants and the device supports.
int SmoothSamples(const Gpu& gpu)
{
    if (gpu.isSoftware) return 1;
    GLint most = 1;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    return std::clamp(renderQuality.smoothSamples, 1, std::max(most, 1));
}

/// Whether a camera goes on with the picture of another one, and needs its depth.
bool SharesDepth()
{
    return std::ranges::any_of(Camera::InDrawOrder(), [](const Camera* camera) {
        return camera->clear == Camera::Clear::Nothing && !camera->target;
    });
}

/// Creates the target again when it has another size or other samples.
const GpuTarget& Fit(std::optional<GpuTarget>& target, int width, int height, int samples)
{
    if (!target || target->Width() != width || target->Height() != height || target->Samples() != samples)
        target.emplace(width, height, samples);
    return *target;
}

/// A rectangle that covers the whole of clip space.
std::shared_ptr<const Mesh> MakeWholePicture()
{
    const auto mesh = std::make_shared<Mesh>();
    for (const Vector2 corner : {Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}}) {
        MeshVertex vertex;
        vertex.position = {corner.x * 2 - 1, corner.y * 2 - 1, 0};
        vertex.uv = corner;
        mesh->vertices.push_back(vertex);
    }
    mesh->groups = {{0, 1, 2, 2, 3, 0}};
    return mesh;
}

} // namespace

Painter::Painter() : m_wholePicture(MakeWholePicture()) {}

void Painter::BeginFrame(bool showsScene)
{
    constexpr int kFramesBetweenDrops = 100;
    if (++m_frames % kFramesBetweenDrops == 0) m_gpu.DropUnused();

    glFrontFace(GL_CW);
    m_gpu.drawCount = 0;
    m_gpu.view.time = static_cast<float>(std::fmod(Clock::time, kShaderSeconds));
    if (showsScene) {
        m_subjects.Gather(m_lightPainter.TakeLights());
        m_lightPainter.PaintShadows();
    }
    for (const PictureDraw& picture : FrameDraws::Pictures())
        Paint(picture);
}

void Painter::FillTextures()
{
    BeginFrame(std::ranges::any_of(FrameDraws::Pictures(),
                                   [](const PictureDraw& picture) { return bool(picture.camera); }));
    m_subjects.Clear();
}

void Painter::Paint(int windowWidth, int windowHeight)
{
    const GpuTarget& screen = Fit(m_screen, thisDevice.screenWidth, thisDevice.screenHeight, 1);
    BeginFrame(true);
    Use(screen);
    Clear(Camera::Clear::Color, {0, 0, 0, 1});
    for (const Camera* camera : Camera::InDrawOrder())
        Paint(*camera, screen);
    if (!Camera::ExistsForUi()) {
        Use(screen);
        m_gpu.SetView(
            Camera::UiToClip({static_cast<float>(screen.Width()), static_cast<float>(screen.Height())}));
        PaintUi({}, {});
    }
    m_subjects.Clear();
    Copy(screen, 0, windowWidth, windowHeight);
    if (const GLenum error = glGetError(); error != GL_NO_ERROR)
        Log::Error("the graphics processor refused something: {0:X}", static_cast<int>(error));
}

std::shared_ptr<Texture> Painter::ReadScreen() const
{
    if (!m_screen) return nullptr;
    const auto picture = std::make_shared<Texture>(m_screen->Width(), m_screen->Height());
    std::vector<uint8_t> pixels(picture->Pixels().size());
    glBindFramebuffer(GL_FRAMEBUFFER, m_screen->Framebuffer());
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, picture->Width(), picture->Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    picture->SetPixels(pixels);
    return picture;
}

void Painter::Paint(const PictureDraw& picture)
{
    if (!picture.target) return;
    const GpuTarget& target = m_gpu.textures.Of(picture.target).Target();
    if (const Camera* camera = picture.camera.Get())
        PaintScene(*camera, target, picture.shader);
    else if (picture.material)
        Fill(target, *picture.material);
}

void Painter::Fill(const GpuTarget& target, const Material& material, std::shared_ptr<const Texture> picture)
{
    Use(target);
    glClearColor(0, 0, 0, 0);
    glDepthMask(GL_TRUE);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    m_gpu.SetView({});
    const Subject whole{.shape = {.texture = std::move(picture)}};
    m_surfacePainter.Paint({&whole, &m_wholePicture, 0, &material, &m_gpu.programs.Of(material, {})});
}

void Painter::Paint(const Camera& camera, const GpuTarget& screen)
{
    const GpuTarget& target = camera.target ? m_gpu.textures.Of(camera.target).Target() : screen;
    if (!camera.effects.empty()) return PaintWithEffects(camera, target);
    if (camera.target) return PaintScene(camera, target);
    const auto scaled = [](int pixels, float share) {
        return std::max(1, static_cast<int>(std::lround(static_cast<float>(pixels) * share)));
    };
    const int width = scaled(screen.Width(), camera.resolution.x);
    const int height = scaled(screen.Height(), camera.resolution.y);
    const bool isScaled = width != screen.Width() || height != screen.Height();
    const int samples = isScaled || !camera.isSmooth || SharesDepth() ? 1 : SmoothSamples(m_gpu);
    // The copy covers the whole screen, so this is only possible for a camera that starts a new picture.
    if (camera.showsUi || camera.clear != Camera::Clear::Color || !(isScaled || samples > 1))
        return PaintScene(camera, screen);
    const GpuTarget& stage = Fit(m_stage, width, height, samples);
    PaintScene(camera, stage);
    Copy(stage, screen.Framebuffer(), screen.Width(), screen.Height());
}

void Painter::PaintWithEffects(const Camera& camera, const GpuTarget& target)
{
    for (std::shared_ptr<RenderTexture>& picture : m_pictures)
        if (!picture || picture->Width() != target.Width() || picture->Height() != target.Height())
            picture = std::make_shared<RenderTexture>(target.Width(), target.Height());
    const GpuTarget& scene = m_gpu.textures.Of(m_pictures[0]).Target();
    PaintScene(camera, scene);
    glActiveTexture(GL_TEXTURE0 + GpuProgram::kDepthUnit);
    glBindTexture(GL_TEXTURE_2D, scene.Depth());
    glActiveTexture(GL_TEXTURE0);
    for (size_t i = 0; i < camera.effects.size(); ++i) {
        const size_t from = i == 0 ? 0 : 2 - i % 2;
        const bool isLast = i + 1 == camera.effects.size();
        const GpuTarget& to = isLast ? target : m_gpu.textures.Of(m_pictures[1 + i % 2]).Target();
        Fill(to, *camera.effects[i], m_pictures[from]);
    }
}

void Painter::PaintScene(const Camera& camera, const GpuTarget& target, const std::string& shader)
{
    Use(target);
    Clear(camera.clear, camera.clearColor);
    m_lightPainter.TakePointLights(camera);
    // The UI is seen from before its plane, wherever the camera's node is.
    const Vector3 eye = camera.showsUi ? Vector3{0, 0, -Camera::kUiDepth} : camera.Owner().Position();
    m_gpu.SetView(camera.WorldToClip(), eye, camera.Owner().Rotation());
    const std::span<const Surface> surfaces = m_surfaces.ListSeen(camera, shader);
    if (camera.showsUi) return PaintUi(surfaces, camera.sees);
    for (const Surface& surface : surfaces)
        m_surfacePainter.Paint(surface);
}

void Painter::PaintUi(std::span<const Surface> surfaces, LayerMask layers)
{
    // Renderers are drawn between the canvases, by their sorting order.
    const std::span<Canvas* const> canvases = Canvas::InDrawOrder();
    m_canvasPainter.Take(canvases, layers);
    auto surface = surfaces.begin();
    for (size_t i = 0; i < canvases.size(); ++i) {
        for (; surface != surfaces.end() && surface->sortingOrder < canvases[i]->sortingOrder; ++surface)
            m_surfacePainter.Paint(*surface);
        m_canvasPainter.Paint(i);
    }
    for (; surface != surfaces.end(); ++surface)
        m_surfacePainter.Paint(*surface);
}

} // namespace zolt::host
