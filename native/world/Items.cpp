// Items in the shop, in the bag and on the ground.
#include "native/world/World.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kReach = 200; // a little more than the distance at which the client lists items

int SaleValue(const ItemTable& item)
{
    return static_cast<int>(static_cast<float>(item.iBuyGold) * item.fRecoveryPricePt);
}

} // namespace

void World::Buy(Player& player, uint32_t item)
{
    const ItemTable* row = m_rows.item(item);
    if (row && player.gold >= row->iBuyGold && PutIn(player, *row)) player.gold -= row->iBuyGold;
}

void World::Sell(Player& player, int slot)
{
    if (const ItemTable* item = TakeOut(player, slot)) player.gold += SaleValue(*item);
}

void World::PutDown(Player& player, int slot)
{
    if (const ItemTable* item = TakeOut(player, slot))
        Drop(item->uiItemTypeID, UnitOf(player.hero)->position);
}

void World::Drop(uint32_t item, Vector2 position)
{
    m_drops.push_back({++m_lastDrop, item, position});
    m_events.mapItems.push_back(m_drops.back());
}

/// Moves an item from the ground into the hero's bag, or sells it.
void World::PickUp(Player& player, int mapItem, bool sells)
{
    const Unit& hero = *UnitOf(player.hero);
    const auto drop = std::ranges::find(m_drops, mapItem, &Events::MapItem::id);
    if (drop == m_drops.end() || !hero.IsAlive() || Distance(hero.position, drop->position) > kReach) return;
    const ItemTable* item = m_rows.item(drop->type);
    if (!item || (!sells && !PutIn(player, *item))) return;
    if (sells) player.gold += SaleValue(*item);
    m_events.mapItems.push_back({mapItem, 0, drop->position});
    m_drops.erase(drop);
}

/// Gives a player a prize, or its price in gold. A prize falls to the ground when the bag is full.
void World::Award(Player& player, uint32_t prize, bool sells)
{
    const ItemTable* item = m_rows.item(prize);
    if (!item) return;
    if (sells)
        player.Earn(SaleValue(*item));
    else if (!PutIn(player, *item))
        Drop(prize, UnitOf(player.hero)->position);
}

/// Adds an item to a stack of the same type or to an empty slot. Returns false when the bag is full.
bool World::PutIn(Player& player, const ItemTable& item)
{
    for (size_t slot = 0; slot < Player::kItems; ++slot) {
        if (player.items[slot] != &item || player.piles[slot] >= item.iPileCount) continue;
        ++player.piles[slot];
        return true;
    }
    const auto place = std::ranges::find(player.items, nullptr);
    if (place == player.items.end()) return false;
    Carry(player, static_cast<int>(place - player.items.begin()), &item);
    return true;
}

/// Removes one item from a slot and returns it. Returns null for an empty slot.
const ItemTable* World::TakeOut(Player& player, int slot)
{
    const auto place = static_cast<size_t>(slot);
    const ItemTable* item = place < Player::kItems ? player.items[place] : nullptr;
    if (item && --player.piles[place] == 0) Carry(player, slot, nullptr);
    return item;
}

/// Fills or empties a slot. The first skill of an item is the one that the player casts with it. While it
/// cools down, so do all items of its kind.
void World::Carry(Player& player, int slot, const ItemTable* item)
{
    Unit& hero = *UnitOf(player.hero);
    const int skill = Player::kSkills + slot;
    if (hero.spell.slot == skill) StopCasting(hero);
    player.items[static_cast<size_t>(slot)] = item;
    player.piles[static_cast<size_t>(slot)] = item ? 1 : 0;
    Skill& use = player.skills[static_cast<size_t>(skill)];
    const SkillTable* row = item ? m_rows.skill(static_cast<uint32_t>(item->iItemSkill.At(0))) : nullptr;
    use = row ? player.lastUses.try_emplace(row, Skill{row, 1}).first->second : Skill();
    Refresh(hero);
}

} // namespace zolt::native
