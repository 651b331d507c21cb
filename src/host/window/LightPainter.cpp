#include "host/window/LightPainter.h"

#include "host/draw/RenderQuality.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <array>

namespace zolt::host {

namespace {

constexpr int kShadowPixels = 2048;

/// A ball round what a camera sees up to the distance of the shadows.
Sphere ShadowArea(const Camera& camera)
{
    std::array<Vector3, 8> corners;
    Bounds bounds;
    for (size_t i = 0; i < corners.size(); ++i) {
        const float depth = i & 4 ? std::min(camera.farthest, renderQuality.shadowDistance) : camera.nearest;
        corners[i] = camera.ViewportToWorld({i & 1 ? 1.0f : 0.0f, i & 2 ? 1.0f : 0.0f, depth});
        if (i == 0) bounds.center = corners[i];
        bounds.Encapsulate(corners[i]);
    }
    return {bounds.center, Length(bounds.extents)};
}

} // namespace

LightPainter::LightPainter(Gpu& gpu, SurfaceList& surfaces, SurfacePainter& painter)
    : m_gpu(gpu), m_surfaces(surfaces), m_painter(painter)
{
    glBindTexture(GL_TEXTURE_2D, m_shadowMap);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT24, kShadowPixels, kShadowPixels);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glBindFramebuffer(GL_FRAMEBUFFER, m_target);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, m_shadowMap, 0);
}

void LightPainter::Paint()
{
    const std::span<Light* const> lights = Light::All();
    const auto found = std::ranges::find(lights, Light::Kind::Directional, &Light::kind);
    const Light* sun = found == lights.end() ? nullptr : *found;
    const Camera* camera = Camera::Main();
    const bool hasShadows = sun && sun->castsShadows && camera;

    Material& view = m_gpu.view;
    view.Set("AmbientLight", Surroundings::ambientLight);
    view.Set("SunDirection", sun ? ToVector4(-sun->Owner().Forward()) : Vector4{0, 1, 0, 0});
    view.Set("SunColor", sun ? sun->color * sun->intensity : Color{0, 0, 0, 0});
    view.Set("HasShadows", hasShadows ? 1.0f : 0.0f);
    SetPointLights();
    if (hasShadows) PaintShadows(*sun, *camera);
}

void LightPainter::SetPointLights()
{
    constexpr size_t kMost = 4; // as the shaders' prelude has them
    const auto wanted = static_cast<size_t>(std::clamp<int>(renderQuality.pointLights, 0, kMost));
    std::array<Vector4, kMost> places;
    std::array<Vector4, kMost> colors;
    size_t count = 0;
    for (const Light* light : Light::All()) {
        if (light->kind != Light::Kind::Point || count == wanted) continue;
        const Color color = light->color * light->intensity;
        places[count] = ToVector4(light->Owner().Position(), light->range);
        colors[count++] = {color.r, color.g, color.b, 1};
    }
    m_gpu.view.SetList<Vector4>("PointLights", places);
    m_gpu.view.SetList<Vector4>("PointLightColors", colors);
}

void LightPainter::PaintShadows(const Light& sun, const Camera& camera)
{
    const Sphere area = ShadowArea(camera);
    const float reach = area.radius;
    const Matrix4 toLight = Matrix4::Place(area.center, sun.Owner().Rotation(), {1, 1, 1}).Inverse();
    const Matrix4 toShadow = Matrix4::Orthographic(-reach, reach, -reach, reach, -2 * reach, reach) * toLight;
    m_gpu.view.SetList<Matrix4>("WorldToShadow", {&toShadow, 1});

    glBindFramebuffer(GL_FRAMEBUFFER, m_target);
    glViewport(0, 0, kShadowPixels, kShadowPixels);
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
    m_gpu.SetView(toShadow);
    for (const Surface& surface : m_surfaces.ListShadowCasters())
        m_painter.PaintDepth(surface);
    glActiveTexture(GL_TEXTURE0 + GpuProgram::kShadowUnit);
    glBindTexture(GL_TEXTURE_2D, m_shadowMap);
    glActiveTexture(GL_TEXTURE0);
}

} // namespace zolt::host
