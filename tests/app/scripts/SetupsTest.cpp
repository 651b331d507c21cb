#include "app/scripts/Setups.h"

#include "base/Error.h"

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

} // namespace
} // namespace zolt::app
