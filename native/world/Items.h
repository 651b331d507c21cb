#pragma once

#include "native/world/World.h"

/// Items in the shop, in the bag and on the ground.
namespace zolt::native {

constexpr int kRefundTime = 10000; // milliseconds; the client counts them down

void Buy(World& world, Player& player, uint32_t item);
/// Pays the whole price back when such an item was bought a moment ago and none has been used since. The hero
/// then loses the life and mana that it has restored.
void Sell(World& world, Player& player, int slot);
/// Ends refunds a second after their time, since a player may be pressing the button just then.
void EndRefunds(World& world);
void PutDown(World& world, Player& player, int slot);
/// Moves an item from the ground into the hero's bag, or sells it like one from there.
void PickUp(World& world, Player& player, int mapItem, bool sells);
/// Gives a player a prize, or its price in gold. A prize falls to the ground when the bag is full.
void Award(World& world, Player& player, uint32_t prize, bool sells);
/// Removes one item from a slot and returns it. Returns null for an empty slot.
const ItemTable* TakeOut(World& world, Player& player, int slot);

} // namespace zolt::native
