#include "native/world/World.h"

#include "base/Error.h"
#include "base/text/Ids.h"

#include <algorithm>

namespace zolt::native {

Unit* World::Find(int id)
{
    const auto found = std::ranges::lower_bound(units, id, {}, &Unit::id);
    return found == units.end() || found->id != id ? nullptr : &*found;
}

Player* World::PlayerOf(const Unit& unit)
{
    return unit.seat < 0 ? nullptr : &players[static_cast<size_t>(unit.seat)];
}

Unit& World::Place(uint32_t type, int camp, Vector2 position)
{
    const UnitTable& row = need(rows.unit(type), ("unit " + ID2String(type)).c_str());
    Unit& unit = units.emplace_back();
    unit.id = ++m_lastUnit;
    unit.number = ++m_placed[static_cast<size_t>(camp)];
    unit.row = unit.ownRow = &row;
    unit.camp = camp;
    unit.position = unit.home = position;
    unit.heading = camp == 2 ? -2.3562f : 0.7854f; // towards the enemy
    unit.action = BAN_stand;
    unit.isInvincible = unit.IsBystander() || unit.Is(UNIT_CLASSTYPE_SHOP);
    UpdatePowers(*this, unit);
    return unit;
}

/// Buildings are always visible.
bool World::IsSeen(const Unit& unit, int camp) const
{
    if (!field.hasFog || unit.camp == camp || unit.IsBuilding() || unit.Is(UNIT_CLASSTYPE_SHOP)) return true;
    const Cover cover = field.ground.CoverAt(unit.position);
    return std::ranges::any_of(units, [&](const Unit& other) {
        if (other.camp != camp || !other.IsAlive()) return false;
        const Vector2 way = unit.position - other.position;
        const float square = Dot(way, way), range = static_cast<float>(other.row->iDayVision);
        return square <= range * range && cover.IsSeenFrom(field.ground.CoverAt(other.position), square);
    });
}

void World::Drop(uint32_t item, Vector2 position)
{
    drops.push_back({++m_lastDrop, item, position});
    events.mapItems.push_back(drops.back());
}

} // namespace zolt::native
