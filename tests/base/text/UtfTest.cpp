/*
 * Checks the reading of UTF-8 in whole characters while lengths are counted in UTF-16 units. Cuts
 * never split a character, and broken input is replaced piece by piece without losing the good
 * characters after it.
 */
#include "base/text/Utf.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(Utf, CountsAndCutsWithoutSplittingACharacter)
{
    const std::string_view text = "aé汉😀b"; // 1, 1, 1, 2 and 1 units
    EXPECT_EQ(Utf16Length(text), 6u);
    // Four units would end inside the emoji, so the result is the same as for three. Seven are
    // more than there are and give the whole text.
    const std::string_view starts[] = {"", "a", "aé", "aé汉", "aé汉", "aé汉😀", text, text};
    for (size_t units = 0; units < std::size(starts); ++units)
        EXPECT_EQ(Utf16Start(text, units), starts[units]) << units;
}

TEST(Utf, BrokenBytesAreOneCharacterEach)
{
    const struct
    {
        std::string_view text;
        std::u32string_view characters;
    } cases[] = {
        {"\xE6\xB1", U"\xFFFD\xFFFD"},                       // cut short
        {"\xE6z", U"\xFFFDz"},                               // the next character is kept
        {"\xC0\x80", U"\xFFFD\xFFFD"},                       // longer than needed
        {"\xED\xA0\x80", U"\xFFFD\xFFFD\xFFFD"},             // half a pair
        {"\xF4\x90\x80\x80x", U"\xFFFD\xFFFD\xFFFD\xFFFDx"}, // beyond the last character
    };
    for (const auto& [text, characters] : cases) {
        std::u32string read;
        // NextCharacter moves the place on itself. It has to advance by at least one byte even on
        // broken input, or this loop would never end.
        for (size_t place = 0; place < text.size();)
            read += NextCharacter(text, place);
        EXPECT_EQ(read, characters);
    }
}

} // namespace
} // namespace zolt
