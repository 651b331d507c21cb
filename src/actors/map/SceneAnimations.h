#pragma once

#include "base/Singleton.h"
#include "host/motion/Animation.h"
#include "host/motion/TimelinePlayer.h"

namespace zolt {

/// Plays a clip of a decoration in a loop. Each decoration starts at a random point, and may play another
/// clip at random times.
class AutoAnimation : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string animationName;
    bool randomPlayAction = true; // plays a random clip instead, unless randomPlayTime is set
    bool randomPlayFrame = true;
    int randomPlayTime = 0; // the maximum number of seconds until another clip; 0 for never
    float speed = 1;

    void PlayAnimation(host::AnimationState& state, host::WrapMode wrapMode, float normalizedTime);

    void OnEnable() override;
    void OnDisable() override { StopAllCoroutines(); }

private:
    Routine Switch(host::AnimationState* usual);

    Ref<host::Animation> m_animation;
};

/// Raises an event when the timeline of its node has ended.
class TimeLineCtr : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string EventName = "TimeLineEnd";
    bool IsAutoPlay = true;
    bool IsAutoDestroy = true; // removes this component, and the resource with the event's name

    void Play();

    void OnCreate() override;
    void OnFrame() override;

private:
    Ref<host::TimelinePlayer> m_timeline; // null once it has ended
};

class FeTimeLineManager : public Singleton<FeTimeLineManager>
{
public:
    /// Starts to load a timeline and returns its number, from 1 on. Returns -1 when the load isn't possible.
    int AddTimeLine(std::string_view file);

private:
    int m_count = 0;
};

} // namespace zolt
