#pragma once

#include <cstdint>

namespace zolt {

/// The decimal digits of a number, from which all its texts are made: 0.d1d2d3… × 10^point. The first and the
/// last digit aren't 0; zero itself has no digits, point 0 and no sign.
struct Decimal
{
    bool isNegative = false;
    int point = 0;
    int count = 0;
    char digits[24]; // characters

    Decimal(uint64_t magnitude, bool negative);
    /// A finite number, rounded to so many digits.
    Decimal(double value, int digits);

    bool IsZero() const { return count == 0; }
    /// The digit at an index; '0' before the first and behind the last.
    char Digit(int place) const { return place >= 0 && place < count ? digits[place] : '0'; }

    void Shift(int places) { point += IsZero() ? 0 : places; }
    /// Keeps the first digits; a half rounds away from zero.
    void Round(int keep);
    void RoundDecimals(int decimals) { Round(point + decimals); }

private:
    void SetWhole(uint64_t magnitude);
    void Tidy();
};

} // namespace zolt
