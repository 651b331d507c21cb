#include "core/log/ProfilerReport.h"

#include "base/probe/ZoltProfiler.h"
#include "host/store/Files.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(ProfilerReportTest, TellsTheHotModulesAndTheSlowFrames)
{
    const host::TestFolder folder;
    double time = 1;
    BaseServices::Instance().steadySeconds = [&time] { return time; };
    BaseServices::Instance().profiledMatch = [] {
        return ProfiledMatch{.iGameTime = 95, .gameFrameCount = 7};
    };
    const auto work = [&time](const char* title, double seconds) {
        const ProfilerSample sample(title);
        time += seconds;
    };
    ZoltProfiler::SetActiveProfiler(true);
    ZoltProfiler::OnGameStart();
    for (int i = 0; i < 3; ++i) {
        ZoltProfiler::OnMainUpdateStart(30);
        const ProfilerSample frame(ZoltProfiler::kFrameTitle);
        work("Units", 0.002);
        work("Units", 0.002);
        work("Map", 0.064);
    }
    ProfilerReport::OnGameOver({"M003", "race"});

    const auto read = [](const char* file) { return host::Files::Read(host::Files::persistent + file); };
    EXPECT_EQ(read("/cpu_profiler_top_hit_count.txt").substr(0, 8), "Units\t4\t");
    EXPECT_EQ(read("/cpu_profiler_top_time.txt").substr(0, 17), "MainApp.Update\t2\t");
    const std::string frames = read("/cpu_profiler_slow_frames.txt");
    EXPECT_TRUE(
        frames.ends_with("\t0.068\t1:35\tFalse\t0\t1.136\t-\tM003\trace\t4.00\t2\t64.00\t1\t68.00\t1\t\n"))
        << frames;
    EXPECT_FALSE(ZoltProfiler::bIsEnable());

    ZoltProfiler::SetActiveProfiler(false);
}

} // namespace
} // namespace zolt
