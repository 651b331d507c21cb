#pragma once

#include "base/Singleton.h"
#include "host/art/Sprite.h"
#include "host/draw/MeshRenderer.h"
#include "host/motion/Animation.h"
#include "host/motion/TimelinePlayer.h"

#include <optional>

namespace zolt {

/// A part of a town model that is seen only while one of its clips plays.
class ActionShowData : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::string actionName = "stand";
    float timeToShow = 0; // seconds in which "_Alpha" fades; without any the node is switched

    void Show(bool bShow);
    void OnLateFrame() override;

private:
    Ref<host::SkinnedMeshRenderer> m_renderer;
    std::optional<bool> m_isShown;
    bool m_isFading = false;
    float m_alpha = 0;
};

/// Tells those parts below it which clip plays. It works in the town only.
class ActionShowController : public host::Component
{
public:
    void OnStart() override;
    void OnLateFrame() override;

private:
    Ref<host::Animation> m_animation;
    std::vector<Ref<ActionShowData>> m_parts;
};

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
