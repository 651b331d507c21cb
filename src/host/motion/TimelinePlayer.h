#pragma once

#include "host/motion/ClipPlayer.h"

namespace zolt::host {

/// Plays a cut scene once: a clip, with its events, on its node and those below it, and nodes that are
/// active for a span of it.
///
///     TimelinePlayer { clip = Animations/Opening, parts = Title Fireworks, spans = 0 2  1.5 4 }
class TimelinePlayer : public ClipPlayer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<AnimationClip> clip;
    std::vector<Ref<Node>> parts;
    std::vector<Vector2> spans; // of each part: from which second, and up to which
    bool playsAtStart = true;

    /// From its beginning.
    void Play();
    bool IsPlaying() const { return m_isPlaying; }
    /// In seconds. It stays at the duration when the end is reached.
    float Time() const { return m_time; }
    /// Up to the end of the clip or of the last span.
    float Duration() const;

    void OnAnimate() override;

protected:
    void MakeStates(std::deque<AnimationState>& states) override;
    WrapMode DefaultWrapMode() const override { return WrapMode::Once; }

private:
    void SwitchParts();

    float m_time = 0;
    bool m_isPlaying = false;
    bool m_hasStarted = false;
    int m_startFrame = 0; // no time passes in it
};

} // namespace zolt::host
