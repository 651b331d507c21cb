#include "native/world/Scores.h"

#include <algorithm>
#include <functional>
#include <utility>

namespace zolt::native {

namespace {

constexpr float kSharedRadius = 1200;
constexpr int kAssistTime = 10000 / kFrame;
constexpr int kComboTime = 10000 / kFrame;

/// Removes the attackers who haven't hurt the hero for a while.
void ForgetFoes(const World& world, Player& victim)
{
    std::erase_if(victim.foes, [&](const Foe& foe) { return world.frame - foe.lastHit > kAssistTime; });
}

/// Lists the attackers of a hero at its death: the killer, then the others by their damage. Adds their items.
void NameKillers(const World& world, Player& victim, const Unit* attacker)
{
    ForgetFoes(world, victim);
    victim.killers = std::exchange(victim.foes, {});
    std::ranges::sort(victim.killers, std::greater(), [&](const Foe& foe) {
        return std::pair(attacker && foe.unit == attacker->id, foe.Damage());
    });
    for (Foe& killer : victim.killers) {
        std::ranges::sort(killer.skills, std::greater(), &Foe::Blow::damage);
        if (killer.seat < 0) continue;
        for (const ItemTable* item : world.players[static_cast<size_t>(killer.seat)].items)
            if (item) killer.items.push_back(item->uiItemTypeID);
    }
}

void Pay(World& world, Player& player, const Unit& victim, int gold)
{
    if (!gold) return;
    player.Earn(gold);
    world.events.damages.push_back({player.hero, victim.id, BSDT_GOLDEN, static_cast<float>(gold)});
}

/// Gives the gold to the killer, and the experience to it and all heroes of its camp near the victim. When a
/// hero or building falls, the others among them share half as much gold.
void Reward(World& world, const Unit& attacker, const Unit& victim)
{
    const int gold = std::max(victim.row->iDeathMoney, victim.seat >= 0 ? 200 : 0);
    if (Player* player = world.PlayerOf(attacker)) {
        Pay(world, *player, victim, gold);
        if (victim.seat >= 0) {
            player->combo =
                world.frame - player->lastKill < kComboTime && player->lastKill ? player->combo + 1 : 1;
            player->lastKill = world.frame;
            ++player->kills;
            player->mostCombo = std::max(player->mostCombo, player->combo);
            player->mostKillsInLife = std::max(player->mostKillsInLife, ++player->killsInLife);
        }
        player->soldiers += victim.IsSoldier();
        player->buildings += victim.IsBuilding();
        player->bosses += victim.Is(UNIT_CLASSTYPE_BOSS);
    }

    const auto shares = [&](const Player& player) {
        const Unit& hero = world.HeroOf(player);
        const bool isNear = Distance(hero.position, victim.position) < kSharedRadius;
        return player.camp == attacker.camp && hero.IsAlive() && (isNear || hero.id == attacker.id);
    };
    const auto helps = [&](const Player& player) { return shares(player) && player.hero != attacker.id; };
    const int sharers = static_cast<int>(std::ranges::count_if(world.players, shares));
    const int helpers = static_cast<int>(std::ranges::count_if(world.players, helps));
    if (sharers == 0) return;
    const int experience = std::max(victim.row->iDeathExp, victim.seat >= 0 ? 100 * victim.level : 0);
    const int share = experience / sharers;
    const bool isTeamwork = victim.seat >= 0 || victim.IsBuilding();
    for (Player& player : world.players) {
        if (!shares(player)) continue;
        GiveExperience(world, player, share);
        if (share && player.seat == world.setup.localSeat)
            world.events.damages.push_back({player.hero, victim.id, BSDT_EXP, static_cast<float>(share)});
        if (isTeamwork && helps(player)) Pay(world, player, victim, gold / 2 / helpers);
    }
}

/// Reports the death of a hero, building or boss, and counts the assists.
void Announce(World& world, const Unit* attacker, const Unit& victim)
{
    Events::Kill kill;
    kill.unit = victim.id;
    Player* killer = attacker ? world.PlayerOf(*attacker) : nullptr;
    if (attacker) {
        kill.attacker = attacker->id;
        kill.camp = attacker->camp;
        kill.attackerType = attacker->row->uiUnitTypeID;
    }
    if (killer) {
        kill.combo = killer->combo;
        kill.killsInLife = killer->killsInLife;
    }

    Player* dead = world.PlayerOf(victim);
    if (!dead) {
        if (!victim.IsBuilding() && !victim.Is(UNIT_CLASSTYPE_BOSS)) return;
        kill.kind = victim.IsBuilding() ? BKT_Building : BKT_BOSS;
        world.events.kills.push_back(std::move(kill));
        return;
    }

    kill.endedKills = std::exchange(dead->killsInLife, 0);
    const bool isTeamsKill = attacker && attacker->camp <= SRPC_CAMPD; // also that of a tower or soldier
    for (const Foe& foe : dead->killers) {
        if (foe.seat < 0 || foe.unit == kill.attacker) continue;
        Player& helper = world.players[static_cast<size_t>(foe.seat)];
        if (isTeamsKill && helper.camp != attacker->camp) continue;
        ++helper.assists;
        kill.helpers.push_back(foe.type);
    }
    const bool isFirst = killer && std::ranges::none_of(world.players, &Player::hasFirstBlood);
    if (isFirst) killer->hasFirstBlood = true;
    if (attacker) ++world.kills[static_cast<size_t>(attacker->camp)];
    kill.kind = isFirst ? BKT_FirstBlood : BKT_KillHero;
    world.events.kills.push_back(std::move(kill));
}

} // namespace

void GiveExperience(World& world, Player& player, int experience)
{
    const std::vector<int>& levels = world.field.experience;
    player.experience = std::min(player.experience + experience, levels.back());
    Unit& hero = world.HeroOf(player);
    const int level = static_cast<int>(std::ranges::upper_bound(levels, player.experience) - levels.begin());
    if (level <= hero.level) return;
    hero.level = level;
    UpdatePowers(world, hero);
}

void RememberFoe(const World& world, Player& victim, const Unit& attacker, uint32_t skill, float damage)
{
    ForgetFoes(world, victim);
    auto foe = std::ranges::find(victim.foes, attacker.id, &Foe::unit);
    if (foe == victim.foes.end())
        foe = victim.foes.insert(foe, {attacker.id, attacker.seat, attacker.row->uiUnitTypeID, {}, {}, 0});
    foe->lastHit = world.frame;
    auto blow = std::ranges::find(foe->skills, skill, &Foe::Blow::skill);
    if (blow == foe->skills.end()) blow = foe->skills.insert(blow, {skill, 0});
    blow->damage += damage;
    victim.lastSkill = skill;
}

void CountDeath(World& world, const Unit* attacker, const Unit& victim)
{
    if (Player* dead = world.PlayerOf(victim)) {
        const int seconds = world.setup.returnSeconds;
        ++dead->deaths;
        NameKillers(world, *dead, attacker);
        dead->diedAt = world.Milliseconds();
        dead->returnsAt = world.Milliseconds() + 1000 * (seconds ? seconds : 5 + 2 * victim.level);
    }
    world.events.occasions.push_back({Trigger::Kind::Death, 0, victim.id});
    if (attacker && attacker->camp == victim.camp) {
        if (Player* player = world.PlayerOf(*attacker)) player->denies += victim.IsSoldier();
        world.events.damages.push_back({attacker->id, victim.id, BSDT_DENY, 0});
    } else if (attacker) {
        Reward(world, *attacker, victim);
    }
    Announce(world, attacker, victim);
}

} // namespace zolt::native
