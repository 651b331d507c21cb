#pragma once

#include "base/Error.h"

#include <charconv>
#include <cmath>
#include <optional>
#include <string_view>

namespace zolt {

/// Reads a decimal number, with optional blanks around it and a sign where the type has one. Returns nothing
/// when the text has anything else or the number doesn't fit.
template<class T>
std::optional<T> ParseNumber(std::string_view text)
{
    constexpr std::string_view kBlanks = " \t\r\n";
    const size_t first = text.find_first_not_of(kBlanks);
    if (first == text.npos) return std::nullopt;
    text = text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
    if (text.size() > 1 && text[0] == '+' && text[1] != '-') text.remove_prefix(1);

    T value;
    const auto end = text.data() + text.size();
    const auto result = std::from_chars(text.data(), end, value);
    if (result.ec != std::errc() || result.ptr != end) return std::nullopt;
    if constexpr (std::is_floating_point_v<T>)
        if (!std::isfinite(value)) return std::nullopt;
    return value;
}

/// The same, but throws when there is no number.
template<class T>
T NumberIn(std::string_view text)
{
    const std::optional<T> value = ParseNumber<T>(text);
    if (!value) throw FormatError("not a number: \"" + std::string(text) + "\"");
    return *value;
}

} // namespace zolt
