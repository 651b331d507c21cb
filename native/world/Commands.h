#pragma once

#include "native/world/Spells.h"
#include "native/world/World.h"

#include <cstdint>
#include <span>
#include <vector>

namespace zolt::native {

class CommandReader;

/// Reads the players' commands and carries them out.
class Commands
{
public:
    Commands(World& world, Spells& spells) : m_world(world), m_spells(spells) {}

    void Add(int seat, std::span<const uint8_t> command);
    /// Carries out what has been added since the last frame.
    void Step();

private:
    struct Order
    {
        int seat;
        std::vector<uint8_t> bytes;
        Vector2 from; // where the hero was
    };

    void Obey(Order& order);
    void ObeyText(Player& player, CommandReader& reader);
    void ObeyAsHero(Unit& hero, uint32_t command, CommandReader& reader);
    void Steer(Unit& hero, CommandReader& reader);
    void TakeSpell(Unit& hero, CommandReader& reader, Vector2 from);
    void BuyReturn(Player& player, const Unit& hero);
    void GiveUp(Player& player, bool agrees);
    void NoteOccasion(const Unit& hero, uint32_t command, CommandReader reader);

    World& m_world;
    Spells& m_spells;
    std::vector<Order> m_orders;
};

} // namespace zolt::native
