#pragma once

#include <span>
#include <string_view>

namespace zolt {

/// The quality of the graphics. The numbers aren't in the order of quality.
enum class EGameQuality
{
    Low,
    Medium,
    High,
    VeryLow
};

std::span<const std::string_view> NamesOf(EGameQuality);

/// The quality that the player has chosen. Changes are sent as events.
struct QualityControllerMgr
{
    static EGameQuality GetGameQuality();
    static void SetGameQuality(EGameQuality quality);
    static void SetRealShadow(bool isOpen);
};

} // namespace zolt
