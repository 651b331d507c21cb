#include "host/motion/TimelinePlayer.h"

#include "base/flow/Clock.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <utility>

namespace zolt::host {

void TimelinePlayer::Describe(ComponentType& type)
{
    type.Add<&TimelinePlayer::clip>("clip").Add<&TimelinePlayer::playsAtStart>("playsAtStart");
    type.Add<&TimelinePlayer::parts>("parts").Add<&TimelinePlayer::spans>("spans");
}

void TimelinePlayer::MakeStates(std::deque<AnimationState>& states)
{
    if (clip) states.emplace_back(clip->name, clip);
}

void TimelinePlayer::OnEnable()
{
    const bool begins = playsAtStart && !m_hasStarted;
    if (!begins && !m_isPlaying) return;
    if (begins) m_time = 0;
    // The nodes below wake after this call, and a part must not wake before its time.
    for (size_t i = 0; i < std::min(parts.size(), spans.size()); ++i)
        if (parts[i] && spans[i].x > m_time) parts[i]->SetActive(false);
}

void TimelinePlayer::OnDisable()
{
    const bool isPaused = !IsEnabled(); // otherwise the node was deactivated
    if (playsAtStart && !isPaused) m_isPlaying = m_hasStarted = false;
}

float TimelinePlayer::Duration() const
{
    float duration = clip ? clip->length : 0;
    for (const Vector2 span : spans)
        duration = std::max(duration, span.y);
    return duration;
}

void TimelinePlayer::Play()
{
    m_time = 0;
    m_isPlaying = m_hasStarted = true;
    m_startFrame = Clock::frameCount;
    StopAll();
    if (!States().empty()) FadeTo(States().front(), 0);
}

void TimelinePlayer::OnAnimate()
{
    if (!std::exchange(m_hasStarted, true) && playsAtStart) Play();
    if (!m_isPlaying) return;
    const float seconds = m_startFrame == Clock::frameCount ? 0 : Clock::deltaSeconds;
    m_time = std::min(m_time + seconds, Duration());
    m_isPlaying = m_time < Duration();
    SwitchParts();
    Advance(seconds);
}

void TimelinePlayer::SwitchParts()
{
    for (size_t i = 0; i < std::min(parts.size(), spans.size()); ++i)
        if (parts[i]) parts[i]->SetActive(m_time >= spans[i].x && m_time < spans[i].y);
}

} // namespace zolt::host
