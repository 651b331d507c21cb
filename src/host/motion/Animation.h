#pragma once

#include "host/motion/ClipPlayer.h"

namespace zolt::host {

/// Plays clips by their names, one at a time. A disabled component pauses; when the node of an enabled one is
/// deactivated, the clips stop.
class Animation : public ClipPlayer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<AnimationClip> clip; // the default clip
    bool playAutomatically = true;       // starts the default clip at OnEnable, unless a clip is playing
    WrapMode wrapMode = WrapMode::Default;

    /// Null when there is no clip with this name.
    std::shared_ptr<AnimationClip> GetClip(std::string_view name);
    void AddClip(std::shared_ptr<AnimationClip> added);

    /// Plays the default clip, or one by its name, and stops all others. A clip that is playing already
    /// continues. False when there is no such clip.
    bool Play();
    bool Play(std::string_view name) { return CrossFade(name, 0); }
    /// The same, but the clips that were playing fade out.
    bool CrossFade(std::string_view name, float seconds = 0.3f);
    /// The same for one of this component's own states.
    void CrossFadeTo(AnimationState& state, float seconds);
    /// Plays a clip when the present one has ended.
    bool PlayQueued(std::string_view name);

    /// A stopped clip starts from its beginning the next time.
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
