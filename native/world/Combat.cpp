// Attacks, damage and death.
#include "native/world/World.h"

#include <ShowData.h>

#include "base/math/Numbers.h"

#include <algorithm>

namespace zolt::native {

namespace {

constexpr float kCriticalDamage = 1.5f;
constexpr float kStrikeShare = 0.3f; // the share of the attack interval before the blow lands
constexpr float kSharedRadius = 1200;
constexpr int kAssistTime = 10000 / kFrame;
constexpr int kComboTime = 10000 / kFrame;

} // namespace

void World::Act(Unit& unit)
{
    if (unit.chargeUntil && m_frame > unit.chargeUntil) EndCharge(unit);
    if (unit.chargeUntil) return GoOnCharging(unit);
    if (m_frame < unit.stunnedUntil) {
        unit.strikeAt = 0;
        return Stand(unit);
    }
    if (const Unit* victim = unit.strikeAt ? UnitOf(unit.victim) : nullptr) Face(unit, victim->position);
    if (unit.strikeAt && m_frame >= unit.strikeAt) Strike(unit);
    if (m_frame < unit.busyUntil) {
        unit.isWalking = false;
        return;
    }
    if (unit.spell.slot >= 0) return Cast(unit);
    if (unit.steer) return FightOnTheWay(unit, *unit.steer);

    Unit* target = UnitOf(unit.target);
    if (target && target->IsAlive()) return Attack(unit, *target);
    unit.target = 0;
    if (unit.goal) return WalkTo(unit, *unit.goal);
    Stand(unit);
}

void World::Begin(Unit& unit, int action)
{
    unit.action = action;
    ++unit.actions;
}

void World::Stand(Unit& unit)
{
    if (unit.action != BAN_stand) Begin(unit, BAN_stand);
    unit.isWalking = false;
}

/// Moves a hero in the direction of the player's stick. If the player has ordered an attack meanwhile, the
/// hero strikes whenever it can, and stays at the target when the stick points towards it.
void World::FightOnTheWay(Unit& hero, float steer)
{
    Unit* target = UnitOf(hero.target);
    if (!target || !target->IsAlive() || !hero.Reaches(*target, hero.AttackSearch())) {
        hero.target = 0;
        return Walk(hero, steer);
    }
    const bool isReady = m_frame >= hero.nextAttack && hero.CanStrike(*target);
    const bool stays = hero.spell.slot < 0 && hero.IsLedTo(*target, steer);
    if (isReady || stays) return Attack(hero, *target);
    Walk(hero, steer);
}

void World::Attack(Unit& unit, Unit& target)
{
    if (unit.row->uiAtkType == UNIT_ATKTYPE_NOATTACK) return Stand(unit);
    // Who follows a runaway goes on until it can strike again, or else it would stop after each step. Only
    // the stick leads a hero under a tower.
    const float range = unit.row->fAttackRange, step = unit.Speed() * kFrame / 1000;
    const float away = Distance(unit.position, target.position) - unit.Radius() - target.Radius();
    const bool runsAway = target.isWalking && Dot(target.position - unit.position, target.Ahead()) > 0;
    const bool goesOn = unit.isWalking && runsAway && m_frame < unit.nextAttack;
    const float next = goesOn ? std::max(range / 2, away - step) : range;
    const bool staysOut = unit.seat >= 0 && !unit.steer && LeadsUnderTower(unit, target, next);
    if (away > next && !staysOut) return WalkTo(unit, target.position);
    if (unit.isWalking || unit.action == BAN_walk) Stand(unit);
    unit.way.clear();
    if (m_frame < unit.nextAttack || away > range) return;
    const float interval = unit.powers.attackInterval;
    Face(unit, target.position);
    unit.victim = target.id;
    if (unit.seat >= 0) unit.targetPlace = target.position; // a runaway leaves its reach during the blow
    unit.strikeAt = m_frame + FramesIn(interval * kStrikeShare);
    unit.busyUntil = unit.strikeAt;
    unit.nextAttack = m_frame + FramesIn(interval);
    Begin(unit, BAN_attack);
}

void World::Strike(Unit& unit)
{
    unit.strikeAt = 0;
    const Unit* target = UnitOf(unit.victim);
    if (!target || !target->IsAlive()) return;
    const float luck = static_cast<float>(m_random() % 1000) / 1000;
    const bool isCritical = luck >= 1 - unit.powers.criticalChance;
    float damage = std::lerp(unit.powers.leastDamage, unit.powers.mostDamage, luck);
    if (isCritical) damage *= kCriticalDamage;
    if (target->IsBuilding() && target->lane >= 0) damage *= unit.growth; // so that late waves end the match
    Missile missile{unit.id, target->id, damage, isCritical};
    const float speed = unit.row->fMissileSpeed;
    if (unit.row->uiAttackType == UNIT_ATTACKTYPE_EJECT && speed > 0) {
        missile.effect = NextEffect();
        missile.place = unit.position;
        missile.speed = speed;
        m_events.effects.push_back(
            {missile.effect, BET_CAST_TRACE, unit.id, target->id, 0, unit.position, {}, speed});
        const int flight = toInt(1000 * Distance(unit.position, target->position) / speed);
        if (unit.IsBuilding() && target->seat >= 0)
            m_events.beams.push_back({NextBeam(), unit.id, target->id, false, Milliseconds() + flight});
    }
    m_missiles.push_back(missile);
}

/// Moves a missile by one frame. Returns false when it has reached its target.
bool World::Approach(Missile& missile)
{
    const Unit* target = UnitOf(missile.target);
    if (!target || missile.speed <= 0) return false;
    const float step = missile.speed * kFrame / 1000, left = Distance(missile.place, target->position);
    missile.place = Lerp(missile.place, target->position, step / std::max(left, step));
    return left > step;
}

void World::MoveMissiles()
{
    std::vector<Missile> landed;
    std::erase_if(m_missiles, [&](Missile& missile) {
        if (Approach(missile)) return false;
        landed.push_back(missile);
        return true;
    });
    for (const Missile& missile : landed) {
        if (missile.effect) m_events.removedEffects.push_back(missile.effect);
        if (Unit* target = UnitOf(missile.target))
            Hurt(missile.attacker, *target, missile.damage, 0, missile.isCritical);
    }
}

void World::Heal(const Unit& healer, Unit& unit, float life)
{
    life = std::min(life, unit.powers.life - unit.life);
    unit.life += life;
    if (Player* player = PlayerOf(healer)) player->cure += life;
    if (life >= 1) m_events.damages.push_back({healer.id, unit.id, BSDT_ADD_LIFE, life});
}

/// Removes the attackers who haven't hurt the hero for a while.
void World::ForgetFoes(Player& victim) const
{
    std::erase_if(victim.foes, [this](const Foe& foe) { return m_frame - foe.lastHit > kAssistTime; });
}

void World::Remember(Player& victim, const Unit& attacker, uint32_t skill, float damage)
{
    ForgetFoes(victim);
    auto foe = std::ranges::find(victim.foes, attacker.id, &Foe::unit);
    if (foe == victim.foes.end())
        foe = victim.foes.insert(foe, {attacker.id, attacker.seat, attacker.row->uiUnitTypeID, {}, {}, 0});
    foe->lastHit = m_frame;
    auto blow = std::ranges::find(foe->skills, skill, &Foe::Blow::skill);
    if (blow == foe->skills.end()) blow = foe->skills.insert(blow, {skill, 0});
    blow->damage += damage;
    victim.lastSkill = skill;
}

/// Lists the attackers of a hero at its death: the killer, then the others by their damage. Adds their items.
void World::NameKillers(Player& victim, const Unit* attacker) const
{
    ForgetFoes(victim);
    victim.killers = std::exchange(victim.foes, {});
    std::ranges::sort(victim.killers, std::greater(), [&](const Foe& foe) {
        return std::pair(attacker && foe.unit == attacker->id, foe.Damage());
    });
    for (Foe& killer : victim.killers) {
        std::ranges::sort(killer.skills, std::greater(), &Foe::Blow::damage);
        if (killer.seat < 0) continue;
        for (const ItemTable* item : m_players[static_cast<size_t>(killer.seat)].items)
            if (item) killer.items.push_back(item->uiItemTypeID);
    }
}

void World::Hurt(int attacker, Unit& victim, float damage, uint32_t skill, bool isCritical)
{
    if (!victim.CanBeHurt() || m_winner) return;
    const SkillTable* row = skill ? m_rows.skill(skill) : nullptr;
    damage *= victim.powers.Taken(row && row->uiAttackType == SKILL_ATTACKTYPE_MAGIC);
    Unit* source = UnitOf(attacker);
    victim.life -= damage;
    victim.lastAttacker = attacker;
    victim.lastFight = m_frame;
    ++victim.hits;
    if (source && victim.IsBeast() && !victim.target) {
        victim.target = attacker;
        victim.targetPlace = source->position;
    }

    Player* player = source ? PlayerOf(*source) : nullptr;
    Player* hurt = PlayerOf(victim);
    if (source) source->lastFight = m_frame;
    if (source && !skill && source->IsAlive() && source->powers.lifeSteal > 0)
        Heal(*source, *source, damage * source->powers.lifeSteal);
    if (player) player->damage += damage;
    if (hurt) hurt->damageTaken += damage;
    if (source && hurt) Remember(*hurt, *source, skill, damage);
    if (CanBeBroken(victim)) StopCasting(victim);
    if (player || hurt)
        m_events.damages.push_back({attacker, victim.id, isCritical ? BSDT_CRITILE : BSDT_DAMAGE, damage});
    if (victim.life <= 0) Kill(source, victim);
}

void World::Kill(Unit* attacker, Unit& victim)
{
    victim.life = 0;
    victim.diedAt = m_frame;
    StopCasting(victim);
    static_cast<ThisLife&>(victim) = {};
    for (Ending& buff : m_buffEnds)
        if (buff.unit == victim.id) buff.frame = m_frame;
    Begin(victim, BAN_death);
    if (Player* dead = PlayerOf(victim)) {
        ++dead->deaths;
        NameKillers(*dead, attacker);
        dead->diedAt = Milliseconds();
        dead->returnsAt = Milliseconds() + 1000 * (m_returnSeconds ? m_returnSeconds : 5 + 2 * victim.level);
    }
    m_events.occasions.push_back({Trigger::Kind::Death, 0, victim.id});
    if (attacker && attacker->camp == victim.camp) {
        if (Player* player = PlayerOf(*attacker)) player->denies += victim.IsSoldier();
        m_events.damages.push_back({attacker->id, victim.id, BSDT_DENY, 0});
    } else if (attacker) {
        Reward(*attacker, victim);
    }
    Announce(attacker, victim);

    if (!victim.IsBuilding()) return;
    if (victim.row->uiProperty & UNIT_PROPERTY_BASEBUILDING) {
        m_winner = EnemyOf(victim.camp);
        m_fallenBase = victim.id;
    }
    GuardBuildings();
}

/// Reports the death of a hero, building or boss, and counts the assists.
void World::Announce(const Unit* attacker, const Unit& victim)
{
    Events::Kill kill;
    kill.unit = victim.id;
    Player* killer = attacker ? PlayerOf(*attacker) : nullptr;
    if (attacker) {
        kill.attacker = attacker->id;
        kill.camp = attacker->camp;
        kill.attackerType = attacker->row->uiUnitTypeID;
    }
    if (killer) {
        kill.combo = killer->combo;
        kill.killsInLife = killer->killsInLife;
    }

    Player* dead = PlayerOf(victim);
    if (!dead) {
        if (!victim.IsBuilding() && !victim.Is(UNIT_CLASSTYPE_BOSS)) return;
        kill.kind = victim.IsBuilding() ? BKT_Building : BKT_BOSS;
        m_events.kills.push_back(std::move(kill));
        return;
    }

    kill.endedKills = std::exchange(dead->killsInLife, 0);
    const bool isTeamsKill = attacker && attacker->camp <= SRPC_CAMPD; // also that of a tower or soldier
    for (const Foe& foe : dead->killers) {
        if (foe.seat < 0 || foe.unit == kill.attacker) continue;
        Player& helper = m_players[static_cast<size_t>(foe.seat)];
        if (isTeamsKill && helper.camp != attacker->camp) continue;
        ++helper.assists;
        kill.helpers.push_back(foe.type);
    }
    const bool isFirst = killer && std::ranges::none_of(m_players, &Player::hasFirstBlood);
    if (isFirst) killer->hasFirstBlood = true;
    if (attacker) ++m_kills[static_cast<size_t>(attacker->camp)];
    kill.kind = isFirst ? BKT_FirstBlood : BKT_KillHero;
    m_events.kills.push_back(std::move(kill));
}

/// Gives the gold to the killer, and the experience to it and all heroes of its camp near the victim.
void World::Reward(const Unit& attacker, const Unit& victim)
{
    if (Player* player = PlayerOf(attacker)) {
        const int gold = std::max(victim.row->iDeathMoney, victim.seat >= 0 ? 200 : 0);
        player->Earn(gold);
        if (gold) m_events.damages.push_back({attacker.id, victim.id, BSDT_GOLDEN, static_cast<float>(gold)});
        if (victim.seat >= 0) {
            player->combo =
                m_frame - player->lastKill < kComboTime && player->lastKill ? player->combo + 1 : 1;
            player->lastKill = m_frame;
            ++player->kills;
            player->mostCombo = std::max(player->mostCombo, player->combo);
            player->mostKillsInLife = std::max(player->mostKillsInLife, ++player->killsInLife);
        }
        player->soldiers += victim.IsSoldier();
        player->buildings += victim.IsBuilding();
        player->bosses += victim.Is(UNIT_CLASSTYPE_BOSS);
    }

    const auto shares = [&](const Player& player) {
        const Unit& hero = *UnitOf(player.hero);
        const bool isNear = Distance(hero.position, victim.position) < kSharedRadius;
        return player.camp == attacker.camp && hero.IsAlive() && (isNear || hero.id == attacker.id);
    };
    const auto sharers = std::ranges::count_if(m_players, shares);
    if (sharers == 0) return;
    const int experience = std::max(victim.row->iDeathExp, victim.seat >= 0 ? 100 * victim.level : 0);
    const int share = experience / static_cast<int>(sharers);
    for (Player& player : m_players) {
        if (!shares(player)) continue;
        GiveExperience(player, share);
        if (share && player.seat == m_localSeat)
            m_events.damages.push_back({player.hero, victim.id, BSDT_EXP, static_cast<float>(share)});
    }
}

void World::GiveExperience(Player& player, int experience)
{
    const std::vector<int>& levels = m_field.experience;
    player.experience = std::min(player.experience + experience, levels.back());
    Unit& hero = *UnitOf(player.hero);
    const int level = static_cast<int>(std::ranges::upper_bound(levels, player.experience) - levels.begin());
    if (level <= hero.level) return;
    hero.level = level;
    Refresh(hero);
}

} // namespace zolt::native
