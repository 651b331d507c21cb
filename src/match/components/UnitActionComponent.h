#pragma once

#include "host/motion/Animation.h"

namespace zolt {

/// Lets a model that stands about play one of some clips now and then.
class UnitActionComponent : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    float TriggerTime = 20; // seconds
    std::vector<std::string> m_AnimationList;

    void DoPlayAnim();
    /// Takes all the clips of its model.
    void InitAnimation();

    void OnCreate() override;
    void OnFrame() override;

private:
    float m_triggerStep = 0;
    Ref<host::Animation> m_animation;
};

} // namespace zolt
