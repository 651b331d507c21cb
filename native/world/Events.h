#pragma once

#include "native/setup/SetupCue.h"

#include <string>
#include <vector>

namespace zolt::native {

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
        int endsAt; // milliseconds; -1 for never, 0 when the buff has ended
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

} // namespace zolt::native
