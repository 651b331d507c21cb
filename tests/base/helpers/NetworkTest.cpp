/*
 * Checks that network helpers report failure through the log or a fallback value and don't throw.
 * A post is tried without a platform handler and then with one that throws, and hosts that can't
 * be resolved give the broadcast address.
 */
#include "base/helpers/Network.h"

#include "base/Error.h"
#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(Network, FailedPostsAreLogged)
{
    const RecordingLogger log;
    const std::vector<uint8_t> data{1, 2};
    HttpPostDataSimple("http://host/", 1000, data);
    SetHttpPost([](const std::string& url, int timeOut, std::span<const uint8_t> sent) {
        throw Error(Format("{0} {1} {2}", url, timeOut, sent.size()));
    });
    HttpPostDataSimple("http://host/", 1000, data);
    // The handler outlives this test unless it is taken out.
    SetHttpPost(nullptr);
    EXPECT_EQ(log.lines, (std::vector<std::string>{"HttpPostDataSimple: missing: the platform's HTTP",
                                                   "HttpPostDataSimple: http://host/ 1000 2"}));
}

TEST(Network, HostsWithoutAnAddress)
{
    const RecordingLogger log;
    EXPECT_EQ(GetIpAddressWithUrl("127.0.0.1"), "127.0.0.1");
    // An empty host gets the fallback quietly; only a failed lookup is logged.
    EXPECT_EQ(GetIpAddressWithUrl(""), "255.255.255.255");
    EXPECT_TRUE(log.lines.empty());
    EXPECT_EQ(GetIpAddressWithUrl("no host"), "255.255.255.255");
    EXPECT_EQ(log.lines.size(), 1u);
}

} // namespace
} // namespace zolt
