#pragma once

#include "native/world/World.h"

/// Items in the shop, in the bag and on the ground.
namespace zolt::native {

void Buy(World& world, Player& player, uint32_t item);
void Sell(World& world, Player& player, int slot);
void PutDown(World& world, Player& player, int slot);
/// Moves an item from the ground into the hero's bag, or sells it.
void PickUp(World& world, Player& player, int mapItem, bool sells);
/// Gives a player a prize, or its price in gold. A prize falls to the ground when the bag is full.
void Award(World& world, Player& player, uint32_t prize, bool sells);
/// Removes one item from a slot and returns it. Returns null for an empty slot.
const ItemTable* TakeOut(World& world, Player& player, int slot);

} // namespace zolt::native
