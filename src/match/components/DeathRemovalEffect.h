#pragma once

#include "host/scene/Node.h"

namespace zolt {

namespace host {
class Animation;
}

/// The effects of a building that go out when it falls, and the camera's shake with which it may fall.
class DeathRemovalEffect : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<Ref<host::Node>> EffectList;
    std::string ShakeAnimationName; // empty where it doesn't shake

    /// For a clip's event. The main camera is taken from the match's commands and rides on the animation.
    void PlayShakeAnimation(const std::string& name);

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    Ref<host::Node> m_shakeNodeInst;
    Ref<host::Animation> m_shakeAnimation;
};

} // namespace zolt
