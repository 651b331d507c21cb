#pragma once

#include "engine/actors/table/ActorTypes.h"
#include "host/scene/Node.h"

#include <optional>

namespace zolt {

/// The clip that an actor was last asked to play.
struct AnimationRecordInfo
{
    std::string pcBehaviorName;
    int iSubIndex = 0;
    float fAniSpeed = 1;
    float fBlendTime = 0.2f;
    bool bLoop = false;
    double fPlayTime = 0;
    bool bValid = false;

    /// How far a clip of that length has come at a time, from 0 to 1.
    float ShareAt(double time, float length) const;
};

/// The type that this device can play in place of one.
AnimationType checkAnimationTypeIsSupportGPUInstance(AnimationType type);

/// One of the ways in which a model is animated.
class AnimationBackEnd
{
public:
    struct Request
    {
        std::string_view clip;
        float speed;
        float blendTime;
        bool loops;
        bool interrupts;
        bool isRepeated;        // the same clip was asked for last time
        bool isSameFrameSwitch; // another one was asked for in this frame
    };
    enum class Answer
    {
        NoSuchClip,
        Declined,
        Plays // it was begun, or goes on
    };

    /// Null when the object lacks the component for that type. For None it is a clip player on the object
    /// itself.
    static std::unique_ptr<AnimationBackEnd> Find(host::Node& object, AnimationType type);
    virtual ~AnimationBackEnd() = default;

    /// In seconds; none when there is no such clip.
    virtual std::optional<float> Length(std::string_view clip) const = 0;
    virtual Answer Play(const Request& request) = 0;
    /// Plays from a share of the clip, after the object was switched off.
    virtual void Resume(const AnimationRecordInfo& /*clip*/, float /*share*/) {}
    virtual void Pause(bool /*isPaused*/) {}
    /// For one that draws the model by itself.
    virtual void Show(bool /*isShown*/) {}
};

} // namespace zolt
