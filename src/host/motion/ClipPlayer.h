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

/// A clip as one player plays it, with the present time, speed and weight.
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
    /// The share that the clip has in the pose, from 0 to 1. It changes while the clip fades in or out.
    float Weight() const { return m_weight; }

    float speed = 1;
    WrapMode wrapMode = WrapMode::Default; // overrides the clip's
    float time = 0;                        // seconds from the start of the clip

    /// The time as a share of the length.
    float NormalizedTime() const;
    void SetNormalizedTime(float share) { time = share * Length(); }

private:
    friend class ClipPlayer;

    std::string m_name;
    std::shared_ptr<AnimationClip> m_clip;
    bool m_isPlaying = false;
    int m_startFrame = 0; // no time passes in this frame
    float m_weight = 0;
    float m_weightPerSecond = 0;
    std::vector<size_t> m_channels; // index in the player's pose for each track of the clip
};

/// Plays clips on its node and the nodes below it, and fades from one clip to the next. Base of the
/// components that decide which clip is played.
class ClipPlayer : public Component
{
public:
    /// One state for each clip, in the order of the clips.
    std::deque<AnimationState>& States();
    /// Null when there is no state with this name.
    AnimationState* FindState(std::string_view name);
    bool IsPlaying() const;
    bool IsLooped(const AnimationState& state) const;

    /// Applies the playing clips to the nodes. Properties that no clip changes any more go back to their rest
    /// value.
    void Sample();

protected:
    virtual void MakeStates(std::deque<AnimationState>& states) = 0;
    virtual WrapMode DefaultWrapMode() const { return WrapMode::Default; }
    /// Called in each frame in which a clip that isn't looped is at its end. It stays there until it is
    /// stopped.
    virtual void OnEnd(AnimationState&) {}

    /// Plays a state from its present time, while the others fade out and stop. A state that is playing
    /// already continues, and fades in again if it was fading out.
    void FadeTo(AnimationState& state, float seconds);
    /// The state starts from its beginning the next time.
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
    std::vector<std::shared_ptr<const AnimationEvent>> m_events; // due in this frame
};

} // namespace zolt::host
