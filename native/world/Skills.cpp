// Casting skills, and their effects.
#include "native/world/SkillValues.h"
#include "native/world/World.h"
#include <ShowData.h>

#include "base/math/Numbers.h"
#include "base/text/Ids.h"

#include <charconv>

namespace zolt::native {

namespace {

constexpr int kSpellTime = 300 / kFrame;
constexpr int kTurnTime = 165; // milliseconds until a hero faces its target: five frames
constexpr int kEffectTime = 1000;
constexpr float kChargeSpeed = 1500;
constexpr float kEscape = 150; // a target this far out of reach has escaped while the hero was stunned
constexpr uint32_t kRecall = String2ID("IA01");
constexpr uint32_t kSilence = String2ID("BU03"); // silences; other skills that hold a target stun it

int ModelOf(std::string_view effect)
{
    int model = 0;
    std::from_chars(effect.data(), effect.data() + effect.size(), model);
    return model;
}

bool IsAimed(const SkillTable& row) { return row.uiOperateType != SKILL_OPERATETYPE_LIJISHIFA; }

float ManaFor(const Skill& skill)
{
    return skill.switchBuff ? 0 : ValueAt(skill.row->fManaSpend, skill.level);
}

bool Affects(const SkillTable& row, const Unit& hero, const Unit& unit)
{
    if (!unit.CanBeHurt()) return false;
    if (&unit == &hero) return row.uiAttackedType & SKILL_ATTACKEDTYPE_SELF;
    const uint32_t side = unit.camp == hero.camp ? SKILL_ATTACKEDTYPE_YOUJUN : SKILL_ATTACKEDTYPE_DIJUN;
    const uint32_t kind = unit.seat >= 0                 ? SKILL_ATTACKEDTYPE_HERO
                          : unit.IsBuilding()            ? SKILL_ATTACKEDTYPE_BUILDING
                          : unit.Is(UNIT_CLASSTYPE_BOSS) ? SKILL_ATTACKEDTYPE_BOSS
                          : unit.IsBeast()               ? SKILL_ATTACKEDTYPE_YEGUAI
                                                         : SKILL_ATTACKEDTYPE_SOLIDER;
    return row.uiAttackedType & side && row.uiAttackedType & kind;
}

/// Whether the player only chooses the direction of a skill.
bool IsDirected(const SkillTable& row)
{
    return row.uiOperateType == SKILL_OPERATETYPE_XIANXING ||
           row.uiOperateType == SKILL_OPERATETYPE_SHANXING || row.uiOperateType == SKILL_OPERATETYPE_CHONGCI;
}

/// The place of a unit as another one sees it: how far ahead, and how far aside.
Vector2 SeenFrom(Vector2 from, Vector2 ahead, const Unit& unit)
{
    const Vector2 way = unit.position - from;
    return {Dot(way, ahead), std::abs(way.x * ahead.y - way.y * ahead.x)};
}

/// Whether a unit touches a strip of the ground.
bool IsInStrip(Vector2 from, Vector2 ahead, float length, float width, const Unit& unit)
{
    const Vector2 place = SeenFrom(from, ahead, unit);
    const Vector2 nearest{std::clamp(place.x, 0.0f, length), std::min(place.y, width / 2)};
    return Distance(place, nearest) <= unit.Radius();
}

/// Whether a unit touches a fan, which opens by half of its angle to each side.
bool IsInFan(Vector2 from, Vector2 ahead, float radius, float half, const Unit& unit)
{
    const Vector2 place = SeenFrom(from, ahead, unit);
    if (std::atan2(place.y, place.x) <= half) return Length(place) <= radius + unit.Radius();
    const Vector2 edge{std::cos(half), std::sin(half)};
    return Distance(place, edge * std::clamp(Dot(place, edge), 0.0f, radius)) <= unit.Radius();
}

/// Whether a unit touches the area of a skill that a hero casts at a point: what the client marks on the
/// ground.
bool IsInside(const SkillTable& row, int level, const Unit& hero, Vector2 point, const Unit& unit)
{
    const float size = ValueAt(row.iEffectScope, level); // the width of a strip, else a radius
    switch (row.uiOperateType) {
    case SKILL_OPERATETYPE_XIANXING:
        return IsInStrip(hero.position, hero.Ahead(), Distance(hero.position, point), size, unit);
    case SKILL_OPERATETYPE_SHANXING: {
        const float angle = ValueAt(row.iEffectAngle, level, 120) / kDegreesPerRadian;
        return IsInFan(hero.position, hero.Ahead(), size, angle / 2, unit);
    }
    case SKILL_OPERATETYPE_LIJISHIFA:
        point = hero.position;
        [[fallthrough]];
    default:
        return Distance(unit.position, point) <= size + unit.Radius();
    }
}

} // namespace

bool World::IsReady(const Unit& hero, const Skill& skill) const
{
    if (!skill.row || skill.level == 0 || skill.IsPassive() || m_frame < hero.silencedUntil) return false;
    const bool isCool = skill.coolDown == 0 || Milliseconds() >= skill.startedAt + skill.coolDown;
    const float mana = hero.mana + hero.powers.manaGain; // the player already sees that of the coming second
    return (isCool || skill.spentCharges < skill.MostCharges()) && mana >= ManaFor(skill);
}

/// Whether a skill can hit a unit, after a walk if it is aimed, or else from where the hero stands.
bool World::CanHit(const Unit& hero, const Skill& skill, const Unit& unit) const
{
    const SkillTable& row = *skill.row;
    return Affects(row, hero, unit) &&
           (IsAimed(row) || IsInside(row, skill.level, hero, hero.position, unit));
}

void World::Spend(Unit& hero, Skill& skill)
{
    hero.mana = std::max(hero.mana - ManaFor(skill), 0.0f);
    if (skill.MostCharges() > 0 && skill.spentCharges++ > 0) return; // another charge is already returning
    skill.startedAt = Milliseconds();
    skill.coolDown = static_cast<int>(ValueAt(skill.row->iCoolDown, skill.level));

    Player& player = *PlayerOf(hero);
    player.lastUses[skill.row] = {skill.row, skill.level, skill.startedAt, skill.coolDown};
    for (Skill& other : player.skills) { // the same item in another slot
        if (other.row != skill.row) continue;
        other.startedAt = skill.startedAt;
        other.coolDown = skill.coolDown;
    }
}

void World::Recharge()
{
    for (Player& player : m_players)
        for (Skill& skill : player.skills)
            if (skill.spentCharges > 0 && Milliseconds() >= skill.startedAt + skill.coolDown &&
                --skill.spentCharges > 0)
                skill.startedAt = Milliseconds();
}

/// Switches a skill on or off. While it is on, it works like a passive skill.
void World::Switch(Unit& hero, Skill& skill)
{
    constexpr int kNever = -1;
    if (const int buff = std::exchange(skill.switchBuff, skill.switchBuff ? 0 : NextBuff())) {
        m_events.buffs.push_back({buff, hero.id, 0, 0, 0});
    } else {
        m_events.buffs.push_back({skill.switchBuff, hero.id, skill.row->iBufferID.At(0), hero.id, kNever});
        ShowCaster(hero, *skill.row);
    }
    Refresh(hero);
}

/// Whether the hero's last blow will kill the only one whom a skill can hit.
bool World::FallsToBlow(const Unit& hero, const Skill& skill, const Unit& target) const
{
    const auto kills = [&](const Missile& blow) {
        return blow.attacker == hero.id && blow.target == target.id &&
               blow.damage * target.powers.Taken(false) >= target.life;
    };
    if (std::ranges::none_of(m_missiles, kills)) return false;
    const SkillTable& row = *skill.row;
    const float scope = ValueAt(row.iEffectScope, skill.level);
    if (scope <= 0) return true;
    const float range = std::max(ValueAt(row.iSkillDistance, skill.level), scope); // it may surround the hero
    return std::ranges::none_of(m_units, [&](const Unit& unit) {
        return unit.id != target.id && Affects(row, hero, unit) && hero.Reaches(unit, range);
    });
}

/// Walks into range, starts the cast, and performs the spell when the casting time is over.
void World::Cast(Unit& hero)
{
    const Unit::Spell spell = hero.spell;
    Skill& skill = PlayerOf(hero)->skills[static_cast<size_t>(spell.slot)];
    const SkillTable& row = *skill.row;
    const bool isDirected = IsDirected(row); // its area begins at the hero's middle
    const float range = ValueAt(row.iSkillDistance, skill.level) - (isDirected ? hero.Radius() : 0);
    Unit* target = UnitOf(spell.target);
    const bool isFree = !target && spell.point == Vector2(); // the match chooses the target
    if (isFree) target = IsAgainstEnemies(row) ? ChooseTarget(hero, std::max(range, 0.0f)) : &hero;
    const Vector2 place = isDirected ? hero.position + spell.way : spell.point;
    const Vector2 point = target ? target->position : isFree ? hero.position + hero.Ahead() : place;
    if (spell.readyAt) {
        if (m_frame < spell.readyAt) return;
        StopCasting(hero);
        hero.busyUntil = m_frame + kSpellTime;
        return Finish(hero, spell.slot, target, point);
    }

    const bool isLost = target && (!target->IsAlive() || FallsToBlow(hero, skill, *target));
    if (isLost || !IsReady(hero, skill)) return StopCasting(hero);
    hero.spell.isOutOfReach = IsAimed(row) && target && target != &hero && !hero.Reaches(*target, range);
    if (hero.spell.isOutOfReach) return GoNearer(hero, *target, range);

    Spend(hero, skill);
    if (row.uiOperateType == SKILL_OPERATETYPE_KAIGUAN) {
        hero.spell = {};
        return Switch(hero, skill);
    }
    hero.isWalking = false;
    if (IsAimed(row)) Face(hero, point);
    Begin(hero, row.uiSpellAction ? static_cast<int>(row.uiSpellAction) : BAN_spell);

    const int time = static_cast<int>(ValueAt(row.iCastTime, skill.level));
    hero.spell = {spell.slot, target ? target->id : 0, point, point - hero.position};
    hero.spell.takesTime = time >= kFrame;
    if (!hero.spell.takesTime && !IsAimed(row)) {
        hero.spell = {};
        if (!hero.steer) hero.busyUntil = m_frame + kSpellTime; // or else it walks on
        return Finish(hero, spell.slot, target, point);
    }
    hero.spell.readyAt = m_frame + std::max(time, kTurnTime) / kFrame;
    if (!hero.spell.takesTime) return;
    m_events.castings.push_back(
        {hero.id, hero.seat, row.uiTypeID, row.uiTypeID == kRecall, Milliseconds(), Milliseconds() + time});
}

/// Leads the hero to the target of its spell, unless the target runs away. As with attacks, only the stick
/// leads it under a tower.
void World::GoNearer(Unit& hero, const Unit& target, float range)
{
    if (HasEscaped(target, hero, hero.spell.point)) return StopCasting(hero);
    if (hero.steer) return FightOnTheWay(hero, *hero.steer);
    if (LeadsUnderTower(hero, target, range)) return StopCasting(hero);
    WalkTo(hero, target.position);
}

/// Casts what needs neither aim nor time beside whatever the hero is doing: an item, such as a potion, and on
/// the way to the target of another spell also a skill.
bool World::CastBeside(Unit& hero, const Unit::Spell& spell)
{
    Skill& skill = PlayerOf(hero)->skills[static_cast<size_t>(spell.slot)];
    const SkillTable& row = *skill.row;
    const bool isSwitch = row.uiOperateType == SKILL_OPERATETYPE_KAIGUAN;
    const bool isOnHero = !IsAimed(row) || isSwitch || spell.target == hero.id;
    const bool isBeside = spell.slot >= Player::kSkills || hero.spell.isOutOfReach;
    if (!isBeside || !isOnHero || ValueAt(row.iCastTime, skill.level) > 0) return false;
    if (m_frame < hero.stunnedUntil) return false;
    Spend(hero, skill);
    isSwitch ? Switch(hero, skill) : Finish(hero, spell.slot, &hero, hero.position);
    return true;
}

void World::StopCasting(Unit& hero)
{
    const Unit::Spell spell = std::exchange(hero.spell, {});
    if (!spell.takesTime) return;
    const uint32_t skill = PlayerOf(hero)->skills[static_cast<size_t>(spell.slot)].row->uiTypeID;
    m_events.castings.push_back({hero.id, hero.seat, skill, skill == kRecall, 0, 0});
}

bool World::CanBeBroken(const Unit& hero) const
{
    if (!hero.spell.takesTime) return false;
    const Player& player = m_players[static_cast<size_t>(hero.seat)];
    const Skill& skill = player.skills[static_cast<size_t>(hero.spell.slot)];
    return skill.row->uiSkillProperty & SKILL_SKILLPROPERTY_KEDADUAN;
}

/// Performs the spell. Some items are consumed by it.
void World::Finish(Unit& hero, int slot, Unit* target, Vector2 point)
{
    Player& player = *PlayerOf(hero);
    const Skill& skill = player.skills[static_cast<size_t>(slot)];
    Perform(hero, skill, target, point);
    if (target) GoOver(hero, *skill.row, *target);
    const int place = slot - Player::kSkills;
    if (place < 0) return;
    const ItemTable& item = *player.items[static_cast<size_t>(place)];
    if (item.uiItemProperty & ITEM_ITEMPROPERTY_USEDEL) TakeOut(player, place);
}

/// A player's hero in a fight goes over to the enemy hero at whom it has charged, or for whom alone it has
/// cast a skill, unless the player has chosen its target himself. A charge also ends a last hit or a deny.
void World::GoOver(Unit& hero, const SkillTable& row, const Unit& foe)
{
    const bool isForOne =
        row.uiOperateType == SKILL_OPERATETYPE_CHONGCI || row.uiOperateType == SKILL_OPERATETYPE_DANTI;
    if (!isForOne || foe.seat < 0 || foe.camp == hero.camp || !foe.CanBeHurt()) return;
    const bool keepsTarget = hero.keepsTarget && (hero.fightsOn || !hero.chargeUntil);
    if (!hero.target || keepsTarget || PlayerOf(hero)->isAutomatic) return;
    const bool isNear = hero.chargeUntil || !hero.steer || hero.Reaches(foe, hero.AttackSearch());
    if (!isNear || !IsSeen(foe, hero.camp) || LeadsUnderTower(hero, foe, hero.row->fAttackRange)) return;
    SendToAttack(hero, &foe);
}

/// Moves a hero home at once. Nothing that was aimed at it follows it there.
void World::BringHome(Unit& hero)
{
    hero.position = hero.home;
    hero.way.clear();
    for (Missile& missile : m_missiles)
        if (missile.target == hero.id) missile.target = 0;
    for (Unit& unit : m_units) {
        if (unit.victim == hero.id) unit.victim = 0;
        if (unit.spell.target != hero.id) continue;
        if (unit.spell.readyAt)
            unit.spell.target = 0; // goes to where the hero was
        else
            StopCasting(unit);
    }
}

void World::Perform(Unit& hero, const Skill& skill, Unit* target, Vector2 point)
{
    const SkillTable& row = *skill.row;
    const Vector2 from = hero.position;
    const float range = ValueAt(row.iSkillDistance, skill.level);
    if (row.uiTypeID == kRecall) {
        BringHome(hero);
        return Stand(hero);
    }

    // Spells in a line use their whole range, all others end at the chosen point.
    const bool isLine = row.uiOperateType == SKILL_OPERATETYPE_XIANXING;
    const bool isCharge = row.uiOperateType == SKILL_OPERATETYPE_CHONGCI;
    if (isCharge && target) point = target->PlaceIn(Distance(from, point) / kChargeSpeed);
    if (IsAimed(row)) Face(hero, point); // the target may have moved since the cast began
    if (isLine || Distance(from, point) > range) point = from + hero.Ahead() * std::max(range, 0.0f);
    if (isCharge) point = Charge(hero, target, point, kChargeSpeed);
    const int missile = ModelOf(row.kMissileModel), ground = ModelOf(row.kDstPosEffect);
    const float speed = isCharge ? kChargeSpeed : std::max(row.fMissileSpeed, 500.0f);
    if (missile)
        ShowEffect({0, BET_LINE_TRACE, hero.id, 0, missile, from, point, speed},
                   toInt(1000 * Distance(from, point) / speed));
    if (ground) ShowEffect({0, BET_ORIGIN, hero.id, 0, ground, point, point, 0}, kEffectTime);
    ShowCaster(hero, row);

    if (missile || isCharge) {
        const float ahead = isCharge ? ValueAt(row.iEffectScope, skill.level) / 2 : 0; // whom it stops at
        m_sweeps.push_back({hero.id, skill, from, hero.Ahead(), Distance(from, point) + ahead, speed});
        return;
    }

    // A map skill affects only one unit: its scope says where on the map the player can choose that.
    if (ValueAt(row.iEffectScope, skill.level) <= 0 || row.uiOperateType == SKILL_OPERATETYPE_MAPDANTISKILL) {
        Unit& one = target && IsAimed(row) ? *target : hero;
        if (Affects(row, hero, one) && hero.Reaches(one, range + kEscape)) Affect(hero, skill, one);
        return;
    }
    for (Unit& unit : m_units)
        if (Affects(row, hero, unit) && IsInside(row, skill.level, hero, point, unit))
            Affect(hero, skill, unit);
}

void World::MoveSweeps()
{
    std::erase_if(m_sweeps, [this](const Sweep& sweep) {
        const bool isCharge = sweep.skill.row->uiOperateType == SKILL_OPERATETYPE_CHONGCI;
        return sweep.left <= 0 || (isCharge && !Find(sweep.hero)->IsAlive());
    });
    for (Sweep& sweep : m_sweeps) {
        const SkillTable& row = *sweep.skill.row;
        Unit& hero = *UnitOf(sweep.hero);
        const float step = std::min(sweep.speed * kFrame / 1000, sweep.left);
        const float width = ValueAt(row.iEffectScope, sweep.skill.level);
        for (Unit& unit : m_units) {
            if (!Affects(row, hero, unit) || !IsInStrip(sweep.place, sweep.way, step, width, unit)) continue;
            if (std::ranges::count(sweep.reached, unit.id)) continue;
            sweep.reached.push_back(unit.id);
            Affect(hero, sweep.skill, unit);
        }
        sweep.place += sweep.way * step;
        sweep.left -= step;
    }
}

/// Applies a skill to a unit: its values hurt, heal, stun or silence it, or change its powers for a while.
void World::Affect(Unit& hero, const Skill& skill, Unit& unit)
{
    const SkillTable& row = *skill.row;
    const bool isEnemy = unit.camp != hero.camp;
    const int until = m_frame + FramesIn(ValueAt(row.iEffectTime, skill.level));
    const uint32_t buff = static_cast<uint32_t>(row.iBufferID.At(0));
    int& heldUntil = buff == kSilence ? unit.silencedUntil : unit.stunnedUntil;
    float amount = 0;
    for (const SkillValue value : ValuesOf(row, skill.level)) {
        if (value.kind == SKILL_DATACONTENTA_SHUZHI)
            amount += value.value * (1 + hero.powers.spellGain * value.growth);
        else if (value.kind == SKILL_DATACONTENTA_BAIFENBI)
            amount += value.value * hero.powers.mostDamage;
        else if (value.kind == SKILL_DATACONTENTA_SHIJIAN && isEnemy && buff)
            heldUntil = std::max(heldUntil, m_frame + FramesIn(value.value));
        else if (value.kind < SKILL_DATACONTENTA_SHUZHI && value.kind && until > m_frame)
            unit.changes.push_back({value.kind, value.value, until});
    }
    Refresh(unit);
    if (buff && until > m_frame) {
        m_events.buffs.push_back({NextBuff(), unit.id, static_cast<int>(buff), hero.id, until * kFrame});
        m_buffEnds.push_back({until, m_lastBuff, unit.id});
    }
    const int model = ModelOf(row.kDstUnitEffect);
    if (model)
        ShowEffect({0, BET_ATTACH, hero.id, unit.id, model, unit.position, unit.position, 0}, kEffectTime);
    if (amount <= 0) return;
    if (isEnemy) return Hurt(hero.id, unit, amount, row.uiTypeID);
    Heal(hero, unit, amount);
    if (&unit != &hero)
        m_events.beams.push_back({NextBeam(), hero.id, unit.id, true, Milliseconds() + kEffectTime});
}

void World::ShowCaster(const Unit& hero, const SkillTable& row)
{
    const int model = std::max(ModelOf(row.kSrcEffect), ModelOf(row.kSkillEffect));
    if (model)
        ShowEffect({0, BET_ATTACH, hero.id, hero.id, model, hero.position, hero.position, 0}, kEffectTime);
}

void World::ShowEffect(Events::Effect effect, int milliseconds)
{
    effect.id = NextEffect();
    m_effectEnds.push_back({m_frame + milliseconds / kFrame, effect.id, 0});
    m_events.effects.push_back(effect);
}

void World::EndEffects()
{
    std::erase_if(m_effectEnds, [this](const Ending& effect) {
        if (effect.frame > m_frame) return false;
        m_events.removedEffects.push_back(effect.id);
        return true;
    });
    std::erase_if(m_buffEnds, [this](const Ending& buff) {
        if (buff.frame > m_frame) return false;
        m_events.buffs.push_back({buff.id, buff.unit, 0, 0, 0});
        return true;
    });
    for (Unit& unit : m_units)
        if (std::erase_if(unit.changes,
                          [this](const Unit::Change& change) { return change.until <= m_frame; }))
            Refresh(unit);
}

} // namespace zolt::native
