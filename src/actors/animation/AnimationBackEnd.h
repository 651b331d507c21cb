#pragma once

#include "actors/table/ActorTypes.h"
#include "host/scene/Node.h"

#include <optional>

namespace zolt {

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
    };

    /// Null when the object lacks the component for that type. For None it is a clip player on the object
    /// itself. A spare one of the right kind is used again.
    static std::unique_ptr<AnimationBackEnd> Find(host::Node& object, AnimationType type,
                                                  std::unique_ptr<AnimationBackEnd>& spare);
    virtual ~AnimationBackEnd() = default;

    /// In seconds; none when there is no such clip.
    virtual std::optional<float> Length(std::string_view clip) const = 0;
    /// Says whether the clip was begun or goes on.
    virtual bool Play(const Request& request) = 0;
    /// Plays the last clip from where it would be by now, after the object was switched off.
    virtual void Resume() {}
    virtual void Pause(bool /*isPaused*/) {}
    /// For one that draws the model by itself.
    virtual void Show(bool /*isShown*/) {}
};

} // namespace zolt
