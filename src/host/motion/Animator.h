#pragma once

#include "host/motion/AnimatorController.h"
#include "host/motion/ClipPlayer.h"

namespace zolt::host {

/// Plays the clips of a state machine, which others steer with its parameters. Switched off it pauses; when
/// its node is switched off it begins anew.
class Animator : public ClipPlayer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<AnimatorController> controller;
    float speed = 1;

    /// None without a controller.
    std::span<const AnimatorController::Parameter> Parameters() const;
    /// Switches a parameter on or off. A trigger goes off when it is followed.
    void Set(std::string_view parameter, bool isOn);
    void SetTrigger(std::string_view name) { Set(name, true); }
    void ResetTrigger(std::string_view name) { Set(name, false); }
    bool IsOn(std::string_view parameter) const;

    /// Nothing before it has begun. In a transition it is the state that fades in.
    const AnimationState* CurrentState() const { return m_current; }
    bool IsInTransition() const { return m_current && m_current->Weight() < 1; }

    /// Goes to a state at once, to a share of its clip. False when there is none of that name.
    bool Play(std::string_view state, float normalizedTime = 0);
    /// Follows the parameters now, without waiting for the frame.
    void FollowParameters();

    void OnEnable() override;
    void OnAnimate() override;
    void OnDisable() override;

protected:
    void MakeStates(std::deque<AnimationState>& states) override;

private:
    bool IsDue(const AnimatorController::Transition& transition) const;
    bool IsTrigger(std::string_view parameter) const;
    void Enter(AnimationState& state, float normalizedTime, float seconds);

    AnimationState* m_current = nullptr;
    std::vector<std::string> m_on; // the parameters that are on
};

} // namespace zolt::host
