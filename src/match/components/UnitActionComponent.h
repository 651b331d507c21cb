#pragma once

#include "host/motion/Animation.h"

namespace zolt {

/// Plays a random clip of an idle model at regular intervals.
class UnitActionComponent : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    float TriggerTime = 20; // seconds
    std::vector<std::string> m_AnimationList;

    void DoPlayAnim();
    /// Fills the list with all clips of the model.
    void InitAnimation();

    void OnCreate() override;
    void OnFrame() override;

private:
    float m_triggerStep = 0;
    Ref<host::Animation> m_animation;
};

} // namespace zolt
