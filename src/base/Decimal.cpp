#include "base/Decimal.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>

namespace zolt {

Decimal::Decimal(uint64_t magnitude, bool negative) : isNegative(negative)
{
    count = point = static_cast<int>(std::to_chars(digits, std::end(digits), magnitude).ptr - digits);
    Tidy();
}

Decimal::Decimal(double value, int precision) : isNegative(std::signbit(value))
{
    // 17 digits first: a number just below a half then still counts as one.
    constexpr int kDigits = 17;
    char text[32]; // d.dddddddddddddddde±dd
    const char* end =
        std::to_chars(text, std::end(text), std::abs(value), std::chars_format::scientific, kDigits - 1).ptr;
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

void Decimal::Tidy()
{
    while (count > 0 && digits[count - 1] == '0')
        --count;
    if (count > 0) return;
    point = 0;
    isNegative = false;
}

} // namespace zolt
