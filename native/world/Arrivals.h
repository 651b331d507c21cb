#pragma once

#include "native/world/Combat.h"
#include "native/world/World.h"

#include <vector>

namespace zolt::native {

/// Who and what comes while the match lasts: soldiers in waves, and heroes, monsters and fruits that return.
class Arrivals
{
public:
    Arrivals(World& world, Combat& combat)
        : m_world(world), m_combat(combat), m_beasts(world.field.monsters.size()),
          m_fruits(world.field.fruits.size())
    {
    }

    void Step();
    void EatFruits(Unit& hero);

private:
    struct Spot // a place where a monster or fruit appears again
    {
        int unit = 0;
        int returnsAt = 0;
    };

    void SendWave();
    void SendSoldiers(int number, int camp, int wave);
    void ReturnHeroes();
    void ReturnBeasts();
    void ReturnFruits();

    World& m_world;
    Combat& m_combat;
    std::vector<Spot> m_beasts, m_fruits;
};

} // namespace zolt::native
