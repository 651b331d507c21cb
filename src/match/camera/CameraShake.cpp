#include "match/camera/CameraShake.h"

#include "base/flow/Clock.h"
#include "base/math/Angles.h"
#include "host/draw/Camera.h"
#include "host/scene/Node.h"
#include "match/camera/CameraManager.h"

namespace zolt {

void CameraShake::Shake(const ShakeSettings& settings)
{
    const host::Camera* camera = CameraManager::Instance().GetMainCamera();
    if (!camera) return;
    CameraShake& shake = camera->Owner().GetOrAdd<CameraShake>();
    shake.m_settings = settings;
    shake.m_phase = 0;
    shake.SetEnabled(true);
}

void CameraShake::Cancel()
{
    const host::Camera* camera = CameraManager::Instance().GetMainCamera();
    if (CameraShake* shake = camera ? camera->Owner().Get<CameraShake>() : nullptr) shake->SetEnabled(false);
}

void CameraShake::OnLateFrame()
{
    Settle();
    m_phase +=
        m_settings.speed * (m_settings.multiplyByTimeScale ? Clock::deltaSeconds : Clock::realDeltaSeconds);
    const float swings = std::floor(m_phase / kFullTurn);
    if (m_settings.speed <= 0 || swings >= static_cast<float>(m_settings.numberOfShakes))
        return SetEnabled(false);

    const float swing = std::sin(m_phase) * std::pow(std::clamp(1 - m_settings.decay, 0.0f, 1.0f), swings);
    host::Node& node = Owner();
    m_rest = {node.LocalPosition(), node.LocalRotation()};
    node.SetLocalPosition(m_rest.position +
                          m_rest.rotation * m_settings.shakeAmount * m_settings.distance * swing);
    node.SetLocalRotation(m_rest.rotation * Quaternion::FromDegrees(m_settings.rotationAmount * swing));
    m_displaced = {node.LocalPosition(), node.LocalRotation()};
    m_isDisplaced = true;
}

/// Undoes the last swing, unless other code has moved the camera since.
void CameraShake::Settle()
{
    if (!std::exchange(m_isDisplaced, false)) return;
    host::Node& node = Owner();
    if (node.LocalPosition() == m_displaced.position) node.SetLocalPosition(m_rest.position);
    if (node.LocalRotation() == m_displaced.rotation) node.SetLocalRotation(m_rest.rotation);
}

} // namespace zolt
