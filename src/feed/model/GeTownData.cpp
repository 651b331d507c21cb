#include "feed/model/GeTownData.h"

#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MapRow.h"
#include "feed/model/MatchFacts.h"
#include "tables/lookup/TableExtension.h"

#include <algorithm>

namespace zolt {

void GeTownData::Reset()
{
    m_realPlayerCount = 0;
    m_rankResult = false;
}

void GeTownData::Finialize()
{
    FinializeRaceEnd();
    FinializeGuanQiaEnd();
    FinializeZhanChangEnd();
    m_equipment.Clear();
    m_isWatching = false;
    m_rankResult = false;
    m_raceID.clear();
}

void GeTownData::FinializeRaceEnd() { m_raceEnd = {}; }

void GeTownData::FinializeGuanQiaEnd()
{
    for (int seat = 0; seat < kSeats; ++seat)
        InRange(seat)->Clear();
    m_guanQiaEnd = {};
    m_raceMapID = -1;
}

void GeTownData::FinializeZhanChangEnd()
{
    m_zhanChangEnd = {};
    m_raceMapID = -1;
}

void GeTownData::FinializeSingleOverEnd()
{
    m_singleOverEnd = {};
    m_raceMapID = -1;
}

void GeTownData::SetRaceMapID(int mapId)
{
    m_mapInfoRes = MapRow(mapId);
    if (!m_mapInfoRes) return;
    m_raceMapID = mapId;
    m_raceType = m_mapInfoRes->uiType;
    m_selfCamp = CampOfSeat(m_localPlayerIndex);
}

int GeTownData::CampOfSeat(int seat) const
{
    const MapInfoTable* row = MapRow(m_raceMapID);
    const int seatsOfCamp = row ? std::max(1, row->iMaxPlayer) / std::max(1, row->iCampNum) : 0;
    return (seatsOfCamp == 0 ? 0 : seat / seatsOfCamp) + 1;
}

bool GeTownData::IsRaceMap() const { return m_raceType == MAPINFO_TYPE_RACE; }
bool GeTownData::IsGuanQiaMap() const { return m_raceType == MAPINFO_TYPE_GUANQIA; }
bool GeTownData::IsZhanChangMap() const { return m_raceType == MAPINFO_TYPE_BATTLE; }
bool GeTownData::IsGuanDuMap() const
{
    return m_mapInfoRes && m_mapInfoRes->uiRaceMapType == MAPINFO_RACEMAPTYPE_GUANDU;
}

bool GeTownData::IsYuLeMap() const
{
    if (m_mapInfoRes) return m_mapInfoRes->uiRaceMapType == MAPINFO_RACEMAPTYPE_YULE;
    Q7Debug::LogError("IsYuLeMap() GetMapInfo is Null");
    return false;
}

bool GeTownData::IsDaLuanDouMap() const
{
    const uint32_t map = static_cast<uint32_t>(m_raceMapID);
    return map == String2ID("DT61") || map == String2ID("MZ02");
}

bool GeTownData::IsContinueFightMap() const
{
    return HasProperty(m_mapInfoRes, MAPINFO_PROPERTY_CONTINUEFIGHT);
}

void GeTownData::SetLocalPlayerIndex(int seat)
{
    m_localPlayerIndex = seat;
    m_localLogicID = GetHeroIDBySeat(seat);
    if (MapRow(m_raceMapID)) m_selfCamp = m_selfCamp != 0 ? GetPlayerCamp(seat) : CampOfSeat(seat);
}

void GeTownData::SetPlayerCamp(int seat, int camp)
{
    if (GeRacePlayerData* player = InRange(seat)) player->iCamp = camp;
}

int GeTownData::GetPlayerCamp(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player ? player->iCamp : 0;
}

void GeTownData::SetPlayerLogicID(int seat, int heroId)
{
    if (!CheckId(seat)) return;
    m_heroIds[static_cast<size_t>(seat)] = heroId;
    if (seat == m_localPlayerIndex) m_localLogicID = heroId;
}

int GeTownData::GetHeroIDBySeat(int seat) const
{
    return CheckId(seat) ? m_heroIds[static_cast<size_t>(seat)] : 0;
}

void GeTownData::SetPlayerName(int seat, const std::string& name)
{
    GeRacePlayerData* player = InRange(seat);
    if (player && !name.empty()) player->kName = name;
}

std::string GeTownData::GetPlayerName(int seat) const
{
    const GeRacePlayerData* player = InRange(seat == -1 ? m_localPlayerIndex : seat);
    return player ? player->kName : std::string();
}

void GeTownData::SetPlayerIDBySeat(int seat, int64_t playerId)
{
    if (GeRacePlayerData* player = InRange(seat)) player->iCurPlayerID = playerId;
}

int GeTownData::GetPlayerIDBySeat(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player ? static_cast<int>(player->iCurPlayerID) : 0;
}

void GeTownData::SetHeroTypeIDBySeat(int seat, uint32_t heroType)
{
    if (GeRacePlayerData* player = InRange(seat)) player->iHeroTypeID = heroType;
}

uint32_t GeTownData::GetHeroTypeIDBySeat(int seat) const
{
    const GeRacePlayerData* player = InRange(seat);
    return player ? player->iHeroTypeID : 0;
}

void GeTownData::SetItemTypeId(int seat, int itemId, int slot)
{
    At(Exact(seat == -1 ? m_localPlayerIndex : seat)->aiItemTypeID, slot, "slot") = itemId;
}

int GeTownData::GetItemTypeId(int slot, int seat) const
{
    return At(Exact(seat == -1 ? m_localPlayerIndex : seat)->aiItemTypeID, slot, "slot");
}

void GeTownData::SetPlayerEquipItem(int seat, std::span<const SePtlEquipItem> items)
{
    std::vector<uint32_t>& types = m_equipment[seat];
    types.clear();
    for (const SePtlEquipItem& item : items)
        types.push_back(item.dwItemTypeID);
}

const std::vector<uint32_t>& GeTownData::GetPlayerEquipItem(int seat) const
{
    static const std::vector<uint32_t> kNothing;
    const std::vector<uint32_t>* types = m_equipment.Find(seat);
    return types ? *types : kNothing;
}

void GeTownData::SetAreaIDBySeat(int seat, int area)
{
    if (CheckId(seat)) m_areaIds[static_cast<size_t>(seat)] = area;
}

int GeTownData::GetAreaIDBySeat(int seat) const
{
    return CheckId(seat) ? m_areaIds[static_cast<size_t>(seat)] : -1;
}

namespace {

int SeatAsGiven(int seat) { return seat; }
int SeatOrLocal(int seat) { return seat == -1 ? RaceData().GetLocalPlayerIndex() : seat; }

/// Ignores results of seats that don't exist.
template<class Results, class Record>
void Store(Results& results, const Record& record, int seat)
{
    if (Seats::CheckId(seat)) results[static_cast<size_t>(seat)] = record;
}

template<class Results>
const auto& ResultOf(const Results& results, int seat)
{
    if (Seats::CheckId(seat)) return results[static_cast<size_t>(seat)];
    Q7Debug::LogError("未能成功获取玩家信息");
    throw OutOfRange("seat");
}

} // namespace

#define TOWN_END_RECORD(Kind, Stored, Whom, Record, Statistics)                                              \
    void GeTownData::Set##Kind##Info(const Record& record, int seat)                                         \
    {                                                                                                        \
        Store(Stored.records, record, Whom(seat));                                                           \
    }                                                                                                        \
    const Record& GeTownData::Get##Kind##Info(int seat) const { return ResultOf(Stored.records, seat); }     \
    void GeTownData::Set##Kind##ExtraInfo(const Statistics& statistics, int seat)                            \
    {                                                                                                        \
        Store(Stored.statistics, statistics, Whom(seat));                                                    \
    }                                                                                                        \
    const Statistics& GeTownData::Get##Kind##ExtraInfo(int seat) const                                       \
    {                                                                                                        \
        return ResultOf(Stored.statistics, seat);                                                            \
    }
TOWN_END_RECORDS(TOWN_END_RECORD)

void GeTownData::SelfRaceEndInfo(const SeRaceSendInfo& record, int seat)
{
    const int place = SeatOrLocal(seat);
    if (CheckId(place)) m_raceEnd.statistics[static_cast<size_t>(place)].kSendInfo = record;
}

} // namespace zolt
