#include "native/map/Map.h"

#include "base/Error.h"

#include <utility>

namespace zolt::native {

namespace {

constexpr float kThere = 1;     // a unit has arrived when it is nearer than this
constexpr float kRoom = 90;     // the distance to rock that leaves room for a rider
constexpr float kTolerance = 2; // so that a unit at this distance can walk along the rock
constexpr float kAhead = 300;   // when the player steers, the client asks for shorter ways than this
constexpr float kSlant = 0.17f; // the sine of the least angle at which a unit slides along rock

std::string MapDataOf(const Client& client, const std::string& path)
{
    const std::string name = path.substr(0, path.rfind('/') + 1) + "MapData";
    try {
        return client.ReadFile(name);
    } catch (const MissingObject&) {
        return {}; // a town has no MapData.txt
    }
}

} // namespace

void Map::Load(const Client& client, const std::string& path)
{
    m_field = nullptr;
    m_terrain.clear();
    const auto field = std::make_shared<Battlefield>(client.ReadFile(path), MapDataOf(client, path));
    const Ground& ground = field->ground;
    for (float y = Ground::kTerrainCell / 2; y < ground.Height(); y += Ground::kTerrainCell)
        for (float x = Ground::kTerrainCell / 2; x < ground.Width(); x += Ground::kTerrainCell)
            m_terrain.push_back(ground.IsFree({x, y}) ? 0 : 2);
    m_field = field;
}

const Ground& Map::GetGround() const
{
    static const Ground kNone;
    return m_field ? m_field->ground : kNone;
}

float Map::Number(int key) const
{
    const Ground& ground = GetGround();
    switch (key) {
    case UDK_GEMAPDATA_WIDTH:
        return ground.Width();
    case UDK_GEMAPDATA_HEIGHT:
        return ground.Height();
    case UDK_GEMAPDATA_VISIONWIDTH:
        return static_cast<float>(ground.CellsAcross());
    case UDK_GEMAPDATA_VISIONHEIGHT:
        return static_cast<float>(ground.CellsUp());
    default:
        return 0; // the offsets, because all maps begin at the origin
    }
}

FindResult Map::FindPath(Vector2 from, Vector2 to, float distance, std::vector<BePos2>& points)
{
    const bool isStraight = std::exchange(m_isStraight, false);
    const Ground& ground = GetGround();
    if (ground.IsEmpty()) return BFR_NONE;
    const auto goStraight = [&](Vector2 end) {
        points.push_back({end.x, end.y});
        return BFR_DIRECT;
    };
    if (isStraight) {
        const Vector2 start = ground.BesideRock(from, kRoom);
        const Vector2 end = ground.BesideRock(ground.Reach(from, to), kRoom);
        const bool slides = Dot(Normalized(end - start), Normalized(to - from)) > kSlant;
        return slides ? goStraight(end) : BFR_NONE;
    }
    // The way round a rock would turn a unit away from where its stick points.
    if (!ground.IsFree(to) && Distance(from, to) < kAhead) {
        const Vector2 end = ground.Reach(from, to, kRoom);
        return Distance(from, end) > kThere ? goStraight(end) : BFR_ARRIVED;
    }
    const std::vector<Vector2> way =
        ground.FindWay(from, ground.BesideRock(ground.NearestFree(to), kRoom), kRoom - kTolerance);
    if (way.empty()) return BFR_NONE;
    if (Distance(from, way.back()) <= std::max(distance, kThere)) return BFR_ARRIVED;
    for (const Vector2 corner : way)
        points.push_back({corner.x, corner.y});
    return way.size() == 1 ? BFR_DIRECT : BFR_ARRIVE;
}

} // namespace zolt::native
