#pragma once

#include "host/motion/Animation.h"
#include "host/motion/Animator.h"

#include <string_view>

namespace zolt {

/// Hears which clip the animation of its node is about to play.
struct ChangeActionHandler
{
    virtual ~ChangeActionHandler() = default;
    virtual void OnChangeAction(std::string_view clipName) = 0;
};

/// What the client does with animations again and again. What is nothing is left alone.
struct AnimEx
{
    static void ResetTriggers(host::Animator* animator);

    /// Fades to a clip that the animation has, over 0.2 seconds or, for a shorter clip, at once.
    static void ExPlay(host::Animation* animation, std::string_view clipName, bool isLooping);

    /// Two events are equal when all but their texts are.
    static bool ExEquals(const host::AnimationEvent* a, const host::AnimationEvent* b);
    /// Adds an event unless the clip has an equal one.
    static void ExAddEvent(host::AnimationClip* clip, const host::AnimationEvent* event);
    /// Removes all that are equal to an event.
    static void ExDelEvent(host::AnimationClip* clip, const host::AnimationEvent* event);
};

} // namespace zolt
