#pragma once

#include "host/motion/AnimationClip.h"
#include "host/motion/Pose.h"
#include "host/scene/Component.h"

#include <deque>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace zolt::host {

/// A clip in the hands of one player, with the place that it has reached.
class AnimationState
{
public:
    AnimationState(std::string name, std::shared_ptr<AnimationClip> clip)
        : m_name(std::move(name)), m_clip(std::move(clip))
    {
    }

    const std::string& Name() const { return m_name; }
    const std::shared_ptr<AnimationClip>& Clip() const { return m_clip; }
    float Length() const { return m_clip->length; }
    bool IsPlaying() const { return m_isPlaying; }
    /// From 0 to 1, while it fades in or out.
    float Weight() const { return m_weight; }

    float speed = 1;
    WrapMode wrapMode = WrapMode::Default; // goes before the clip's
    float time = 0;                        // seconds from the start of the clip

    /// The time as a share of the length.
    float NormalizedTime() const;
    void SetNormalizedTime(float share) { time = share * Length(); }

private:
    friend class ClipPlayer;

    std::string m_name;
    std::shared_ptr<AnimationClip> m_clip;
    bool m_isPlaying = false;
    int m_startFrame = 0; // no time passes in it
    float m_weight = 0;
    float m_weightPerSecond = 0;
    std::vector<size_t> m_channels; // of the clip's tracks, in the player's pose
};

/// Plays clips on its node and those below it, and lets one fade into the next. Base of those that decide
/// what is played.
class ClipPlayer : public Component
{
public:
    /// One for each clip, in their order.
    std::deque<AnimationState>& States();
    /// Null when there is none of that name.
    AnimationState* FindState(std::string_view name);
    bool IsPlaying() const;
    bool IsLooped(const AnimationState& state) const;

    /// Puts everything where the clips have it at this moment, and what they don't name back to rest.
    void Sample();

protected:
    virtual void MakeStates(std::deque<AnimationState>& states) = 0;
    virtual WrapMode DefaultWrapMode() const { return WrapMode::Default; }
    /// A clip that isn't looped has come to its end, and stays there unless it is stopped.
    virtual void OnEnd(AnimationState&) {}

    /// Plays a state, from where it stands, while the others fade out and stop. It has an effect on a state
    /// that plays already only as far as that was fading out.
    void FadeTo(AnimationState& state, float seconds);
    /// It begins from its start the next time.
    void Stop(AnimationState& state);
    void StopAll();
    void Advance(float seconds);

private:
    void Advance(AnimationState& state, float seconds);
    void CollectEvents(const AnimationState& state, float from, float to);
    void SendEvents(size_t first);
    void Send(const AnimationEvent& event);

    Pose m_pose;
    std::deque<AnimationState> m_states;
    std::vector<std::shared_ptr<const AnimationEvent>> m_events; // that are due
};

} // namespace zolt::host
