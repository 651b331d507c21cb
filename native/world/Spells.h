#pragma once

#include "native/world/Combat.h"
#include "native/world/Effects.h"
#include "native/world/World.h"

#include <vector>

namespace zolt::native {

/// Casts skills, and does what they do.
class Spells
{
public:
    Spells(World& world, Effects& effects, Combat& combat)
        : m_world(world), m_effects(effects), m_combat(combat)
    {
    }

    /// Goes on with the hero's spell: walks into range, starts the cast, and performs the spell when the
    /// casting time is over.
    void Cast(Unit& hero);
    /// Casts what needs neither aim nor time beside whatever the hero is doing: an item, such as a potion,
    /// and on the way to the target of another spell also a skill. Returns false for all others.
    bool CastBeside(Unit& hero, const Unit::Spell& spell);
    /// Gives a hero the looks and powers of another unit while a skill lasts. The hero keeps its skills.
    void TakeShape(Unit& hero, uint32_t skillType, uint32_t shapeType);
    void Step();

private:
    /// A missile or a charging hero. It moves along a line, and affects each unit on its way once.
    struct Sweep
    {
        int hero;
        Skill skill;
        Vector2 place, way;
        float left, speed; // the rest of its way in centimetres, and per second
        std::vector<int> reached = {};
    };

    bool FallsToBlow(const Unit& hero, const Skill& skill, const Unit& target) const;
    void GoNearer(Unit& hero, const Unit& target, float range);
    void Switch(Unit& hero, Skill& skill);
    void Finish(Unit& hero, int slot, Unit* target, Vector2 point);
    void GoOver(Unit& hero, const SkillTable& row, const Unit& foe);
    void Perform(Unit& hero, const Skill& skill, Unit* target, Vector2 point);
    void Affect(Unit& hero, const Skill& skill, Unit& unit);
    void MoveSweeps();
    void ShowCaster(const Unit& hero, const SkillTable& row);

    World& m_world;
    Effects& m_effects;
    Combat& m_combat;
    std::vector<Sweep> m_sweeps;
};

} // namespace zolt::native
