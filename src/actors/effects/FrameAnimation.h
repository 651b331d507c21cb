#pragma once

#include "host/art/Sprite.h"
#include "host/scene/Node.h"

namespace zolt {

/// Shows sprites one after the other on the Image of its node, at most one more each frame.
class FrameAnimation : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<std::shared_ptr<host::Sprite>> SpriteFrames;
    float FPS = 5;
    bool AutoPlay = false;
    bool Loop = false;
    bool IsAutoDel = false;
    bool Forward = true;
    bool IsPlaying = false;
    /// At the end of a run forwards without a loop, when the node was switched off.
    Handler<> onComplete;

    void Play();
    void PlayReverse();
    void Pause() { IsPlaying = false; }
    void Resume() { IsPlaying = true; }
    void Stop();
    void Rewind();
    void SetSprite(int index);
    int FrameCount() const { return static_cast<int>(SpriteFrames.size()); }

    void OnStart() override;
    void OnFrame() override;

private:
    void Complete();

    int m_frame = 0;
    float m_delta = 0;
};

} // namespace zolt
