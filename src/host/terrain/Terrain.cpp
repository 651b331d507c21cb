#include "host/terrain/Terrain.h"

#include "host/draw/MeshRenderer.h"
#include "host/scene/Node.h"
#include "host/store/Assets.h"
#include "host/terrain/GroundLook.h"
#include "host/terrain/GroundMeshes.h"

namespace zolt::host {

namespace {

using Plant = Terrain::Plant;

// In squares.
constexpr int kPatch = 6;  // about half as wide as a camera's view
constexpr int kMargin = 6; // beyond the edges, as far as a camera sees

void Show(Node& parent, std::string_view name, Mesh mesh, std::shared_ptr<Material> material,
          bool castsShadows)
{
    if (mesh.vertices.empty()) return;
    mesh.UpdateBounds();
    MeshRenderer& renderer = Node::Create(name, &parent).Add<MeshRenderer>();
    renderer.mesh = std::make_shared<Mesh>(std::move(mesh));
    renderer.SetSharedMaterial(std::move(material));
    renderer.castsShadows = castsShadows;
}

/// For every material that may become the floor's, also that of a theme.
void ShareGroundColors()
{
    Material& shared = Material::Globals();
    shared.Set("_Lane", ground::kLane);
    shared.Set("_Paving", ground::kPaving);
    shared.Set("_Water", ground::kWater);
    shared.Set("_BlueCamp", ground::kBlueCamp);
    shared.Set("_RedCamp", ground::kRedCamp);
    shared.Set("_WaterLine", ground::kWaterLine);
}

Plant PlantOn(const GroundPlan& plan, int column, int row)
{
    const auto chance = [&](int purpose) { return ground::Chance(column, row, 200 + purpose); };
    const Vector2 place = Vector2{static_cast<float>(column) + 0.35f + chance(0) * 0.3f,
                                  static_cast<float>(row) + 0.35f + chance(1) * 0.3f} *
                          GroundPlan::kSquare;
    const bool isLow = !plan.IsRock(column, row + 1) || chance(2) < 0.12f;
    const Plant::Kind low = chance(3) < 0.7f ? Plant::Kind::Bush : Plant::Kind::Boulder;
    const Plant::Kind tall =
        ground::Noise(place, 14) + chance(3) * 0.5f < 0.85f ? Plant::Kind::Fir : Plant::Kind::Tree;
    return {isLow ? low : tall,
            {place.x, ground::kCliffHeight - 0.15f, place.y},
            chance(4) * 360,
            0.8f + chance(5) * 0.4f};
}

} // namespace

void Terrain::Describe(ComponentType& type)
{
    type.Add<&Terrain::plan>("plan").Add<&Terrain::floor>("floor").Add<&Terrain::relief>("relief");
}

void Terrain::OnCreate()
{
    const GroundPlan& ground = need(plan.get(), "plan of a terrain");
    need(floor.get(), "floor of a terrain");
    ShareGroundColors();
    for (int row = -kMargin; row < ground.Rows() + kMargin; row += kPatch)
        for (int column = -kMargin; column < ground.Columns() + kMargin; column += kPatch)
            AddPatch(column, row);
}

void Terrain::AddPatch(int firstColumn, int firstRow)
{
    Mesh floorMesh;
    Mesh reliefMesh;
    for (int row = firstRow; row < firstRow + kPatch; ++row)
        for (int column = firstColumn; column < firstColumn + kPatch; ++column) {
            ground::AddFloor(floorMesh, *plan, column, row);
            ground::AddRelief(reliefMesh, *plan, column, row);
        }
    const bool hasCliffs = !floorMesh.vertices.empty();
    Show(Owner(), "Floor", std::move(floorMesh), floor, false);
    Show(Owner(), "Relief", std::move(reliefMesh), relief, hasCliffs);
}

std::vector<Plant> Terrain::Plants() const
{
    const GroundPlan& ground = need(plan.get(), "plan of a terrain");
    std::vector<Plant> plants;
    for (int row = -kMargin; row < ground.Rows() + kMargin; ++row)
        for (int column = -kMargin; column < ground.Columns() + kMargin; ++column)
            if (ground.IsRock(column, row)) plants.push_back(PlantOn(ground, column, row));
    return plants;
}

void RegisterTerrain()
{
    ComponentType::Register<Terrain>("Terrain");
    Assets::Register<GroundPlan>({".txt"},
                                 [](AssetFile file) { return GroundPlan::Read(file.bytes, file.path); });
}

} // namespace zolt::host
