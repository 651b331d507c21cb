#pragma once

#include "host/motion/ClipPlayer.h"

namespace zolt::host {

/// Plays a cut scene once: a clip with its events, on this node and those below it, and other nodes that are
/// active for a part of the time. With playsAtStart it begins anew each time that its node is activated. A
/// disabled component pauses.
///
///     TimelinePlayer { clip = Animations/Opening, parts = Title Fireworks, spans = 0 2  1.5 4 }
class TimelinePlayer : public ClipPlayer
{
public:
    static void Describe(ComponentType& type);

    std::shared_ptr<AnimationClip> clip;
    std::vector<Ref<Node>> parts;
    std::vector<Vector2> spans; // for each part the seconds at which it appears and disappears
    bool playsAtStart = true;

    /// Plays the scene from its beginning.
    void Play();
    bool IsPlaying() const { return m_isPlaying; }
    /// Seconds since the beginning. At the end it stays at the duration.
    float Time() const { return m_time; }
    /// Seconds until the end of the clip and of the last span.
    float Duration() const;

    void OnEnable() override;
    void OnAnimate() override;
    void OnDisable() override;

protected:
    void MakeStates(std::deque<AnimationState>& states) override;
    WrapMode DefaultWrapMode() const override { return WrapMode::Once; }

private:
    void SwitchParts();

    float m_time = 0;
    bool m_isPlaying = false;
    bool m_hasStarted = false;
    int m_startFrame = 0; // no time passes in this frame
};

} // namespace zolt::host
