#include "devtools/inspect/FeMapRaceHideObject.h"

#include "actors/map/MapFileHelp.h"
#include "base/Log.h"
#include "core/nodes/Common.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/model/MatchFacts.h"

namespace zolt {

namespace {

using Library = DllInterfaceMgr;

constexpr int kNavigationCell = 64; // logic centimetres
constexpr float kLift = 0.5f;       // metres above the ground

struct Cell
{
    int column, row;
    float x, y; // the position of its centre
    size_t index;
};

/// The values that all cells of one update share.
struct Pass
{
    int camp;
    bool isFirst;
    const uint8_t* grid = nullptr;
};

struct Layer
{
    std::string_view name; // the name of its node
    int cellSize;
    int (*frameOf)(const Cell&, const Pass&);
    bool readsGrid = false;
};

/// The layers in the order of MapLayer.
constexpr Layer kLayers[] = {
    {"ShowUnitVision", 64,
     [](const Cell& cell, const Pass& pass) {
         return Library::GeVisionMgr_IsInSight3(cell.column, cell.row, pass.camp) ? 1 : 0;
     }},
    {"ShowVisionOBData", 64,
     [](const Cell& cell, const Pass&) { return Library::GeVisionMgr_GetLayer(cell.column, cell.row); }},
    {"TerrainLayerData", 128,
     [](const Cell& cell, const Pass&) { return Library::GetMapPointLayer(cell.column, cell.row); }},
    {"TerrainLayerGridData", 32,
     [](const Cell& cell, const Pass& pass) { return pass.grid[cell.index] == 2 ? 2 : 0; }, true},
    {"ShowUnitOBData", 32,
     [](const Cell& cell, const Pass& pass) {
         if (Library::GetMapPathFindOBData(cell.x, cell.y) < 1) return 0;
         return pass.isFirst ? 2 : 3;
     }},
};

template<class Visit>
void ForEachCell(const Layer& layer, int columns, int rows, Visit visit)
{
    const auto centre = [&](int number) {
        return (static_cast<float>(number) + 0.5f) * static_cast<float>(layer.cellSize);
    };
    size_t index = 0;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            visit(Cell{column, row, centre(column), centre(row), index++});
}

/// The corners of a cell: lower left, lower right, upper left, upper right.
std::array<host::MeshVertex*, 4> CornersOf(host::Mesh& mesh, int columns, size_t cell)
{
    const auto across = static_cast<size_t>(columns);
    host::MeshVertex* lower = &mesh.vertices[cell / across * 4 * across + cell % across * 2];
    host::MeshVertex* upper = lower + 2 * across;
    return {lower, lower + 1, upper, upper + 1};
}

/// Creates a flat tile for each cell, all with the same frame.
host::MeshRenderer& LayTiles(const Layer& layer, const MapGrid& grid, const PUVRect& frame)
{
    const auto mesh = PlaneMeshs::CreatePlaneMesh(grid, frame);
    ForEachCell(layer, grid.countX, grid.countY, [&](const Cell& cell) {
        const float height = Library::GetMapPointHeight(cell.x, cell.y) / 100 + kLift;
        for (host::MeshVertex* corner : CornersOf(*mesh, grid.countX, cell.index))
            corner->position.y = height;
    });
    mesh->UpdateBounds();

    auto& tiles = host::Node::Create(layer.name).Add<host::MeshRenderer>();
    tiles.mesh = mesh;
    tiles.castsShadows = false;
    tiles.SetSharedMaterial(Common::ResourceLoad<host::Material>("Q7TOOLS/ToolMaterial"));
    return tiles;
}

const uint8_t* LentGrid(int cells)
{
    void* grid = nullptr;
    return Library::GetMapGridData(&grid, cells) ? static_cast<const uint8_t*>(grid) : nullptr;
}

} // namespace

FeMapRaceHideObject::FeMapRaceHideObject()
{
    guarded("atlas of the map's overlays", [this] {
        const PListTexture atlas(PlaneMeshs::kAtlas);
        for (size_t i = 0; i < m_frames.size(); ++i)
            m_frames[i] = atlas.GetTextureUV(std::to_string(i)).value_or(PUVRect());
    });
}

void FeMapRaceHideObject::ChangeShow(MapLayer layer)
{
    Overlay& overlay = m_overlays.at(static_cast<size_t>(layer));
    overlay.isOn = !overlay.isOn;
    if (overlay.tiles) overlay.tiles->Owner().SetActive(overlay.isOn);
}

void FeMapRaceHideObject::ShowAllData()
{
    for (size_t layer = 0; layer < m_overlays.size(); ++layer)
        ShowData(static_cast<MapLayer>(layer));
}

void FeMapRaceHideObject::ShowData(MapLayer which)
{
    Overlay& overlay = m_overlays.at(static_cast<size_t>(which));
    if (!overlay.isOn) return;
    const Layer& layer = kLayers[static_cast<size_t>(which)];
    const int columns = Library::GetMapNavGridNumWidth() * kNavigationCell / layer.cellSize;
    const int rows = Library::GetMapNavGridNumHeight() * kNavigationCell / layer.cellSize;
    if (columns <= 0 || rows <= 0) return;

    const bool fits = overlay.tiles && overlay.shown.countX == columns && overlay.shown.countY == rows;
    Pass pass{.camp = RaceData().GetSelfCamp(), .isFirst = !fits};
    if (layer.readsGrid && !(pass.grid = LentGrid(columns * rows))) return;

    m_asked.resize(static_cast<size_t>(columns) * static_cast<size_t>(rows));
    ForEachCell(layer, columns, rows, [&](const Cell& cell) {
        const int frame = layer.frameOf(cell, pass);
        m_asked[cell.index] = frame >= 0 && frame < std::ssize(m_frames) ? static_cast<uint8_t>(frame) : 0;
    });
    if (!fits) {
        if (overlay.tiles) overlay.tiles->Owner().Destroy();
        overlay.shown = {{},
                         static_cast<float>(layer.cellSize) / 100,
                         columns,
                         rows,
                         std::vector<uint8_t>(m_asked.size())};
        overlay.tiles = &LayTiles(layer, overlay.shown, m_frames[0]);
    }
    Repaint(overlay);
}

/// Updates only the tiles that differ, because an unchanged mesh needn't be sent to the painter again.
void FeMapRaceHideObject::Repaint(Overlay& overlay) const
{
    if (overlay.shown.cells == m_asked || !overlay.tiles->mesh) return;
    host::Mesh& mesh = *overlay.tiles->mesh;
    for (size_t cell = 0; cell < m_asked.size(); ++cell) {
        if (std::exchange(overlay.shown.cells[cell], m_asked[cell]) == m_asked[cell]) continue;
        const PUVRect& frame = m_frames[m_asked[cell]];
        const Vector2 points[] = {frame.LB, frame.RB, frame.LT, frame.RT};
        const auto corners = CornersOf(mesh, overlay.shown.countX, cell);
        for (size_t i = 0; i < corners.size(); ++i)
            corners[i]->uv = {points[i].x, 1 - points[i].y};
    }
    ++mesh.version;
}

} // namespace zolt
