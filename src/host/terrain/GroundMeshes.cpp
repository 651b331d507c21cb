#include "host/terrain/GroundMeshes.h"

#include "host/art/Solids.h"
#include "host/terrain/GroundLook.h"

#include <array>

namespace zolt::host::ground {

namespace {

using Square = GroundPlan::Square;

/// A corner of the half squares that the ground is made of.
struct Point
{
    int x, y;

    Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    Vector2 Place() const
    {
        return Vector2{static_cast<float>(x), static_cast<float>(y)} * (GroundPlan::kSquare / 2);
    }
    /// A random number from -0.5 to 0.5.
    float Jitter(int purpose) const { return Chance(x, y, purpose) - 0.5f; }
};

/// The corners of a cell from its lowest one, clockwise from above; and for each corner the neighbour beyond
/// the edge that begins there.
constexpr std::array<Point, 4> kCorners{{{0, 0}, {0, 1}, {1, 1}, {1, 0}}};
constexpr std::array<Point, 4> kBeyond{{{-1, 0}, {0, 1}, {1, 0}, {0, -1}}};

bool IsRock(const GroundPlan& plan, Point cell) { return plan.IsRock(cell.x >> 1, cell.y >> 1); }

bool TouchesOpenGround(const GroundPlan& plan, int column, int row)
{
    for (int up = -1; up <= 1; ++up)
        for (int right = -1; right <= 1; ++right)
            if (!plan.IsRock(column + right, row + up)) return true;
    return false;
}

/// The rock among the four cells round a point.
struct RockAround
{
    int count = 0;
    Vector2 inwards; // towards the rock, of length 1; 0 when no side has more of it

    RockAround(const GroundPlan& plan, Point point)
    {
        for (const Point corner : kCorners) {
            if (!IsRock(plan, point + corner + Point{-1, -1})) continue;
            ++count;
            inwards += {static_cast<float>(corner.x) - 0.5f, static_cast<float>(corner.y) - 0.5f};
        }
        inwards = Normalized(inwards);
    }
};

Color Shaded(Color color, float light) { return {color.r * light, color.g * light, color.b * light}; }

MeshVertex VertexAt(Vector2 place, float height, Color color)
{
    MeshVertex vertex;
    vertex.position = {place.x, height, place.y};
    vertex.color = color;
    return vertex;
}

/// Adds two triangles, each a little lighter or darker, so that the facets are visible.
void AddFacets(Mesh& mesh, const std::array<MeshVertex, 4>& corners, Point dice, float contrast)
{
    const size_t first = dice.Jitter(1) < 0 ? 0 : 1;
    for (const size_t start : {first, first + 2}) {
        std::array triangle{corners[start], corners[(start + 1) % 4], corners[(start + 2) % 4]};
        const float light = 1 + dice.Jitter(2 + static_cast<int>(start)) * contrast;
        for (MeshVertex& vertex : triangle)
            vertex.color = Shaded(vertex.color, light);
        mesh.AddFace(triangle);
    }
}

MeshVertex FloorVertex(const GroundPlan& plan, Point point)
{
    const Vector2 stray = Vector2{point.Jitter(14), point.Jitter(15)} * 0.8f; // else the squares would show
    const Vector2 place = point.Place() + stray;
    const Color meadow =
        plan.At(point.Place()) == Square::Grass ? kTallGrass : Lerp(kMeadow, kDryMeadow, Noise(place, 9));
    const float light = RockAround(plan, point).count > 0 ? 0.78f : 1;
    const Cover cover = CoverAt(plan, place);
    MeshVertex vertex = VertexAt(place, plan.HeightAt(place), Shaded(meadow, light));
    vertex.uv = {cover.lane, cover.paving};
    vertex.uv2 = {cover.camp, 0};
    return vertex;
}

/// A point of the rock at a share of its height. Cliffs lean inwards, and their outer corners are rounded
/// off.
MeshVertex RockVertex(const GroundPlan& plan, Point point, float share, Color color)
{
    constexpr float kDeepest = -GroundPlan::kStep;
    const RockAround rock(plan, point);
    const float wear = rock.count == 1 ? 0.5f : rock.count == 3 ? -0.25f : 0;
    const float inset = wear - 0.1f + share * share * (0.5f + point.Jitter(10) * 0.4f);
    const Vector2 stray = Vector2{point.Jitter(11), point.Jitter(12)} * (rock.count == 4 ? 0.6f : 0.3f);
    const float top = kCliffHeight + point.Jitter(13) * 0.35f;
    return VertexAt(point.Place() + rock.inwards * inset + stray, Lerp(kDeepest, top, share), color);
}

void AddCliff(Mesh& mesh, const GroundPlan& plan, Point from, Point to)
{
    const auto addBand = [&](float low, float high, Color lowColor, Color highColor, Point dice) {
        AddFacets(mesh,
                  {RockVertex(plan, from, low, lowColor), RockVertex(plan, to, low, lowColor),
                   RockVertex(plan, to, high, highColor), RockVertex(plan, from, high, highColor)},
                  dice, 0.22f);
    };
    constexpr float kLedge = 0.72f;
    addBand(0, kLedge, Shaded(kCliff, 0.65f), kCliff, from + to);
    addBand(kLedge, 1, Shaded(kCliff, 1.1f), Shaded(kCliff, 1.25f), from);
}

void AddRock(Mesh& mesh, const GroundPlan& plan, Point cell)
{
    std::array<MeshVertex, 4> top;
    for (size_t i = 0; i < kCorners.size(); ++i) {
        const Point point = cell + kCorners[i];
        const bool isRim = RockAround(plan, point).count < 4;
        top[i] = RockVertex(plan, point, 1, isRim ? Lerp(kWoodland, kMeadow, 0.6f) : kWoodland);
        if (!IsRock(plan, cell + kBeyond[i])) AddCliff(mesh, plan, point, cell + kCorners[(i + 1) % 4]);
    }
    AddFacets(mesh, top, cell, 0.1f);
}

/// A random place in a cell, on the ground.
Vector3 SpotIn(const GroundPlan& plan, Point cell, int number)
{
    const Vector2 share{0.5f + cell.Jitter(20 + 2 * number), 0.5f + cell.Jitter(21 + 2 * number)};
    const Vector2 place = cell.Place() + share * (GroundPlan::kSquare / 2);
    return {place.x, plan.HeightAt(place), place.y};
}

void AddBlade(Mesh& mesh, Vector3 foot, Vector2 size, Color color, Point dice, int number)
{
    AddSolid(mesh, {.kind = Solid::Kind::Cone,
                    .size = {size.x, size.y, size.x},
                    .degrees = {dice.Jitter(60 + number) * 40, dice.Jitter(80 + number) * 360, 0},
                    .position = foot + Vector3{0, size.y * 0.45f, 0},
                    .color = Shaded(color, 1.1f + dice.Jitter(100 + number) * 0.4f),
                    .sides = 3});
}

void AddTallGrass(Mesh& mesh, const GroundPlan& plan, Point cell)
{
    constexpr int kBlades = 14;
    for (int i = 0; i < kBlades; ++i)
        AddBlade(mesh, SpotIn(plan, cell, i), {0.4f, 1.1f + cell.Jitter(120 + i) * 0.5f},
                 Shaded(kTallGrass, 1.25f), cell, i);
}

/// Adds a tuft or a few flowers to some cells, too small to look like an obstacle.
void AddWeeds(Mesh& mesh, const GroundPlan& plan, Point cell)
{
    constexpr Color kPetals[] = {{1, 0.96f, 0.85f}, {1, 0.85f, 0.4f}};
    const float luck = Chance(cell.x, cell.y, 5);
    if (luck > 0.16f) return;
    const Vector3 spot = SpotIn(plan, cell, 0);
    const Cover cover = CoverAt(plan, {spot.x, spot.z});
    if (std::max(cover.lane, cover.paving) > -0.4f || spot.y < 0) return;
    for (int i = 0; i < 3; ++i) {
        const Vector3 foot = spot + Vector3{cell.Jitter(140 + i), 0, cell.Jitter(150 + i)} * 0.5f;
        if (luck > 0.04f)
            AddBlade(mesh, foot, {0.2f, 0.3f}, Shaded(kDryMeadow, 1.15f), cell, i);
        else
            AddBlade(mesh, foot + Vector3{0, 0.06f, 0}, {0.2f, 0.06f}, kPetals[cell.x & 1], cell, i);
    }
}

} // namespace

void AddFloor(Mesh& mesh, const GroundPlan& plan, int column, int row)
{
    if (!TouchesOpenGround(plan, column, row)) return;
    std::array<std::array<MeshVertex, 3>, 3> points;
    for (int x = 0; x < 3; ++x)
        for (int y = 0; y < 3; ++y)
            points[static_cast<size_t>(x)][static_cast<size_t>(y)] =
                FloorVertex(plan, {2 * column + x, 2 * row + y});
    for (const Point cell : kCorners) {
        std::array<MeshVertex, 4> corners;
        for (size_t i = 0; i < corners.size(); ++i) {
            const Point point = cell + kCorners[i];
            corners[i] = points[static_cast<size_t>(point.x)][static_cast<size_t>(point.y)];
        }
        AddFacets(mesh, corners, Point{2 * column, 2 * row} + cell, 0.04f);
    }
}

void AddRelief(Mesh& mesh, const GroundPlan& plan, int column, int row)
{
    const Square square = plan.At(column, row);
    for (const Point corner : kCorners) {
        const Point cell = Point{2 * column, 2 * row} + corner;
        if (square == Square::Rock)
            AddRock(mesh, plan, cell);
        else if (square == Square::Grass)
            AddTallGrass(mesh, plan, cell);
        else
            AddWeeds(mesh, plan, cell);
    }
}

} // namespace zolt::host::ground
