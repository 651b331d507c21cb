#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"

#include <cstdint>
#include <functional>
#include <string_view>

namespace zolt {

struct MapInfoTable;

/// The functions of the floors above that sound and statistics call.
struct PlatformServices : Singleton<PlatformServices>
{
    /// The point that the camera looks at: logic centimetres, z up.
    std::function<Vector3()> cameraFocus = [] { return Vector3(); };
    /// The row of the current map, or of the one that is loading; null when there is none.
    std::function<const MapInfoTable*()> mapRow = [] { return nullptr; };
    std::function<uint32_t()> mapTypeId = [] { return 0u; };
    /// Called when a group has loaded a bank for this sound.
    std::function<void(uint32_t sound, std::string_view group, std::string_view event)> onBankLoaded =
        [](uint32_t, std::string_view, std::string_view) {};
};

} // namespace zolt
