#pragma once

#include <concepts>
#include <limits>

namespace zolt {

/// Removes the fraction. A value that doesn't fit becomes the nearest one that does; NaN becomes 0.
template<std::integral T = int, std::floating_point F>
constexpr T toInt(F value)
{
    using Limits = std::numeric_limits<T>;
    if (value != value) return 0;
    if (value <= static_cast<F>(Limits::min())) return Limits::min();
    if (value >= static_cast<F>(Limits::max())) return Limits::max();
    return static_cast<T>(value);
}

/// The nearest int.
constexpr int clampToInt(long long value)
{
    using Limits = std::numeric_limits<int>;
    return value < Limits::min()   ? Limits::min()
           : value > Limits::max() ? Limits::max()
                                   : static_cast<int>(value);
}

/// A share such as a fill or a progress; 0 when the whole isn't above 0.
constexpr float ratio(float part, float whole) { return whole > 0 ? part / whole : 0; }

} // namespace zolt
