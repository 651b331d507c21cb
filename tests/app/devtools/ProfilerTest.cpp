#include "base/BaseServices.h"
#include "devtools/profiler/UIProfiler.h"
#include "host/draw/Camera.h"
#include "match/effects/GeEffectMgr.h"
#include "tests/app/devtools/DevMatch.h"

#include <regex>

namespace zolt {
namespace {

using ProfilerTest = DevMatch;

TEST_F(ProfilerTest, HotFramesAreWrittenWithTheLastFrame)
{
    ASSERT_TRUE(Begin({.match = "Practice", .hasDevTools = true})) << Errors();
    host::Host::targetFrameRate = 30;
    for (const double seconds : {0.033, 0.034, 0.010, 0.1, 0.02})
        host::Host::Step(seconds);
    const int firstHot = Clock::frameCount - 4; // a frame's length is known in the next
    RunScript("Match.Leave()");
    host::Host::Step(0.01);

    const std::string line = R"(\d+\t\d+\t{0}\t\d+\.\d\d\t{1}\t\n)";
    const std::string expected = "开始逻辑帧\\(\t结束逻辑帧\\]\t帧时间\t逻辑时间\tVantor帧\n" +
                                 Format(line, "34.00", firstHot) + Format(line, "100.00", firstHot + 2) +
                                 Format(line, "0.00", Clock::frameCount);
    const std::string written = TakeFile("HotFrame_2");
    EXPECT_TRUE(std::regex_match(written, std::regex(expected))) << written;
}

TEST_F(ProfilerTest, ThePanelShowsTheLastSlowFrameAndSwitches)
{
    ASSERT_TRUE(Begin({.match = "Practice", .hasDevTools = true})) << Errors();
    const auto flip = [this](int number) { Tap(Format("UIProfiler/Switch#{0}", number)); };
    RunScript("GameCheat.OnCheat('profiler')");
    RunFrames(2);
    flip(13); // sampling
    flip(14); // the history of frame rates

    // Each look at this clock takes a step, so that frames are as slow as the test says.
    const auto step = std::make_shared<double>(0);
    BaseServices::Instance().steadySeconds = [step, now = 1.0]() mutable { return now += *step; };
    BaseServices::Instance().profiledMatch = [] { return ProfiledMatch{.iGameTime = 31}; };
    for (const double seconds : {0.02, 0.01, 1e-6}) {
        *step = seconds;
        RunFrames(2);
    }
    RunFrames(16);
    const std::string samples = TextsAt("UIProfiler/Samples");
    EXPECT_TRUE(std::regex_search(samples, std::regex(R"(^\d+\.00 \| 100\.00% \| MainApp\.Update)")))
        << samples;
    EXPECT_EQ(samples.find("MainApp.Update"), samples.rfind("MainApp.Update")) << "one frame";
    EXPECT_EQ(samples.find("\n|"), samples.size() - 2) << "in place of the hint";
    EXPECT_TRUE(std::regex_search(samples, std::regex(R"(010\.00 \| \S+ \| GeChain_UpdateChain)")))
        << samples;
    EXPECT_TRUE(std::regex_search(TextsAt("UIProfiler/Fps"), std::regex(R"(^(29|30), 00:[\s\S]*\d\d  \*)")))
        << TextsAt("UIProfiler/Fps");

    flip(5);
    EXPECT_FALSE(UIProfiler::CurrentSwitches().enabledGeMainLogicUpdateUnitInfoWithContext);
    const host::Camera& camera = *host::Camera::Main();
    for (const bool isOn : {false, true}) {
        flip(1);
        EXPECT_EQ(camera.IsEnabled(), isOn);
    }

    flip(4); // the client stands still, and the panel goes on
    const int time = GeMain::Instance().GetGameTime();
    GeEffectMgr& effects = GeEffectMgr::Instance();
    for (const int id : {7, GeEffectMgr::kBaseEffectId + 7, GeEffectMgr::kBaseEffectId + 8})
        effects.AddEffect({.iEffectLogicID = id});
    RunFrames(3);
    EXPECT_EQ(GeMain::Instance().GetGameTime(), time);
    EXPECT_EQ(TextsAt("UIProfiler/Stat"), "Effect: ClientAdd 02, ServerAdd 01, Del 00|");

    Tap("UIProfiler/Fold");
    EXPECT_FALSE(sight::Find("UIProfiler/Body"));
    EXPECT_EQ(Errors(), "");
}

} // namespace
} // namespace zolt
