#pragma once

#include "base/Singleton.h"
#include "host/motion/Animation.h"
#include "host/motion/TimelinePlayer.h"

namespace zolt {

/// Lets a decoration play a clip for ever, each out of step with the others, and now and then another one.
class AutoAnimation : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string animationName;
    bool randomPlayAction = true; // any clip in place of that one, unless it switches
    bool randomPlayFrame = true;
    int randomPlayTime = 0; // the most seconds between two switches; 0 for none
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
    bool IsAutoDestroy = true; // this component, and the resource named as the event

    void Play();

    void OnCreate() override;
    void OnFrame() override;

private:
    Ref<host::TimelinePlayer> m_timeline; // null once it has ended
};

class FeTimeLineManager : public Singleton<FeTimeLineManager>
{
public:
    /// Begins to load a timeline and gives its number, from 1 on; -1 when the load is refused.
    int AddTimeLine(std::string_view file);

private:
    int m_count = 0;
};

} // namespace zolt
