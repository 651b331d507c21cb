#include "match/camera/CameraManager.h"

#include "core/settings/FeGameConfig.h"
#include "host/draw/Camera.h"

namespace zolt {

CameraManager::CameraManager()
{
    m_events.Add(EventType::SceneLoadEnd, [this](const EventData&) { OnSceneLoadEnd(); });
}

host::Camera* CameraManager::GetMainCamera() const
{
    return m_mainCamera ? m_mainCamera.Get() : host::Camera::Main();
}

void CameraManager::SetMainCamera(host::Camera* camera) { m_mainCamera = camera; }

void CameraManager::OnSceneLoadEnd() const
{
    host::Camera* camera = GetMainCamera();
    if (!camera) return;
    camera->isSmooth = false;
    camera->clear = host::Camera::Clear::Color;
    camera->sees.Remove(host::Layers::kUi);
    camera->resolution = FeGameConfig::GetResolution();
}

} // namespace zolt
