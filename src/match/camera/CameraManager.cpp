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
    if (m_mainCamera) return m_mainCamera.Get();
    return m_switchedOff ? m_switchedOff.Get() : host::Camera::Main(); // which finds only those that are on
}

void CameraManager::SetMainCamera(host::Camera* camera) { m_mainCamera = camera; }

void CameraManager::ShowScene(bool isShown)
{
    if (!isShown) m_switchedOff = GetMainCamera();
    if (m_switchedOff) m_switchedOff->SetEnabled(isShown);
    if (isShown) m_switchedOff = nullptr;
}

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
