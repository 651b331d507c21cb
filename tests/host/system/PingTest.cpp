#include "host/system/Ping.h"

#include "base/Error.h"

#include <gtest/gtest.h>

#include <optional>
#include <thread>

namespace zolt::host {
namespace {

bool IsAnswered(Ping& ping)
{
    for (int i = 0; i < 50 && !ping.IsDone(); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    return ping.IsDone();
}

TEST(Ping, MeasuresTheWayToAHostThatAnswers)
{
    std::optional<Ping> ping;
    try {
        ping.emplace("127.0.0.1");
    } catch (const Error& error) {
        GTEST_SKIP() << error.what(); // many containers allow no pings
    }
    EXPECT_TRUE(IsAnswered(*ping));
    EXPECT_GE(ping->Milliseconds(), 0);

    Ping nowhere("not an address");
    EXPECT_FALSE(IsAnswered(nowhere));
    EXPECT_EQ(nowhere.Milliseconds(), -1);
}

} // namespace
} // namespace zolt::host
