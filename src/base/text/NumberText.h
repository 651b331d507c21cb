#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace zolt {

/// How one kind of number is written.
struct NumberStyle
{
    int decimalDigits = 2;
    std::string decimalSeparator = ".";
    std::string groupSeparator = ",";
    std::vector<int> groupSizes{3}; // from the point to the left; the last one repeats, 0 ends the grouping
    int positivePattern = 0;
    int negativePattern = 0;
    std::string symbol{};

    /// Whether there is a group separator before the last so many integer digits.
    bool IsGroupStart(int digits) const;
};

/// The signs, symbols and patterns of a culture. The defaults are those that hold everywhere.
struct ZNumberFormatInfo
{
    NumberStyle number{.negativePattern = 1};
    NumberStyle currency{.symbol = "$"};
    NumberStyle percent{.symbol = "%"};
    std::string perMilleSymbol = "‰";
    std::string nanSymbol = "NaN";
    std::string negativeInfinitySymbol = "-Infinity";
    std::string positiveInfinitySymbol = "Infinity";
    std::string negativeSign = "-";
    std::string positiveSign = "+";

    static const ZNumberFormatInfo& Invariant();
};

/// A number of any type that is to be written as text.
struct Number
{
    template<std::signed_integral T>
    Number(T value)
        : bytes(sizeof(T)), isNegative(value < 0),
          magnitude(value < 0 ? 0 - static_cast<uint64_t>(value) : static_cast<uint64_t>(value))
    {
    }
    template<std::unsigned_integral T>
    Number(T value) : bytes(sizeof(T)), magnitude(value)
    {
    }
    Number(float value) : digits(7), real(value) {}
    Number(double value) : digits(15), real(value) {}

    uint8_t bytes = 0;   // size of an integer type, 0 for all others
    uint8_t digits = 20; // significant digits of the type
    bool isNegative = false;
    union {
        uint64_t magnitude;
        double real;
    };
};

/// Appends a number. The format is one of the letters C, D, E, F, G, N, P and X with up to two digits of
/// precision, or a pattern such as "#,##0.00;(0)"; empty is the plain form, in which a float has 7 digits.
/// Returns false, and appends nothing, when the number has no such format.
bool AppendNumber(std::string& out, const Number& number, std::string_view format = {});
bool AppendNumber(std::string& out, const Number& number, std::string_view format,
                  const ZNumberFormatInfo& info);

} // namespace zolt
