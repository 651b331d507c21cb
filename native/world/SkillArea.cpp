#include "native/world/SkillArea.h"

#include "native/world/SkillValues.h"

#include <algorithm>

namespace zolt::native {

namespace {

/// The place of a unit as another one sees it: how far ahead, and how far aside.
Vector2 SeenFrom(Vector2 from, Vector2 ahead, const Unit& unit)
{
    const Vector2 way = unit.position - from;
    return {Dot(way, ahead), std::abs(way.x * ahead.y - way.y * ahead.x)};
}

/// Whether a unit touches a fan, which opens by half of its angle to each side.
bool IsInFan(Vector2 from, Vector2 ahead, float radius, float half, const Unit& unit)
{
    const Vector2 place = SeenFrom(from, ahead, unit);
    if (std::atan2(place.y, place.x) <= half) return Length(place) <= radius + unit.Radius();
    const Vector2 edge{std::cos(half), std::sin(half)};
    return Distance(place, edge * std::clamp(Dot(place, edge), 0.0f, radius)) <= unit.Radius();
}

} // namespace

bool IsAimed(const SkillTable& row) { return row.uiOperateType != SKILL_OPERATETYPE_LIJISHIFA; }

bool IsDirected(const SkillTable& row)
{
    return row.uiOperateType == SKILL_OPERATETYPE_XIANXING ||
           row.uiOperateType == SKILL_OPERATETYPE_SHANXING || row.uiOperateType == SKILL_OPERATETYPE_CHONGCI;
}

bool IsAgainstEnemies(const SkillTable& row) { return row.uiAttackedType & SKILL_ATTACKEDTYPE_DIJUN; }

bool Affects(const SkillTable& row, const Unit& hero, const Unit& unit)
{
    if (!unit.CanBeHurt()) return false;
    if (&unit == &hero) return row.uiAttackedType & SKILL_ATTACKEDTYPE_SELF;
    const uint32_t side = unit.camp == hero.camp ? SKILL_ATTACKEDTYPE_YOUJUN : SKILL_ATTACKEDTYPE_DIJUN;
    const uint32_t kind = unit.seat >= 0                 ? SKILL_ATTACKEDTYPE_HERO
                          : unit.IsBuilding()            ? SKILL_ATTACKEDTYPE_BUILDING
                          : unit.Is(UNIT_CLASSTYPE_BOSS) ? SKILL_ATTACKEDTYPE_BOSS
                          : unit.IsBeast()               ? SKILL_ATTACKEDTYPE_YEGUAI
                                                         : SKILL_ATTACKEDTYPE_SOLIDER;
    return row.uiAttackedType & side && row.uiAttackedType & kind;
}

bool IsInStrip(Vector2 from, Vector2 ahead, float length, float width, const Unit& unit)
{
    const Vector2 place = SeenFrom(from, ahead, unit);
    const Vector2 nearest{std::clamp(place.x, 0.0f, length), std::min(place.y, width / 2)};
    return Distance(place, nearest) <= unit.Radius();
}

bool IsInside(const SkillTable& row, int level, const Unit& hero, Vector2 point, const Unit& unit)
{
    const float size = ValueAt(row.iEffectScope, level); // the width of a strip, else a radius
    switch (row.uiOperateType) {
    case SKILL_OPERATETYPE_XIANXING:
        return IsInStrip(hero.position, hero.Ahead(), Distance(hero.position, point), size, unit);
    case SKILL_OPERATETYPE_SHANXING: {
        const float angle = ValueAt(row.iEffectAngle, level, 120) / kDegreesPerRadian;
        return IsInFan(hero.position, hero.Ahead(), size, angle / 2, unit);
    }
    case SKILL_OPERATETYPE_LIJISHIFA:
        point = hero.position;
        [[fallthrough]];
    default:
        return Distance(unit.position, point) <= size + unit.Radius();
    }
}

bool CanHit(const Unit& hero, const Skill& skill, const Unit& unit)
{
    const SkillTable& row = *skill.row;
    return Affects(row, hero, unit) &&
           (IsAimed(row) || IsInside(row, skill.level, hero, hero.position, unit));
}

} // namespace zolt::native
