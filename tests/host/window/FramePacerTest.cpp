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

TEST(FramePacer, FramesLastWholePicturesOfTheDisplay)
{
    struct
    {
        int displayRate, frameRate, interval;
    } const cases[] = {{60, 30, 2},  {59, 30, 2}, {60, 60, 1}, {120, 30, 1},
                       {144, 30, 1}, {75, 60, 1}, {0, 30, 1}};
    for (const auto& [displayRate, frameRate, interval] : cases)
        EXPECT_EQ(SwapInterval(displayRate, frameRate), interval) << displayRate << " " << frameRate;
}

} // namespace
} // namespace zolt::host
