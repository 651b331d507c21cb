#pragma once

#include "host/motion/ClipPlayer.h"

namespace zolt::host {

/// Plays clips by their names, one at a time. Switched off it pauses; when its node is switched off it
/// stops.
class Animation : public ClipPlayer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<AnimationClip> clip; // the default one
    bool playAutomatically = true;       // the default clip, each time that the node is switched on
    WrapMode wrapMode = WrapMode::Default;

    /// Null when there is none of that name.
    std::shared_ptr<AnimationClip> GetClip(std::string_view name);
    void AddClip(std::shared_ptr<AnimationClip> added);

    /// The default clip, or one by its name; all others stop. One that plays already goes on. False when
    /// there is no such clip.
    bool Play();
    bool Play(std::string_view name) { return CrossFade(name, 0); }
    /// The same, but fades from what has been playing.
    bool CrossFade(std::string_view name, float seconds = 0.3f);
    /// For one of its own states.
    void CrossFadeTo(AnimationState& state, float seconds);
    /// Plays a clip when the present one has ended.
    bool PlayQueued(std::string_view name);

    /// What is stopped begins from its start the next time.
    void Stop();
    void Stop(std::string_view name);

    using ClipPlayer::IsPlaying;
    bool IsPlaying(std::string_view name);

    void OnEnable() override;
    void OnAnimate() override;
    void OnDisable() override;

protected:
    void MakeStates(std::deque<AnimationState>& states) override;
    WrapMode DefaultWrapMode() const override { return wrapMode; }
    void OnEnd(AnimationState& state) override;

private:
    std::vector<std::shared_ptr<AnimationClip>> m_clips;
    std::vector<AnimationState*> m_queue;
};

} // namespace zolt::host
