#pragma once

#include "native/world/World.h"

/// Items in the shop, in the bag and on the ground.
namespace zolt::native {

void Buy(World& world, Player& player, uint32_t item);
/// Pays the whole price back when such an item was bought a moment ago and none has been used since. The hero
/// then loses the life and mana that it has restored.
void Sell(World& world, Player& player, int slot);
/// Ends the time in which purchases are paid back. Called after the players' commands, so that a sale brings
/// what its player saw.
void EndRefunds(World& world);
void PutDown(World& world, Player& player, int slot);
/// Moves an item from the ground into the hero's bag, or sells it.
void PickUp(World& world, Player& player, int mapItem, bool sells);
/// Gives a player a prize, or its price in gold. A prize falls to the ground when the bag is full.
void Award(World& world, Player& player, uint32_t prize, bool sells);
/// Removes one item from a slot and returns it. Returns null for an empty slot.
const ItemTable* TakeOut(World& world, Player& player, int slot);

} // namespace zolt::native
