#include "host/window/LightPainter.h"

#include "host/draw/RenderQuality.h"
#include "host/draw/ShadowBox.h"
#include "host/scene/Node.h"

#include <algorithm>

namespace zolt::host {

namespace {

/// How far the light of a lamp is from the camera and from the middle of its picture.
float HowFar(const Sphere& lit, const Node& camera)
{
    const Vector3 way = lit.center - camera.Position();
    const Vector3 forward = camera.Forward();
    return Dot(forward, way) + Length(Cross(forward, way)) - lit.radius;
}

} // namespace

LightPainter::LightPainter(Gpu& gpu, SurfaceList& surfaces, SurfacePainter& painter)
    : m_gpu(gpu), m_surfaces(surfaces), m_painter(painter), m_pixels(gpu.isSoftware ? 1024 : 2048)
{
    glBindTexture(GL_TEXTURE_2D, m_shadowMap);
    glTexStorage2D(GL_TEXTURE_2D, 1, GL_DEPTH_COMPONENT16, m_pixels, m_pixels);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glBindFramebuffer(GL_FRAMEBUFFER, m_target);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, m_shadowMap, 0);
}

std::optional<Frustum> LightPainter::TakeLights()
{
    const std::span<Light* const> lights = Light::All();
    const auto found = std::ranges::find(lights, Light::Kind::Directional, &Light::kind);
    const Light* sun = found == lights.end() ? nullptr : *found;
    Color ambient = Surroundings::ambientLight;
    for (const Light* light : lights)
        ambient = ambient + light->ambient;

    ViewValues& view = m_gpu.view;
    view.ambientLight = {ambient.r, ambient.g, ambient.b};
    view.sunDirection = sun ? ToVector4(-sun->Owner().Forward()) : Vector4{0, 1, 0, 0};
    view.sunColor = sun ? sun->color * sun->intensity : Color{0, 0, 0, 0};
    m_gpu.programs.hasPointLights =
        renderQuality.pointLights > 0 && std::ranges::count(lights, Light::Kind::Point, &Light::kind) > 0;

    m_shadowBox.reset();
    if (const Camera* camera = Camera::Main(); camera && sun && sun->castsShadows)
        m_shadowBox = FitShadowBox(*camera, renderQuality.shadowDistance, sun->Owner().Rotation(), m_pixels);
    view.hasShadows = m_shadowBox ? 1 : 0;
    if (!m_shadowBox) return std::nullopt;
    constexpr Vector3 kHalf{0.5f, 0.5f, 0.5f};
    view.worldToShadow = Matrix4::Place(kHalf, {}, kHalf) * *m_shadowBox;
    view.shadowBlur = 1.2f / static_cast<float>(m_pixels);
    return Frustum(*m_shadowBox);
}

void LightPainter::TakePointLights(const Camera& camera)
{
    const Frustum frustum(camera.WorldToClip());
    const std::span<Light* const> lights = Light::All();
    m_pointLights.clear();
    for (size_t i = 0; i < lights.size(); ++i) {
        const Sphere lit{lights[i]->Owner().Position(), lights[i]->range};
        if (lights[i]->kind == Light::Kind::Point && frustum.Touches(lit))
            m_pointLights.emplace_back(HowFar(lit, camera.Owner()), i);
    }
    std::ranges::sort(m_pointLights);

    ViewValues& view = m_gpu.view;
    const auto most =
        static_cast<size_t>(std::clamp<int>(renderQuality.pointLights, 0, ViewValues::kMostPointLights));
    const size_t count = std::min(most, m_pointLights.size());
    for (size_t i = 0; i < count; ++i) {
        const Light& light = *lights[m_pointLights[i].second];
        view.pointLights[i] = ToVector4(light.Owner().Position(), light.range);
        view.pointLightColors[i] = light.color * light.intensity;
    }
    view.pointLightCount = static_cast<int32_t>(count);
}

void LightPainter::PaintShadows()
{
    if (!m_shadowBox) return;
    glBindFramebuffer(GL_FRAMEBUFFER, m_target);
    glViewport(0, 0, m_pixels, m_pixels);
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
    m_gpu.SetView(*m_shadowBox);
    for (const Surface& surface : m_surfaces.ListShadowCasters())
        m_painter.Paint(surface);
    glActiveTexture(GL_TEXTURE0 + GpuProgram::kShadowUnit);
    glBindTexture(GL_TEXTURE_2D, m_shadowMap);
    glActiveTexture(GL_TEXTURE0);
}

} // namespace zolt::host
