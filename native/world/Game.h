#pragma once

#include "native/world/Arrivals.h"
#include "native/world/Combat.h"
#include "native/world/Commands.h"
#include "native/world/Effects.h"
#include "native/world/Spells.h"
#include "native/world/World.h"

#include <span>

namespace zolt::native {

/// The match itself, without the client. The same setup with the same commands in the same frames results in
/// the same match.
class Game
{
public:
    /// Places the heroes and buildings with which the match begins.
    Game(const Battlefield& field, const Rows& rows, const Setup& setup);
    Game(const Game&) = delete; // its parts know each other

    const World& GetWorld() const { return m_world; }

    /// Queues a player's command for the next frame.
    void Command(int seat, std::span<const uint8_t> command) { m_commands.Add(seat, command); }
    void Step();

    // The actions of a setup, which run between two steps. Unknown units are ignored.
    int Spawn(uint32_t type, int camp, Vector2 position, int level);
    void Slay(int unit, int killer);
    void Revive(int hero);
    void Drop(uint32_t item, Vector2 position) { m_world.Drop(item, position); }
    void Win(int camp) { m_world.winner = camp; }

private:
    void Seat(const Setup::Seat& seat, int place);
    void Live(Unit& unit);
    void Act(Unit& unit);
    void Recover(Unit& unit);
    void Bury();
    void Judge(const Setup::Contest& contest);

    // Each part knows only those before it.
    World m_world;
    Effects m_effects{m_world};
    Combat m_combat{m_world, m_effects};
    Spells m_spells{m_world, m_effects, m_combat};
    Arrivals m_arrivals{m_world, m_combat};
    Commands m_commands{m_world, m_spells};
};

} // namespace zolt::native
