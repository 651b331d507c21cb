#pragma once

#include "host/motion/MotionProperty.h"

#include <vector>

namespace zolt::host {

/// Mixes what clips say of the properties that they move. As far as no clip names a property, it is at rest:
/// where it was before a clip took it.
class Pose
{
public:
    static constexpr size_t kNoChannel = SIZE_MAX;

    /// The number under which a property of a target is mixed; kNoChannel for null.
    size_t ChannelOf(Living* target, MotionProperty property);
    void Mix(size_t channel, const MotionValue& value, float weight);
    /// Writes what was mixed since the last call; all clips together have the given weight.
    void Apply(float totalWeight);

private:
    struct Channel
    {
        Ref<Living> target;
        MotionProperty property;
        MotionValue rest{};
        MotionValue mixed{};
        float weight = 0;
        bool isNamed = false; // by a clip, since the last Apply
        bool isAtRest = true; // then it is left to others
    };
    std::vector<Channel> m_channels;
};

} // namespace zolt::host
