#pragma once

#include "actors/table/ActorTypes.h"
#include "host/scene/Node.h"

#include <optional>

namespace zolt {

/// The given type, or the one that replaces it on a device without instancing.
AnimationType checkAnimationTypeIsSupportGPUInstance(AnimationType type);

/// The interface for the different ways to animate a model.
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

    /// Creates the back end for a type, or reuses `spare` if it has the right class. Null when the object
    /// doesn't have the needed component. For None it plays the clips of an Animation on the object itself.
    static std::unique_ptr<AnimationBackEnd> Find(host::Node& object, AnimationType type,
                                                  std::unique_ptr<AnimationBackEnd>& spare);
    virtual ~AnimationBackEnd() = default;

    /// The length in seconds, or nothing when there is no such clip.
    virtual std::optional<float> Length(std::string_view clip) const = 0;
    /// Returns false when there is no such clip. An Animator also returns false while it is hidden or paused,
    /// and a GPU skin when it only goes on with its clip.
    virtual bool Play(const Request& request) = 0;
    /// Continues the last clip at the point that it would have reached by now, after the object was inactive.
    virtual void Resume() {}
    virtual void Pause(bool /*isPaused*/) {}
    /// For back ends that draw the model themselves.
    virtual void Show(bool /*isShown*/) {}
};

} // namespace zolt
