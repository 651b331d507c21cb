#pragma once

#include "base/text/Decimal.h"
#include "base/text/NumberText.h"

namespace zolt {

/// Appends a number by a pattern of digit places and other characters: "0" is a digit that is always written,
/// "#" one that is written when needed; "," groups digits or, behind the last place, divides by 1000; "%" and
/// "‰" multiply, "E+00" adds an exponent. Quotes and "\" protect other text, ";" separates the patterns for
/// positive numbers, negative ones and zero.
void AppendPattern(std::string& out, Decimal value, std::string_view pattern, const ZNumberFormatInfo& info);

/// Appends a number with zeros in front up to so many digits.
void AppendZeroFilled(std::string& out, int magnitude, int digits);

} // namespace zolt
