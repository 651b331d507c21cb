/*
 * Checks that smoothing towards a target depends on the time passed and not on the number of
 * steps.
 */
#include "base/math/SmoothDamp.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(SmoothDamp, GoesTheSameWayAtAnyFrameRateAndNeverPassesItsTarget)
{
    const auto after = [](int steps, float velocity) {
        float value = 0;
        for (int i = 0; i < steps; ++i)
            value = SmoothDamp(value, 10, velocity, 0.5f, 0.5f / static_cast<float>(steps));
        return value;
    };
    EXPECT_NEAR(after(1, 0), 5.94f, 0.01f);
    EXPECT_NEAR(after(30, 0), 5.94f, 0.01f);
    // So high a starting speed would overshoot, so the value is held at exactly 10.
    EXPECT_EQ(after(30, 500), 10);
}

} // namespace
} // namespace zolt
