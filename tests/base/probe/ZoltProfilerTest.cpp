/*
 * Checks which frames the profiler keeps and what it records of them. Time comes from a variable
 * that the frames advance, so durations are exact and nothing waits. Each test plays some frames
 * and then compares the kept records as one line of text. The profiler and the services are shared
 * by all tests, so the fixture switches profiling on before each test and clears it afterwards.
 */
#include "base/probe/ZoltProfiler.h"

#include "base/Error.h"
#include "base/flow/Clock.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

class ZoltProfilerTest : public testing::Test
{
protected:
    ZoltProfilerTest()
    {
        BaseServices::Instance().steadySeconds = [] { return s_time; };
        BaseServices::Instance().profiledMatch = [] { return ProfiledMatch{.iGameTime = s_gameTime}; };
        ZoltProfiler::SetActiveProfiler(true);
        ZoltProfiler::OnGameStart();
    }
    ~ZoltProfilerTest() override
    {
        ZoltProfiler::SetActiveProfiler(false);
        ZoltProfiler::Clear();
    }

    /// A frame of two samples, the second of which takes so many milliseconds, then a pause.
    static void Frame(double milliseconds, double pause = 0, const char* loaded = nullptr)
    {
        ++Clock::frameCount;
        ZoltProfiler::OnMainUpdateStart(30);
        {
            const ProfilerSample frame(ZoltProfiler::kFrameTitle);
            {
                const ProfilerSample quick("Quick");
            }
            const ProfilerSample slow("Slow");
            // Left open on purpose: the end of "Slow" must close it too, so both get the same
            // time.
            ZoltProfiler::BeginSample("never ended");
            s_time += milliseconds / 1000;
            if (loaded) ZoltProfiler::OnLoadRes(loaded);
        }
        // The pause lies after the frame's samples but before the next frame starts, so it counts
        // only towards the time between frames.
        s_time += pause / 1000;
    }

    static std::string Kept()
    {
        std::string text;
        // Records come in the order in which the samples ended, so inner ones stand before the
        // frame itself. Times are in whole milliseconds, followed by what was loaded.
        for (const ProfilerValue& record : ZoltProfiler::aTempRecords())
            text += Format("{0} {1:0}{2} ", record.eModuleTitle, record.time * 1000, record.strLoadRes);
        return text;
    }

    // It runs on from test to test, which does no harm, as only differences are used.
    static inline double s_time = 100;
    static inline int s_gameTime = 31;
};

TEST_F(ZoltProfilerTest, SlowFramesAreKeptWithAllTheirSamples)
{
    Frame(10);
    Frame(40);
    EXPECT_EQ(Kept(), ""); // a frame is judged when the next one ends
    Frame(10);
    Frame(10);
    EXPECT_EQ(Kept(), "Quick 0 never ended 40 Slow 40 MainApp.Update 40- ");
    // In the one kept frame "Slow" took 40 of 40 milliseconds, a share of 1.
    EXPECT_DOUBLE_EQ(ZoltProfiler::GetPercent("Slow"), 1);
}

TEST_F(ZoltProfilerTest, ALongPauseCountsOnlyWhereSomethingWasLoaded)
{
    Frame(1, 50);
    Frame(1, 50, "UI/Main");
    Frame(1);
    EXPECT_EQ(Kept(), "Quick 0 never ended 1 Slow 1 MainApp.Update 1UI/Main| ");
    // One millisecond of work and 50 of pause make 0.051 seconds from frame to frame.
    EXPECT_NEAR(ZoltProfiler::aTempRecords().back().fVantorDeltaTime, 0.051, 1e-9);
}

TEST_F(ZoltProfilerTest, TheFirstHalfMinuteOfAMatchIsLeftOut)
{
    s_gameTime = 30;
    Frame(40);
    Frame(40);
    // The value is static, so it is put back for the tests that need a match past its first 30
    // seconds.
    s_gameTime = 31;
    EXPECT_EQ(Kept(), "");
}

TEST_F(ZoltProfilerTest, SwitchingWaitsForTheNextFrame)
{
    ZoltProfiler::Clear();
    ZoltProfiler::Instance().bIsEnableTemp = true;
    // While profiling is off, an end without a beginning is ignored; once the next frame has
    // switched it on, the same call throws.
    ZoltProfiler::EndSample();
    EXPECT_FALSE(ZoltProfiler::bIsEnable());
    ZoltProfiler::OnMainUpdateStart(30);
    EXPECT_TRUE(ZoltProfiler::bIsEnable());
    EXPECT_THROW(ZoltProfiler::EndSample(), InvalidOperation);
}

} // namespace
} // namespace zolt
