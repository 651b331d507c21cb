/*
 * Checks how numbers and texts are formatted. Most cases go through one table check, which appends
 * a number in a given format and compares the text: first without a format, then with a letter and
 * a precision, then with patterns of digits, and last with another culture's settings. The tests
 * at the end cover placeholders in a format text and the reusable string that builds on the same
 * formatting.
 */
#include "base/text/NumberText.h"
#include "base/Error.h"
#include "base/text/Format.h"
#include "base/text/ZString.h"

#include <gtest/gtest.h>

#include <limits>

namespace zolt {
namespace {

using Floats = std::numeric_limits<float>;

struct Case
{
    std::string_view format;
    Number number;
    std::string_view text;
};

void Check(std::span<const Case> cases, const ZNumberFormatInfo& info = ZNumberFormatInfo::Invariant())
{
    for (const Case& test : cases) {
        std::string text;
        EXPECT_TRUE(AppendNumber(text, test.number, test.format, info)) << test.format;
        EXPECT_EQ(text, test.text) << test.format;
    }
}

TEST(NumberText, PlainForm)
{
    // A float shows at most seven significant digits and a double fifteen. For floats the exponent
    // form starts at 1E+07 and below 0.0001. A half is rounded away from zero, so 4194304.5 ends
    // in 5.
    const Case cases[] = {
        {"", 0, "0"},
        {"", std::numeric_limits<int>::min(), "-2147483648"},
        {"", std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {"", 0.1f, "0.1"},
        {"", -0.0f, "0"},
        {"", 123.456f, "123.456"},
        {"", 9999999.0f, "9999999"},
        {"", 10000000.0f, "1E+07"},
        {"", 12345678.0f, "1.234568E+07"},
        {"", 4194304.5f, "4194305"}, // a half in the eighth digit
        {"", 0.0001f, "0.0001"},
        {"", 0.000015f, "1.5E-05"},
        {"", Floats::max(), "3.402823E+38"},
        {"", Floats::denorm_min(), "1.401298E-45"},
        {"", 1.0 / 3, "0.333333333333333"},
        {"", Floats::quiet_NaN(), "NaN"},
        {"", -Floats::infinity(), "-Infinity"},
    };
    Check(cases);
}

TEST(NumberText, Letters)
{
    // D fills up with zeros and doesn't count the sign, so D2 makes -5 into -05. E writes at least
    // three digits of exponent, G only two. X takes its width from the type: -2 in 16 bits is
    // FFFE, not FFFFFFFE. P multiplies by 100 first.
    const Case cases[] = {
        {"D2", -5, "-05"},
        {"D3", 0, "000"},
        {"E", 12345, "1.234500E+004"},
        {"e2", 12345, "1.23e+004"},
        {"E0", 0, "0E+000"},
        {"G3", 12345, "1.23E+04"},
        {"G0", 12345, "12345"},
        {"F", 12, "12.00"},
        {"F3", -5, "-5.000"},
        {"F0", 0.5f, "1"},
        {"F0", -0.4f, "0"}, // what rounds to zero has no sign
        {"F1", 99.96f, "100.0"},
        {"N", 1234567, "1,234,567.00"},
        {"N0", -1234, "-1,234"},
        {"X", -1, "FFFFFFFF"},
        {"X", int16_t{-2}, "FFFE"},
        {"x4", 255, "00ff"},
        {"X", 0, "0"},
        {"P", 5, "500.00 %"},
        {"P0", -0.256f, "-26 %"},
        {"C", -1234, "($1,234.00)"},
    };
    Check(cases);
}

TEST(NumberText, Patterns)
{
    // Each comma after the last digit place divides by a thousand, so two turn 1234567890 into
    // 1,235. Sections split by semicolons serve positive, negative and zero; the negative one
    // writes its own sign, and if it is empty the first is used with a minus. An E without digits
    // behind it is plain text. D100 has too many digits for a precision and is read as a pattern:
    // D and 1 stay, and 00 becomes 07.
    const Case cases[] = {
        {"00", 5, "05"},
        {"#", 0, ""},
        {"0.0", 0, "0.0"},
        {"0.##", 5, "5"},
        {"#.##", 0.5f, ".5"},
        {".00", 1234, "1234.00"},
        {"000.00", 3.14159f, "003.14"},
        {"#,##0", 1234567, "1,234,567"},
        {"#,##0,,", 1234567890, "1,235"},
        {"(000) 000-0000", 5551234567, "(555) 123-4567"},
        {"0%", 0.256f, "26%"},
        {"0‰", 5, "5000‰"},
        {"0.00E+00", 12345, "1.23E+04"},
        {"#E+0", 1234, "1E+3"},
        {"0.0e-0", 5, "5.0e0"},
        {"0E0", 0.012f, "1E-2"},
        {"0 Exp", 7, "7 Exp"},
        {"'#;'0\\#", 5, "#;5#"},
        {"0;(0)", -5, "(5)"},
        {"0;", -5, "-5"},
        {"0;(0);zero", 0, "zero"},
        {"0'open", 5, "5open"},
        {"0\\", 5, "5"},
        {"D100", 7, "D107"},
    };
    Check(cases);
}

TEST(NumberText, CulturesDiffer)
{
    ZNumberFormatInfo info;
    // The last size repeats, which gives 12.34.567. A last size of 0, as in the currency below,
    // ends the grouping instead: 1234,567.
    info.number.groupSizes = {3, 2};
    info.number.groupSeparator = ".";
    info.number.decimalSeparator = ",";
    info.number.negativePattern = 3;
    info.currency.groupSizes = {3, 0};
    info.currency.symbol = "€";
    info.currency.positivePattern = 3;
    info.percent.negativePattern = 7; // there is none: the digits alone
    const Case cases[] = {
        {"N1", -1234567, "12.34.567,0-"},
        {"#,##0.0", 1234567, "12.34.567,0"},
        {"C0", 1234567, "1234,567 €"},
        {"P0", -1, "100"},
    };
    Check(cases, info);
}

TEST(Format, FillsWhatItCanAndSaysWhetherThatWasAll)
{
    // A positive width aligns to the right and a negative one to the left, and a format given to a
    // text argument is ignored. If anything can't be filled, the whole format is appended
    // unchanged, even where some placeholders were good.
    const struct
    {
        std::string_view format, text;
        bool isFilled;
    } cases[] = {
        {"{1}-{0:00}%", "汉-07%", true},
        {"[{0,3}|{0,-3}|{1,3}]", "[  7|7  |  汉]", true},
        {"{{{0}}}", "{7}", true},
        {"{0:F1}{1:F1}", "7.0汉", true},
        {"{2} {0", "{2} {0", false},
        {"{0:Q} }", "{0:Q} }", false},
        {"{-1}{0,x}{0;1}{}", "{-1}{0,x}{0;1}{}", false},
    };
    const FormatArg args[] = {7, "汉"};
    for (const auto& [format, text, isFilled] : cases) {
        std::string out;
        EXPECT_EQ(AppendFormat(out, format, args), isFilled) << format;
        EXPECT_EQ(out, text);
    }
}

TEST(ZString, IsRewrittenInPlace)
{
    ZString text(40);
    text.Append("once and for all, a long text");
    const char* storage = text.ToString().data();
    // The last append may take two units, but the second would split the emoji, so only the first
    // character goes in.
    text.Reset("汉字😀").Append(' ').Append(5, "D2").Append(1.5f).Append("name", 2).Append("汉😀", 2);
    EXPECT_EQ(text.ToString(), "汉字😀 051.5na汉");
    EXPECT_EQ(text.ToString().data(), storage);
    // Lengths count UTF-16 units, so the emoji is two of the thirteen.
    EXPECT_EQ(text.Length(), 13);
    text.SetLength(3); // the half of a character doesn't stay
    EXPECT_EQ(text.ToString(), "汉字");

    // Only two units are left after the cut, and SetLength can't lengthen a text. Each failed call
    // below leaves the text as it was.
    EXPECT_THROW(text.SetLength(3), OutOfRange);
    EXPECT_THROW(text.Append("a", -1), InvalidArgument);
    EXPECT_THROW(text.Append(1, "Q2"), FormatError);
    EXPECT_EQ(text.ToString(), "汉字");
}

TEST(ZString, JoinsNumbers)
{
    EXPECT_EQ(ArrayToString(std::vector{1, -2, 3}, ",").ToString(), "1,-2,3");
    EXPECT_EQ(ArrayToString({}, ",").ToString(), "");
}

} // namespace
} // namespace zolt
