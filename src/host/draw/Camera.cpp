#include "host/draw/Camera.h"

#include "host/draw/FrameDraws.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"
#include "host/system/Device.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace zolt::host {

namespace {

std::vector<Camera*> s_all; // the enabled cameras
std::vector<Camera*> s_created;

} // namespace

std::span<const std::string_view> NamesOf(Camera::Clear)
{
    static constexpr std::array<std::string_view, 3> kNames{"Color", "Depth", "Nothing"};
    return kNames;
}

void Camera::Describe(ComponentType& type)
{
    type.Add<&Camera::isMain>("isMain").Add<&Camera::depth>("depth").Add<&Camera::sees>("sees");
    type.Add<&Camera::fieldOfView>("fieldOfView").Add<&Camera::isOrthographic>("isOrthographic");
    type.Add<&Camera::orthographicSize>("orthographicSize");
    type.Add<&Camera::nearest>("nearest").Add<&Camera::farthest>("farthest");
    type.Add<&Camera::clear>("clear").Add<&Camera::clearColor>("clearColor");
    type.Add<&Camera::showsUi>("showsUi").Add<&Camera::effects>("effects");
}

Camera* Camera::Main()
{
    const std::span<Camera* const> cameras = InDrawOrder();
    const auto found =
        std::find_if(cameras.rbegin(), cameras.rend(), [](Camera* camera) { return camera->isMain; });
    return found == cameras.rend() ? nullptr : *found;
}

std::span<Camera* const> Camera::InDrawOrder()
{
    const auto isBefore = [](const Camera* a, const Camera* b) { return a->depth < b->depth; };
    if (!std::is_sorted(s_all.begin(), s_all.end(), isBefore))
        std::stable_sort(s_all.begin(), s_all.end(), isBefore);
    return s_all;
}

bool Camera::ExistsForUi()
{
    return std::any_of(s_created.begin(), s_created.end(), [](Camera* camera) { return camera->showsUi; });
}

void Camera::OnCreate() { s_created.push_back(this); }

void Camera::OnDestroy() { std::erase(s_created, this); }

void Camera::OnEnable() { s_all.push_back(this); }

void Camera::OnDisable()
{
    std::erase(s_all, this);
    m_seen.clear();
}

Vector2 Camera::PictureSize() const
{
    if (target) return {static_cast<float>(target->Width()), static_cast<float>(target->Height())};
    return {static_cast<float>(thisDevice.screenWidth), static_cast<float>(thisDevice.screenHeight)};
}

Matrix4 Camera::WorldToCamera() const
{
    if (showsUi) return {};
    return Matrix4::Place(Owner().Position(), Owner().Rotation(), {1, 1, 1}).Inverse();
}

Matrix4 Camera::CameraToClip() const
{
    const Vector2 size = PictureSize();
    if (showsUi) return UiToClip(size);
    const float aspect = size.x / size.y;
    if (!isOrthographic) return Matrix4::Perspective(fieldOfView, aspect, nearest, farthest);
    const float half = orthographicSize;
    return Matrix4::Orthographic(-half * aspect, half * aspect, -half, half, nearest, farthest);
}

Matrix4 Camera::UiToClip(Vector2 size)
{
    return Matrix4::Orthographic(0, size.x, 0, size.y, -kUiDepth, kUiDepth);
}

Vector3 Camera::WorldToViewport(Vector3 point) const
{
    const Vector3 seen = WorldToCamera().Point(point);
    const Vector3 clip = CameraToClip().Project(seen);
    return {clip.x / 2 + 0.5f, clip.y / 2 + 0.5f, seen.z};
}

Vector3 Camera::ViewportToWorld(Vector3 point) const
{
    const Matrix4 toClip = CameraToClip();
    const bool isPerspective = toClip.m[11] != 0;
    const float widening = isPerspective ? point.z : 1;
    const Vector3 seen{((point.x * 2 - 1) * widening - toClip.m[12]) / toClip.m[0],
                       ((point.y * 2 - 1) * widening - toClip.m[13]) / toClip.m[5], point.z};
    return WorldToCamera().Inverse().Point(seen);
}

Vector3 Camera::WorldToScreen(Vector3 point) const
{
    const Vector3 share = WorldToViewport(point);
    return {share.x * PictureSize().x, share.y * PictureSize().y, share.z};
}

Vector3 Camera::ScreenToWorld(Vector3 point) const
{
    return ViewportToWorld({point.x / PictureSize().x, point.y / PictureSize().y, point.z});
}

Ray Camera::ScreenToRay(Vector2 point) const
{
    const Vector3 start = ScreenToWorld({point.x, point.y, nearest});
    return {start, Normalized(ScreenToWorld({point.x, point.y, farthest}) - start)};
}

void Camera::Render(std::string_view shader)
{
    FrameDraws::Add({.camera = this, .shader = std::string(shader), .target = target});
}

void Camera::Look()
{
    m_seen.clear();
    const Frustum frustum(WorldToClip());
    for (Renderer* renderer : Renderer::All())
        if (!renderer->isLeftOut && sees.Has(renderer->Owner().layer) &&
            frustum.Touches(renderer->WorldBounds()))
            m_seen.emplace_back(renderer);
}

} // namespace zolt::host
