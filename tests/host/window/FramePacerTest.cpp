#include "host/window/FramePacer.h"

#include <gtest/gtest.h>

namespace zolt::host {
namespace {

using namespace std::chrono_literals;

TEST(FramePacer, KeepsItsBeatButDoesNotHurryAfterAStall)
{
    const FramePacer::Time start;
    FramePacer pacer(start);
    EXPECT_EQ(pacer.Next(start + 10ms, 250ms), start + 250ms);
    EXPECT_EQ(pacer.Next(start + 520ms, 250ms), start + 500ms); // the display was waited for
    EXPECT_EQ(pacer.Next(start + 600ms, 250ms), start + 750ms);
    EXPECT_EQ(pacer.Next(start + 5000ms, 250ms), start + 5000ms);
    EXPECT_EQ(pacer.Next(start + 5010ms, 250ms), start + 5250ms);
}

} // namespace
} // namespace zolt::host
