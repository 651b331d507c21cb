#include "actors/map/MapFileHelp.h"

#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "host/store/Files.h"

#include <filesystem>

namespace zolt {

namespace {

/// Adds two triangles. `corner` is the corner with the lowest index, in a mesh with rowLength vertices per
/// row.
void AddQuad(host::Mesh& mesh, int corner, int rowLength)
{
    const auto first = static_cast<uint32_t>(corner);
    const uint32_t above = first + static_cast<uint32_t>(rowLength);
    mesh.groups.resize(1);
    mesh.groups[0].insert(mesh.groups[0].end(), {first, above, first + 1, above, above + 1, first + 1});
}

template<class SpriteOf>
std::shared_ptr<host::Mesh> MakeCellMesh(const MapGrid& grid, SpriteOf spriteOf)
{
    const auto mesh = std::make_shared<host::Mesh>();
    const int rowLength = 2 * grid.countX;
    mesh->vertices.reserve(4 * grid.cells.size());
    for (int v = 0; v < 2 * grid.countY; ++v) {
        for (int h = 0; h < rowLength; ++h) {
            const PUVRect sprite = spriteOf(static_cast<size_t>(grid.countX * (v / 2) + h / 2));
            host::MeshVertex& vertex = mesh->vertices.emplace_back();
            vertex.position =
                Vector3{static_cast<float>((h + 1) / 2), 0, static_cast<float>((v + 1) / 2)} * grid.cellSize;
            vertex.normal = {0, 1, 0};
            vertex.uv = {h % 2 == 0 ? sprite.LB.x : sprite.RB.x,
                         1 - (v % 2 == 0 ? sprite.LB.y : sprite.LT.y)};
            vertex.tangent = {1, 0, 0, -1};
            if (v % 2 == 0 && h % 2 == 0) AddQuad(*mesh, v * rowLength + h, rowLength);
        }
    }
    mesh->UpdateBounds();
    return mesh;
}

} // namespace

std::shared_ptr<host::Mesh> PlaneMeshs::CreatePlaneMesh(const MapNavigation& ground)
{
    const auto mesh = std::make_shared<host::Mesh>();
    const float size = ground.cellSize.y;
    for (int row = 0; row <= ground.countY; ++row) {
        for (int column = 0; column <= ground.countX; ++column) {
            const size_t corner = mesh->vertices.size();
            const float height = corner < ground.heights.size() ? ground.heights[corner] : 0;
            mesh->vertices.emplace_back().position = {size * static_cast<float>(column), height,
                                                      size * static_cast<float>(row)};
            if (row < ground.countY && column < ground.countX)
                AddQuad(*mesh, static_cast<int>(corner), ground.countX + 1);
        }
    }
    mesh->UpdateNormals();
    mesh->UpdateBounds();
    return mesh;
}

std::shared_ptr<host::Mesh> PlaneMeshs::CreatePlaneMesh(const MapGrid& grid, const PListTexture& atlas)
{
    std::array<PUVRect, 256> sprites;
    for (size_t value = 0; value < sprites.size(); ++value)
        sprites[value] = atlas.GetTextureUV(std::to_string(value)).value_or(PUVRect());
    return MakeCellMesh(grid, [&](size_t cell) { return sprites[grid.cells.at(cell)]; });
}

std::shared_ptr<host::Mesh> PlaneMeshs::CreatePlaneMesh(const MapGrid& grid, const PUVRect& sprite)
{
    return MakeCellMesh(grid, [&sprite](size_t) { return sprite; });
}

bool MapFileHelp::LoadMapFileForEdit(std::string_view scene)
{
    namespace fs = std::filesystem;
    std::string name = Format("{0}map", scene);
    const fs::path store = fs::path(host::Files::data) / "Resources";
    std::error_code isMissing;
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(store / "Map", isMissing)) {
        if (file.path().filename() != name + ".bytes") continue;
        name = file.path().lexically_relative(store).replace_extension().generic_string();
        Q7Debug::Log(name);
        break;
    }
    const auto file = GameResource::LoadConfigFile(name);
    if (file) ReadMapData(file->bytes);
    return file != nullptr;
}

void MapFileHelp::LoadMapFile(std::string_view scene)
{
    m_awaitedScene = scene;
    const auto read = [this, scene = m_awaitedScene](const EventData& event) {
        if (scene == m_awaitedScene)
            ReadMapData(*need(event.Get<ConfigLoadParameter>(), "a map file").Content.Bytes());
    };
    GameResource::LoadConfigFileAsync(m_awaitedScene + "map", {this, read});
}

std::shared_ptr<host::Mesh> MapFileHelp::GenerateNavigationDebugMesh() const
{
    const MapNavigation& ground = m_map.navigation;
    const bool isEmpty = ground.cellSize.y == 0 || ground.countX == 0 || ground.countY == 0;
    return isEmpty ? nullptr : PlaneMeshs::CreatePlaneMesh(ground);
}

std::shared_ptr<host::Mesh> MapFileHelp::CellMesh(const MapGrid& grid)
{
    if (grid.cellSize == 0 || grid.cells.empty()) return nullptr;
    return PlaneMeshs::CreatePlaneMesh(grid, PListTexture(PlaneMeshs::kAtlas));
}

void MapInfo::Describe(host::ComponentType& type)
{
    type.Add<&MapInfo::LengthSegment>("LengthSegment").Add<&MapInfo::WidthSegment>("WidthSegment");
    type.Add<&MapInfo::ChunkSize>("ChunkSize")
        .Add<&MapInfo::Block>("Block")
        .Add<&MapInfo::GlassData>("GlassData");
    type.Add<&MapInfo::LevelData>("LevelData").Add<&MapInfo::Sightdata>("Sightdata");
}

} // namespace zolt
