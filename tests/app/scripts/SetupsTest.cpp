#include "app/scripts/Setups.h"

#include "base/Error.h"
#include "tests/support/TestFolder.h"

#include <gtest/gtest.h>

namespace zolt::app {
namespace {

TEST(Setups, AreFoundInAnyLettersAndListedForWhoMissesOne)
{
    EXPECT_EQ(FindSetup("rAce"), "Race");
    try {
        FindSetup("Raze");
        FAIL();
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("Race"), std::string::npos) << error.what();
    }
}

TEST(Setups, AnOwnLibraryMayKnowOthers)
{
    const std::string content = host::Files::data;
    const host::TestFolder folder;
    host::Files::data = content;
    host::Files::Write(host::Files::persistent + "/libClientDLL.so", "");
    EXPECT_EQ(FindSetup("race"), "Race");
    EXPECT_EQ(FindSetup("Mine"), "Mine");
}

} // namespace
} // namespace zolt::app
