#include "match/camera/CameraManager.h"

#include "core/resources/GameResource.h"
#include "core/settings/FeGameConfig.h"
#include "host/draw/Camera.h"
#include "host/scene/Scene.h"

#include <algorithm>

namespace zolt {

namespace {

/// Whether Camera::Main can find a suspended camera when it is resumed.
bool CanBeMain(const host::Camera& camera)
{
    return camera.isMain && camera.IsEnabled() && camera.Owner().IsActiveInHierarchy();
}

} // namespace

CameraManager::CameraManager()
{
    m_events.Add(EventType::SceneLoadEnd, [this](const EventData& event) { OnSceneLoadEnd(event); });
}

host::Camera* CameraManager::GetMainCamera() const
{
    if (m_mainCamera) return m_mainCamera.Get();
    const bool isHidden = m_hidden && CanBeMain(*m_hidden);
    return isHidden ? m_hidden.Get() : host::Camera::Main();
}

void CameraManager::SetMainCamera(host::Camera* camera) { m_mainCamera = camera; }

void CameraManager::HideScene()
{
    m_hidden = GetMainCamera();
    if (m_hidden) m_hidden->Suspend();
}

void CameraManager::ShowScene()
{
    if (!m_hidden) return;
    m_hidden->Resume();
    m_hidden = nullptr;
    // Scripts may have chosen another one meanwhile. Of cameras with the same depth, the last that is resumed
    // draws over the others.
    host::Camera* main = GetMainCamera();
    if (!main) return;
    main->Suspend();
    main->Resume();
}

/// Once the last scene's camera is gone, the new scene is shown by its own, and not by one that scripts have
/// chosen before, unless that one draws over it.
void CameraManager::PreferCameraOf(std::string_view scene)
{
    if (m_ownCamera) return;
    const auto cameras = host::Camera::InDrawOrder();
    const auto own = std::ranges::find_if(cameras, [scene](const host::Camera* camera) {
        return camera->isMain && camera->Owner().OwnScene().Name() == scene;
    });
    if (own == cameras.end()) return;
    m_ownCamera = *own;
    const host::Camera* chosen = m_mainCamera.Get();
    const bool isOlder = chosen && &chosen->Owner().OwnScene() == &host::Scenes::Survivors();
    const bool drawsOver = std::find(own, cameras.end(), chosen) != cameras.end();
    if (isOlder && !drawsOver) m_mainCamera = nullptr;
}

void CameraManager::OnSceneLoadEnd(const EventData& event)
{
    if (const auto* loaded = event.Get<SceneLoadEventData>()) PreferCameraOf(loaded->MapName);
    host::Camera* camera = GetMainCamera();
    if (!camera) return;
    camera->isSmooth = false;
    camera->clear = host::Camera::Clear::Color;
    camera->sees.Remove(host::Layers::kUi);
    camera->resolution = FeGameConfig::GetResolution();
}

} // namespace zolt
