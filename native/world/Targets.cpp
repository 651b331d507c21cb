#include "native/world/Targets.h"

#include "native/world/Skills.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kTowerReach = 970; // the distance to a tower at which it can shoot a hero
constexpr float kPursuit = 800;    // a hero gives up a target that has moved this far away

bool IsTower(const Unit& unit) { return unit.IsBuilding() && unit.row->uiAtkType != UNIT_ATKTYPE_NOATTACK; }

/// Whether an enemy tower reaches the point, and has none of the camp's soldiers to shoot at.
bool IsUnderIdleTower(const World& world, Vector2 point, int camp)
{
    return std::ranges::any_of(world.units, [&](const Unit& tower) {
        if (!IsTower(tower) || !tower.IsAlive() || tower.camp == camp) return false;
        const auto isTarget = [&](const Unit& soldier) {
            return soldier.IsSoldier() && soldier.camp == camp && soldier.IsAlive() &&
                   Distance(soldier.position, tower.position) < kTowerReach;
        };
        return Distance(tower.position, point) < kTowerReach && std::ranges::none_of(world.units, isTarget);
    });
}

/// Whether an automatic hero keeps away from a target. It avoids towers that have no soldiers to shoot at,
/// passes by monsters that would take it long, and attacks a boss only together with others, unless they come
/// to the place that the hero guards.
bool Avoids(const World& world, const Player& player, const Unit& target)
{
    constexpr int kTogether = 3, kMostBlows = 15;
    const Unit& self = world.HeroOf(player);
    const bool canStay = self.CanStrike(target) && !IsUnderIdleTower(world, self.position, player.camp);
    if (!canStay && IsUnderIdleTower(world, target.position, player.camp)) return true;
    if (!target.IsBeast() || player.post) return false;
    if (!target.Is(UNIT_CLASSTYPE_BOSS))
        return target.life > kMostBlows * self.powers.mostDamage * target.powers.Taken(false);
    return std::ranges::count_if(world.units, [&](const Unit& hero) {
               return hero.seat >= 0 && hero.camp == player.camp && hero.IsAlive() &&
                      Distance(hero.position, target.position) < kSight;
           }) < kTogether;
}

} // namespace

bool HasEscaped(const World& world, const Unit& target, const Unit& hero, Vector2 place)
{
    return !world.IsSeen(target, hero.camp) || Distance(target.position, place) > kPursuit;
}

bool LeadsUnderTower(const World& world, const Unit& hero, const Unit& target, float range)
{
    constexpr float kMargin = 100; // a hero goes on for some frames before it decides again
    const float reach = range + hero.Radius() + target.Radius() - kMargin;
    const Vector2 place = target.position + Normalized(hero.position - target.position) * reach;
    return !target.IsBuilding() && !hero.Reaches(target, range) &&
           IsUnderIdleTower(world, target.position, hero.camp) && IsUnderIdleTower(world, place, hero.camp) &&
           !IsUnderIdleTower(world, hero.position, hero.camp);
}

const Unit* ChooseTarget(const World& world, const Unit& unit, float range, bool staysOut)
{
    const Player* player = world.PlayerOf(unit);
    const Unit* best = nullptr;
    float least = 0;
    for (const Unit& other : world.units) {
        if (other.camp == unit.camp || !other.CanBeHurt()) continue;
        if (other.IsBeast() && unit.seat < 0) continue;
        if (!unit.Reaches(other, range)) continue;
        const bool isLater = other.IsBuilding() || other.IsBeast() || (other.seat >= 0) != (unit.seat >= 0);
        const float away = Distance(unit.position, other.position) - other.Radius();
        const float cost = away + (isLater ? 2 * range : 0);
        if (best && cost >= least) continue;
        if (player && player->isAutomatic && Avoids(world, *player, other)) continue;
        if (staysOut && LeadsUnderTower(world, unit, other, unit.row->fAttackRange)) continue;
        if (!world.IsSeen(other, unit.camp)) continue;
        best = &other;
        least = cost;
    }
    return best;
}

void SendToAttack(World& world, Unit& hero, const Unit* target, bool isChosen)
{
    const float reach = hero.row->fAttackRange;
    if (target && LeadsUnderTower(world, hero, *target, reach)) {
        target = ChooseTarget(world, hero, reach);
        isChosen = false;
    }
    if (target && hero.spell.takesTime && CanBeBroken(world, hero)) StopCasting(world, hero);
    hero.target = target ? target->id : 0;
    hero.keepsTarget = isChosen;
    if (target) hero.targetPlace = target->position;
}

} // namespace zolt::native
