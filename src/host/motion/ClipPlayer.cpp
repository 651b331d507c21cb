#include "host/motion/ClipPlayer.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "base/math/Numbers.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace zolt::host {

float AnimationState::NormalizedTime() const { return ratio(time, Length()); }

std::deque<AnimationState>& ClipPlayer::States()
{
    if (m_states.empty()) MakeStates(m_states);
    return m_states;
}

AnimationState* ClipPlayer::FindState(std::string_view name)
{
    const auto found = std::ranges::find(States(), name, &AnimationState::Name);
    return found == m_states.end() ? nullptr : &*found;
}

bool ClipPlayer::IsPlaying() const { return std::ranges::any_of(m_states, &AnimationState::IsPlaying); }

bool ClipPlayer::IsLooped(const AnimationState& state) const
{
    for (const WrapMode mode : {state.wrapMode, DefaultWrapMode(), state.Clip()->wrapMode})
        if (mode != WrapMode::Default) return mode == WrapMode::Loop;
    return false;
}

void ClipPlayer::FadeTo(AnimationState& state, float seconds)
{
    bool isFading = false;
    for (AnimationState& other : m_states) {
        if (&other == &state || !other.m_isPlaying) continue;
        if (seconds > 0) {
            other.m_weightPerSecond = -1 / seconds;
            isFading = true;
        } else {
            Stop(other);
        }
    }
    if (!state.m_isPlaying) {
        state.m_isPlaying = true;
        state.m_startFrame = Clock::frameCount;
        state.m_weight = 0;
        state.m_channels.clear();
    }
    if (!isFading) state.m_weight = 1;
    state.m_weightPerSecond = isFading ? 1 / seconds : 0;
}

void ClipPlayer::Stop(AnimationState& state)
{
    state.m_isPlaying = false;
    state.m_weight = 0;
    state.time = 0;
}

void ClipPlayer::StopAll()
{
    for (AnimationState& state : m_states)
        Stop(state);
}

void ClipPlayer::Advance(float seconds)
{
    const size_t firstEvent = m_events.size(); // a method that an event calls may call Advance itself
    for (AnimationState& state : m_states)
        if (state.m_isPlaying && state.m_startFrame != Clock::frameCount) Advance(state, seconds);
    Sample();
    for (AnimationState& state : m_states)
        if (state.m_isPlaying && !IsLooped(state) && state.time >= state.Length()) OnEnd(state);
    SendEvents(firstEvent);
}

void ClipPlayer::Advance(AnimationState& state, float seconds)
{
    state.m_weight = std::min(state.m_weight + state.m_weightPerSecond * std::abs(seconds), 1.0f);
    if (state.m_weight <= 0 && state.m_weightPerSecond < 0) return Stop(state);
    const float from = state.time;
    const float length = state.Length();
    if (from >= length && !IsLooped(state)) return;
    state.time += state.speed * seconds;
    if (state.time < 0 && length > 0 && IsLooped(state)) { // backwards, without events
        state.time = std::fmod(state.time, length) + length;
        return;
    }
    if (state.time < length) return CollectEvents(state, from, state.time);
    CollectEvents(state, from, std::numeric_limits<float>::infinity());
    state.time = IsLooped(state) && length > 0 ? std::fmod(state.time, length) : length;
    if (IsLooped(state)) CollectEvents(state, 0, state.time);
}

void ClipPlayer::Sample()
{
    if (!IsPlaying()) return; // after the end the nodes stay as they are
    float total = 0;
    for (AnimationState& state : m_states) {
        if (!state.m_isPlaying) continue;
        const std::vector<AnimationClip::Track>& tracks = state.m_clip->tracks;
        for (size_t i = state.m_channels.size(); i < tracks.size(); ++i) // bones may be created late
            state.m_channels.push_back(m_pose.ChannelOf(tracks[i].FindTarget(Owner()), tracks[i].property));
        for (size_t i = 0; i < tracks.size(); ++i)
            m_pose.Mix(state.m_channels[i], tracks[i].At(state.time), state.m_weight);
        total += state.m_weight;
    }
    m_pose.Apply(total);
}

/// Collects the events from one time up to, but not including, another.
void ClipPlayer::CollectEvents(const AnimationState& state, float from, float to)
{
    for (const auto& event : state.m_clip->Events())
        if (event->time >= from && event->time < to) m_events.push_back(event);
}

void ClipPlayer::SendEvents(size_t first)
{
    const size_t end = m_events.size();
    for (size_t i = first; i < end && Life().IsAlive(); ++i)
        Send(*std::shared_ptr(m_events[i])); // keeps the event, since the method may remove it from the clip
    m_events.resize(first);
}

void ClipPlayer::Send(const AnimationEvent& event)
{
    bool isReceived = !event.needsReceiver;
    for (size_t i = 0; i < Owner().Components().size(); ++i) { // the method may add and remove components
        Component& component = *Owner().Components()[i];
        const Method* method = component.Type().FindMethod(event.functionName);
        if (!method) continue;
        guarded(event.functionName.c_str(), [&] { method->call(component, event); });
        isReceived = true;
    }
    if (!isReceived)
        Log::Error("{0}: no component has the method {1} that its animation calls", Owner().Name(),
                   event.functionName);
}

} // namespace zolt::host
