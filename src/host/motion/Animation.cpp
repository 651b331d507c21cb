#include "host/motion/Animation.h"

#include "base/flow/Clock.h"

namespace zolt::host {

void Animation::Describe(ComponentType& type)
{
    type.Add<&Animation::m_clips>("clips").Add<&Animation::clip>("clip");
    type.Add<&Animation::playAutomatically>("playAutomatically").Add<&Animation::wrapMode>("wrapMode");
}

void Animation::MakeStates(std::deque<AnimationState>& states)
{
    for (const auto& each : m_clips)
        states.emplace_back(each->name, each);
    if (clip && std::ranges::find(m_clips, clip) == m_clips.end()) states.emplace_back(clip->name, clip);
}

std::shared_ptr<AnimationClip> Animation::GetClip(std::string_view name)
{
    const AnimationState* state = FindState(name);
    return state ? state->Clip() : nullptr;
}

void Animation::AddClip(std::shared_ptr<AnimationClip> added)
{
    States().emplace_back(added->name, added);
    m_clips.push_back(std::move(added));
}

bool Animation::Play()
{
    if (clip && !FindState(clip->name)) AddClip(clip);
    return clip && Play(clip->name);
}

bool Animation::CrossFade(std::string_view name, float seconds)
{
    AnimationState* state = FindState(name);
    if (state) CrossFadeTo(*state, seconds);
    return state != nullptr;
}

void Animation::CrossFadeTo(AnimationState& state, float seconds)
{
    m_queue.clear();
    FadeTo(state, seconds);
}

bool Animation::PlayQueued(std::string_view name)
{
    AnimationState* state = FindState(name);
    if (!state) return false;
    if (IsPlaying())
        m_queue.push_back(state);
    else
        FadeTo(*state, 0);
    return true;
}

void Animation::Stop()
{
    m_queue.clear();
    StopAll();
}

void Animation::Stop(std::string_view name)
{
    if (AnimationState* state = FindState(name)) ClipPlayer::Stop(*state);
}

bool Animation::IsPlaying(std::string_view name)
{
    const AnimationState* state = FindState(name);
    return state && state->IsPlaying();
}

void Animation::OnEnable()
{
    if (playAutomatically && !IsPlaying()) Play();
}

void Animation::OnAnimate() { Advance(Clock::deltaSeconds); }

void Animation::OnDisable()
{
    if (IsEnabled()) Stop(); // the node was deactivated, not this component disabled
}

void Animation::OnEnd(AnimationState& state)
{
    ClipPlayer::Stop(state);
    if (IsPlaying() || m_queue.empty()) return;
    AnimationState& next = *m_queue.front();
    m_queue.erase(m_queue.begin());
    FadeTo(next, 0);
}

} // namespace zolt::host
