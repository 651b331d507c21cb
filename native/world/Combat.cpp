#include "native/world/Combat.h"

#include "base/math/Numbers.h"
#include "native/world/Lanes.h"
#include "native/world/Scores.h"
#include "native/world/Skills.h"
#include "native/world/Targets.h"
#include "native/world/Walking.h"

#include <algorithm>
#include <cmath>

namespace zolt::native {

namespace {

constexpr float kCriticalDamage = 1.5f;
constexpr float kStrikeShare = 0.3f; // the share of the attack interval before the blow lands

} // namespace

void Combat::Attack(Unit& unit, const Unit& target)
{
    if (unit.row->uiAtkType == UNIT_ATKTYPE_NOATTACK) return unit.Stand();
    // Who follows a runaway goes on until it can strike again, or else it would stop after each step. Only
    // the stick leads a hero under a tower.
    const float range = unit.row->fAttackRange, step = unit.Speed() * kFrame / 1000;
    const float away = Distance(unit.position, target.position) - unit.Radius() - target.Radius();
    const bool runsAway = target.isWalking && Dot(target.position - unit.position, target.Ahead()) > 0;
    const bool goesOn = unit.isWalking && runsAway && m_world.frame < unit.nextAttack;
    const float next = goesOn ? std::max(range / 2, away - step) : range;
    const bool staysOut = unit.seat >= 0 && !unit.steer && LeadsUnderTower(m_world, unit, target, next);
    if (away > next && !staysOut) return WalkTo(m_world, unit, target.position);
    if (unit.isWalking || unit.action == BAN_walk) unit.Stand();
    unit.way.clear();
    if (m_world.frame < unit.nextAttack || away > range) return;
    const float interval = unit.powers.attackInterval;
    Face(unit, target.position);
    unit.victim = target.id;
    if (unit.seat >= 0) unit.targetPlace = target.position; // a runaway leaves its reach during the blow
    unit.strikeAt = m_world.frame + FramesIn(interval * kStrikeShare);
    unit.busyUntil = unit.strikeAt;
    unit.nextAttack = m_world.frame + FramesIn(interval);
    unit.Begin(BAN_attack);
}

void Combat::FightOnTheWay(Unit& hero, float steer)
{
    const Unit* target = m_world.Find(hero.target);
    if (!target || !target->IsAlive() || !hero.Reaches(*target, hero.AttackSearch())) {
        hero.target = 0;
        return Walk(m_world, hero, steer);
    }
    const bool isReady = m_world.frame >= hero.nextAttack && hero.CanStrike(*target);
    const bool stays = hero.spell.slot < 0 && hero.IsLedTo(*target, steer);
    if (isReady || stays) return Attack(hero, *target);
    Walk(m_world, hero, steer);
}

void Combat::Strike(Unit& unit)
{
    unit.strikeAt = 0;
    const Unit* target = m_world.Find(unit.victim);
    if (!target || !target->IsAlive()) return;
    const float luck = static_cast<float>(m_world.random() % 1000) / 1000;
    const bool isCritical = luck >= 1 - unit.powers.criticalChance;
    float damage = std::lerp(unit.powers.leastDamage, unit.powers.mostDamage, luck);
    if (isCritical) damage *= kCriticalDamage;
    Missile missile{unit.id, target->id, damage, isCritical};
    const float speed = unit.row->fMissileSpeed;
    if (unit.row->uiAttackType == UNIT_ATTACKTYPE_EJECT && speed > 0) {
        missile.effect =
            m_effects.Begin({0, BET_CAST_TRACE, unit.id, target->id, 0, unit.position, {}, speed});
        missile.place = unit.position;
        missile.speed = speed;
        const int flight = toInt(1000 * Distance(unit.position, target->position) / speed);
        if (unit.IsBuilding() && target->seat >= 0) m_effects.ShowBeam(unit.id, target->id, false, flight);
    }
    m_missiles.push_back(missile);
}

/// Moves the missiles. Those that have reached their targets hurt them, as blows do at once.
void Combat::Step()
{
    std::vector<Missile> landed;
    std::erase_if(m_missiles, [&](Missile& missile) {
        if (Approach(missile)) return false;
        landed.push_back(missile);
        return true;
    });
    for (const Missile& missile : landed) {
        if (missile.effect) m_effects.End(missile.effect);
        if (Unit* target = m_world.Find(missile.target))
            Hurt(missile.attacker, *target, missile.damage, 0, missile.isCritical);
    }
}

/// Moves a missile by one frame. Returns false when it has reached its target.
bool Combat::Approach(Missile& missile) const
{
    const Unit* target = m_world.Find(missile.target);
    if (!target || missile.speed <= 0) return false;
    const float step = missile.speed * kFrame / 1000, left = Distance(missile.place, target->position);
    missile.place = Lerp(missile.place, target->position, step / std::max(left, step));
    return left > step;
}

void Combat::Hurt(int attacker, Unit& victim, float damage, uint32_t skill, bool isCritical)
{
    if (!victim.CanBeHurt() || m_world.winner) return;
    const SkillTable* row = skill ? m_world.rows.skill(skill) : nullptr;
    damage *= victim.powers.Taken(row && row->uiAttackType == SKILL_ATTACKTYPE_MAGIC);
    Unit* source = m_world.Find(attacker);
    victim.life -= damage;
    victim.lastAttacker = attacker;
    victim.lastFight = m_world.frame;
    ++victim.hits;
    if (source && victim.IsBeast() && !victim.target) {
        victim.target = attacker;
        victim.targetPlace = source->position;
    }

    Player* player = source ? m_world.PlayerOf(*source) : nullptr;
    Player* hurt = m_world.PlayerOf(victim);
    if (source) source->lastFight = m_world.frame;
    if (source && !skill && source->IsAlive() && source->powers.lifeSteal > 0) StealLife(*source, damage);
    if (player) player->damage += damage;
    if (hurt) hurt->damageTaken += damage;
    if (source && hurt) RememberFoe(m_world, *hurt, *source, skill, damage);
    if (victim.spell.takesTime && CanBeBroken(m_world, victim)) StopCasting(m_world, victim);
    if (player || hurt)
        m_world.events.damages.push_back(
            {attacker, victim.id, isCritical ? BSDT_CRITILE : BSDT_DAMAGE, damage});
    if (victim.life <= 0) Kill(source, victim);
}

void Combat::StealLife(Unit& unit, float damage)
{
    const float life = unit.life;
    Heal(unit, unit, damage * unit.powers.lifeSteal);
    Player* player = m_world.PlayerOf(unit);
    if (!player) return;
    for (Purchase& purchase : player->purchases)
        if (player->Carries(purchase.item))
            purchase.life += std::min(damage * purchase.lifeSteal, unit.life - life);
}

void Combat::Heal(const Unit& healer, Unit& unit, float life)
{
    life = std::min(life, unit.powers.life - unit.life);
    unit.life += life;
    if (Player* player = m_world.PlayerOf(healer)) player->cure += life;
    if (life >= 1) m_world.events.damages.push_back({healer.id, unit.id, BSDT_ADD_LIFE, life});
}

void Combat::Kill(Unit* attacker, Unit& victim)
{
    victim.life = 0;
    victim.diedAt = m_world.frame;
    StopCasting(m_world, victim);
    static_cast<ThisLife&>(victim) = {};
    m_effects.EndBuffs(victim);
    victim.Begin(BAN_death);
    CountDeath(m_world, attacker, victim);

    if (!victim.IsBuilding()) return;
    if (victim.row->uiProperty & UNIT_PROPERTY_BASEBUILDING) {
        m_world.winner = EnemyOf(victim.camp);
        m_world.fallenBase = victim.id;
    }
    GuardBuildings(m_world);
}

bool Combat::WillKill(const Unit& hero, const Unit& target) const
{
    return std::ranges::any_of(m_missiles, [&](const Missile& blow) {
        return blow.attacker == hero.id && blow.target == target.id &&
               blow.damage * target.powers.Taken(false) >= target.life;
    });
}

void Combat::BringHome(Unit& hero)
{
    hero.position = hero.home;
    hero.way.clear();
    hero.EndAttack(); // or else it would walk back to whom it attacked
    for (Missile& missile : m_missiles)
        if (missile.target == hero.id) missile.target = 0;
    for (Unit& unit : m_world.units) {
        if (unit.victim == hero.id) unit.victim = 0;
        if (unit.spell.target != hero.id) continue;
        if (unit.spell.readyAt)
            unit.spell.target = 0; // goes to where the hero was
        else
            StopCasting(m_world, unit);
    }
}

} // namespace zolt::native
