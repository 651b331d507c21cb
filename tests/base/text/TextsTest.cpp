/*
 * Checks the helpers that cut, split, fill and convert texts, along with colours, byte conversion
 * and the functions offered to scripts. The tests are independent and share no state. Many pin
 * down odd results for empty or incomplete input that callers may rely on, so a change there is a
 * change of behaviour and not a detail.
 */
#include "base/text/Texts.h"

#include "base/helpers/ScriptHelpers.h"
#include "base/math/Bytes.h"
#include "base/math/Colors.h"
#include "base/text/Format.h"

#include <gtest/gtest.h>

namespace zolt {
namespace {

TEST(Texts, AreCutByWidth)
{
    const std::string_view text = "abc汉é😀"; // widths 1, 1, 1, 2, 1 and 4
    const struct
    {
        // A character that doesn't fit whole is left out: width 4 ends before the wide one, which
        // needs 3 + 2 = 5. The emoji needs 6 + 4 = 10.
        int width;
        std::string_view start;
    } cases[] = {{-1, ""},     {0, ""},       {3, "abc"}, {4, "abc"},
                 {5, "abc汉"}, {9, "abc汉é"}, {10, text}, {99, text}};
    for (const auto& [width, start] : cases)
        EXPECT_EQ(CutSubstring(text, width), start) << width;
    EXPECT_EQ(CutSubstringIndex(text, 5), 4);
    // When the text fits, the width itself comes back and not the length of the text.
    EXPECT_EQ(CutSubstringIndex(text, 99), 99);
}

TEST(Texts, AreSplitAtBars)
{
    using List = std::vector<std::string>;
    // Empty pieces are kept, also behind the last bar, but a text without a bar gives no list at
    // all, not even itself.
    EXPECT_EQ(SplitStringToList("a||b|"), (List{"a", "", "b", ""}));
    for (const std::string_view text : {"", "-", "a"})
        EXPECT_EQ(SplitStringToList(text), List());
}

TEST(Texts, ThatCannotBeFilledAreShownWithoutBraces)
{
    EXPECT_EQ(FormatEx("{0} of {1}", 1, 2), "1 of 2");
    EXPECT_EQ(FormatEx("{0} of {1}", 1), "-0- of -1-");
}

// Only the plain space is replaced; the wide one at the end stays.
TEST(Texts, KeepTheirLinesAtNoBreakSpaces) { EXPECT_EQ(NonBreakingSpaceReplace("a b　"), "a\u00A0b　"); }

TEST(Texts, GetColours)
{
    // The highest byte moves to the end as the opacity: 0x0100FF00 becomes 00FF0001. A negative
    // number is read by its 32 bits, so -16711936 is 0xFF00FF00.
    const struct
    {
        float word;
        std::string_view tag;
    } cases[] = {{255, "00FF00"}, {0xFF0000, "FF000000"}, {0x0100FF00, "00FF0001"}, {-16711936, "00FF00FF"}};
    for (const auto& [word, tag] : cases)
        EXPECT_EQ(FormatColorStr(word, "x"), "<color=#" + std::string(tag) + ">x</color>");
}

TEST(Texts, HoldBytes)
{
    const std::string digits = "00FF102030405060708090A0B0C0D0E0";
    // Spaces are skipped and small letters accepted, but the way back needs sixteen bytes or none.
    const std::vector<uint8_t> bytes = GetString2MD5("00 ff 1020 30405060708090A0B0C0D0E0");
    EXPECT_EQ(GetMD52String(bytes), digits);
    EXPECT_EQ(GetMD52String({}), "");
    EXPECT_THROW(GetMD52String(std::span(bytes).first(15)), OutOfRange);
    EXPECT_THROW(GetString2MD5("0g"), InvalidArgument);
}

TEST(Colors, ComeBackAsTheSameWord)
{
    // Every channel runs through all 256 values, so a conversion that cut fractions off instead of
    // rounding could be caught at any of them.
    for (uint32_t byte = 0; byte < 256; ++byte) {
        const uint32_t word = byte << 24 | (255 - byte) << 16 | byte << 8 | (byte ^ 0x55);
        EXPECT_EQ(ColorToUInt(UIntToColor(word)), word);
    }
    EXPECT_EQ(UIntToColor(0x80FF0000), (Color{1, 0, 0, 128 / 255.0f}));
    // Channels outside 0 to 1 are clamped, so 2 counts as 1 and -1 as 0.
    EXPECT_EQ(ColorToUInt({2, 0, -1, 1}), 0xFFFF0000);
}

TEST(BitConverter, HasTheLeastByteFirst)
{
    const auto bytes = BitConverter::GetBytes(0x01020304);
    EXPECT_EQ(bytes, (std::array<uint8_t, 4>{4, 3, 2, 1}));
    EXPECT_EQ(BitConverter::To<int>(bytes), 0x01020304);
    EXPECT_EQ(BitConverter::To<int16_t>(bytes, 2), 0x0102);
    EXPECT_EQ(BitConverter::To<float>(BitConverter::GetBytes(2.5f)), 2.5f);
    // A start inside the bytes with too few behind it is a different error from a start outside
    // them.
    EXPECT_THROW(BitConverter::To<int>(bytes, 1), InvalidArgument);
    for (const int outside : {-1, 4})
        EXPECT_THROW(BitConverter::To<int>(bytes, outside), OutOfRange);
}

TEST(ScriptHelpers, BitFields)
{
    EXPECT_EQ(GetValueByBit(0xABCD, 4, 7), 0xC);
    EXPECT_EQ(GetValueByBit(-1, 0, 31), -1);
    // The values come in threes: a number, its first bit and its last. 0xFF is cut to the four
    // bits 4 to 7 and gives 0xF0, bit 31 adds 0x80000000, and 2 fills the lowest bits.
    EXPECT_EQ(FormValueByBit({0xFF, 4, 7, 1, 31, 31, 2, 0, 3}), static_cast<int>(0x800000F2));
    EXPECT_EQ(FormValueByBit({-5, 0, 31}), -5);
    EXPECT_THROW(FormValueByBit({1, 2}), OutOfRange);
    EXPECT_EQ(BitOpr::Instance().rshift(-8, 1), -4);
    // Only the low five bits of the distance count, so 33 shifts by 1.
    EXPECT_EQ(BitOpr::Instance().lshift(1, 33), 2);
}

TEST(ScriptHelpers, TextsAndDates)
{
    // One sign and one point are allowed, and no digit is required.
    for (const std::string_view text : {"", "-", ".", "+12.5", "7."})
        EXPECT_TRUE(IsNumeric(text)) << text;
    for (const std::string_view text : {"1.2.3", "1e5", " 1", "+-1"})
        EXPECT_FALSE(IsNumeric(text)) << text;

    // The result holds UTF-16 units, so the emoji becomes a pair.
    EXPECT_EQ(StringToCharArray("a😀"), (std::vector<char16_t>{u'a', 0xD83D, 0xDE00}));
    EXPECT_EQ(StringToCharArray("汉字", 1, 1), (std::vector{u'字'}));
    EXPECT_THROW(StringToCharArray("汉字", 1, 2), OutOfRange);

    EXPECT_EQ(GetDateString(0), "1970-01-01 00:00:00");
    // The last second before a leap day.
    EXPECT_EQ(GetDateString(951782399), "2000-02-28 23:59:59");
}

} // namespace
} // namespace zolt
