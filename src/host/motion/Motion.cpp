#include "host/motion/Motion.h"

#include "host/motion/Animation.h"
#include "host/motion/Animator.h"
#include "host/motion/ParticleSystem.h"
#include "host/motion/SpringBone.h"
#include "host/motion/TimelinePlayer.h"
#include "host/store/Assets.h"
#include "host/tween/TweenAnimation.h"

namespace zolt::host {

void RegisterMotion()
{
    ComponentType::Register<Animation>("Animation");
    ComponentType::Register<Animator>("Animator");
    ComponentType::Register<ParticleSystem>("ParticleSystem");
    ComponentType::Register<SpringBone>("SpringBone");
    ComponentType::Register<TimelinePlayer>("TimelinePlayer");
    ComponentType::Register<TweenAnimation>("TweenAnimation");
    Assets::Register<AnimationClip>(
        {".clip"}, [](AssetFile file) { return AnimationClip::Read(file.bytes, file.path); });
    Assets::Register<AnimatorController>(
        {".animator"}, [](AssetFile file) { return AnimatorController::Read(file.bytes, file.path); });
}

} // namespace zolt::host
