#pragma once

#include "host/art/Sprite.h"
#include "host/scene/Node.h"

namespace zolt {

/// Shows sprites one after the other on the Image of its node. It advances by at most one sprite per frame.
class FrameAnimation : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<std::shared_ptr<host::Sprite>> SpriteFrames;
    float FPS = 5;
    bool AutoPlay = false;
    bool Loop = false;
    bool IsAutoDel = false;
    bool Foward = true;
    bool IsPlaying = false;
    /// Called at the end of a forward run without a loop, after the node was deactivated.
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
