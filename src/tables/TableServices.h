#pragma once

#include "base/Singleton.h"

#include <cstdint>
#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <string_view>

namespace zolt {

struct MapKind
{
    uint32_t type = 0;     // E_MAPINFOTABLE_TYPE
    uint32_t raceType = 0; // E_MAPINFOTABLE_RACEMAPTYPE
};

/// Returns the content of a file in the resource store, or nothing when there is no such file.
std::optional<std::string> ReadTableAsset(const std::string& path);

/// Functions that the tables need from the floors above them, which set them at the start.
struct TableServices : Singleton<TableServices>
{
    std::function<std::optional<std::string>(const std::string& path)> readFile = ReadTableAsset;
    std::function<MapKind()> currentMap = [] { return MapKind(); };
    /// Sets the font of the bars and names over units.
    std::function<void(std::string_view font)> setWorldFont = [](auto) {};
    /// The range from which the description of a skill says that it reaches the whole map.
    std::function<float()> wholeMapDistance = [] { return std::numeric_limits<float>::infinity(); };
};

} // namespace zolt
