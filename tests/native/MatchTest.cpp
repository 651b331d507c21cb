#include "FakeClient.h"

#include "base/Ids.h"

#include <gtest/gtest.h>

#include <ctime>

namespace zolt {
namespace {

using Strings = std::vector<std::string>;

TEST(NativeMatch, IsPlayedToItsEndAndLeftFromInsideTheLastMessage)
{
    FakeClient client;
    for (const int seed : {1, 2, 3}) {
        client.events.clear();
        client.units.clear();
        client.messages = client.corrections = client.walks = 0;
        client.Connect(seed);
        ASSERT_EQ(client.seats.size(), 10u);
        EXPECT_EQ(client.seats[7].dwHeroTypeID, String2ID("U103"));

        const std::clock_t begin = std::clock();
        client.RunToTheEnd();
        [[maybe_unused]] const double seconds = static_cast<double>(std::clock() - begin) / CLOCKS_PER_SEC;

        EXPECT_EQ(client.events, (Strings{"connected 1", "load", "start", "over"}));
        ASSERT_EQ(client.statistics.size(), 10u);
        const SeRaceSendInfo& own = client.statistics[0].kSendInfo;
        EXPECT_GT(own.dwRaceTime, 5 * 60u);
#ifndef __SANITIZE_ADDRESS__
        EXPECT_GT(own.dwRaceTime / seconds, 200);
#endif
        EXPECT_NE(own.iRaceEndFlag, client.statistics[9].kSendInfo.iRaceEndFlag); // one camp has won
        EXPECT_EQ(own.iRaceEndFlag, client.statistics[4].kSendInfo.iRaceEndFlag);
        EXPECT_EQ(GetServerModle_GetCurFrameCount(), 0);
        EXPECT_LT(client.corrections * 20, client.walks); // units walk by themselves
    }
    EXPECT_EQ(client.log, Strings());
}

} // namespace
} // namespace zolt
