#include "base/text/Decimal.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>

namespace zolt {

static constexpr double kTens[] = {1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11, 1e12};

Decimal::Decimal(uint64_t magnitude, bool negative) : isNegative(negative) { SetWhole(magnitude); }

Decimal::Decimal(double value, int precision) : isNegative(std::signbit(value))
{
    value = std::abs(value);
    // A float of everyday size has so few bits that scaling it to a whole number is exact.
    if (precision == 7 && value >= 1e-5 && value < 1e17) {
        int scale = 0;
        while (value * kTens[scale + 1] < 1e7)
            ++scale;
        value *= kTens[scale];
        const auto whole = static_cast<uint64_t>(value);
        SetWhole(whole + (value - static_cast<double>(whole) >= 0.5));
        point -= scale;
        Round(precision);
        return;
    }

    // 17 digits first: a number just below a half then still counts as one.
    constexpr int kDigits = 17;
    char text[32]; // d.dddddddddddddddde±dd
    const char* end =
        std::to_chars(text, std::end(text), value, std::chars_format::scientific, kDigits - 1).ptr;
    digits[0] = text[0];
    std::copy_n(text + 2, kDigits - 1, digits + 1);
    const char* exponent = text + kDigits + 2;
    std::from_chars(exponent + (*exponent == '+'), end, point);
    ++point;
    count = kDigits;
    Round(precision);
    Tidy();
}

void Decimal::Round(int keep)
{
    if (keep >= count) return;
    const bool up = keep >= 0 && digits[keep] >= '5';
    count = std::max(keep, 0);
    if (up) {
        while (count > 0 && digits[count - 1] == '9')
            --count;
        if (count > 0) {
            ++digits[count - 1];
        } else {
            digits[count++] = '1';
            ++point;
        }
    }
    Tidy();
}

void Decimal::SetWhole(uint64_t magnitude)
{
    count = point = static_cast<int>(std::to_chars(digits, std::end(digits), magnitude).ptr - digits);
    Tidy();
}

void Decimal::Tidy()
{
    while (count > 0 && digits[count - 1] == '0')
        --count;
    if (count > 0) return;
    point = 0;
    isNegative = false;
}

} // namespace zolt
