/*
 * Checks the frame rate meter by setting the clock's frame time and scale by hand. Each update
 * adds one sample, and once the samples cover a tenth of a second the meter publishes a rate and
 * raises its event.
 */
#include "base/probe/FPS.h"

#include "base/flow/Clock.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(FPSTest, TheMeanRateOfATenthOfASecond)
{
    struct Case
    {
        float frameTime, timeScale;
        int samples, fps;
    };
    // Frames of 1/64 second need seven samples, as six cover only 0.094. At half speed, 80 frames
    // a second count as 40.
    for (const Case& sampled : {Case{1.0f / 32, 1, 4, 32}, Case{1.0f / 64, 1, 7, 60},
                                Case{1.0f / 30, 1, 3, 29}, Case{1.0f / 80, 0.5f, 8, 40}}) {
        SCOPED_TRACE(sampled.frameTime);
        FPS meter;
        int results = 0;
        meter.OnFPSEvent.Add([&results] { ++results; });
        meter.Init();
        Clock::deltaSeconds = sampled.frameTime;
        Clock::timeScale = sampled.timeScale;
        for (int i = 1; i < sampled.samples; ++i)
            meter.Update();
        EXPECT_EQ(results, 0);
        meter.Update();
        EXPECT_EQ(results, 1);
        EXPECT_EQ(meter.mFps(), sampled.fps);
        EXPECT_EQ(meter.aFPSHistory().size(), static_cast<size_t>(sampled.samples));
    }
}

TEST(FPSTest, StandingTimeGivesNoRate)
{
    FPS meter;
    meter.Init();
    Clock::timeScale = 0;
    meter.Update();
    Clock::timeScale = 1;
    Clock::deltaSeconds = 0.2f;
    // This stretch still holds the standing frame and gives 0; the next frame of 0.2 seconds fills
    // one alone and gives 1 / 0.2 = 5.
    meter.Update();
    EXPECT_EQ(meter.mFps(), 0);
    meter.Update();
    EXPECT_EQ(meter.mFps(), 5);
}

} // namespace
} // namespace zolt
