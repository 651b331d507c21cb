#include "core/frame/UpdateMgr.h"

#include "base/Error.h"
#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

struct UpdateMgrTest : testing::Test
{
    Handler<float> Note(std::string name)
    {
        return [this, name](float milliseconds) { seen += Format("{0}:{1:0.0} ", name, milliseconds); };
    }
    std::string Run(float seconds)
    {
        updates.Update(seconds);
        return std::exchange(seen, {});
    }

    UpdateMgr updates;
    std::string seen;
};

TEST_F(UpdateMgrTest, EachTierGetsItsTimeAndKeepsTheRest)
{
    updates.Add("slowest", Note("slowest"), UpdateFramerate::Slowest);
    updates.Add("slow", Note("slow"), UpdateFramerate::Slow);
    updates.Add("fast", Note("fast"), UpdateFramerate::Fast);
    updates.Add("fastest", Note("fastest"), UpdateFramerate::Fastest);
    EXPECT_EQ(Run(0.1f), "fastest:100.0 slow:66.7 fast:100.0 ");
    EXPECT_EQ(Run(0.01f), "fastest:10.0 ");
    EXPECT_EQ(Run(0.03f), "fastest:30.0 slow:66.7 fast:33.3 ");
    EXPECT_EQ(Run(1), "fastest:1000.0 slowest:1000.0 slow:1000.0 fast:1000.0 ");
}

TEST_F(UpdateMgrTest, AFailingUpdaterIsLoggedAndStays)
{
    RecordingLogger log;
    updates.Add("Broken.Update", [](float) { throw Error("broken"); }, UpdateFramerate::Fastest);
    updates.Add("next", Note("next"), UpdateFramerate::Fastest);
    EXPECT_EQ(Run(0.001f), "next:1.0 ");
    EXPECT_EQ(Run(0.001f), "next:1.0 ");
    EXPECT_EQ(log.lines, std::vector<std::string>(2, "Broken.Update: broken"));
}

TEST_F(UpdateMgrTest, UpdatersComeAndGoBetweenFrames)
{
    const auto first = Note("first");
    const auto late = Note("late");
    const Handler<float> changing = [&](float) {
        updates.Remove(first, UpdateFramerate::Slow);
        updates.Add("late", late, UpdateFramerate::Slow);
    };
    updates.Add("changing", changing, UpdateFramerate::Slow);
    updates.Add("first", first, UpdateFramerate::Slow);
    updates.Add("last", Note("last"), UpdateFramerate::Slow);
    EXPECT_EQ(Run(0.07f), "first:66.7 last:66.7 ");
    updates.Add("first", first, UpdateFramerate::Slow); // keeps its place
    updates.Remove(changing, UpdateFramerate::Slow);
    EXPECT_EQ(Run(0.07f), "first:66.7 last:66.7 late:66.7 ");
    updates.Remove(first, UpdateFramerate::Slow);
    EXPECT_EQ(Run(0.07f), "last:66.7 late:66.7 ");
}

} // namespace
} // namespace zolt
