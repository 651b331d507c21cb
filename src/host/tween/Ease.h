#pragma once

#include <span>
#include <string_view>

namespace zolt::host {

/// How a change speeds up and slows down: In begins slowly, Out ends slowly. Scripts and tables use the
/// numbers.
enum class Ease
{
    Default, // OutQuad
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce
};
std::span<const std::string_view> NamesOf(Ease);

/// The share of the change that is done after a share of the time. Both go from 0 to 1; in between some
/// curves go beyond that range.
float Eased(Ease ease, float share);

} // namespace zolt::host
