#pragma once

#include "base/math/Geometry.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"

#include <algorithm>
#include <array>
#include <map>
#include <optional>
#include <vector>

namespace zolt::native {

struct Skill
{
    const SkillTable* row = nullptr;
    int level = 0;
    int startedAt = 0, coolDown = 0; // of the cooldown, in milliseconds
    int spentCharges = 0;            // they return one after the other, each after a cooldown
    int switchBuff = 0;              // the buff of a skill that is switched on, else 0

    int MostCharges() const { return row->iNums.At(0); }
    bool IsPassive() const { return row->uiOperateType <= SKILL_OPERATETYPE_BEIDONGSHIFA; }
};

/// A unit that has hurt a hero recently, with the damage of each skill.
struct Foe
{
    struct Blow
    {
        uint32_t skill; // 0 for an ordinary attack
        float damage;
    };

    int unit, seat;
    uint32_t type;
    std::vector<Blow> skills;
    std::vector<uint32_t> items;
    int lastHit;

    float Damage() const
    {
        float damage = 0;
        for (const Blow& blow : skills)
            damage += blow.damage;
        return damage;
    }
};

struct Purchase
{
    const ItemTable* item;
    int time;                            // milliseconds
    float lifeGain, manaGain, lifeSteal; // which the item adds to the hero's powers
    float life = 0, mana = 0;            // which it has restored
};

struct Player
{
    static constexpr int kSkills = 14; // four of the hero, the attributes, and those that needn't be learned
    static constexpr int kRecallSlot = 5; // the way home
    static constexpr int kItems = 6;

    int seat = 0, camp = 0;
    int hero = 0;   // its unit
    int focus = -1; // the unit that the camera follows while the hero is dead
    bool isAutomatic = true;
    bool attacksByItself = false;               // attacks enemies without an order
    std::optional<Vector2> post;                // the place that the hero guards when it is automatic
    std::array<Skill, kSkills + kItems> skills; // those of the hero, then one for each item
    std::array<const ItemTable*, kItems> items{};
    std::array<int, kItems> piles{};             // the number of items in each slot
    std::map<const SkillTable*, Skill> lastUses; // for the next item of the same kind
    std::vector<Purchase> purchases;             // those that a sale pays back, the oldest first
    const SkillTable* wish = nullptr;

    int gold = 0, allGold = 0, experience = 0;
    int kills = 0, deaths = 0, assists = 0;
    int killsInLife = 0, mostKillsInLife = 0;
    int combo = 0, mostCombo = 0, lastKill = 0; // kills in quick succession
    int diedAt = 0, returnsAt = 0;              // milliseconds
    int buysReturnFrom = 0;                     // milliseconds
    uint32_t lastSkill = 0;                     // the last one that hurt the hero
    std::vector<Foe> foes, killers;             // the recent attackers, and those at the last death
    int soldiers = 0, denies = 0, buildings = 0, bosses = 0; // last hits; denies are those on own soldiers
    bool hasFirstBlood = false;
    float damage = 0, damageTaken = 0, cure = 0;
    bool hasGivenUp = false;

    bool Carries(const ItemTable* item) const { return std::ranges::count(items, item) > 0; }

    /// For all gold but that which the player gets back for items.
    void Earn(int amount)
    {
        gold += amount;
        allGold += amount;
    }

    /// Lets a dead hero return at once. ShowData.h says why that isn't the present time.
    void EndDeath() { returnsAt = 0; }
};

} // namespace zolt::native
