#pragma once

#include "host/motion/AnimatorController.h"
#include "host/motion/ClipPlayer.h"

namespace zolt::host {

/// Plays the clips of a state machine, which other code controls with parameters. A disabled component
/// pauses; an enabled one starts again from the first state after its node was deactivated.
class Animator : public ClipPlayer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<AnimatorController> controller;
    float speed = 1;

    /// Empty without a controller.
    std::span<const AnimatorController::Parameter> Parameters() const;
    /// Turns a parameter on or off. A trigger is turned off again by the transition that it starts.
    void Set(std::string_view parameter, bool isOn);
    void SetTrigger(std::string_view name) { Set(name, true); }
    void ResetTrigger(std::string_view name) { Set(name, false); }
    bool IsOn(std::string_view parameter) const;

    /// Null before the first state has begun. During a transition it is the state that fades in.
    const AnimationState* CurrentState() const { return m_current; }

    /// Enters a state at once, at a share of its clip. False when there is no state with this name.
    bool Play(std::string_view state, float normalizedTime = 0);
    /// Makes the transition that is due now, without waiting for the next frame.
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
