#pragma once

#include "base/math/Geometry.h"
#include "native/world/Powers.h"
#include "tables/rows/UnitTable.h"
#include <ShowData.h>

#include <algorithm>
#include <cmath>
#include <optional>
#include <vector>

namespace zolt::native {

constexpr int kFrame = 33; // milliseconds

constexpr int FramesIn(float milliseconds) { return static_cast<int>(milliseconds / kFrame); }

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
    bool keepsTarget = false; // the player has chosen the target himself
    Vector2 targetPlace;      // the target's position when it was chosen, or when it was last in reach
    int givenUp = 0;          // a target that has escaped, as long as it runs on nearby
    bool fightsOn = false;    // attacks whoever is near after a kill, until the player steers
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
    bool isHalted = false;    // at the start and the end of a charge
    std::vector<Vector2> way; // the remaining corners
    Vector2 wayEnd;
    int waitsUntil = 0; // stands until then, because its way is blocked
    int turn = 0;       // steps of ten degrees to the left, while it walks round an obstacle
};

/// A hero, soldier, monster or building. Times are frames of the match.
struct Unit : ThisLife
{
    int id = 0;
    int number = 0; // counted in its camp: units decide by turns, those of both camps in the same frames
    const UnitTable *row = nullptr, *ownRow = nullptr; // they differ while a hero has another shape
    int shapeUntil = 0;
    int camp = 0;
    int seat = -1; // the seat of its player, -1 for none
    int level = 1;
    float growth = 1; // of a soldier's life and blows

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

    void Begin(int nextAction)
    {
        action = nextAction;
        ++actions;
    }
    void Stand()
    {
        if (action != BAN_stand) Begin(BAN_stand);
        isWalking = false;
    }
    void EndAttack()
    {
        target = 0;
        fightsOn = false;
    }

    bool IsAlive() const { return diedAt == 0; }
    float Health() const { return life / powers.life; } // the share of its life that is left
    bool CanBeHurt() const { return IsAlive() && !isInvincible; }
    bool Is(E_UNITTABLE_CLASSTYPE type) const { return row->uiClassType == type; }
    bool IsSoldier() const { return Is(UNIT_CLASSTYPE_SOLIDER) || Is(UNIT_CLASSTYPE_MACHINE); }
    bool IsBuilding() const { return Is(UNIT_CLASSTYPE_BUILDING); }
    bool IsBeast() const { return Is(UNIT_CLASSTYPE_MONST) || Is(UNIT_CLASSTYPE_BOSS); }
    bool IsBystander() const { return camp == SRPC_NEUTRAL_PASSIVE || camp == SRPC_NEUTRAL_ALLY; }
    bool IsAtHome() const { return Distance(position, home) < 600; }
    Vector2 Ahead() const { return {std::cos(heading), std::sin(heading)}; }
    /// Whether the stick points roughly towards another unit.
    bool IsLedTo(const Unit& other, float stick) const
    {
        return Dot(Normalized(other.position - position), {std::cos(stick), std::sin(stick)}) > 0.5f;
    }
    /// Whether heroes of its own camp may kill it, so that the enemy gets no reward.
    bool CanBeDenied() const { return IsSoldier() && life < powers.life / 2; }
    float Radius() const { return row->fCollision * 32; }
    /// The distance that it keeps from rock.
    float Margin() const { return std::min(Radius(), 60.0f); }
    bool Reaches(const Unit& other, float range) const
    {
        return Distance(position, other.position) <= range + Radius() + other.Radius();
    }
    bool CanStrike(const Unit& other) const { return Reaches(other, row->fAttackRange); }
    float Speed() const { return !chargeUntil ? powers.speed : isHalted ? 0 : chargeSpeed; }
    /// Where it will be if it goes on as it does.
    Vector2 PlaceIn(float seconds) const
    {
        return isWalking ? position + Ahead() * (powers.speed * seconds) : position;
    }
    /// The range in which the player's hero finds a target while it walks, or attacks by itself.
    float AttackSearch() const { return row->fAttackRange + row->fMoveAttackExtraRange; }
    /// The range in which it finds one while it stands, when nobody is near.
    float FarSearch() const { return row->fAttackRange + row->fThirdAttackExtraRange; }
};

} // namespace zolt::native
