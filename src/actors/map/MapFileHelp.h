#pragma once

#include "actors/map/PListTexture.h"
#include "actors/map/SerializeMapFile.h"
#include "base/Singleton.h"
#include "host/art/Mesh.h"
#include "host/scene/Node.h"

namespace zolt {

/// Creates meshes that show the grids of a map, from the map's origin.
struct PlaneMeshs
{
    static constexpr std::string_view kAtlas =
        "Q7TOOLS/TextrueConfig"; // its sprites are named after the cells' bytes

    static std::shared_ptr<host::Mesh> CreatePlaneMesh(const MapNavigation& ground);
    /// Each cell has four vertices. A cell without a sprite for its byte shows the corner of the atlas.
    static std::shared_ptr<host::Mesh> CreatePlaneMesh(const MapGrid& grid, const PListTexture& atlas);
    /// Uses the same sprite for all cells.
    static std::shared_ptr<host::Mesh> CreatePlaneMesh(const MapGrid& grid, const PUVRect& sprite);
};

/// The map file for the developers' tools. The game itself gets the ground from the match library.
class MapFileHelp : public Singleton<MapFileHelp>, public Living
{
public:
    const MapFile& Map() const { return m_map; }

    /// Throws a FormatError, and keeps the old map, if the bytes aren't a map file.
    void ReadMapData(std::string_view bytes) { m_map = SerializeMapFile::Read(bytes); }
    /// Loads the file for a scene's name: from any folder below "Map/", or from the top of the store. Returns
    /// false when there is none.
    bool LoadMapFileForEdit(std::string_view scene);
    /// Loads the file in the background, from the top of the store. Only the last request counts.
    void LoadMapFile(std::string_view scene);

    // These return null for a section without cells.
    std::shared_ptr<host::Mesh> GenerateNavigationDebugMesh() const;
    std::shared_ptr<host::Mesh> GenerateBlockDebugMesh() const { return CellMesh(m_map.block); }
    std::shared_ptr<host::Mesh> GenerteLevelMesh() const { return CellMesh(m_map.level); }

private:
    static std::shared_ptr<host::Mesh> CellMesh(const MapGrid& grid);

    MapFile m_map;
    std::string m_awaitedScene;
};

/// The grids of a map for the map's authors.
class MapInfo : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int LengthSegment = 0;
    int WidthSegment = 0;
    float ChunkSize = 0;
    std::vector<uint8_t> Block, GlassData, LevelData, Sightdata;
};

} // namespace zolt
