#pragma once

#include "actors/map/PListTexture.h"
#include "actors/map/SerializeMapFile.h"
#include "base/Singleton.h"
#include "host/art/Mesh.h"
#include "host/scene/Node.h"

namespace zolt {

/// Meshes that show the grids of a map, from its origin.
struct PlaneMeshes
{
    static constexpr std::string_view kAtlas =
        "Q7TOOLS/TextrueConfig"; // its sprites are named by the cells' bytes

    static std::shared_ptr<host::Mesh> CreatePlaneMesh(const MapNavigation& ground);
    /// Four vertices a cell. One whose byte has no sprite shows the atlas's corner.
    static std::shared_ptr<host::Mesh> CreatePlaneMesh(const MapGrid& grid, const PListTexture& atlas);
    /// With one sprite for all cells.
    static std::shared_ptr<host::Mesh> CreatePlaneMesh(const MapGrid& grid, const UVRect& sprite);
};

/// The map file that tools look at. The game itself asks the match library about the ground.
class MapFileHelp : public Singleton<MapFileHelp>, public Living
{
public:
    const MapFile& Map() const { return m_map; }

    /// Throws a FormatError, and keeps what it had, for bytes that are no map file.
    void ReadMapData(std::string_view bytes) { m_map = SerializeMapFile::Read(bytes); }
    /// By the name of the scene: from any folder below "Map/", or from the top of the store. False when there
    /// is none.
    bool LoadMapFileForEdit(std::string_view scene);
    /// In the background, from the top of the store. The last one asked for counts.
    void LoadMapFile(std::string_view scene);

    // Null for a section without cells.
    std::shared_ptr<host::Mesh> GenerateNavigationDebugMesh() const;
    std::shared_ptr<host::Mesh> GenerateBlockDebugMesh() const { return CellMesh(m_map.block); }
    std::shared_ptr<host::Mesh> GenerateGrassDebugMesh() const { return CellMesh(m_map.grass); }
    std::shared_ptr<host::Mesh> GenerateLevelMesh() const { return CellMesh(m_map.level); }

private:
    static std::shared_ptr<host::Mesh> CellMesh(const MapGrid& grid);

    MapFile m_map;
    std::string m_awaitedScene;
};

/// The grids of a map while its makers work on them.
class MapInfo : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int LengthSegment = 0;
    int WidthSegment = 0;
    float ChunkSize = 0;
    std::vector<uint8_t> Block, GlassData, LevelData, SightData;
};

} // namespace zolt
