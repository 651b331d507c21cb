#include "native/world/Minds.h"

#include "native/world/Items.h"
#include "native/world/Lanes.h"
#include "native/world/SkillArea.h"
#include "native/world/SkillValues.h"
#include "native/world/Skills.h"
#include "native/world/Targets.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kLeash = 900; // monsters follow a target this far from home; no attack has a longer range
constexpr float kNearHome = 200;
constexpr float kBehind = 250; // the distance between an automatic hero and the soldiers in front of it
constexpr float kSlack = 250;  // a hero stays if its new place is nearer than this
// After a kill, a hero goes to the next enemy in this range: to those who can shoot at it, but not to a
// tower.
constexpr float kLeastSteps = 620, kMostSteps = 750;
constexpr int kStepBack = 2000 / kFrame;          // a hero walks away for this time from whom it can't attack
constexpr int kTogetherFrom = 5 * 60000 / kFrame; // from this time on, all heroes of a camp share a lane
constexpr int kTogetherFor = 2 * 60000 / kFrame;  // the time until they change to the next lane
constexpr int kUltimate = 3;                      // the slot of a hero's strongest skill
// Shares of its life: a hero that has less flees, goes on fleeing, is healed, or stays at home.
constexpr float kWeak = 0.3f, kSafe = 0.4f, kHurt = 0.8f, kRecovered = 0.95f;

/// The range in which a unit finds a target. A building can't go to one that is out of its reach.
float AlertRange(const Unit& unit)
{
    return unit.IsBuilding() ? unit.row->fAttackRange
                             : std::max(unit.row->fAlertRange, unit.row->fAttackRange);
}

/// Monsters only defend themselves, and only near their home. One whose target has left turns to whoever else
/// hunts it. A monster that was lured away returns and recovers, as does one that is hurt from afar while
/// nobody is near. If it has killed its attacker it keeps its wounds, because others may continue the fight.
void DecideBeast(const World& world, Unit& beast)
{
    const Unit* target = world.Find(beast.target);
    const bool isFighting = target && target->IsAlive();
    const bool strikesFromHere = isFighting && !beast.isWalking && beast.CanStrike(*target);
    if (strikesFromHere || (isFighting && Distance(target->position, beast.home) < kLeash)) return;
    beast.target = 0;
    const float way = Distance(beast.position, beast.home);
    const bool isAway = way > 10;
    const auto standsThere = [&](const Unit& hero) {
        return hero.seat >= 0 && hero.IsAlive() &&
               Distance(hero.position, beast.home) < hero.Radius() + beast.Radius();
    };
    // It waits near a home where a hero stands, or else it would walk round him.
    const bool waits = way < kNearHome && std::ranges::any_of(world.units, standsThere);
    if (isAway) beast.goal = beast.home;
    if (waits) beast.goal.reset();
    if (!isFighting) return;
    const auto isNear = [&](const Unit& hero) {
        return hero.seat >= 0 && hero.IsAlive() && Distance(hero.position, beast.home) < kLeash;
    };
    const auto huntsIt = [&](const Unit& hero) {
        return isNear(hero) && (hero.target == beast.id || hero.id == beast.lastAttacker);
    };
    const auto next = std::ranges::find_if(world.units, huntsIt);
    if (next != world.units.end()) {
        beast.target = next->id;
        beast.targetPlace = next->position;
        return;
    }
    const bool isStruckFromAfar =
        Distance(beast.targetPlace, beast.home) >= kLeash && std::ranges::none_of(world.units, isNear);
    if (isAway || isStruckFromAfar) beast.life = beast.powers.life;
}

void FollowLane(const World& world, Unit& unit)
{
    const auto& lanes = world.field.lanes; // a map may lack the lane of a building
    if (unit.lane < 0 || unit.lane >= std::ssize(lanes) || unit.powers.speed <= 0) return;
    const std::vector<Vector2>& lane = lanes[static_cast<size_t>(unit.lane)];
    const float side = unit.camp == 1 ? unit.side : -unit.side; // camp 2 walks the other way
    while (unit.nextPoint < lane.size()) {
        const size_t place = unit.camp == 1 ? unit.nextPoint : lane.size() - 1 - unit.nextPoint;
        const Vector2 point = lane[place] + Vector2{side, -side};
        unit.goal = point;
        if (Distance(unit.position, point) > 150) return;
        ++unit.nextPoint;
    }
}

/// Continues the player's last order until the target has escaped. A hero doesn't follow it again by itself.
void WaitForOrders(World& world, Unit& hero, const Player& player)
{
    const Unit* target = world.Find(hero.target);
    const float reach = hero.row->fAttackRange;
    if (target && hero.CanStrike(*target)) hero.targetPlace = target->position;
    if (target && HasEscaped(world, *target, hero, hero.targetPlace))
        hero.givenUp = std::exchange(hero.target, 0);
    if (target && LeadsUnderTower(world, hero, *target, reach)) hero.target = 0;
    if (hero.target || hero.steer || hero.spell.slot >= 0) return;
    if (!player.attacksByItself && !hero.fightsOn) return;
    float range = player.attacksByItself ? hero.AttackSearch() : 0;
    if (hero.fightsOn) range = std::max(range, std::clamp(hero.FarSearch(), kLeastSteps, kMostSteps));
    target = ChooseTarget(world, hero, range, true);
    if (!target || target->id != hero.givenUp || !target->isWalking) hero.givenUp = 0;
    SendToAttack(world, hero, hero.givenUp ? ChooseTarget(world, hero, reach) : target);
}

/// Chooses the hero in a skill's range that has lost the largest share of its life. It may be the caster.
const Unit* ChooseFriend(const World& world, const Unit& hero, const Skill& skill)
{
    const float range = ValueAt(skill.row->iSkillDistance, skill.level);
    const Unit* worst = nullptr;
    for (const Player& player : world.players) {
        const Unit& other = world.HeroOf(player);
        if (!Affects(*skill.row, hero, other) || !hero.Reaches(other, range)) continue;
        if (!worst || other.Health() < worst->Health()) worst = &other;
    }
    return worst;
}

/// The place for an automatic hero: behind the foremost soldiers of its lane, or at the foremost tower when
/// there are no soldiers. It waits for the first soldiers where it is.
Vector2 FrontOf(const World& world, const Unit& hero)
{
    const bool hasWaves = !world.field.waves[1].empty();
    if (hasWaves && world.Milliseconds() < 1000 * world.field.firstWave) return hero.position;
    const Vector2 enemyHome = world.field.homes[static_cast<size_t>(EnemyOf(hero.camp))].value_or(Vector2());
    const Unit* front = nullptr;
    const auto isBefore = [&](const Unit& one, const Unit& other) {
        const bool isSoldier = one.IsSoldier();
        if (isSoldier != other.IsSoldier()) return isSoldier;
        return Distance(one.position, enemyHome) < Distance(other.position, enemyHome);
    };
    for (const Unit& unit : world.units) {
        if (unit.camp != hero.camp || unit.lane != hero.lane || !unit.IsAlive() || unit.seat >= 0) continue;
        if (!front || isBefore(unit, *front)) front = &unit;
    }
    if (!front) return hero.home;
    const Vector2 back = Normalized(hero.home - front->position);
    return front->position + back * kBehind + Vector2{-back.y, back.x} * hero.side;
}

/// Buys the first item of the map's shopping list that the hero doesn't have. Casters buy nothing that is
/// only a weapon, and the others nothing that is only for spells.
void Shop(World& world, Player& player)
{
    const bool isCaster = world.HeroOf(player).ownRow->uiPrimary == UNIT_PRIMARY_INT;
    const uint32_t useless = isCaster ? ITEM_SHOPDETAIL_ATTACK : ITEM_SHOPDETAIL_SPELL;
    const auto next = std::ranges::find_if(world.field.shopping, [&](uint32_t type) {
        const ItemTable* item = world.rows.item(type);
        return item && item->uiShopDetail != useless && !player.Carries(item);
    });
    if (next != world.field.shopping.end()) Buy(world, player, *next);
}

/// Uses an item that heals the hero. All others are for the player.
void Drink(const World& world, Unit& hero, const Player& player)
{
    for (size_t place = 0; place < Player::kItems; ++place) {
        const size_t slot = Player::kSkills + place;
        const Skill& use = player.skills[slot];
        if (!IsReady(world, hero, use) || IsAgainstEnemies(*use.row)) continue;
        if (!(player.items[place]->uiShopDetail & ITEM_SHOPDETAIL_LIFE)) continue;
        hero.spell = {static_cast<int>(slot), hero.id, hero.position};
        return;
    }
}

/// Whether somebody who still lives has struck the hero in the last moments.
bool IsBeaten(const World& world, const Player& player)
{
    return std::ranges::any_of(player.foes, [&](const Foe& foe) {
        const Unit* enemy = world.Find(foe.unit);
        return world.frame - foe.lastHit < kStepBack && enemy && enemy->IsAlive();
    });
}

/// Learns what is new before it improves the rest, one skill after the other. The strongest one comes first.
void LearnSkills(World& world, Player& player)
{
    for (const int slot : {kUltimate, 0, 1, 2})
        if (player.skills[static_cast<size_t>(slot)].level == 0) Learn(world, player, slot);
    for (const int slot : {kUltimate, 0, 1, 2, 4})
        while (Learn(world, player, slot))
            continue;
}

/// Takes the lane that the heroes of a camp share after some minutes: one that leads to the enemy's base, or
/// each in turn, beginning with the middle one, where the same hero of both camps is already. As long as
/// their own base lies open, three of five take the lane that leads there.
void ChooseLane(const World& world, Unit& hero)
{
    if (world.frame <= kTogetherFrom || hero.lane < 0) return;
    const int next = (world.frame / kTogetherFor - 1) % static_cast<int>(world.field.lanes.size());
    const bool defends = hero.side >= 0 && OpenLane(world, hero.camp); // all but the first two
    hero.lane = OpenLane(world, defends ? hero.camp : EnemyOf(hero.camp), hero.lane).value_or(next);
}

/// Whether a hero flees. On its way home it doesn't turn round for a little life. There it stays until it has
/// recovered, and only attacks enemies in its reach.
bool MustRest(const World& world, const Unit& hero, const Unit* enemy)
{
    const bool isCornered = hero.IsAtHome() && enemy && hero.CanStrike(*enemy);
    const float enough = hero.IsAtHome() ? kRecovered : hero.goal == hero.home ? kSafe : kWeak;
    return world.field.hasRest && !isCornered && hero.Health() < enough;
}

/// Whether a skill is worth its mana. An ultimate is kept for heroes and bosses, or to save a friend.
bool IsWorthIt(const Unit& hero, const Skill& skill, bool isUltimate, const Unit& aim)
{
    if (aim.camp == hero.camp) return aim.Health() < (isUltimate ? kWeak : kHurt);
    const bool isStrong = aim.Is(UNIT_CLASSTYPE_HERO) || aim.Is(UNIT_CLASSTYPE_BOSS);
    return CanHit(hero, skill, aim) && (isStrong || !isUltimate);
}

/// Casts a skill at the enemy, if one is given, or for a hurt friend. Else a hurt hero drinks a potion.
void UseSkills(const World& world, Unit& hero, const Player& player, const Unit* enemy)
{
    for (int slot = 0; slot < Player::kSkills && hero.spell.slot < 0; ++slot) {
        const Skill& skill = player.skills[static_cast<size_t>(slot)];
        if (!IsReady(world, hero, skill) || skill.switchBuff) continue; // it would switch that one off
        if (!HasValues(*skill.row)) continue;
        const Unit* aim = IsAgainstEnemies(*skill.row) ? enemy : ChooseFriend(world, hero, skill);
        if (aim && IsWorthIt(hero, skill, slot == kUltimate, *aim))
            hero.spell = {slot, aim->id, aim->position};
    }
    if (hero.Health() < kHurt && hero.spell.slot < 0) Drink(world, hero, player);
}

/// Whether anybody attacks the hero, or is on the way: also one that the hero itself avoids.
bool IsHunted(const World& world, const Unit& hero)
{
    return std::ranges::any_of(world.units, [&](const Unit& unit) { return unit.target == hero.id; });
}

/// Leads a hero home, and heals it while an enemy is near. Else the hero takes the skill that leads there.
void GoHome(const World& world, Unit& hero, const Player& player, const Unit* enemy)
{
    hero.target = 0;
    hero.goal = hero.home;
    if (enemy || IsHunted(world, hero)) return UseSkills(world, hero, player, nullptr);
    if (!hero.IsAtHome() && hero.spell.slot < 0 && IsReady(world, hero, player.skills[Player::kRecallSlot]))
        hero.spell.slot = Player::kRecallSlot;
}

/// Leads a hero that has nobody to attack to its post or to the front, or away from whoever strikes it.
void GoOn(const World& world, Unit& hero, const Player& player)
{
    const Vector2 place = IsBeaten(world, player) ? hero.home
                          : player.post           ? *player.post
                                                  : FrontOf(world, hero);
    if (hero.isWalking || Distance(hero.position, place) > kSlack) hero.goal = place;
}

void DecideHero(World& world, Unit& hero, Player& player)
{
    LearnSkills(world, player);
    if (hero.IsAtHome()) Shop(world, player);
    ChooseLane(world, hero);
    const Unit* enemy = ChooseTarget(world, hero, kSight);
    if (MustRest(world, hero, enemy)) return GoHome(world, hero, player, enemy);
    hero.target = enemy ? enemy->id : 0;
    if (!enemy) return GoOn(world, hero, player);
    hero.goal.reset();
    UseSkills(world, hero, player, enemy);
}

} // namespace

void Decide(World& world, Unit& unit)
{
    if (Player* player = world.PlayerOf(unit)) {
        return player->isAutomatic ? DecideHero(world, unit, *player) : WaitForOrders(world, unit, *player);
    }
    if (unit.IsBystander()) return;
    if (unit.IsBeast()) return DecideBeast(world, unit);

    const Unit* target = ChooseTarget(world, unit, AlertRange(unit));
    unit.target = target ? target->id : 0;
    if (!target) FollowLane(world, unit);
}

void EndCharge(World& world, Unit& hero)
{
    hero.chargeUntil = 0;
    const Player& player = *world.PlayerOf(hero);
    const bool fights = !player.isAutomatic && (player.attacksByItself || hero.fightsOn);
    const Unit* target = world.Find(hero.target);
    if (!fights || hero.steer || hero.keepsTarget || !target || hero.IsLedTo(*target, hero.heading)) return;
    if (const Unit* near = ChooseTarget(world, hero, hero.FarSearch(), true)) SendToAttack(world, hero, near);
}

} // namespace zolt::native
