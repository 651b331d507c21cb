#pragma once

/// What the records of the show data do that are more than a call on a unit or an effect.
namespace zolt {

struct BeGloabalData;
struct BeShareDamageData;
struct BeShareHeroData;
struct BeShareKillHeroData;
struct BeShareUnitData;
struct UpdateUnitDataContext;

/// Money, skills, items, cards and attributes go into the hero's seat.
void LogicUpdateHeroInfo(const BeShareHeroData& hero);
/// The unit takes the record; the values of a seat's hero go into that seat too.
void LogicUpdateUnitInfoWithContext(const UpdateUnitDataContext& context, const BeShareUnitData& record);

/// With statistics for the local seat, the match is over.
void LogicUpdateGlobalInfo(const BeGloabalData& global);

void LogicUpdateKillHeroInfo(const BeShareKillHeroData& kill);
/// False when a unit has no row, which ends the numbers of the message.
bool LogicUpdateDamageInfo(const BeShareDamageData& damage);

} // namespace zolt
