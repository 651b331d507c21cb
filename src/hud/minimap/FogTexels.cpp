#include "hud/minimap/FogTexels.h"

#include "base/Error.h"

#include <array>
#include <bit>
#include <cstring>

namespace zolt {

namespace {

constexpr float kClearRadius = 3.75f; // cells
constexpr size_t kRun = 8;            // cells that are processed at once

constexpr size_t kRunBytes = kRun * kFogBytesPerTexel;
/// Aligned, so that no object crosses a cache line.
struct alignas(32) RunOfTexels : std::array<uint8_t, kRunBytes>
{
};

/// The texels of a run, indexed by one bit for each cell that is seen.
constexpr auto kRuns = [] {
    std::array<RunOfTexels, 1 << kRun> runs{};
    for (size_t seen = 0; seen < runs.size(); ++seen)
        for (size_t cell = 0; cell < kRun; ++cell)
            runs[seen][cell * kFogBytesPerTexel] = seen >> cell & 1 ? 0 : kFogged;
    return runs;
}();

/// One bit for each of eight bytes that isn't 0.
size_t SeenBits(const uint8_t* vision)
{
    static_assert(std::endian::native == std::endian::little);
    constexpr uint64_t kLowBits = 0x7F7F7F7F7F7F7F7F;
    constexpr uint64_t kGathersTopBits = 0x0002040810204081;
    uint64_t bytes;
    std::memcpy(&bytes, vision, sizeof bytes);
    const uint64_t topBits = (((bytes & kLowBits) + kLowBits) | bytes) & ~kLowBits;
    return topBits * kGathersTopBits >> 56;
}

void BuildRow(const uint8_t* vision, size_t width, uint8_t* texels)
{
    size_t cell = 0;
    for (; cell + kRun <= width; cell += kRun)
        std::memcpy(texels + cell * kFogBytesPerTexel, &kRuns[SeenBits(vision + cell)], kRunBytes);
    for (; cell < width; ++cell)
        std::memcpy(texels + cell * kFogBytesPerTexel, &kRuns[vision[cell] != 0], kFogBytesPerTexel);
}

size_t FirstByteOf(const FogGrid& grid, int column, int row)
{
    return static_cast<size_t>(grid.width * (grid.height - 1 - row) + column) * kFogBytesPerTexel;
}

void ClearDisc(const FogGrid& grid, std::span<uint8_t> texels)
{
    constexpr int kReach = static_cast<int>(kClearRadius);
    for (int dy = -kReach; dy <= kReach; ++dy) {
        for (int dx = -kReach; dx <= kReach; ++dx) {
            const int column = grid.ownColumn + dx, row = grid.ownRow + dy;
            const bool isOnGrid = column >= 0 && column < grid.width && row >= 0 && row < grid.height;
            if (isOnGrid && static_cast<float>(dx * dx + dy * dy) <= kClearRadius * kClearRadius)
                texels[FirstByteOf(grid, column, row)] = 0;
        }
    }
}

} // namespace

void BuildFogTexels(const FogGrid& grid, std::span<const uint8_t> vision, std::span<uint8_t> texels)
{
    const auto width = static_cast<size_t>(grid.width);
    const size_t cells = width * static_cast<size_t>(grid.height);
    if (vision.size() < cells || texels.size() != cells * kFogBytesPerTexel)
        throw InvalidArgument("the fog's buffers don't fit its grid");

    for (int row = 0; row < grid.height; ++row)
        BuildRow(&vision[static_cast<size_t>(row) * width], width, &texels[FirstByteOf(grid, 0, row)]);
    ClearDisc(grid, texels);
}

} // namespace zolt
