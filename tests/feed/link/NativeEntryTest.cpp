#include "feed/link/NativeEntry.h"

#include "base/Error.h"
#include "base/Log.h"
#include "tests/support/RecordingLogger.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(NativeEntry, OneThatIsMissingFailsEachCallAndIsReportedOnce)
{
    RecordingLogger log;
    const NativeEntry<void()> missing{"NoSuchEntry"};
    for (int frame = 0; frame < 3; ++frame)
        EXPECT_FALSE(guarded("frame", [&] { missing(); }));
    EXPECT_EQ(log.lines.size(), 1u);
    try {
        missing();
        FAIL();
    } catch (const Error& error) {
        EXPECT_STREQ(error.what(), "missing: entry of the match library: NoSuchEntry");
    }
}

} // namespace
} // namespace zolt
