#pragma once

#include "base/math/Geometry.h"

#include <cstdint>
#include <string>
#include <vector>

namespace zolt {

/// The heights of the ground at the corners of its cells, row by row.
struct MapNavigation
{
    Vector3 origin;
    Vector2 cellSize;
    int countX = 0, countY = 0; // the number of cells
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

/// The map tool's data about a scene. The name of the file is the scene's name with "map" appended.
struct MapFile
{
    MapNavigation navigation;
    MapGrid block, grass, level;

    bool operator==(const MapFile&) const = default;
};

/// Reads and writes the file: a version byte, then the four sections as little-endian numbers without
/// padding.
struct SerializeMapFile
{
    static constexpr uint8_t kVersion = 1;

    /// Throws when the size of a section doesn't match its counts.
    static std::string Write(const MapFile& map);
    /// Reads any version, and ignores bytes after the last section. Throws a FormatError with the name of a
    /// section that is too short or has impossible counts.
    static MapFile Read(std::string_view bytes);
};

} // namespace zolt
