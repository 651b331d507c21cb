#pragma once

/// The handlers of those records of the show data that concern more than one unit or effect.
namespace zolt {

struct BeGloabalData;
struct BeShareDamageData;
struct BeShareHeroData;
struct BeShareKillHeroData;
struct BeShareUnitData;
struct UpdateUnitDataContext;

/// Stores money, skills, items, cards and attributes in the hero's seat.
void LogicUpdateHeroInfo(const BeShareHeroData& hero);
/// Passes the record to its unit, and stores the values of a player's hero in that seat too.
void LogicUpdateUnitInfoWithContext(const UpdateUnitDataContext& context, const BeShareUnitData& record);

/// Tells the seat its hero, whose unit may have come before.
void SeatHero(int seat, int hero);

/// Ends the match when the record has statistics for the local seat.
void LogicUpdateGlobalInfo(const BeGloabalData& global);

void LogicUpdateKillHeroInfo(const BeShareKillHeroData& kill);
/// Returns false when a unit has no row in the table; the caller then skips the message's other damage
/// records.
bool LogicUpdateDamageInfo(const BeShareDamageData& damage);

} // namespace zolt
