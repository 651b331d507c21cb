#pragma once

#include "base/math/Angles.h"
#include "feed/model/MatchFacts.h"
#include "match/registry/GeUnitMgr.h"
#include "match/units/GeUnit.h"

/// Look-ups for code that stores ids and seats instead of units.
namespace zolt {

inline GeUnit* FindUnit(int logicId) { return GeUnitMgr::Instance().GetUnitByID(logicId); }
inline GeUnit* FindHero(int seat) { return FindUnit(RaceData().GetHeroIDBySeat(seat)); }
inline GeUnit* FindLocalHero() { return FindUnit(RaceData().GetLocalPlayerLogicID()); }
inline int SeatOf(const GeUnit& unit) { return RaceData().GetPlayerSeatByID(unit.GetID()); }
inline std::string PlayerNameOf(const GeUnit& unit) { return RaceData().GetPlayerName2(SeatOf(unit)); }
inline bool IsOwnCamp(int camp) { return camp == RaceData().GetSelfCamp(); }
inline bool IsOwnCamp(const GeUnit& unit) { return IsOwnCamp(unit.GetCamp()); }
inline bool CountsAsBoss(const GeUnit& unit)
{
    return unit.IsBoss() || (unit.IsMonster() && unit.HasProperty(UNIT_PROPERTY_ISBOSS));
}

/// The unit's row in the table; during a morph, the row that it had before.
inline const UnitTable& RowBeforeMorph(const GeUnit& unit)
{
    const UnitTable* row = nullptr;
    return unit.TryGetUnitOrgTypeIdTable(row) ? *row : unit.Row();
}

/// False when one of the two units doesn't exist.
inline bool AreWithin(int unit, int other, float metres)
{
    const GeUnit *a = FindUnit(unit), *b = FindUnit(other);
    return a && b &&
           GetDistance2(a->GetX() / 100, a->GetY() / 100, b->GetX() / 100, b->GetY() / 100) <=
               metres * metres;
}

} // namespace zolt
