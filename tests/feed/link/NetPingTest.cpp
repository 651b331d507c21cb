#include "feed/link/NetPing.h"

#include "base/flow/Clock.h"
#include "base/flow/CoroutineMgr.h"
#include "feed/FeedServices.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(NetPing, ReportsItsTimes)
{
    NetPing ping("1.2.3.4", 3, nullptr);
    for (const int time : {50, 80, 20})
        ping.ReceivePing(time);
    EXPECT_EQ(ping.ToString(), "1.2.3.4-3-150-50-MaxArray-80-50-50-MinArray-50-50-20");
    EXPECT_EQ(ping.ToString(), "");
    EXPECT_EQ(NetPing("1.2.3.4", 3, nullptr).ToString(), "1.2.3.4-0-0-0-MaxArray-0-0-0-MinArray-0-0-0");
}

TEST(NetPing, EndsWhenNobodyAnswers)
{
    struct Answer : HostPing
    {
        explicit Answer(int time) : milliseconds(time) {}
        bool IsDone() const override { return milliseconds >= 0; }
        int Milliseconds() const override { return milliseconds; }
        int milliseconds;
    };
    std::vector<int> answers = {30, 40, -1};
    FeedServices::Instance().startPing = [&](const std::string&) {
        const int time = answers.front();
        answers.erase(answers.begin());
        return std::make_unique<Answer>(time);
    };

    std::vector<float> heard;
    NetPing ping("1.2.3.4", 1, [&](float time) { heard.push_back(time); });
    ping.StartPing(1);
    for (int frame = 0; frame < 200; ++frame) {
        Clock::Advance(0.1);
        CoroutineMgr::Instance().Update();
    }
    EXPECT_EQ(heard, (std::vector<float>{30, 40, -1}));
    EXPECT_EQ(ping.ToString(), "1.2.3.4-3-3070-1023.333-MaxArray-3000-MinArray-30");
}

} // namespace
} // namespace zolt
