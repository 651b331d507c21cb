#include "native/world/Spells.h"

#include "base/math/Numbers.h"
#include "native/world/Items.h"
#include "native/world/SkillArea.h"
#include "native/world/SkillValues.h"
#include "native/world/Skills.h"
#include "native/world/Targets.h"
#include "native/world/Walking.h"

#include <algorithm>
#include <charconv>

namespace zolt::native {

namespace {

constexpr int kSpellTime = 300 / kFrame;
constexpr int kTurnTime = 165; // milliseconds until a hero faces its target: five frames
constexpr int kEffectTime = 1000;
constexpr float kChargeSpeed = 1500;
constexpr float kEscape = 150; // a target this far out of reach has escaped while the hero was stunned
constexpr uint32_t kSilence = String2ID("BU03"); // silences; other skills that hold a target stun it

int ModelOf(std::string_view effect)
{
    int model = 0;
    std::from_chars(effect.data(), effect.data() + effect.size(), model);
    return model;
}

} // namespace

void Spells::Cast(Unit& hero)
{
    const Unit::Spell spell = hero.spell;
    Skill& skill = m_world.PlayerOf(hero)->skills[static_cast<size_t>(spell.slot)];
    const SkillTable& row = *skill.row;
    const bool isDirected = IsDirected(row); // its area begins at the hero's middle
    const float range = ValueAt(row.iSkillDistance, skill.level) - (isDirected ? hero.Radius() : 0);
    Unit* target = m_world.Find(spell.target);
    const bool isFree = !target && spell.point == Vector2(); // the match chooses the target
    if (isFree) {
        const Unit* chosen =
            IsAgainstEnemies(row) ? ChooseTarget(m_world, hero, std::max(range, 0.0f)) : &hero;
        target = chosen ? m_world.Find(chosen->id) : nullptr;
    }
    const Vector2 place = isDirected ? hero.position + spell.way : spell.point;
    const Vector2 point = target ? target->position : isFree ? hero.position + hero.Ahead() : place;
    if (spell.readyAt) {
        if (m_world.frame < spell.readyAt) return;
        StopCasting(m_world, hero);
        hero.busyUntil = m_world.frame + kSpellTime;
        return Finish(hero, spell.slot, target, point);
    }

    const bool isLost = target && (!target->IsAlive() || FallsToBlow(hero, skill, *target));
    if (isLost || !IsReady(m_world, hero, skill)) return StopCasting(m_world, hero);
    hero.spell.isOutOfReach = IsAimed(row) && target && target != &hero && !hero.Reaches(*target, range);
    if (hero.spell.isOutOfReach) return GoNearer(hero, *target, range);

    Spend(m_world, hero, skill);
    if (row.uiTypeID == kRecall) hero.EndAttack(); // or else it would go on when a blow breaks off the recall
    if (row.uiOperateType == SKILL_OPERATETYPE_KAIGUAN) {
        hero.spell = {};
        return Switch(hero, skill);
    }
    hero.isWalking = false;
    if (IsAimed(row)) Face(hero, point);
    hero.Begin(row.uiSpellAction ? static_cast<int>(row.uiSpellAction) : BAN_spell);

    const int time = static_cast<int>(ValueAt(row.iCastTime, skill.level));
    hero.spell = {spell.slot, target ? target->id : 0, point, point - hero.position};
    hero.spell.takesTime = time >= kFrame;
    if (!hero.spell.takesTime && !IsAimed(row)) {
        hero.spell = {};
        if (!hero.steer) hero.busyUntil = m_world.frame + kSpellTime; // or else it walks on
        return Finish(hero, spell.slot, target, point);
    }
    hero.spell.readyAt = m_world.frame + std::max(time, kTurnTime) / kFrame;
    if (!hero.spell.takesTime) return;
    m_world.events.castings.push_back({hero.id, hero.seat, row.uiTypeID, row.uiTypeID == kRecall,
                                       m_world.Milliseconds(), m_world.Milliseconds() + time});
}

/// Whether the hero's last blow will kill the only one whom a skill can hit.
bool Spells::FallsToBlow(const Unit& hero, const Skill& skill, const Unit& target) const
{
    if (!m_combat.WillKill(hero, target)) return false;
    const SkillTable& row = *skill.row;
    const float scope = ValueAt(row.iEffectScope, skill.level);
    if (scope <= 0) return true;
    const float range = std::max(ValueAt(row.iSkillDistance, skill.level), scope); // it may surround the hero
    return std::ranges::none_of(m_world.units, [&](const Unit& unit) {
        return unit.id != target.id && Affects(row, hero, unit) && hero.Reaches(unit, range);
    });
}

/// Leads the hero to the target of its spell, unless the target runs away. As with attacks, only the stick
/// leads it under a tower.
void Spells::GoNearer(Unit& hero, const Unit& target, float range)
{
    if (HasEscaped(m_world, target, hero, hero.spell.point)) return StopCasting(m_world, hero);
    if (hero.steer) return m_combat.FightOnTheWay(hero, *hero.steer);
    if (LeadsUnderTower(m_world, hero, target, range)) return StopCasting(m_world, hero);
    WalkTo(m_world, hero, target.position);
}

bool Spells::CastBeside(Unit& hero, const Unit::Spell& spell)
{
    Skill& skill = m_world.PlayerOf(hero)->skills[static_cast<size_t>(spell.slot)];
    const SkillTable& row = *skill.row;
    const bool isSwitch = row.uiOperateType == SKILL_OPERATETYPE_KAIGUAN;
    const bool isOnHero = !IsAimed(row) || isSwitch || spell.target == hero.id;
    const bool isBeside = spell.slot >= Player::kSkills || hero.spell.isOutOfReach;
    if (!isBeside || !isOnHero || ValueAt(row.iCastTime, skill.level) > 0) return false;
    if (m_world.frame < hero.stunnedUntil) return false;
    Spend(m_world, hero, skill);
    isSwitch ? Switch(hero, skill) : Finish(hero, spell.slot, &hero, hero.position);
    return true;
}

void Spells::TakeShape(Unit& hero, uint32_t skillType, uint32_t shapeType)
{
    if (m_world.frame < hero.stunnedUntil) return;
    const UnitTable* shape = m_world.rows.unit(shapeType);
    for (Skill& skill : m_world.PlayerOf(hero)->skills) {
        if (!shape || !hero.IsAlive() || !IsReady(m_world, hero, skill) || skill.row->uiTypeID != skillType)
            continue;
        if (std::ranges::count(skill.row->iBufferID, static_cast<int32_t>(shapeType)) == 0) return;
        Spend(m_world, hero, skill);
        hero.row = shape;
        hero.shapeUntil = m_world.frame + FramesIn(ValueAt(skill.row->iEffectTime, skill.level));
        return UpdatePowers(m_world, hero);
    }
}

/// Switches a skill on or off. While it is on, it works like a passive skill.
void Spells::Switch(Unit& hero, Skill& skill)
{
    if (skill.switchBuff) {
        m_effects.EndBuff(std::exchange(skill.switchBuff, 0), hero.id);
    } else {
        skill.switchBuff = m_effects.ShowBuff(hero, skill.row->iBufferID.At(0), hero);
        ShowCaster(hero, *skill.row);
    }
    UpdatePowers(m_world, hero);
}

/// Performs the spell. Some items are consumed by it, and none is paid back afterwards.
void Spells::Finish(Unit& hero, int slot, Unit* target, Vector2 point)
{
    Player& player = *m_world.PlayerOf(hero);
    const Skill& skill = player.skills[static_cast<size_t>(slot)];
    Perform(hero, skill, target, point);
    if (target) GoOver(hero, *skill.row, *target);
    const int place = slot - Player::kSkills;
    if (place < 0) return;
    const ItemTable& item = *player.items[static_cast<size_t>(place)];
    std::erase_if(player.purchases, [&](const Purchase& purchase) { return purchase.item == &item; });
    if (item.uiItemProperty & ITEM_ITEMPROPERTY_USEDEL) TakeOut(m_world, player, place);
}

/// A player's hero in a fight goes over to the enemy hero at whom it has charged, or for whom alone it has
/// cast a skill, unless the player has chosen its target himself. A charge also ends a last hit or a deny.
void Spells::GoOver(Unit& hero, const SkillTable& row, const Unit& foe)
{
    const bool isForOne =
        row.uiOperateType == SKILL_OPERATETYPE_CHONGCI || row.uiOperateType == SKILL_OPERATETYPE_DANTI;
    if (!isForOne || foe.seat < 0 || foe.camp == hero.camp || !foe.CanBeHurt()) return;
    const bool keepsTarget = hero.keepsTarget && (hero.fightsOn || !hero.chargeUntil);
    if (!hero.target || keepsTarget || m_world.PlayerOf(hero)->isAutomatic) return;
    const bool isNear = hero.chargeUntil || !hero.steer || hero.Reaches(foe, hero.AttackSearch());
    if (!isNear || !m_world.IsSeen(foe, hero.camp) ||
        LeadsUnderTower(m_world, hero, foe, hero.row->fAttackRange))
        return;
    SendToAttack(m_world, hero, &foe);
}

void Spells::Perform(Unit& hero, const Skill& skill, Unit* target, Vector2 point)
{
    const SkillTable& row = *skill.row;
    const Vector2 from = hero.position;
    const float range = ValueAt(row.iSkillDistance, skill.level);
    if (row.uiTypeID == kRecall) {
        m_combat.BringHome(hero);
        return hero.Stand();
    }

    // Spells in a line use their whole range, all others end at the chosen point.
    const bool isLine = row.uiOperateType == SKILL_OPERATETYPE_XIANXING;
    const bool isCharge = row.uiOperateType == SKILL_OPERATETYPE_CHONGCI;
    if (isCharge && target) point = target->PlaceIn(Distance(from, point) / kChargeSpeed);
    if (IsAimed(row)) Face(hero, point); // the target may have moved since the cast began
    if (isLine || Distance(from, point) > range) point = from + hero.Ahead() * std::max(range, 0.0f);
    if (isCharge) point = Charge(m_world, hero, target, point, kChargeSpeed);
    const int missile = ModelOf(row.kMissileModel), ground = ModelOf(row.kDstPosEffect);
    const float speed = isCharge ? kChargeSpeed : std::max(row.fMissileSpeed, 500.0f);
    if (missile)
        m_effects.Show({0, BET_LINE_TRACE, hero.id, 0, missile, from, point, speed},
                       toInt(1000 * Distance(from, point) / speed));
    if (ground) m_effects.Show({0, BET_ORIGIN, hero.id, 0, ground, point, point, 0}, kEffectTime);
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
    for (Unit& unit : m_world.units)
        if (Affects(row, hero, unit) && IsInside(row, skill.level, hero, point, unit))
            Affect(hero, skill, unit);
}

/// Applies a skill to a unit: its values hurt, heal, stun or silence it, or change its powers for a while.
void Spells::Affect(Unit& hero, const Skill& skill, Unit& unit)
{
    const SkillTable& row = *skill.row;
    const bool isEnemy = unit.camp != hero.camp;
    const int until = m_world.frame + FramesIn(ValueAt(row.iEffectTime, skill.level));
    const uint32_t buff = static_cast<uint32_t>(row.iBufferID.At(0));
    int& heldUntil = buff == kSilence ? unit.silencedUntil : unit.stunnedUntil;
    float amount = 0;
    for (const SkillValue value : ValuesOf(row, skill.level)) {
        if (value.kind == SKILL_DATACONTENTA_SHUZHI)
            amount += value.value * (1 + hero.powers.spellGain * value.growth);
        else if (value.kind == SKILL_DATACONTENTA_BAIFENBI)
            amount += value.value * hero.powers.mostDamage;
        else if (value.kind == SKILL_DATACONTENTA_SHIJIAN && isEnemy && buff)
            heldUntil = std::max(heldUntil, m_world.frame + FramesIn(value.value));
        else if (value.kind < SKILL_DATACONTENTA_SHUZHI && value.kind && until > m_world.frame)
            unit.changes.push_back({value.kind, value.value, until});
    }
    UpdatePowers(m_world, unit);
    if (buff && until > m_world.frame) m_effects.ShowBuff(unit, static_cast<int>(buff), hero, until);
    const int model = ModelOf(row.kDstUnitEffect);
    if (model)
        m_effects.Show({0, BET_ATTACH, hero.id, unit.id, model, unit.position, unit.position, 0},
                       kEffectTime);
    if (amount <= 0) return;
    if (isEnemy) return m_combat.Hurt(hero.id, unit, amount, row.uiTypeID);
    m_combat.Heal(hero, unit, amount);
    if (&unit != &hero) m_effects.ShowBeam(hero.id, unit.id, true, kEffectTime);
}

void Spells::ShowCaster(const Unit& hero, const SkillTable& row)
{
    for (const int model : {ModelOf(row.kSrcEffect), ModelOf(row.kSkillEffect)})
        if (model)
            m_effects.Show({0, BET_ATTACH, hero.id, hero.id, model, hero.position, hero.position, 0},
                           kEffectTime);
}

/// Moves missiles and charges, and ends the changes of powers that are due.
void Spells::Step()
{
    MoveSweeps();
    for (Unit& unit : m_world.units)
        if (std::erase_if(unit.changes,
                          [this](const Unit::Change& change) { return change.until <= m_world.frame; }))
            UpdatePowers(m_world, unit);
}

void Spells::MoveSweeps()
{
    std::erase_if(m_sweeps, [this](const Sweep& sweep) {
        const bool isCharge = sweep.skill.row->uiOperateType == SKILL_OPERATETYPE_CHONGCI;
        return sweep.left <= 0 || (isCharge && !m_world.Find(sweep.hero)->IsAlive());
    });
    for (Sweep& sweep : m_sweeps) {
        const SkillTable& row = *sweep.skill.row;
        Unit& hero = *m_world.Find(sweep.hero);
        const float step = std::min(sweep.speed * kFrame / 1000, sweep.left);
        const float width = ValueAt(row.iEffectScope, sweep.skill.level);
        for (Unit& unit : m_world.units) {
            if (!Affects(row, hero, unit) || !IsInStrip(sweep.place, sweep.way, step, width, unit)) continue;
            if (std::ranges::count(sweep.reached, unit.id)) continue;
            sweep.reached.push_back(unit.id);
            Affect(hero, sweep.skill, unit);
        }
        sweep.place += sweep.way * step;
        sweep.left -= step;
    }
}

} // namespace zolt::native
