#include "base/text/NumberText.h"

#include "base/text/Decimal.h"
#include "base/text/NumberPattern.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cmath>
#include <span>

namespace zolt {

namespace {

constexpr char kPattern = '0'; // stands for the letter when the format is a pattern

struct NumberFormat
{
    char letter = 'G';
    bool isUpper = true;
    int precision = -1;
};

NumberFormat ReadFormat(std::string_view text)
{
    if (text.empty()) return {};
    NumberFormat format;
    format.isUpper = text[0] < 'a';
    format.letter = static_cast<char>(format.isUpper ? text[0] : text[0] - 'a' + 'A');
    if (format.letter < 'A' || format.letter > 'Z') return {.letter = kPattern};
    if (text.size() == 1) return format;

    const char* end = text.data() + text.size();
    const auto read = std::from_chars(text.data() + 1, end, format.precision);
    const bool isPrecision = read.ec == std::errc() && read.ptr == end && text[1] != '-';
    return isPrecision && format.precision <= 99 ? format : NumberFormat{.letter = kPattern};
}

void AppendSign(std::string& out, const Decimal& value, const ZNumberFormatInfo& info)
{
    if (value.isNegative) out += info.negativeSign;
}

void AppendInteger(std::string& out, const Decimal& value, int digits = 1)
{
    for (int left = std::max(value.point, digits); left > 0; --left)
        out += value.Digit(value.point - left);
}

void AppendGrouped(std::string& out, const Decimal& value, const NumberStyle& style)
{
    for (int left = std::max(value.point, 1); left > 0;) {
        out += value.Digit(value.point - left--);
        if (style.IsGroupStart(left)) out += style.groupSeparator;
    }
}

void AppendDecimals(std::string& out, const Decimal& value, int decimals, const NumberStyle& style)
{
    if (decimals <= 0) return;
    out += style.decimalSeparator;
    for (int i = 0; i < decimals; ++i)
        out += value.Digit(value.point + i);
}

void AppendExponential(std::string& out, Decimal value, int decimals, bool isUpper, int exponentDigits,
                       const ZNumberFormatInfo& info)
{
    const int exponent = value.IsZero() ? 0 : value.point - 1;
    value.Shift(-exponent);
    AppendSign(out, value, info);
    AppendInteger(out, value);
    AppendDecimals(out, value, decimals, info.number);
    out += isUpper ? 'E' : 'e';
    out += exponent < 0 ? info.negativeSign : info.positiveSign;
    AppendZeroFilled(out, std::abs(exponent), exponentDigits);
}

void AppendGeneral(std::string& out, Decimal value, int precision, bool isUpper,
                   const ZNumberFormatInfo& info)
{
    value.Round(precision);
    if (value.point > precision || value.point < -3)
        return AppendExponential(out, value, value.count - 1, isUpper, 2, info);
    AppendSign(out, value, info);
    AppendInteger(out, value);
    AppendDecimals(out, value, value.count - value.point, info.number);
}

void AppendFixed(std::string& out, Decimal value, int precision, const ZNumberFormatInfo& info)
{
    const int decimals = precision < 0 ? info.number.decimalDigits : precision;
    value.RoundDecimals(decimals);
    AppendSign(out, value, info);
    AppendInteger(out, value);
    AppendDecimals(out, value, decimals, info.number);
}

// In these patterns n stands for the digits, $ for the style's symbol and - for the negative sign.
using Patterns = std::span<const std::string_view>;
constexpr std::string_view kNegativeNumber[] = {"(n)", "-n", "- n", "n-", "n -"};
constexpr std::string_view kPositiveCurrency[] = {"$n", "n$", "$ n", "n $"};
constexpr std::string_view kNegativeCurrency[] = {"($n)", "-$n",  "$-n",   "$n-",  "(n$)", "-n$",
                                                  "n-$",  "n$-",  "-n $",  "-$ n", "n $-", "$ n-",
                                                  "$ -n", "n- $", "($ n)", "(n $)"};
constexpr std::string_view kPositivePercent[] = {"n $", "n$", "$n"};
constexpr std::string_view kNegativePercent[] = {"-n $", "-n$", "-$n"};

void AppendStyled(std::string& out, Decimal value, int precision, const NumberStyle& style, Patterns positive,
                  Patterns negative, const ZNumberFormatInfo& info)
{
    const int decimals = precision < 0 ? style.decimalDigits : precision;
    value.RoundDecimals(decimals);
    const Patterns patterns = value.isNegative ? negative : positive;
    const auto chosen = static_cast<size_t>(value.isNegative ? style.negativePattern : style.positivePattern);
    for (const char c : chosen < patterns.size() ? patterns[chosen] : "n") {
        if (c == 'n') {
            AppendGrouped(out, value, style);
            AppendDecimals(out, value, decimals, style);
        } else if (c == '-') {
            out += info.negativeSign;
        } else if (c == '$') {
            out += style.symbol;
        } else {
            out += c;
        }
    }
}

void AppendHexadecimal(std::string& out, const Number& number, int precision, bool isUpper)
{
    const std::string_view digits = isUpper ? "0123456789ABCDEF" : "0123456789abcdef";
    const uint64_t mask = ~uint64_t{0} >> (64 - 8 * number.bytes);
    const uint64_t bits = (number.isNegative ? 0 - number.magnitude : number.magnitude) & mask;
    const int needed = (std::bit_width(bits) + 3) / 4;
    for (int left = std::max({needed, precision, 1}); left > 0; --left)
        out += left > 16 ? '0' : digits[bits >> 4 * (left - 1) & 15];
}

Decimal ToDecimal(const Number& number, const NumberFormat& format)
{
    if (number.bytes > 0) return Decimal(number.magnitude, number.isNegative);
    int digits = 0;
    if (format.letter == 'G') digits = format.precision;
    if (format.letter == 'E') digits = format.precision + 1;
    return Decimal(number.real, std::clamp<int>(digits, number.digits, number.digits + 2));
}

} // namespace

bool NumberStyle::IsGroupStart(int digits) const
{
    size_t group = 0;
    while (digits > 0 && !groupSizes.empty()) {
        const int size = groupSizes[std::min(group++, groupSizes.size() - 1)];
        if (size <= 0) return false;
        digits -= size;
        if (digits == 0) return true;
    }
    return false;
}

const ZNumberFormatInfo& ZNumberFormatInfo::Invariant()
{
    static const ZNumberFormatInfo info;
    return info;
}

bool AppendNumber(std::string& out, const Number& number, std::string_view text,
                  const ZNumberFormatInfo& info)
{
    const bool isWhole = number.bytes > 0;
    if (!isWhole && !std::isfinite(number.real)) {
        out += std::isnan(number.real) ? info.nanSymbol
               : number.real < 0       ? info.negativeInfinitySymbol
                                       : info.positiveInfinitySymbol;
        return true;
    }

    const NumberFormat format = ReadFormat(text);
    const int precision = format.precision;
    Decimal value = ToDecimal(number, format);
    switch (format.letter) {
    case 'C':
        AppendStyled(out, value, precision, info.currency, kPositiveCurrency, kNegativeCurrency, info);
        return true;
    case 'D':
        if (!isWhole) return false;
        AppendSign(out, value, info);
        AppendInteger(out, value, std::max(precision, 1));
        return true;
    case 'E': {
        const int decimals = precision < 0 ? 6 : precision;
        value.Round(decimals + 1);
        AppendExponential(out, value, decimals, format.isUpper, 3, info);
        return true;
    }
    case 'F':
        AppendFixed(out, value, precision, info);
        return true;
    case 'G':
        AppendGeneral(out, value, precision > 0 ? precision : number.digits, format.isUpper, info);
        return true;
    case 'N':
        AppendStyled(out, value, precision, info.number, {}, kNegativeNumber, info);
        return true;
    case 'P':
        value.Shift(2);
        AppendStyled(out, value, precision, info.percent, kPositivePercent, kNegativePercent, info);
        return true;
    case 'X':
        if (isWhole) AppendHexadecimal(out, number, precision, format.isUpper);
        return isWhole;
    case kPattern:
        AppendPattern(out, value, text, info);
        return true;
    default:
        return false;
    }
}

bool AppendNumber(std::string& out, const Number& number, std::string_view format)
{
    if (number.bytes == 0 || !format.empty())
        return AppendNumber(out, number, format, ZNumberFormatInfo::Invariant());

    // A short way for counters and clocks, which are written every frame.
    if (number.isNegative) out += '-';
    const size_t start = out.size();
    const size_t mostDigits = number.bytes > 4 ? 20 : 10;
    out.resize(start + mostDigits);
    char* digits = out.data() + start;
    const char* end = std::to_chars(digits, digits + mostDigits, number.magnitude).ptr;
    out.resize(static_cast<size_t>(end - out.data()));
    return true;
}

} // namespace zolt
