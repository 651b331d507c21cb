#pragma once

#include <cstdint>
#include <functional>
#include <limits>
#include <optional>
#include <string>

namespace zolt {

struct MapKind
{
    uint32_t type = 0;     // E_MAPINFOTABLE_TYPE
    uint32_t raceType = 0; // E_MAPINFOTABLE_RACEMAPTYPE
};

/// What the tables need from elsewhere. Files come from the resource store; for the rest the floors
/// above put their functions in at start-up.
struct TableServices
{
    static TableServices& Current();

    /// The whole file at a path of the resource store; nothing when there is none.
    std::function<std::optional<std::string>(const std::string& path)> readFile;
    std::function<MapKind()> currentMap = [] { return MapKind(); };
    /// From which a skill's range counts as the whole map.
    std::function<float()> wholeMapDistance = [] { return std::numeric_limits<float>::infinity(); };
};

} // namespace zolt
