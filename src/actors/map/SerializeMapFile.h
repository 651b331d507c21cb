#pragma once

#include "base/math/Geometry.h"

#include <string>
#include <vector>

namespace zolt {

/// The heights of the ground at the corners of its cells, row by row.
struct MapNavigation
{
    Vector3 origin;
    Vector2 cellSize;
    int countX = 0, countY = 0; // of the cells
    std::vector<float> heights;

    bool operator==(const MapNavigation&) const = default;
};

/// A byte for each cell of the ground, row by row.
struct MapGrid
{
    Vector3 origin;
    float cellSize = 0;
    int countX = 0, countY = 0;
    std::vector<uint8_t> cells;

    bool operator==(const MapGrid&) const = default;
};

/// What the map tool says of a scene. Its file is named after the scene, with "map" behind.
struct MapFile
{
    MapNavigation navigation;
    MapGrid block, grass, level;

    bool operator==(const MapFile&) const = default;
};

/// The file: a version byte, then the four sections in little-endian numbers without padding.
struct SerializeMapFile
{
    static constexpr uint8_t kVersion = 1;

    /// Throws when a section holds other than its counts say.
    static std::string Write(const MapFile& map);
    /// Of any version; what follows the last section is ignored. Throws a FormatError that names the section
    /// that is cut off or whose counts can't be.
    static MapFile Read(std::string_view bytes);
};

} // namespace zolt
