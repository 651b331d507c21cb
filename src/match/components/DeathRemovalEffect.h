#pragma once

#include "host/scene/Node.h"

namespace zolt {

namespace host {
class Animation;
}

/// Switches off a building's effects when it falls, and may shake the camera then.
class DeathRemovalEffect : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<Ref<host::Node>> EffectList;
    std::string ShakeAnimationName; // empty for no shake

    /// Plays the shake, for UIGameEndPanel and events of the building's clips. It clears the match's camera
    /// commands, and attaches the main camera to the animation.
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
