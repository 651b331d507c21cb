#pragma once

#include "native/world/World.h"

#include <optional>

/// The lanes of the map, with the buildings that guard them.
namespace zolt::native {

/// The number of a lane as it is counted from a camp's home. The map is turned for camp 2.
int LaneFrom(int camp, int lane, int lanes);
/// The lane where a hero is: that of the nearest building. Beside a base, where all lanes meet, it keeps its
/// own.
int LaneAt(const World& world, const Unit& hero);
/// The first lane on which all buildings of the camp have fallen, so that it leads to the base.
std::optional<int> OpenLane(const World& world, int camp);
/// Updates which buildings are invincible, because others before them still stand.
void GuardBuildings(World& world);

} // namespace zolt::native
