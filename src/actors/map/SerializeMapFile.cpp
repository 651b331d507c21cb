#include "actors/map/SerializeMapFile.h"

#include "base/math/Bytes.h"
#include "base/text/Format.h"
#include "feed/records/ByteReader.h"

namespace zolt {

namespace {

/// The number of values of a section, which has `more` values than cells along each side. Negative counts
/// return a number that is too large for any file.
uint64_t ValueCount(int countX, int countY, uint64_t more)
{
    if (countX < 0 || countY < 0) return UINT64_MAX;
    return (static_cast<uint64_t>(countX) + more) * (static_cast<uint64_t>(countY) + more);
}

template<class... Numbers>
void Put(std::string& file, Numbers... numbers)
{
    (std::ranges::copy(BitConverter::GetBytes(numbers), std::back_inserter(file)), ...);
}

void WriteNavigate(std::string& file, const MapNavigation& ground)
{
    if (ground.heights.size() != ValueCount(ground.countX, ground.countY, 1))
        throw InvalidArgument("the heights of a map don't fit its counts");
    Put(file, ground.origin, ground.cellSize, ground.countX, ground.countY);
    for (const float height : ground.heights)
        Put(file, height);
}

void WriteMapData(std::string& file, const MapGrid& grid)
{
    if (grid.cells.size() != ValueCount(grid.countX, grid.countY, 0))
        throw InvalidArgument("the cells of a map don't fit its counts");
    Put(file, grid.origin, grid.cellSize, grid.countX, grid.countY, static_cast<int32_t>(grid.cells.size()));
    file.append(grid.cells.begin(), grid.cells.end());
}

/// Allocates a section's values, after checking that the file has them.
template<class Value>
std::vector<Value> RoomFor(const ByteReader& file, uint64_t count, std::string_view section)
{
    if (!file.IsOk() || count > file.Left() / sizeof(Value))
        throw FormatError(Format("map file: the {0} section is cut off, or its counts are wrong", section));
    return std::vector<Value>(count);
}

MapNavigation ReadNavigate(ByteReader& file)
{
    MapNavigation ground;
    file.F32(ground.origin.x, ground.origin.y, ground.origin.z, ground.cellSize.x, ground.cellSize.y);
    file.I32(ground.countX, ground.countY);
    ground.heights = RoomFor<float>(file, ValueCount(ground.countX, ground.countY, 1), "navigation");
    for (float& height : ground.heights)
        file.F32(height);
    return ground;
}

MapGrid ReadOther(ByteReader& file, std::string_view section)
{
    MapGrid grid;
    int product = 0;
    file.F32(grid.origin.x, grid.origin.y, grid.origin.z, grid.cellSize);
    file.I32(grid.countX, grid.countY, product);
    grid.cells = RoomFor<uint8_t>(file, ValueCount(grid.countX, grid.countY, 0), section);
    for (uint8_t& cell : grid.cells)
        file.U8(cell);
    return grid;
}

} // namespace

std::string SerializeMapFile::Write(const MapFile& map)
{
    std::string file;
    Put(file, kVersion);
    WriteNavigate(file, map.navigation);
    for (const MapGrid* grid : {&map.block, &map.grass, &map.level})
        WriteMapData(file, *grid);
    return file;
}

MapFile SerializeMapFile::Read(std::string_view bytes)
{
    ByteReader file({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
    uint8_t version = 0;
    file.U8(version);
    return {ReadNavigate(file), ReadOther(file, "block"), ReadOther(file, "grass"), ReadOther(file, "level")};
}

} // namespace zolt
