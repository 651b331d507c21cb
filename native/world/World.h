#pragma once

#include "native/map/Battlefield.h"
#include "native/match/Setup.h"
#include <ShowData.h>

#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/rows/UnitTable.h"

#include <functional>
#include <map>
#include <optional>
#include <random>
#include <span>

namespace zolt::native {

class CommandReader;

constexpr int kFrame = 33; // milliseconds

constexpr int FramesIn(float milliseconds) { return static_cast<int>(milliseconds / kFrame); }

/// Functions that find rows of the tables. They return null for an unknown type.
struct Rows
{
    std::function<const UnitTable*(uint32_t)> unit;
    std::function<const SkillTable*(uint32_t)> skill;
    std::function<const ItemTable*(uint32_t)> item;
};

/// The attributes of a unit, calculated from its row, level, skills, items and buffs.
struct Powers
{
    float life = 0, lifeGain = 0; // maximum life, and regeneration per second
    float mana = 0, manaGain = 0;
    float leastDamage = 0, mostDamage = 0;
    float attributes = 0;                    // added to strength, agility and intelligence
    float spellGain = 0;                     // increases the damage and healing of skills, as a share
    float armor = 0, resistance = 0;         // resistance is added to the armor against magic
    float speed = 0;                         // centimetres per second
    float attackInterval = 0;                // milliseconds
    float haste = 0;                         // the share by which ordinary attacks are faster
    float criticalChance = 0, lifeSteal = 0; // for ordinary attacks; lifeSteal is a share of their damage

    /// The share of damage that remains after armor and resistance.
    float Taken(bool isMagic) const
    {
        return 1 / (1 + 0.06f * std::max(armor + (isMagic ? resistance : 0), 0.0f));
    }
};

/// What a unit does, and what holds or changes it for a while. All of it ends with the unit's life.
struct ThisLife
{
    struct Change
    {
        uint32_t kind; // an E_SKILLTABLE_DATACONTENTA
        float value;
        int until;
    };
    std::vector<Change> changes;
    int stunnedUntil = 0, silencedUntil = 0;

    // Orders and decisions
    std::optional<float> steer; // the direction of the player's stick
    std::optional<Vector2> goal;
    int target = 0;
    Vector2 targetPlace;   // the target's position when it was chosen, or when it was last in reach
    int givenUp = 0;       // a target that has escaped, as long as it runs on nearby
    bool fightsOn = false; // attacks whoever is near after a kill, until the player steers
    struct Spell
    {
        int slot = -1;
        int target = 0;
        Vector2 point;    // where the target was, if there is one
        Vector2 way = {}; // from the hero to that point, for skills that only have a direction
        int readyAt = 0;  // the frame in which the cast ends, 0 before it begins
        bool takesTime = false;
        bool isOutOfReach = false;
        bool isOrdered = false; // by the player, also while the hero is automatic
    } spell;

    // Actions and movement
    bool isWalking = false;
    bool walksAside = false; // at a right angle to the stick, to the corner of the rock before it
    int busyUntil = 0, strikeAt = 0, nextAttack = 0;
    int victim = 0; // the target of the current blow, even when `target` changes
    int chargeUntil = 0;
    float chargeSpeed = 0;
    std::vector<Vector2> way; // the remaining corners
    Vector2 wayEnd;
    int waitsUntil = 0; // stands until then, because its way is blocked
    int turn = 0;       // steps of ten degrees to the left, while it walks round an obstacle
    int aheadAt = 0;    // the last frame in which it didn't walk backwards
};

/// A hero, soldier, monster or building. Times are frames of the match.
struct Unit : ThisLife
{
    int id = 0;
    const UnitTable *row = nullptr, *ownRow = nullptr; // they differ while a hero has another shape
    int shapeUntil = 0;
    int camp = 0;
    int seat = -1; // the seat of its player, -1 for none
    int level = 1;
    float growth = 1; // of a soldier's life and blows; blows on towers grow twice

    Vector2 position, home;
    float heading = 0; // radians, anticlockwise from the x axis
    Powers powers;
    float life = 0, mana = 0;
    bool isInvincible = false;
    int action = 0, actions = 0; // a BeActionName, and the number of actions so far
    int hits = 0, lastAttacker = 0, lastFight = 0;
    int diedAt = 0;

    int lane = -1;
    size_t nextPoint = 0;
    float side = 0; // the distance from the middle of the lane, to the right

    bool IsAlive() const { return diedAt == 0; }
    bool CanBeHurt() const { return IsAlive() && !isInvincible; }
    bool Is(E_UNITTABLE_CLASSTYPE type) const { return row->uiClassType == type; }
    bool IsSoldier() const { return Is(UNIT_CLASSTYPE_SOLIDER) || Is(UNIT_CLASSTYPE_MACHINE); }
    bool IsBuilding() const { return Is(UNIT_CLASSTYPE_BUILDING); }
    bool IsBeast() const { return Is(UNIT_CLASSTYPE_MONST) || Is(UNIT_CLASSTYPE_BOSS); }
    bool IsBystander() const { return camp == SRPC_NEUTRAL_PASSIVE || camp == SRPC_NEUTRAL_ALLY; }
    Vector2 Ahead() const { return {std::cos(heading), std::sin(heading)}; }
    /// Whether the stick points roughly towards another unit.
    bool IsLedTo(const Unit& other, float stick) const
    {
        return Dot(Normalized(other.position - position), {std::cos(stick), std::sin(stick)}) > 0.5f;
    }
    /// Whether heroes of its own camp may kill it, so that the enemy gets no reward.
    bool CanBeDenied() const { return IsSoldier() && life < powers.life / 2; }
    float Radius() const { return row->fCollision * 32; }
    bool Reaches(const Unit& other, float range) const
    {
        return Distance(position, other.position) <= range + Radius() + other.Radius();
    }
    bool CanStrike(const Unit& other) const { return Reaches(other, row->fAttackRange); }
    float Speed() const { return chargeUntil ? chargeSpeed : powers.speed; }
    /// Where it will be if it goes on as it does.
    Vector2 PlaceIn(float seconds) const
    {
        return isWalking ? position + Ahead() * (powers.speed * seconds) : position;
    }
    /// The range in which the player's hero finds a target while it walks, or attacks by itself.
    float AttackSearch() const { return row->fAttackRange + row->fMoveAttackExtraRange; }
};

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
    const SkillTable* wish = nullptr;

    int gold = 0, allGold = 0, experience = 0;
    int kills = 0, deaths = 0, assists = 0;
    int killsInLife = 0, mostKillsInLife = 0;
    int combo = 0, mostCombo = 0, lastKill = 0; // kills in quick succession
    int diedAt = 0, returnsAt = 0;              // milliseconds
    int buysReturnFrom = 0;                     // milliseconds
    uint32_t lastSkill = 0;                     // the last one that hurt the hero
    std::vector<Foe> foes, killers;             // the attackers in this life, and at the last death
    int soldiers = 0, denies = 0, buildings = 0, bosses = 0; // last hits; denies are those on own soldiers
    bool hasFirstBlood = false;
    float damage = 0, damageTaken = 0, cure = 0;
    bool hasGivenUp = false;

    /// For all gold but that which the player gets back for items.
    void Earn(int amount)
    {
        gold += amount;
        allGold += amount;
    }
    int SpentPoints() const; // without the skills that needn't be learned
};

/// Everything that happened in the last frame. Show sends it to the client.
struct Events
{
    struct Damage
    {
        int attacker, unit, kind; // kind is a BeShareDamageType
        float value;
    };
    struct Kill
    {
        int attacker = 0, unit = 0;
        int kind = 0;                   // a BeKillType
        std::vector<uint32_t> helpers;  // the types of the heroes who assisted
        int combo = 0, killsInLife = 0; // the killer's
        int endedKills = 0;             // the victim's kills since its last death
        int camp = 0;
        uint32_t attackerType = 0;
    };
    struct Effect
    {
        int id;
        int kind; // a BeEffectRace; BET_CAST_TRACE is the missile of an ordinary attack
        int owner, target;
        int model;
        Vector2 position, end;
        float speed;
    };
    struct Buff
    {
        int id, unit, type, caster;
        int endsAt; // milliseconds; 0 when the buff has ended
    };
    struct MapItem // a fruit or a dropped item
    {
        int id;
        uint32_t type; // 0 when the item has gone
        Vector2 position;
    };
    struct Beam // from a healer to the healed unit, or from a tower to its target
    {
        int id, from, to;
        bool heals;
        int endsAt; // milliseconds
    };
    struct Light // the glow round a unit
    {
        int unit;
        int endsAt; // milliseconds
    };
    struct Casting // a spell with a casting time
    {
        int unit, seat;
        uint32_t skill;
        bool isRecall;
        int begin, end; // milliseconds; both are 0 when the cast has ended
    };

    struct Occasion // an event that can trigger a cue of the setup
    {
        Trigger::Kind kind;
        int number; // the number of an operation, or the type of an item
        int value;  // the value of an operation or command, or the unit that died or wants the item
        std::string text = {};
    };

    std::vector<Occasion> occasions;
    std::vector<int> removedUnits, removedEffects;
    std::vector<Damage> damages;
    std::vector<Kill> kills;
    std::vector<Effect> effects;
    std::vector<Buff> buffs;
    std::vector<MapItem> mapItems;
    std::vector<Beam> beams;
    std::vector<Light> lights;
    std::vector<Casting> castings;
    std::vector<int> boughtReturns; // the seats of heroes that were revived for gold
};

/// The match itself, without the client. The same setup with the same commands in the same frames results in
/// the same match.
class World
{
public:
    World(const Battlefield& field, const Rows& rows, const Setup& setup);

    /// Queues a player's command for the next frame.
    void Command(int seat, std::span<const uint8_t> command);
    void Step();

    // The actions of a setup, which run between two steps. Unknown units are ignored.
    int Spawn(uint32_t type, int camp, Vector2 position, int level);
    void Slay(int unit, int killer);
    void Revive(int hero);
    void Drop(uint32_t item, Vector2 position);
    void Win(int camp) { m_winner = camp; }

    const Battlefield& Field() const { return m_field; }
    int Frame() const { return m_frame; }
    int Milliseconds() const { return m_frame * kFrame; }
    int Winner() const { return m_winner; }          // the camp, or 0 during the match
    bool HasGivenUp() const { return m_hasGivenUp; } // whether the losing camp has surrendered
    int FallenBase() const { return m_fallenBase; }  // the destroyed base, or 0
    int Kills(int camp) const { return m_kills[static_cast<size_t>(camp)]; }
    const std::vector<Unit>& Units() const { return m_units; }
    const std::vector<Player>& Players() const { return m_players; }
    const Unit* Find(int id) const { return const_cast<World*>(this)->UnitOf(id); }
    /// Whether a unit of the camp sees this unit.
    bool IsSeen(const Unit& unit, int camp) const;
    const Events& LastEvents() const { return m_events; }

private:
    struct Missile // a blow is a missile without speed
    {
        int attacker, target;
        float damage;
        bool isCritical;
        int effect = 0;
        Vector2 place = {};
        float speed = 0;
    };
    /// A missile or a charging hero. It moves along a line, and affects each unit on its way once.
    struct Sweep
    {
        int hero;
        Skill skill;
        Vector2 place, way;
        float left, speed; // the rest of its way in centimetres, and per second
        std::vector<int> reached = {};
    };
    struct Ending
    {
        int frame;
        int id;
        int unit; // for buffs
    };
    struct Spot // a place where a monster or fruit appears again
    {
        int unit = 0;
        int returnsAt = 0;
    };
    struct Order
    {
        int seat;
        std::vector<uint8_t> bytes;
        Vector2 from; // where the hero was
    };

    Unit* UnitOf(int id);
    Player* PlayerOf(const Unit& unit);

    // World.cpp: units and fruits appear, recover and disappear
    Unit& Place(uint32_t type, int camp, Vector2 position);
    void SendWave();
    void SendSoldiers(int lane, int camp, int wave);
    int FallenBuildings(int lane, int camp) const;
    void ReturnHeroes();
    void ReturnBeasts();
    void ReturnFruits();
    void EatFruits(Unit& hero);
    void Recover(Unit& unit);
    void Bury();
    bool IsOpenToAttack(const Unit& building) const;
    std::optional<int> OpenLane(int camp) const;
    void GuardBuildings();
    bool IsAtHome(const Unit& hero) const;

    // Powers.cpp
    void Refresh(Unit& unit);
    void Learn(Player& player, int slot);
    void Wish(Player& player, int choice);
    void TakeShape(Unit& hero, uint32_t skillType, uint32_t shapeType);

    // Items.cpp
    void Buy(Player& player, uint32_t item);
    void Sell(Player& player, int slot);
    void PutDown(Player& player, int slot);
    void PickUp(Player& player, int mapItem, bool sells);
    void Award(Player& player, uint32_t prize, bool sells);
    bool PutIn(Player& player, const ItemTable& item);
    const ItemTable* TakeOut(Player& player, int slot);
    void Carry(Player& player, int slot, const ItemTable* item);

    // Commands.cpp
    void Obey(Order& order);
    void ObeyText(Player& player, CommandReader& reader);
    void ObeyAsHero(Unit& hero, uint32_t command, CommandReader& reader);
    Unit* ChooseForButton(const Unit& hero, int attackType);
    bool GivesWay(const Unit& hero) const;
    void SendToAttack(Unit& hero, const Unit* target);
    void Steer(Unit& hero, CommandReader& reader);
    void TakeSpell(Unit& hero, CommandReader& reader, Vector2 from);
    void BuyReturn(Player& player, const Unit& hero);
    void GiveUp(Player& player, bool agrees);
    void NoteOccasion(const Unit& hero, uint32_t command, CommandReader reader);

    // Minds.cpp: decisions
    void Decide(Unit& unit);
    void DecideBeast(Unit& beast);
    bool HasEscaped(const Unit& target, const Unit& hero, Vector2 place) const;
    bool LeadsUnderTower(const Unit& hero, const Unit& target, float range) const;
    void WaitForOrders(Unit& hero, const Player& player);
    bool IsBeaten(const Player& player) const;
    void DecideHero(Unit& hero, Player& player);
    void Shop(Player& player);
    void FollowLane(Unit& unit);
    Unit* ChooseTarget(const Unit& unit, float range);
    Unit* ChooseSoldier(const Unit& hero, float range, bool denies);
    const Unit& ChooseFriend(const Unit& hero, float range) const;
    bool Avoids(const Player& player, const Unit& target) const;
    bool IsUnderIdleTower(Vector2 point, int camp) const;
    Vector2 FrontOf(const Unit& hero) const;

    // Walking.cpp: movement
    void Face(Unit& unit, Vector2 point);
    void Walk(Unit& unit, float heading);
    void WalkTo(Unit& unit, Vector2 point);
    bool KeepToWay(Unit& unit) const;
    bool CanStepTo(const Unit& unit, Vector2 next) const;
    std::optional<int> FindTurn(const Unit& unit, float heading, float length, int most) const;
    std::optional<int> FindSteeredTurn(Unit& hero, float heading, float length) const;
    std::optional<int> FindCorner(const Unit& hero, float heading, float length) const;
    void MakeRoom(Unit& unit);
    Vector2 Charge(Unit& unit, Vector2 point, float speed);
    void GoOnCharging(Unit& unit);
    Vector2 Beside(const Unit& unit, Vector2 point) const;
    bool Minds(const Unit& unit, const Unit& other) const;
    bool IsPlayersOwn(const Unit& unit) const;

    // Combat.cpp: actions, attacks, damage and death
    void Act(Unit& unit);
    void Begin(Unit& unit, int action);
    void Stand(Unit& unit);
    void FightOnTheWay(Unit& hero, float steer);
    void Attack(Unit& unit, Unit& target);
    void Strike(Unit& unit);
    void MoveMissiles();
    bool Approach(Missile& missile);
    void Heal(const Unit& healer, Unit& unit, float life);
    void Hurt(int attacker, Unit& victim, float damage, uint32_t skill = 0, bool isCritical = false);
    void Remember(Player& victim, const Unit& attacker, uint32_t skill, float damage);
    void ForgetFoes(Player& victim) const;
    void NameKillers(Player& victim, const Unit* attacker) const;
    void Kill(Unit* attacker, Unit& victim);
    void Announce(const Unit* attacker, const Unit& victim);
    void Reward(const Unit& attacker, const Unit& victim);
    void GiveExperience(Player& player, int experience);

    // Skills.cpp
    bool IsReady(const Unit& hero, const Skill& skill) const;
    bool CanHit(const Unit& hero, const Skill& skill, const Unit& unit) const;
    bool MayFallToBlow(const Unit& hero, const Skill& skill, const Unit& target) const;
    void Cast(Unit& hero);
    void GoNearer(Unit& hero, const Unit& target, float range);
    void Spend(Unit& hero, Skill& skill);
    void Recharge();
    void Switch(Unit& hero, Skill& skill);
    bool CastBeside(Unit& hero, const Unit::Spell& spell);
    void StopCasting(Unit& hero);
    bool CanBeBroken(const Unit& hero) const;
    void Finish(Unit& hero, int slot, Unit* target, Vector2 point);
    void BringHome(Unit& hero);
    void Perform(Unit& hero, const Skill& skill, Unit* target, Vector2 point);
    void Affect(Unit& hero, const Skill& skill, Unit& unit);
    void MoveSweeps();
    void ShowCaster(const Unit& hero, const SkillTable& row);
    void ShowEffect(Events::Effect effect, int milliseconds);
    void EndEffects();
    int NextEffect() { return m_lastEffect = m_lastEffect % 0xFFFF + 1; } // sent as two bytes
    int NextBuff() { return m_lastBuff = m_lastBuff % 0x7FFF + 1; }
    int NextBeam() { return m_lastBeam = m_lastBeam % 0xFE + 1; }

    const Battlefield& m_field;
    const Rows& m_rows;
    std::minstd_rand m_random;
    const int m_returnSeconds;
    const int m_localSeat;

    int m_frame = 0;
    int m_winner = 0, m_fallenBase = 0;
    bool m_hasGivenUp = false;
    std::array<int, SRPC_NUMS> m_kills{};
    std::vector<Unit> m_units; // sorted by id
    std::vector<Player> m_players;
    std::vector<Order> m_orders;
    std::vector<Missile> m_missiles;
    std::vector<Sweep> m_sweeps;
    std::vector<Ending> m_effectEnds, m_buffEnds;
    std::vector<Spot> m_beasts, m_fruits;
    std::vector<Events::MapItem> m_drops; // items on the ground
    int m_lastDrop = 1000;                // the ids of fruits are smaller
    int m_lastUnit = 0, m_lastEffect = 0, m_lastBuff = 0, m_lastBeam = 0;
    Events m_events;
};

} // namespace zolt::native
