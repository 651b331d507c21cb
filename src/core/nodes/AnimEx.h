#pragma once

#include "host/motion/Animation.h"
#include "host/motion/Animator.h"

#include <string_view>

namespace zolt {

/// Interface of components that are called before AnimEx plays a clip on their node.
struct ChangeActionHandler
{
    virtual ~ChangeActionHandler() = default;
    virtual void OnChangeAction(std::string_view clipName) = 0;
};

/// Helpers for animations. They ignore null pointers.
struct AnimEx
{
    static void ResetTriggers(host::Animator* animator);

    /// Fades to one of the animation's clips, over 0.2 seconds or, if the clip is shorter, at once.
    static void ExPlay(host::Animation* animation, std::string_view clipName, bool isLooping);

    /// Compares all members except stringParameter and needsReceiver.
    static bool ExEquals(const host::AnimationEvent* a, const host::AnimationEvent* b);
    /// Adds an event unless the clip has an equal one.
    static void ExAddEvent(host::AnimationClip* clip, const host::AnimationEvent* event);
    /// Removes all equal events from the clip.
    static void ExDelEvent(host::AnimationClip* clip, const host::AnimationEvent* event);
};

} // namespace zolt
