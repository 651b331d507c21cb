#include "match/components/DeathRemovalEffect.h"

#include "core/nodes/Common.h"
#include "core/nodes/GameObjectEx.h"
#include "host/draw/Camera.h"
#include "host/motion/Animation.h"
#include "host/motion/ParticleSystem.h"
#include "match/camera/CameraManager.h"
#include "match/camera/GeRaceCamera.h"

namespace zolt {

void DeathRemovalEffect::Describe(host::ComponentType& type)
{
    type.Add<&DeathRemovalEffect::EffectList>("EffectList")
        .Add<&DeathRemovalEffect::ShakeAnimationName>("ShakeAnimationName")
        .AddMethod<&DeathRemovalEffect::PlayShakeAnimation>("PlayShakeAnimation");
}

void DeathRemovalEffect::OnCreate()
{
    if (ShakeAnimationName.empty()) return;
    m_shakeNodeInst = Common::CloneTemplate("Effect/Effect_Scene/shake");
    m_shakeAnimation = m_shakeNodeInst ? m_shakeNodeInst->GetInChildren<host::Animation>(true) : nullptr;
    if (!m_shakeAnimation) return;
    m_shakeAnimation->Owner().SetActive(false);
    m_shakeAnimation->SetEnabled(false);
}

void DeathRemovalEffect::OnEnable()
{
    for (const Ref<host::Node>& effect : EffectList)
        GameObjectEx::ExSetActive(effect.Get(), true);
}

void DeathRemovalEffect::OnDisable()
{
    for (const Ref<host::Node>& effect : EffectList) {
        if (!effect) continue;
        for (host::ParticleSystem* particles : effect->GetAllInChildren<host::ParticleSystem>()) {
            particles->Stop();
            particles->Clear();
        }
        effect->SetActive(false);
    }
}

void DeathRemovalEffect::OnDestroy()
{
    if (!m_shakeNodeInst) return;
    // Detaches the camera, which must not be destroyed.
    if (host::Camera* camera = m_shakeNodeInst->GetInChildren<host::Camera>(true))
        camera->Owner().SetParent(nullptr);
    m_shakeNodeInst->Destroy();
}

void DeathRemovalEffect::PlayShakeAnimation(const std::string& name)
{
    host::Camera* camera = CameraManager::Instance().GetMainCamera();
    if (!m_shakeNodeInst || !m_shakeAnimation || !camera) return;
    host::Node& eye = camera->Owner();
    m_shakeNodeInst->SetPosition(eye.Position());
    m_shakeNodeInst->SetRotation(eye.Rotation());
    m_shakeAnimation->SetEnabled(true);
    m_shakeAnimation->Owner().SetActive(true);

    GeRaceCamera::Instance().Clear();
    eye.SetParent(&m_shakeAnimation->Owner(), false);
    eye.SetLocalPosition({});
    eye.SetLocalRotation({});
    eye.SetLocalScale({1, 1, 1});
    m_shakeAnimation->Play(name);
}

} // namespace zolt
