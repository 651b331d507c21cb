#pragma once

#include <cstdint>
#include <span>

namespace zolt {

constexpr int kFogBytesPerTexel = 3; // only the first one is used
constexpr uint8_t kFogged = 115;

/// The grid of a camp's vision, and the cell round which there is never fog.
struct FogGrid
{
    int width = 0, height = 0;
    int ownColumn = 0, ownRow = 0;
};

/// Writes fog into every cell whose byte of vision is 0. The first row of the vision becomes the last of the
/// texture. Any thread may call this, since it uses only its arguments.
void BuildFogTexels(const FogGrid& grid, std::span<const uint8_t> vision, std::span<uint8_t> texels);

} // namespace zolt
