#pragma once

#include <span>
#include <string_view>

namespace zolt {

/// How finely the game is shown. The numbers don't follow the quality.
enum class EGameQuality
{
    Low,
    Medium,
    High,
    VeryLow
};

std::span<const std::string_view> NamesOf(EGameQuality);

/// The quality that the player has chosen. What follows it hears of a change by events.
struct QualityControllerMgr
{
    static EGameQuality GetGameQuality();
    static void SetGameQuality(EGameQuality quality);
    static void SetRealShadow(bool isOpen);
};

} // namespace zolt
