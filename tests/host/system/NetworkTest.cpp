#include "host/system/Network.h"

#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(Network, FailedPostsAreLogged)
{
    const RecordingLogger log;
    const std::vector<uint8_t> data{1, 2};
    HttpPostDataSimple("http://127.0.0.1:1/", 1000, data);
    ASSERT_EQ(log.lines.size(), 1u);
    EXPECT_TRUE(log.lines[0].starts_with("HttpPostDataSimple: ")) << log.lines[0];
}

TEST(Network, HostsWithoutAnAddress)
{
    const RecordingLogger log;
    EXPECT_EQ(GetIpAddressWithUrl("127.0.0.1"), "127.0.0.1");
    EXPECT_EQ(GetIpAddressWithUrl(""), "255.255.255.255");
    EXPECT_TRUE(log.lines.empty());
    EXPECT_EQ(GetIpAddressWithUrl("no host"), "255.255.255.255");
    EXPECT_EQ(log.lines.size(), 1u);
}

} // namespace
} // namespace zolt
