#include "host/window/Painter.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "host/Device.h"
#include "host/Node.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace zolt::host {

namespace {

constexpr int kTransparent = 2500; // the first queue of what is seen through
constexpr int kShadowPixels = 2048;
constexpr float kShadowDistance = 60; // from the camera

void Use(const GpuTarget& target)
{
    glBindFramebuffer(GL_FRAMEBUFFER, target.Framebuffer());
    glViewport(0, 0, target.Width(), target.Height());
}

void ClearFor(const Camera& camera)
{
    if (camera.clear == Camera::Clear::Nothing) return;
    const Color color = camera.clearColor;
    glClearColor(color.r, color.g, color.b, color.a);
    glDepthMask(GL_TRUE);
    glStencilMask(~0u);
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT |
            (camera.clear == Camera::Clear::Color ? GL_COLOR_BUFFER_BIT : 0));
}

void Copy(const GpuTarget& from, GLuint framebuffer, int width, int height)
{
    const bool isSameSize = from.Width() == width && from.Height() == height;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.Framebuffer());
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, framebuffer);
    glBlitFramebuffer(0, 0, from.Width(), from.Height(), 0, 0, width, height, GL_COLOR_BUFFER_BIT,
                      isSameSize ? GL_NEAREST : GL_LINEAR);
}

/// Made anew when it has another size or other samples.
const GpuTarget& Fit(std::optional<GpuTarget>& target, int width, int height, int samples)
{
    if (!target || target->Width() != width || target->Height() != height || target->Samples() != samples)
        target.emplace(width, height, samples);
    return *target;
}

/// A ball round what a camera sees up to the distance of the shadows.
Sphere ShadowArea(const Camera& camera)
{
    std::array<Vector3, 8> corners;
    Bounds bounds;
    for (size_t i = 0; i < corners.size(); ++i) {
        const float depth = i & 4 ? std::min(camera.farthest, kShadowDistance) : camera.nearest;
        corners[i] = camera.ViewportToWorld({i & 1 ? 1.0f : 0.0f, i & 2 ? 1.0f : 0.0f, depth});
        if (i == 0) bounds.center = corners[i];
        bounds.Encapsulate(corners[i]);
    }
    return {bounds.center, Length(bounds.extents)};
}

bool IsDrawnBefore(const Surface& a, const Surface& b)
{
    const bool isTransparent = a.queue >= kTransparent;
    if (isTransparent != (b.queue >= kTransparent)) return !isTransparent;
    if (isTransparent && a.sortingOrder != b.sortingOrder) return a.sortingOrder < b.sortingOrder;
    if (a.queue != b.queue) return a.queue < b.queue;
    if (isTransparent) return a.distance > b.distance;
    if (a.material != b.material) return a.material < b.material;
    return a.shape.mesh < b.shape.mesh;
}

} // namespace

Painter::Painter()
{
    glBindTexture(GL_TEXTURE_2D, m_shadowMap);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, kShadowPixels, kShadowPixels);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glBindFramebuffer(GL_FRAMEBUFFER, m_shadowTarget);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, m_shadowMap, 0);

    // What a material may leave out.
    m_gpu.view.SetColor({});
    m_gpu.view.SetTextureArea({1, 1}, {});
}

void Painter::Paint(int windowWidth, int windowHeight)
{
    constexpr int kFramesBetweenDrops = 100;
    if (++m_frames % kFramesBetweenDrops == 0) m_gpu.DropUnused();

    const GpuTarget& screen = Fit(m_screen, thisDevice.screenWidth, thisDevice.screenHeight, 1);
    glFrontFace(GL_CW);
    PrepareLights();
    for (const PictureDraw& picture : FrameDraws::Pictures())
        Paint(picture);
    Use(screen);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    for (const Camera* camera : Camera::InDrawOrder())
        Paint(*camera);
    if (!Camera::ExistsForUi()) {
        Use(screen);
        m_gpu.SetView(Matrix4::Orthographic(0, static_cast<float>(screen.Width()), 0,
                                            static_cast<float>(screen.Height()), -10000, 10000));
        m_surfaces.clear();
        PaintUi({});
    }
    m_surfaces.clear();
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

void Painter::PrepareLights()
{
    constexpr size_t kPointLights = 4; // as the prelude has them
    Material& view = m_gpu.view;
    view.Set("Time", static_cast<float>(Clock::time));
    view.Set("AmbientLight", Surroundings::ambientLight);
    const Light* sun = nullptr;
    std::vector<Vector4> places;
    std::vector<Vector4> colors;
    for (const Light* light : Light::All()) {
        if (light->kind == Light::Kind::Directional) {
            if (!sun) sun = light;
        } else if (places.size() < kPointLights) {
            const Color color = light->color * light->intensity;
            places.push_back(ToVector4(light->Owner().Position(), light->range));
            colors.push_back({color.r, color.g, color.b, 1});
        }
    }
    places.resize(kPointLights);
    colors.resize(kPointLights);
    view.Set("PointLights", std::move(places));
    view.Set("PointLightColors", std::move(colors));
    view.Set("SunDirection", sun ? ToVector4(-sun->Owner().Forward()) : Vector4{0, 1, 0, 0});
    view.Set("SunColor", sun ? sun->color * sun->intensity : Color{0, 0, 0, 0});
    const Camera* camera = Camera::Main();
    const bool hasShadows = sun && sun->castsShadows && camera;
    view.Set("HasShadows", hasShadows ? 1.0f : 0.0f);
    if (hasShadows) PaintShadows(*sun, *camera);
}

void Painter::PaintShadows(const Light& sun, const Camera& camera)
{
    const Sphere area = ShadowArea(camera);
    const float reach = area.radius;
    const Matrix4 toLight = Matrix4::Place(area.center, sun.Owner().Rotation(), {1, 1, 1}).Inverse();
    const Matrix4 toShadow = Matrix4::Orthographic(-reach, reach, -reach, reach, -2 * reach, reach) * toLight;
    m_gpu.view.SetList<Matrix4>("WorldToShadow", {&toShadow, 1});

    glBindFramebuffer(GL_FRAMEBUFFER, m_shadowTarget);
    glViewport(0, 0, kShadowPixels, kShadowPixels);
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
    m_gpu.SetView(toShadow);
    m_surfaces.clear();
    for (Renderer* renderer : Renderer::All())
        if (renderer->castsShadows) AddSurfaces(*renderer, {}, {});
    for (const MeshDraw& draw : FrameDraws::Meshes())
        if (draw.castsShadows) AddSurface(draw);
    for (const Surface& surface : m_surfaces)
        if (surface.queue < kTransparent) m_surfacePainter.PaintDepth(surface);
    glActiveTexture(GL_TEXTURE0 + GpuProgram::kShadowUnit);
    glBindTexture(GL_TEXTURE_2D, m_shadowMap);
    glActiveTexture(GL_TEXTURE0);
}

void Painter::Paint(const PictureDraw& picture)
{
    if (!picture.target) return;
    const GpuTarget& target = m_gpu.textures.Of(picture.target).Target();
    if (const Camera* camera = picture.camera.Get())
        Paint(*camera, target, picture.shader);
    else if (picture.material)
        Fill(target, *picture.material);
}

void Painter::Fill(const GpuTarget& target, const Material& material, std::shared_ptr<const Texture> picture)
{
    static const auto kWhole = [] {
        const auto mesh = std::make_shared<Mesh>();
        for (const Vector2 corner : {Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}}) {
            MeshVertex vertex;
            vertex.position = {corner.x * 2 - 1, corner.y * 2 - 1, 0};
            vertex.uv = corner;
            mesh->vertices.push_back(vertex);
        }
        mesh->groups = {{0, 1, 2, 2, 3, 0}};
        return mesh;
    }();
    Use(target);
    glClearColor(0, 0, 0, 0);
    glDepthMask(GL_TRUE);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
    m_gpu.SetView({});
    m_surfacePainter.Paint({.shape = {.mesh = kWhole, .texture = std::move(picture)}, .material = &material});
}

void Painter::Paint(const Camera& camera)
{
    constexpr int kSmoothSamples = 4;
    const GpuTarget& target = camera.target ? m_gpu.textures.Of(camera.target).Target() : *m_screen;
    if (!camera.effects.empty()) return PaintWithEffects(camera, target);
    if (camera.target) return Paint(camera, target);
    const auto scaled = [](int pixels, float share) {
        return std::max(1, static_cast<int>(std::lround(static_cast<float>(pixels) * share)));
    };
    const int width = scaled(m_screen->Width(), camera.resolution.x);
    const int height = scaled(m_screen->Height(), camera.resolution.y);
    const bool isScaled = width != m_screen->Width() || height != m_screen->Height();
    // Only a camera that begins a picture can have it elsewhere first.
    if (camera.showsUi || camera.clear != Camera::Clear::Color || !(isScaled || camera.isSmooth))
        return Paint(camera, *m_screen);
    Paint(camera, Fit(m_stage, width, height, isScaled ? 1 : kSmoothSamples));
    Copy(*m_stage, m_screen->Framebuffer(), m_screen->Width(), m_screen->Height());
}

void Painter::PaintWithEffects(const Camera& camera, const GpuTarget& target)
{
    for (std::shared_ptr<RenderTexture>& picture : m_pictures)
        if (!picture || picture->Width() != target.Width() || picture->Height() != target.Height())
            picture = std::make_shared<RenderTexture>(target.Width(), target.Height());
    const GpuTarget& scene = m_gpu.textures.Of(m_pictures[0]).Target();
    Paint(camera, scene);
    glActiveTexture(GL_TEXTURE0 + GpuProgram::kDepthUnit);
    glBindTexture(GL_TEXTURE_2D, scene.Depth());
    for (size_t i = 0; i < camera.effects.size(); ++i) {
        const size_t from = i == 0 ? 0 : 2 - i % 2;
        const bool isLast = i + 1 == camera.effects.size();
        const GpuTarget& to = isLast ? target : m_gpu.textures.Of(m_pictures[1 + i % 2]).Target();
        Fill(to, *camera.effects[i], m_pictures[from]);
    }
}

void Painter::Paint(const Camera& camera, const GpuTarget& target, const std::string& shader)
{
    Use(target);
    ClearFor(camera);
    m_gpu.SetView(camera.WorldToClip(), camera.Owner().Position(), camera.Owner().Rotation());
    ListSurfaces(camera);
    if (camera.showsUi) return PaintUi(camera.sees);
    for (const Surface& surface : m_surfaces)
        m_surfacePainter.Paint(surface, shader);
}

void Painter::PaintUi(LayerMask layers)
{
    // Renderers lie among the canvases by their order.
    std::stable_sort(m_surfaces.begin(), m_surfaces.end(),
                     [](const Surface& a, const Surface& b) { return a.sortingOrder < b.sortingOrder; });
    const std::span<Canvas* const> canvases = Canvas::InDrawOrder();
    m_canvasPainter.Take(canvases, layers);
    auto surface = m_surfaces.begin();
    for (size_t i = 0; i < canvases.size(); ++i) {
        for (; surface != m_surfaces.end() && surface->sortingOrder < canvases[i]->sortingOrder; ++surface)
            m_surfacePainter.Paint(*surface);
        m_canvasPainter.Paint(i);
    }
    for (; surface != m_surfaces.end(); ++surface)
        m_surfacePainter.Paint(*surface);
}

void Painter::ListSurfaces(const Camera& camera)
{
    m_surfaces.clear();
    for (const Ref<Renderer>& seen : camera.Seen())
        if (Renderer* renderer = seen.Get())
            AddSurfaces(*renderer, camera.Owner().Position(), camera.Owner().Forward());
    for (const MeshDraw& draw : FrameDraws::Meshes())
        if (camera.sees.Has(draw.layer)) AddSurface(draw);
    std::stable_sort(m_surfaces.begin(), m_surfaces.end(), IsDrawnBefore);
}

void Painter::AddSurfaces(Renderer& renderer, Vector3 eye, Vector3 forward)
{
    static const Material kNone;
    Surface surface{.shape = renderer.GetShape(),
                    .lightMap = renderer.lightMap,
                    .lightMapArea = renderer.lightMapArea,
                    .receivesShadows = renderer.receivesShadows,
                    .sortingOrder = renderer.sortingOrder,
                    .distance = Dot(renderer.WorldBounds().center - eye, forward)};
    if (!surface.shape.mesh) return;
    const auto add = [&](const Material& material, size_t group) {
        surface.material = &material;
        surface.group = group;
        surface.queue = material.renderQueue ? material.renderQueue
                                             : m_gpu.programs.ShaderOf(material.ShaderName())->renderQueue;
        m_surfaces.push_back(surface);
    };
    const auto& materials = renderer.Materials();
    for (size_t i = 0; i < materials.size(); ++i)
        if (materials[i]) add(*materials[i], i < surface.shape.mesh->groups.size() ? i : GpuMesh::kAllGroups);
    if (materials.empty()) add(kNone, GpuMesh::kAllGroups);
}

void Painter::AddSurface(const MeshDraw& draw)
{
    if (!draw.mesh || !draw.material || draw.places.empty()) return;
    Surface surface{.shape = {.mesh = draw.mesh, .place = draw.places.front()},
                    .group = draw.group,
                    .material = draw.material.get(),
                    .values = draw.values.get(),
                    .receivesShadows = true};
    if (draw.places.size() > 1 || draw.values) surface.places = draw.places;
    surface.queue = draw.material->renderQueue
                        ? draw.material->renderQueue
                        : m_gpu.programs.ShaderOf(draw.material->ShaderName())->renderQueue;
    m_surfaces.push_back(surface);
}

} // namespace zolt::host
