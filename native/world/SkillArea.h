#pragma once

#include "native/world/Player.h"
#include "native/world/Unit.h"

/// Whom a skill reaches.
namespace zolt::native {

/// Whether a skill is cast at a unit or point, rather than round the hero.
bool IsAimed(const SkillTable& row);
/// Whether the player only chooses the direction of a skill.
bool IsDirected(const SkillTable& row);
bool IsAgainstEnemies(const SkillTable& row);
/// Whether a skill of the hero has an effect on a unit, wherever that is.
bool Affects(const SkillTable& row, const Unit& hero, const Unit& unit);
/// Whether a skill can hit a unit, after a walk if it is aimed, or else from where the hero stands.
bool CanHit(const Unit& hero, const Skill& skill, const Unit& unit);
/// Whether a unit touches the area of a skill that a hero casts at a point: what the client marks on the
/// ground.
bool IsInside(const SkillTable& row, int level, const Unit& hero, Vector2 point, const Unit& unit);
/// Whether a unit touches a strip of the ground.
bool IsInStrip(Vector2 from, Vector2 ahead, float length, float width, const Unit& unit);

} // namespace zolt::native
