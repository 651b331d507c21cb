#include "native/world/Lanes.h"

#include <algorithm>

namespace zolt::native {

namespace {

/// Whether a building can be hurt: the buildings before it on its lane must have fallen. For the base, those
/// of one lane must have fallen.
bool IsOpenToAttack(const World& world, const Unit& building)
{
    if (building.lane < 0) return world.field.lanes.empty() || OpenLane(world, building.camp);
    return std::ranges::none_of(world.units, [&](const Unit& other) {
        return other.IsBuilding() && other.IsAlive() && other.camp == building.camp &&
               other.lane == building.lane && other.id < building.id;
    });
}

} // namespace

int LaneFrom(int camp, int lane, int lanes) { return camp == 2 ? lanes - 1 - lane : lane; }

int LaneAt(const World& world, const Unit& hero)
{
    const auto distance = [&](const Battlefield::Building& building) {
        return Distance(building.position, hero.position);
    };
    const auto nearest = std::ranges::min_element(world.field.buildings, {}, distance);
    return nearest != world.field.buildings.end() && nearest->lane >= 0 ? nearest->lane : hero.lane;
}

std::optional<int> OpenLane(const World& world, int camp, int own)
{
    std::optional<int> first;
    for (int lane = 0; lane < static_cast<int>(world.field.lanes.size()); ++lane) {
        const bool isGuarded = std::ranges::any_of(world.units, [&](const Unit& unit) {
            return unit.IsBuilding() && unit.IsAlive() && unit.camp == camp && unit.lane == lane;
        });
        if (isGuarded) continue;
        if (lane == own) return lane;
        if (!first) first = lane;
    }
    return first;
}

void GuardBuildings(World& world)
{
    for (Unit& unit : world.units)
        if (unit.IsBuilding() && !unit.IsBystander()) unit.isInvincible = !IsOpenToAttack(world, unit);
}

} // namespace zolt::native
