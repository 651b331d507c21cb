#include "native/world/Items.h"

#include "native/world/Skills.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kReach = 200;  // a little more than the distance at which the client lists items
constexpr int kLateTap = 1000; // milliseconds

int SaleValue(const ItemTable& item)
{
    return static_cast<int>(static_cast<float>(item.iBuyGold) * item.fRecoveryPricePt);
}

void PayFor(World& world, Player& player, const ItemTable& item)
{
    const auto purchase = std::ranges::find(player.purchases, &item, &Purchase::item);
    if (purchase == player.purchases.end()) {
        player.gold += SaleValue(item);
        return;
    }
    player.gold += item.iBuyGold;
    Unit& hero = world.HeroOf(player);
    if (hero.IsAlive()) hero.life = std::max(hero.life - purchase->life, 1.0f);
    hero.mana = std::max(hero.mana - purchase->mana, 0.0f);
    player.purchases.erase(purchase);
}

/// Fills or empties a slot. The first skill of an item is the one that the player casts with it. While it
/// cools down, so do all items of its kind.
void Carry(World& world, Player& player, int slot, const ItemTable* item)
{
    Unit& hero = world.HeroOf(player);
    const int skill = Player::kSkills + slot;
    if (hero.spell.slot == skill) StopCasting(world, hero);
    player.items[static_cast<size_t>(slot)] = item;
    player.piles[static_cast<size_t>(slot)] = item ? 1 : 0;
    Skill& use = player.skills[static_cast<size_t>(skill)];
    const SkillTable* row = item ? world.rows.skill(static_cast<uint32_t>(item->iItemSkill.At(0))) : nullptr;
    use = row ? player.lastUses.try_emplace(row, Skill{row, 1}).first->second : Skill();
    UpdatePowers(world, hero);
}

/// Adds an item to a stack of the same type or to an empty slot. Returns false when the bag is full.
bool PutIn(World& world, Player& player, const ItemTable& item)
{
    for (size_t slot = 0; slot < Player::kItems; ++slot) {
        if (player.items[slot] != &item || player.piles[slot] >= item.iPileCount) continue;
        ++player.piles[slot];
        return true;
    }
    const auto place = std::ranges::find(player.items, nullptr);
    if (place == player.items.end()) return false;
    Carry(world, player, static_cast<int>(place - player.items.begin()), &item);
    return true;
}

} // namespace

const ItemTable* TakeOut(World& world, Player& player, int slot)
{
    const auto place = static_cast<size_t>(slot);
    const ItemTable* item = place < Player::kItems ? player.items[place] : nullptr;
    if (item && --player.piles[place] == 0) Carry(world, player, slot, nullptr);
    return item;
}

void Buy(World& world, Player& player, uint32_t item)
{
    const ItemTable* row = world.rows.item(item);
    const Powers& powers = world.HeroOf(player).powers;
    const Powers before = powers;
    if (!row || player.gold < row->iBuyGold || !PutIn(world, player, *row)) return;
    player.gold -= row->iBuyGold;
    player.purchases.push_back({row, world.Milliseconds(), powers.lifeGain - before.lifeGain,
                                powers.manaGain - before.manaGain, powers.lifeSteal - before.lifeSteal});
}

void Sell(World& world, Player& player, int slot)
{
    if (const ItemTable* item = TakeOut(world, player, slot)) PayFor(world, player, *item);
}

void EndRefunds(World& world)
{
    for (Player& player : world.players)
        std::erase_if(player.purchases, [&](const Purchase& purchase) {
            return world.Milliseconds() >= purchase.time + kRefundTime + kLateTap;
        });
}

void PutDown(World& world, Player& player, int slot)
{
    if (const ItemTable* item = TakeOut(world, player, slot))
        world.Drop(item->uiItemTypeID, world.HeroOf(player).position);
}

void PickUp(World& world, Player& player, int mapItem, bool sells)
{
    const Unit& hero = world.HeroOf(player);
    const auto drop = std::ranges::find(world.drops, mapItem, &Events::MapItem::id);
    if (drop == world.drops.end() || !hero.IsAlive() || Distance(hero.position, drop->position) > kReach)
        return;
    const ItemTable* item = world.rows.item(drop->type);
    if (!item || (!sells && !PutIn(world, player, *item))) return;
    if (sells) PayFor(world, player, *item);
    world.events.mapItems.push_back({mapItem, 0, drop->position});
    world.drops.erase(drop);
}

void Award(World& world, Player& player, uint32_t prize, bool sells)
{
    const ItemTable* item = world.rows.item(prize);
    if (!item) return;
    if (sells)
        player.Earn(SaleValue(*item));
    else if (!PutIn(world, player, *item))
        world.Drop(prize, world.HeroOf(player).position);
}

} // namespace zolt::native
