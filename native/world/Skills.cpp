#include "native/world/Skills.h"

#include "native/world/SkillValues.h"

#include <algorithm>
#include <span>
#include <utility>

namespace zolt::native {

namespace {

float ManaFor(const Skill& skill)
{
    return skill.switchBuff ? 0 : ValueAt(skill.row->fManaSpend, skill.level);
}

/// Without the skills that needn't be learned.
int SpentPoints(const Player& player)
{
    int points = 0;
    for (const Skill& skill : std::span(player.skills).first<5>())
        points += skill.level;
    return points;
}

} // namespace

bool Learn(World& world, Player& player, int slot)
{
    if (slot < 0 || slot >= Player::kSkills) return false;
    Skill& skill = player.skills[static_cast<size_t>(slot)];
    Unit& hero = world.HeroOf(player);
    if (!skill.row || skill.level >= skill.row->iSkillMaxLevel || SpentPoints(player) >= hero.level)
        return false;
    if (static_cast<float>(hero.level) < ValueAt(skill.row->iLearnLevel, skill.level + 1, 1)) return false;
    ++skill.level;
    UpdatePowers(world, hero);
    return true;
}

void Wish(World& world, Player& player, int choice)
{
    if (player.wish || choice < 1 || choice > 5) return;
    player.wish = world.rows.skill(String2ID("WS00") + static_cast<uint32_t>(choice));
    UpdatePowers(world, world.HeroOf(player));
}

bool IsReady(const World& world, const Unit& hero, const Skill& skill)
{
    if (!skill.row || skill.level == 0 || skill.IsPassive() || world.frame < hero.silencedUntil) return false;
    const bool isCool = skill.coolDown == 0 || world.Milliseconds() >= skill.startedAt + skill.coolDown;
    const float mana = hero.mana + hero.powers.manaGain; // the player already sees that of the coming second
    return (isCool || skill.spentCharges < skill.MostCharges()) && mana >= ManaFor(skill);
}

void Spend(World& world, Unit& hero, Skill& skill)
{
    hero.mana = std::max(hero.mana - ManaFor(skill), 0.0f);
    if (skill.MostCharges() > 0 && skill.spentCharges++ > 0) return; // another charge is already returning
    skill.startedAt = world.Milliseconds();
    skill.coolDown = static_cast<int>(ValueAt(skill.row->iCoolDown, skill.level));

    Player& player = *world.PlayerOf(hero);
    player.lastUses[skill.row] = {skill.row, skill.level, skill.startedAt, skill.coolDown};
    for (Skill& other : player.skills) { // the same item in another slot
        if (other.row != skill.row) continue;
        other.startedAt = skill.startedAt;
        other.coolDown = skill.coolDown;
    }
}

void Recharge(World& world)
{
    for (Player& player : world.players)
        for (Skill& skill : player.skills)
            if (skill.spentCharges > 0 && world.Milliseconds() >= skill.startedAt + skill.coolDown &&
                --skill.spentCharges > 0)
                skill.startedAt = world.Milliseconds();
}

bool CanBeBroken(const World& world, const Unit& hero)
{
    if (hero.spell.slot < 0) return false;
    const Player& player = world.players[static_cast<size_t>(hero.seat)];
    const Skill& skill = player.skills[static_cast<size_t>(hero.spell.slot)];
    return skill.row->uiSkillProperty & SKILL_SKILLPROPERTY_KEDADUAN;
}

void StopCasting(World& world, Unit& hero)
{
    const Unit::Spell spell = std::exchange(hero.spell, {});
    if (!spell.takesTime) return;
    const uint32_t skill = world.PlayerOf(hero)->skills[static_cast<size_t>(spell.slot)].row->uiTypeID;
    world.events.castings.push_back({hero.id, hero.seat, skill, skill == kRecall, 0, 0});
}

} // namespace zolt::native
