#pragma once

#include "native/world/Effects.h"
#include "native/world/World.h"

#include <vector>

namespace zolt::native {

/// Attacks and their missiles, and the damage and death that these and spells bring.
class Combat
{
public:
    Combat(World& world, Effects& effects) : m_world(world), m_effects(effects) {}

    /// Walks to the target, and begins a blow when the unit is ready for it.
    void Attack(Unit& unit, const Unit& target);
    /// Moves a hero in the direction of the player's stick. If the player has ordered an attack meanwhile,
    /// the hero strikes whenever it can, and stays at the target when the stick points towards it.
    void FightOnTheWay(Unit& hero, float steer);
    /// Carries out a blow or shot that has begun.
    void Strike(Unit& unit);
    void Step();

    void Heal(const Unit& healer, Unit& unit, float life);
    void Hurt(int attacker, Unit& victim, float damage, uint32_t skill = 0, bool isCritical = false);
    void Kill(Unit* attacker, Unit& victim);

    /// Whether a blow of the hero is on its way that will kill the target.
    bool WillKill(const Unit& hero, const Unit& target) const;
    /// Moves a hero home at once. Nothing that was aimed at it follows it there.
    void BringHome(Unit& hero);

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

    bool Approach(Missile& missile) const;
    void StealLife(Unit& unit, float damage);

    World& m_world;
    Effects& m_effects;
    std::vector<Missile> m_missiles;
};

} // namespace zolt::native
