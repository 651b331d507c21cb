#pragma once

#include "host/motion/MotionProperty.h"

#include <vector>

namespace zolt::host {

/// Mixes the values that several clips give the same properties. As far as the clips don't have the full
/// weight, a property has its rest value: the one from before the clips.
class Pose
{
public:
    static constexpr size_t kNoChannel = SIZE_MAX;

    /// The index of a property of a target in this pose, which is added if it is new; kNoChannel for null.
    size_t ChannelOf(Living* target, MotionProperty property);
    void Mix(size_t channel, const MotionValue& value, float weight);
    /// Writes the values that were mixed since the last call. totalWeight is the sum of the playing clips'
    /// weights.
    void Apply(float totalWeight);

private:
    struct Channel
    {
        Ref<Living> target;
        MotionProperty property;
        MotionValue rest{};
        MotionValue mixed{};
        float weight = 0;
        bool isNamed = false; // a clip has set it since the last Apply
        bool isAtRest = true; // then other code may change it
    };
    std::vector<Channel> m_channels;
};

} // namespace zolt::host
