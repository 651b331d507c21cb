#pragma once

#include "native/Rows.h"
#include "native/map/Battlefield.h"
#include "native/setup/Setup.h"
#include "native/world/Events.h"
#include "native/world/Player.h"
#include "native/world/Unit.h"

#include <array>
#include <random>
#include <vector>

namespace zolt::native {

/// Who and what is in a match, how the match stands, and what has happened in this frame. Game changes it;
/// who only shows the match gets it const. What only one part of the game needs stands in that part.
struct World
{
    World(const Battlefield& map, const Rows& tables, const Setup& description)
        : field(map), rows(tables), setup(description), random(description.seed)
    {
    }

    int Milliseconds() const { return frame * kFrame; }
    /// Returns null when there is no such unit, or no longer.
    Unit* Find(int id);
    const Unit* Find(int id) const { return const_cast<World*>(this)->Find(id); }
    Unit& HeroOf(const Player& player) { return *Find(player.hero); }
    const Unit& HeroOf(const Player& player) const { return *Find(player.hero); }
    /// Returns null for a unit without a player.
    Player* PlayerOf(const Unit& unit);
    const Player* PlayerOf(const Unit& unit) const { return const_cast<World*>(this)->PlayerOf(unit); }
    /// Whether the camp sees this unit.
    bool IsSeen(const Unit& unit, int camp) const;

    Unit& Place(uint32_t type, int camp, Vector2 position);
    void Drop(uint32_t item, Vector2 position);

    const Battlefield& field;
    const Rows& rows;
    const Setup& setup;

    int frame = 0;
    std::vector<Unit> units; // sorted by id
    std::vector<Player> players;
    std::vector<Events::MapItem> drops; // items on the ground
    std::array<int, SRPC_NUMS> kills{}; // of heroes, by each camp
    int winner = 0;                     // the camp, or 0 during the match
    int fallenBase = 0;                 // the destroyed base, or 0
    bool hasGivenUp = false;            // whether the losing camp has surrendered
    Events events;
    std::minstd_rand random;

private:
    std::array<int, SRPC_NUMS> m_placed{}; // the units so far, for each camp
    int m_lastUnit = 0;
    int m_lastDrop = 1000; // the ids of fruits are smaller
};

} // namespace zolt::native
