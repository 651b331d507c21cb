/*
 * Plays a list of sprites on the image of its node. Play and PlayReverse set the direction, and
 * OnFrame gathers time and moves m_frame by one. Without Loop, a forward run ends in Complete,
 * while a reverse run just stops.
 */
#include "actors/effects/FrameAnimation.h"

#include "base/flow/Clock.h"
#include "host/ui/Image.h"

namespace zolt {

void FrameAnimation::Describe(host::ComponentType& type)
{
    using Self = FrameAnimation;
    type.Add<&Self::SpriteFrames>("SpriteFrames").Add<&Self::FPS>("FPS").Add<&Self::AutoPlay>("AutoPlay");
    type.Add<&Self::Loop>("Loop").Add<&Self::IsAutoDel>("IsAutoDel").Add<&Self::Foward>("Foward");
}

void FrameAnimation::OnStart()
{
    if (AutoPlay) Play();
}

void FrameAnimation::Play()
{
    // The frame is kept, so playback goes on from where it was; Rewind returns to frame 0 through
    // Stop.
    IsPlaying = Foward = true;
    Owner().SetActive(true);
}

void FrameAnimation::PlayReverse()
{
    IsPlaying = true;
    Foward = false;
}

void FrameAnimation::Stop()
{
    SetSprite(m_frame = 0);
    IsPlaying = false;
}

void FrameAnimation::Rewind()
{
    Stop();
    Play();
}

void FrameAnimation::SetSprite(int index)
{
    host::Image* image = Owner().Get<host::Image>();
    if (!image || index < 0 || index >= FrameCount()) return;
    image->SetSprite(SpriteFrames[static_cast<size_t>(index)]);
    image->SetNativeSize();
}

void FrameAnimation::OnFrame()
{
    if (!IsPlaying || SpriteFrames.empty()) return;
    m_delta += Clock::deltaSeconds;
    if (m_delta <= 1 / FPS) return;
    m_delta = 0;

    const int next = m_frame + (Foward ? 1 : -1);
    // Adding the count avoids a negative remainder: with 5 frames, -1 becomes 4 and 5 becomes 0.
    if (Loop || (next >= 0 && next < FrameCount()))
        return SetSprite(m_frame = (next + FrameCount()) % FrameCount());
    IsPlaying = false;
    if (Foward) Complete();
}

void FrameAnimation::Complete()
{
    // A handler may destroy the node, so it is held by a Ref and checked again afterwards.
    const Ref<host::Node> node = &Owner();
    node->SetActive(false);
    onComplete();
    if (node && IsAutoDel) node->Destroy();
}

} // namespace zolt
