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
/// A lane on which all buildings of the camp have fallen, so that it leads to the base: `own`, if that is
/// one, or else the first.
std::optional<int> OpenLane(const World& world, int camp, int own = -1);
/// Updates which buildings are invincible, because others before them still stand.
void GuardBuildings(World& world);

} // namespace zolt::native
