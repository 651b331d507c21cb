// Decisions that units make by themselves.
#include "native/world/SkillValues.h"
#include "native/world/World.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kLeash = 900; // monsters follow a target this far from home; no attack has a longer range
constexpr float kNearHome = 200;
constexpr float kTowerReach = 970; // the distance to a tower at which it can shoot a hero
constexpr float kBehind = 250;     // the distance between an automatic hero and the soldiers in front of it
constexpr float kSlack = 250;      // a hero stays if its new place is nearer than this
constexpr float kPursuit = 800;    // a hero gives up a target that has moved this far away
constexpr float kSight = 1100;
// After a kill, a hero goes to the next enemy in this range: to those who can shoot at it, but not to a
// tower.
constexpr float kLeastSteps = 620, kMostSteps = 750;
constexpr int kStepBack = 2000 / kFrame;          // a hero walks away for this time from whom it can't attack
constexpr int kTogetherFrom = 5 * 60000 / kFrame; // from this time on, all heroes of a camp share a lane
constexpr int kTogetherFor = 2 * 60000 / kFrame;  // the time until they change to the next lane

/// The range in which a unit finds a target. A building can't go to one that is out of its reach.
float AlertRange(const Unit& unit)
{
    return unit.IsBuilding() ? unit.row->fAttackRange
                             : std::max(unit.row->fAlertRange, unit.row->fAttackRange);
}

bool IsTower(const Unit& unit) { return unit.IsBuilding() && unit.row->uiAtkType != UNIT_ATKTYPE_NOATTACK; }

} // namespace

void World::Decide(Unit& unit)
{
    if (Player* player = PlayerOf(unit)) {
        return player->isAutomatic ? DecideHero(unit, *player) : WaitForOrders(unit, *player);
    }
    if (unit.IsBystander()) return;
    if (unit.IsBeast()) return DecideBeast(unit);

    const Unit* target = ChooseTarget(unit, AlertRange(unit));
    unit.target = target ? target->id : 0;
    if (!target) FollowLane(unit);
}

/// Monsters only defend themselves, and only near their home. A monster that was lured away returns and
/// recovers, as does one that is hurt from afar while nobody is near. If it has killed its attacker it keeps
/// its wounds, because others may continue the fight.
void World::DecideBeast(Unit& beast)
{
    const Unit* target = UnitOf(beast.target);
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
    const bool waits = way < kNearHome && std::ranges::any_of(m_units, standsThere);
    if (isAway) beast.goal = beast.home;
    if (waits) beast.goal.reset();
    if (!isFighting) return;
    const auto isNear = [&](const Unit& hero) {
        return hero.seat >= 0 && hero.IsAlive() && Distance(hero.position, beast.home) < kLeash;
    };
    const bool isStruckFromAfar =
        Distance(beast.targetPlace, beast.home) >= kLeash && std::ranges::none_of(m_units, isNear);
    if (isAway || isStruckFromAfar) beast.life = beast.powers.life;
}

void World::FollowLane(Unit& unit)
{
    if (unit.lane < 0 || unit.powers.speed <= 0) return;
    const std::vector<Vector2>& lane = m_field.lanes[static_cast<size_t>(unit.lane)];
    const float side = unit.camp == 1 ? unit.side : -unit.side; // camp 2 walks the other way
    while (unit.nextPoint < lane.size()) {
        const size_t place = unit.camp == 1 ? unit.nextPoint : lane.size() - 1 - unit.nextPoint;
        const Vector2 point = lane[place] + Vector2{side, -side};
        unit.goal = point;
        if (Distance(unit.position, point) > 150) return;
        ++unit.nextPoint;
    }
}

/// Buildings are always visible.
bool World::IsSeen(const Unit& unit, int camp) const
{
    if (unit.camp == camp || unit.IsBuilding() || unit.Is(UNIT_CLASSTYPE_SHOP)) return true;
    const Cover cover = m_field.ground.CoverAt(unit.position);
    return std::ranges::any_of(m_units, [&](const Unit& other) {
        if (other.camp != camp || !other.IsAlive()) return false;
        const Vector2 way = unit.position - other.position;
        const float square = Dot(way, way), range = static_cast<float>(other.row->iDayVision);
        return square <= range * range && cover.IsSeenFrom(m_field.ground.CoverAt(other.position), square);
    });
}

/// Chooses the nearest visible enemy that can be hurt. Heroes prefer heroes, and all others prefer soldiers.
/// Buildings and monsters come last. A player's hero who goes there by itself leaves out whom it can only
/// reach under a tower.
Unit* World::ChooseTarget(const Unit& unit, float range, bool staysOut)
{
    const Player* player = PlayerOf(unit);
    Unit* best = nullptr;
    float least = 0;
    for (Unit& other : m_units) {
        if (other.camp == unit.camp || !other.CanBeHurt()) continue;
        if (other.IsBeast() && unit.seat < 0) continue;
        if (!unit.Reaches(other, range)) continue;
        const bool isLater = other.IsBuilding() || other.IsBeast() || (other.seat >= 0) != (unit.seat >= 0);
        const float away = Distance(unit.position, other.position) - other.Radius();
        const float cost = away + (isLater ? 2 * range : 0);
        if (best && cost >= least) continue;
        if (player && player->isAutomatic && Avoids(*player, other)) continue;
        if (staysOut && LeadsUnderTower(unit, other, unit.row->fAttackRange)) continue;
        if (!IsSeen(other, unit.camp)) continue;
        best = &other;
        least = cost;
    }
    return best;
}

/// Chooses the soldier with the least life: an enemy, also a monster, or one of the own camp that can be
/// denied.
Unit* World::ChooseSoldier(const Unit& hero, float range, bool denies)
{
    Unit* weakest = nullptr;
    for (Unit& soldier : m_units) {
        const bool isWanted = denies
                                  ? soldier.camp == hero.camp && soldier.CanBeDenied()
                                  : soldier.camp != hero.camp && (soldier.IsSoldier() || soldier.IsBeast());
        if (!isWanted || !soldier.CanBeHurt() || !hero.Reaches(soldier, range)) continue;
        if (!IsSeen(soldier, hero.camp)) continue;
        if (!weakest || soldier.life < weakest->life) weakest = &soldier;
    }
    return weakest;
}

/// Chooses the hero within range that has lost the largest share of its life. It may be the hero itself.
const Unit& World::ChooseFriend(const Unit& hero, float range) const
{
    const Unit* worst = &hero;
    for (const Player& player : m_players) {
        const Unit& other = *Find(player.hero);
        if (other.camp != hero.camp || !other.IsAlive() || !hero.Reaches(other, range)) continue;
        if (other.life / other.powers.life < worst->life / worst->powers.life) worst = &other;
    }
    return *worst;
}

/// Whether an automatic hero keeps away from a target. It avoids towers that have no soldiers to shoot at,
/// and attacks a boss only together with others, unless the boss comes to the place that the hero guards.
bool World::Avoids(const Player& player, const Unit& target) const
{
    constexpr int kTogether = 3;
    const Unit& self = *Find(player.hero);
    const bool canStay = self.CanStrike(target) && !IsUnderIdleTower(self.position, player.camp);
    if (!canStay && IsUnderIdleTower(target.position, player.camp)) return true;
    if (!target.Is(UNIT_CLASSTYPE_BOSS) || player.post) return false;
    return std::ranges::count_if(m_units, [&](const Unit& hero) {
               return hero.seat >= 0 && hero.camp == player.camp && hero.IsAlive() &&
                      Distance(hero.position, target.position) < kSight;
           }) < kTogether;
}

/// Whether an enemy tower reaches the point, and has none of the camp's soldiers to shoot at.
bool World::IsUnderIdleTower(Vector2 point, int camp) const
{
    return std::ranges::any_of(m_units, [&](const Unit& tower) {
        if (!IsTower(tower) || !tower.IsAlive() || tower.camp == camp) return false;
        const auto isTarget = [&](const Unit& soldier) {
            return soldier.IsSoldier() && soldier.camp == camp && soldier.IsAlive() &&
                   Distance(soldier.position, tower.position) < kTowerReach;
        };
        return Distance(tower.position, point) < kTowerReach && std::ranges::none_of(m_units, isTarget);
    });
}

/// The lane where a hero is: that of the nearest building. Beside a base, where all lanes meet, it keeps its
/// own.
int World::LaneAt(const Unit& hero) const
{
    const auto distance = [&](const Battlefield::Building& building) {
        return Distance(building.position, hero.position);
    };
    const auto nearest = std::ranges::min_element(m_field.buildings, {}, distance);
    return nearest != m_field.buildings.end() && nearest->lane >= 0 ? nearest->lane : hero.lane;
}

/// The place for an automatic hero: behind the foremost soldiers of its lane, or at the foremost tower when
/// there are no soldiers. It waits for the first soldiers where it is.
Vector2 World::FrontOf(const Unit& hero) const
{
    const bool hasWaves = !m_field.waves[1].empty();
    if (hasWaves && Milliseconds() < 1000 * m_field.firstWave) return hero.position;
    const Vector2 enemyHome = m_field.homes[static_cast<size_t>(EnemyOf(hero.camp))].value_or(Vector2());
    const Unit* front = nullptr;
    const auto isBefore = [&](const Unit& one, const Unit& other) {
        const bool isSoldier = one.IsSoldier();
        if (isSoldier != other.IsSoldier()) return isSoldier;
        return Distance(one.position, enemyHome) < Distance(other.position, enemyHome);
    };
    for (const Unit& unit : m_units) {
        if (unit.camp != hero.camp || unit.lane != hero.lane || !unit.IsAlive() || unit.seat >= 0) continue;
        if (!front || isBefore(unit, *front)) front = &unit;
    }
    if (!front) return hero.home;
    const Vector2 back = Normalized(hero.home - front->position);
    return front->position + back * kBehind + Vector2{-back.y, back.x} * hero.side;
}

/// Buys the first item of the map's shopping list that the hero doesn't have.
void World::Shop(Player& player)
{
    const auto isOwn = [&](uint32_t type) {
        return std::ranges::any_of(
            player.items, [type](const ItemTable* item) { return item && item->uiItemTypeID == type; });
    };
    const auto next = std::ranges::find_if_not(m_field.shopping, isOwn);
    if (next != m_field.shopping.end()) Buy(player, *next);
}

/// Whether a hero gives up a target that was at this place.
bool World::HasEscaped(const Unit& target, const Unit& hero, Vector2 place) const
{
    return !IsSeen(target, hero.camp) || Distance(target.position, place) > kPursuit;
}

/// Whether a hero has to follow a target under a tower that has nobody else to shoot at, to reach it.
bool World::LeadsUnderTower(const Unit& hero, const Unit& target, float range) const
{
    constexpr float kMargin = 100; // a hero goes on for some frames before it decides again
    const float reach = range + hero.Radius() + target.Radius() - kMargin;
    const Vector2 place = target.position + Normalized(hero.position - target.position) * reach;
    return !target.IsBuilding() && !hero.Reaches(target, range) &&
           IsUnderIdleTower(target.position, hero.camp) && IsUnderIdleTower(place, hero.camp) &&
           !IsUnderIdleTower(hero.position, hero.camp);
}

/// Continues the player's last order until the target has escaped. A hero doesn't follow it again by itself.
void World::WaitForOrders(Unit& hero, const Player& player)
{
    const Unit* target = UnitOf(hero.target);
    const float reach = hero.row->fAttackRange;
    if (target && hero.CanStrike(*target)) hero.targetPlace = target->position;
    if (target && HasEscaped(*target, hero, hero.targetPlace)) hero.givenUp = std::exchange(hero.target, 0);
    if (target && LeadsUnderTower(hero, *target, reach)) hero.target = 0;
    if (hero.target || hero.steer || hero.spell.slot >= 0) return;
    if (!player.attacksByItself && !hero.fightsOn) return;
    float range = player.attacksByItself ? hero.AttackSearch() : 0;
    if (hero.fightsOn) range = std::max(range, std::clamp(hero.FarSearch(), kLeastSteps, kMostSteps));
    target = ChooseTarget(hero, range, true);
    if (!target || target->id != hero.givenUp || !target->isWalking) hero.givenUp = 0;
    SendToAttack(hero, hero.givenUp ? ChooseTarget(hero, reach) : target);
}

/// Ends a charge. A player's hero attacks whoever is near, in place of going back to a target behind it.
void World::EndCharge(Unit& hero)
{
    hero.chargeUntil = 0;
    const Player& player = *PlayerOf(hero);
    const bool fights = !player.isAutomatic && (player.attacksByItself || hero.fightsOn);
    const Unit* target = UnitOf(hero.target);
    if (!fights || hero.steer || hero.keepsTarget || !target || hero.IsLedTo(*target, hero.heading)) return;
    if (const Unit* near = ChooseTarget(hero, hero.FarSearch(), true)) SendToAttack(hero, near);
}

/// Whether somebody who still lives has struck the hero in the last moments.
bool World::IsBeaten(const Player& player) const
{
    return std::ranges::any_of(player.foes, [this](const Foe& foe) {
        const Unit* enemy = Find(foe.unit);
        return m_frame - foe.lastHit < kStepBack && enemy && enemy->IsAlive();
    });
}

void World::DecideHero(Unit& hero, Player& player)
{
    for (int slot : {3, 0, 1, 2, 4})
        Learn(player, slot);
    if (IsAtHome(hero)) Shop(player);

    // A hero that has fled stays at home until it has recovered, and only attacks enemies in its reach.
    const float health = hero.life / hero.powers.life;
    const Unit* target = ChooseTarget(hero, kSight);
    const bool isCornered = IsAtHome(hero) && target && hero.CanStrike(*target);
    if (m_field.hasRest && !isCornered && (health < 0.3f || (IsAtHome(hero) && health < 0.95f))) {
        hero.target = 0;
        hero.goal = hero.home;
        if (!target && !IsAtHome(hero) && hero.spell.slot < 0 &&
            IsReady(hero, player.skills[Player::kRecallSlot]))
            hero.spell.slot = Player::kRecallSlot;
        return;
    }

    if (m_frame > kTogetherFrom && hero.lane >= 0) {
        // They begin with the middle lane, where the same hero of both camps is already.
        const int next = (m_frame / kTogetherFor - 1) % static_cast<int>(m_field.lanes.size());
        hero.lane = OpenLane(EnemyOf(hero.camp)).value_or(next); // nothing keeps them from the enemy's base
    }
    hero.target = target ? target->id : 0;
    if (!target) {
        const Vector2 place = IsBeaten(player) ? hero.home : player.post ? *player.post : FrontOf(hero);
        if (hero.isWalking || Distance(hero.position, place) > kSlack) hero.goal = place;
        return;
    }
    hero.goal.reset();
    if (target->IsBuilding()) return;
    for (int slot = 0; slot < Player::kRecallSlot && hero.spell.slot < 0; ++slot) {
        const Skill& skill = player.skills[static_cast<size_t>(slot)];
        if (!IsReady(hero, skill) || skill.switchBuff) continue; // it would switch that one off
        const Unit& aim = IsAgainstEnemies(*skill.row)
                              ? *target
                              : ChooseFriend(hero, ValueAt(skill.row->iSkillDistance, skill.level));
        const bool isWorthIt = &aim == target ? CanHit(hero, skill, aim) : aim.life < aim.powers.life * 0.8f;
        if (isWorthIt) hero.spell = {slot, aim.id, aim.position};
    }
}

} // namespace zolt::native
