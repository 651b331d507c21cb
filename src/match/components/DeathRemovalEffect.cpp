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
    ShakeNodeInst = Common::CloneTemplate("Effect/Effect_Scene/shake");
    ShakeAnimation = ShakeNodeInst ? ShakeNodeInst->GetInChildren<host::Animation>(true) : nullptr;
    if (!ShakeAnimation) return;
    ShakeAnimation->Owner().SetActive(false);
    ShakeAnimation->SetEnabled(false);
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
    if (!ShakeNodeInst) return;
    // The camera must not go with it.
    if (host::Camera* camera = ShakeNodeInst->GetInChildren<host::Camera>(true))
        camera->Owner().SetParent(nullptr);
    ShakeNodeInst->Destroy();
}

void DeathRemovalEffect::PlayShakeAnimation(const std::string& name)
{
    host::Camera* camera = CameraManager::Instance().GetMainCamera();
    if (!ShakeNodeInst || !ShakeAnimation || !camera) return;
    host::Node& eye = camera->Owner();
    ShakeNodeInst->SetPosition(eye.Position());
    ShakeNodeInst->SetRotation(eye.Rotation());
    ShakeAnimation->SetEnabled(true);
    ShakeAnimation->Owner().SetActive(true);

    GeRaceCamera::Instance().Clear();
    eye.SetParent(&ShakeAnimation->Owner(), false);
    eye.SetLocalPosition({});
    eye.SetLocalRotation({});
    eye.SetLocalScale({1, 1, 1});
    ShakeAnimation->Play(name);
}

} // namespace zolt
