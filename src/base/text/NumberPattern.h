#pragma once

#include "base/text/Decimal.h"
#include "base/text/NumberText.h"

namespace zolt {

/// Appends a number by a pattern of digit places and other characters: "0" is a digit that is
/// always there, "#" one that is there when needed, "," groups or, behind the last place, divides
/// by 1000, "%" and "‰" multiply, "E+00" asks for an exponent. Quotes and "\" protect other
/// text, ";" parts the patterns for positive numbers, negative ones and zero.
void AppendPattern(std::string& out, Decimal value, std::string_view pattern, const ZNumberFormatInfo& info);

/// Appends a number with zeros in front up to so many digits.
void AppendZeroFilled(std::string& out, int magnitude, int digits);

} // namespace zolt
