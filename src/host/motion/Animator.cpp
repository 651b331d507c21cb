#include "host/motion/Animator.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "host/scene/Node.h"

#include <algorithm>

namespace zolt::host {

using Parameter = AnimatorController::Parameter;
using Transition = AnimatorController::Transition;

void Animator::Describe(ComponentType& type)
{
    type.Add<&Animator::controller>("controller").Add<&Animator::speed>("speed");
}

void Animator::MakeStates(std::deque<AnimationState>& states)
{
    if (!controller) return;
    for (const AnimatorController::State& state : controller->states)
        states.emplace_back(state.name, state.clip);
}

std::span<const Parameter> Animator::Parameters() const
{
    return controller ? controller->parameters : std::span<const Parameter>();
}

bool Animator::IsOn(std::string_view parameter) const
{
    return std::ranges::find(m_on, parameter) != m_on.end();
}

void Animator::Set(std::string_view parameter, bool isOn)
{
    const auto parameters = Parameters();
    if (std::ranges::find(parameters, parameter, &Parameter::name) == parameters.end())
        return Log::Error("{0}: the animator has no parameter {1}", Owner().Name(), parameter);
    std::erase(m_on, parameter);
    if (isOn) m_on.emplace_back(parameter);
}

bool Animator::Play(std::string_view state, float normalizedTime)
{
    AnimationState* found = FindState(state);
    if (found) Enter(*found, normalizedTime, 0);
    return found;
}

void Animator::Enter(AnimationState& state, float normalizedTime, float seconds)
{
    state.SetNormalizedTime(normalizedTime);
    FadeTo(state, seconds);
    m_current = &state;
}

void Animator::FollowParameters()
{
    if (!m_current) return;
    const auto& transitions = controller->transitions;
    const auto due = std::ranges::find_if(transitions, [&](const Transition& t) { return IsDue(t); });
    if (due == transitions.end()) return;
    if (IsTrigger(due->when)) ResetTrigger(due->when);
    Enter(need(FindState(due->to), "state of an animator"), 0, due->seconds);
}

bool Animator::IsDue(const Transition& transition) const
{
    const std::string& current = m_current->Name();
    if (!transition.from.empty() && transition.from != current) return false;
    if (transition.when.empty() && transition.unless.empty())
        return !IsLooped(*m_current) && m_current->time >= m_current->Length();
    if (transition.to == current && !IsTrigger(transition.when)) return false; // already there
    return (transition.when.empty() || IsOn(transition.when)) && !IsOn(transition.unless);
}

bool Animator::IsTrigger(std::string_view parameter) const
{
    return std::ranges::any_of(Parameters(), [&](const Parameter& each) {
        return each.name == parameter && each.kind == Parameter::Kind::Trigger;
    });
}

void Animator::OnEnable()
{
    if (!m_current && !States().empty()) Enter(States().front(), 0, 0);
}

void Animator::OnAnimate()
{
    FollowParameters();
    Advance(Clock::deltaSeconds * speed);
}

void Animator::OnDisable()
{
    if (!IsEnabled()) return;
    StopAll(); // the node was deactivated, not this component disabled
    m_current = nullptr;
    m_on.clear();
}

} // namespace zolt::host
