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

/// The whole file at a path of the resource store, if there is one.
std::optional<std::string> ReadTableAsset(const std::string& path);

/// What the tables ask of the floors above them.
struct TableServices : Singleton<TableServices>
{
    std::function<std::optional<std::string>(const std::string& path)> readFile = ReadTableAsset;
    std::function<MapKind()> currentMap = [] { return MapKind(); };
    /// Sets the font of the bars and names over units.
    std::function<void(std::string_view font)> setWorldFont = [](auto) {};
    /// From which a skill's range counts as the whole map.
    std::function<float()> wholeMapDistance = [] { return std::numeric_limits<float>::infinity(); };
};

} // namespace zolt
