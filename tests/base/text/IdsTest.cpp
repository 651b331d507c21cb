/*
 * Checks that short texts are packed into integers, one byte a character with the first one
 * highest, and unpacked again.
 */
#include "base/text/Ids.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(Ids, PackAndUnpack)
{
    EXPECT_EQ(String2ID("A001"), 0x41303031u);
    // Only the last four characters remain; fewer than four are refused.
    EXPECT_EQ(String2ID("ABCDE"), String2ID("BCDE"));
    EXPECT_EQ(ID2String(String2ID("I\xE5\xB0\x8F"
                                  "01")),
              "I?01");
    EXPECT_EQ(String2ULongId("LR721"), 0x4C52373231u);
    // Shorter texts are filled up with zero bytes at the end, and these come back as characters.
    EXPECT_EQ(String2ULongId("AB"), 0x4142000000u);
    EXPECT_EQ(ULongId2String(0x41FF000031u), std::string("A?\0\0"
                                                         "1",
                                                         5));
    EXPECT_THROW(String2ID("ABC"), InvalidArgument);
    EXPECT_THROW(String2ULongId("ABCDEF"), InvalidArgument);
}

} // namespace
} // namespace zolt
