#include "core/nodes/AnimEx.h"

#include "host/scene/Node.h"

#include <algorithm>

namespace zolt {

using namespace host;

void AnimEx::ResetTriggers(Animator* animator)
{
    if (!animator) return;
    for (const AnimatorController::Parameter& parameter : animator->Parameters())
        if (parameter.kind == AnimatorController::Parameter::Kind::Trigger)
            animator->ResetTrigger(parameter.name);
}

void AnimEx::ExPlay(Animation* animation, std::string_view clipName, bool isLooping)
{
    constexpr float kFadeSeconds = 0.2f;
    AnimationState* state = animation ? animation->FindState(clipName) : nullptr;
    if (!state) return;
    if (auto* handler = animation->Owner().Get<ChangeActionHandler>()) handler->OnChangeAction(clipName);
    state->wrapMode = isLooping ? WrapMode::Loop : WrapMode::Once;
    animation->CrossFade(clipName, state->Length() < kFadeSeconds ? 0 : kFadeSeconds);
}

bool AnimEx::ExEquals(const AnimationEvent* a, const AnimationEvent* b)
{
    return a && b && a->objectParameter == b->objectParameter && a->time == b->time &&
           a->floatParameter == b->floatParameter && a->intParameter == b->intParameter &&
           a->functionName == b->functionName;
}

void AnimEx::ExAddEvent(AnimationClip* clip, const AnimationEvent* event)
{
    if (!clip || !event) return;
    const bool isThere =
        std::ranges::any_of(clip->Events(), [&](const auto& other) { return ExEquals(other.get(), event); });
    if (!isThere) clip->AddEvent(*event);
}

void AnimEx::ExDelEvent(AnimationClip* clip, const AnimationEvent* event)
{
    if (!clip || !event) return;
    const AnimationEvent unwanted = *event; // it may be one of the removed events
    clip->RemoveEventsIf([&](const AnimationEvent& other) { return ExEquals(&other, &unwanted); });
}

} // namespace zolt
