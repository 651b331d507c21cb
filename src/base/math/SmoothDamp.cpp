#include "base/math/SmoothDamp.h"

#include <algorithm>
#include <cmath>

namespace zolt {

float SmoothDamp(float current, float target, float& velocity, float smoothTime, float seconds)
{
    constexpr float kShortest = 0.0001f;
    const float frequency = 2 / std::max(smoothTime, kShortest);
    const float decay = std::exp(-frequency * seconds);
    const float offset = current - target;
    const float drift = (velocity + frequency * offset) * seconds;
    const float nextOffset = (offset + drift) * decay;
    const bool hasPassed = offset * nextOffset < 0;
    velocity = hasPassed ? 0 : (velocity - frequency * drift) * decay;
    return hasPassed ? target : target + nextOffset;
}

} // namespace zolt
