/*
 * Runs the life of a match's data, from Initialize to Finialize, and answers questions about its
 * map. SetRaceMapID looks up the map's row and keeps it, and the tests of properties, homes and
 * map types read that row or the stored id. When the match ends, the results go seat by seat to
 * the town's data before they are wiped. Frame counts come from the library and are limited before
 * callers see them.
 */
#include "feed/race/GeRaceData.h"

#include "base/text/IdSets.h"
#include "base/text/Ids.h"
#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "feed/FeedServices.h"
#include "feed/MatchScene.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MapRow.h"
#include "feed/model/MatchFacts.h"
#include "tables/lookup/TableExtension.h"

#include <algorithm>
#include <limits>

namespace zolt {

namespace {

/// Limits a library's frames, so that code may add and subtract match times.
int Plausible(int frames)
{
    // Half the int range is divided by the frame length, so a limited count times kLogicFrame is
    // at most 1073741823. Two such times add up to 2147483646, which still fits an int.
    constexpr int kMostFrames = std::numeric_limits<int>::max() / 2 / kLogicFrame; // twelve days
    return std::clamp(frames, -kMostFrames, kMostFrames);
}

} // namespace

void GeRaceData::Initialize()
{
    // This comes first because it would undo the camera lock and the fog flag. The map's row
    // survives it, so the fog property can still be read below.
    Reset();
    m_cameraLock = true;
    m_isQuickReconnect = false;
    m_noFog = HasMapProperty(MAPINFO_PROPERTY_NOFOG);
}

void GeRaceData::Reset()
{
    // Assigning fresh base parts restores their default values without a list of fields. Fields
    // declared in GeRaceData itself keep their values.
    static_cast<RaceScriptValues&>(*this) = RaceScriptValues();
    static_cast<RaceState&>(*this) = RaceState();
}

void GeRaceData::Clear()
{
    for (int seat = 0; seat < kSeats; ++seat) {
        InRange(seat)->Clear();
        GetPlayerCardData(seat)->ClearData();
    }
    m_playerHeroIds.fill(-1);
    m_playerHeroTypeIds.fill(-1);
    m_aiPlayerHeroID2Seat.Clear();
    m_muteRemoteAudio.clear();
    m_muteRemoteTextChat.clear();
}

void GeRaceData::Finialize()
{
    // Must come first: Reset wipes the map id, player count and watching flag, and Clear wipes the
    // seats and hero ids that the copy reads.
    CopyDataToTownDara();
    Reset();
    Clear();
}

void GeRaceData::CopyDataToTownDara()
{
    GeTownData& town = GeDataMgr::Instance().Town;
    for (int seat = 0; seat < kSeats; ++seat) {
        const GeRacePlayerData& player = *InRange(seat);
        for (size_t slot = 0; slot < player.aiItemTypeID.size(); ++slot)
            town.SetItemTypeId(seat, player.aiItemTypeID[slot], static_cast<int>(slot));
        town.SetPlayerName(seat, player.kName);
        town.SetPlayerIDBySeat(seat, player.iCurPlayerID);
        town.SetHeroTypeIDBySeat(seat, player.iHeroTypeID);
        town.SetRacePlayerSeatFlag(seat, player.iSeatFlag);
        town.SetPlayerCamp(seat, player.iCamp);
        town.SetPlayerEquipItem(seat, player.akEquipItem);
        town.SetPlayerSkin(seat, player.m_iSkinID);
        town.SetAreaIDBySeat(seat, player.m_iAreaID);
        town.SetPlayerLogicID(seat, GetHeroIDBySeat(seat));
    }
    Q7Debug::Log("拷贝数据到Town");
    town.SetRaceMapID(m_raceMapID);
    // Copies the raw count, without the one that GetRacePlayerCount adds.
    town.SetRacePlayerCount(iRealPlayerCount);
    town.SetLocalPlayerIndex(m_localPlayerIndex);
    town.SetIsWatching(m_isWatching);
    town.SetRaceID(m_raceID);
}

void GeRaceData::SetRaceMapID(int mapId)
{
    m_mapInfoRes = MapRow(mapId);
    // For an unknown map the row is now null, while the id, type and camp count keep their earlier
    // values.
    if (!m_mapInfoRes) return;
    if (HasMapProperty(MAPINFO_PROPERTY_NOFOG)) m_noFog = true;
    m_raceMapID = mapId;
    m_mapMaxCamps = m_mapInfoRes->iCampNum;
    m_mapType = m_mapInfoRes->uiType;
    m_raceMapType = m_mapInfoRes->uiRaceMapType;
    FormulaInfo.InitConfigLevelExp(mapId);
}

bool GeRaceData::HasMapProperty(uint32_t property) const { return HasProperty(m_mapInfoRes, property); }

void GeRaceData::SetNoFogMap()
{
    m_noFog = true;
    FeedServices::Instance().closeFog();
}

int GeRaceData::GetMapMaxFreeRespawnTime() const { return m_mapInfoRes ? m_mapInfoRes->iReliveSet.At(0) : 0; }

bool GeRaceData::IsMapInfoConfigCanShowRecommon() const
{
    if (const MapInfoTable* row = MapRow(m_raceMapID)) return row->uiIsShowRecommondUI == 0;
    Q7Debug::LogError(Format("MapInfo is null. mapID : {0}", ID2String(static_cast<uint32_t>(m_raceMapID))));
    return false;
}

bool GeRaceData::GetUnitHomePos(const MatchUnit* unit, Vector2& position) const
{
    return unit && GetHomePos(unit->GetCamp(), position);
}

bool GeRaceData::GetSelfHomePos(Vector2& position) const { return GetHomePos(m_selfCamp, position); }

bool GeRaceData::GetHomePos(int camp, Vector2& position) const
{
    if (!m_mapInfoRes) return false;
    const auto& places = m_mapInfoRes->iCampPos; // an x and a y for each camp
    // Camps count from 1: camp 1 reads places 0 and 1, camp 2 reads 2 and 3, and camp 0 gives -2,
    // which is refused. The 64 bits keep a huge camp number from overflowing.
    const int64_t index = 2 * int64_t(camp) - 2;
    // The cast to int makes an empty list give -1 instead of a huge unsigned number, and the -1
    // refuses an x that has no y after it.
    if (index < 0 || index >= static_cast<int>(places.size()) - 1) return false;
    position = {static_cast<float>(places[index]), static_cast<float>(places[index + 1])};
    return true;
}

bool GeRaceData::SelfIsInHome(int distance) const
{
    Vector2 home;
    const MatchUnit* unit = GetSelfUnit();
    if (!unit || !GetSelfHomePos(home)) return false;
    const Vector2 way = Vector2{unit->GetX(), unit->GetY()} - home;
    // Compares squares, which saves a root. The floats keep a large distance from overflowing an
    // int when it is squared.
    return Dot(way, way) <= static_cast<float>(distance) * static_cast<float>(distance);
}

bool GeRaceData::IsMap(std::initializer_list<const char*> ids) const
{
    return IsOneOf(static_cast<uint32_t>(m_raceMapID), ids);
}

bool GeRaceData::IsRowOf(std::initializer_list<const char*> ids) const
{
    return m_mapInfoRes && IsOneOf(m_mapInfoRes->uiMapTypeID, ids);
}

// The condition is taken as variable arguments because commas inside a braced list of ids would
// otherwise split it.
#define MAP_TEST(Test, ...)                                                                                  \
    bool GeRaceData::Test() const { return __VA_ARGS__; }
MAP_TESTS(MAP_TEST)

void GeRaceData::SetIsLoading(bool isLoading)
{
    Q7Debug::LogFormat("单局加载 IsLoading...{0}", DLogType::Log, isLoading);
    m_isLoading = isLoading;
}

void GeRaceData::SetSingleGame(bool isSingle)
{
    m_isSingleGame = isSingle;
    GlobalData().SetSingleGame(isSingle);
}

void GeRaceData::SetRaceID(std::span<const uint8_t> digest) { m_raceID = GetMD52String(digest); }

int GeRaceData::GetFrameCount() const
{
    return Plausible(DllInterfaceMgr::GetServerModle_GetCurFrameCount());
}
int GeRaceData::GetLastFrameCount() const
{
    return Plausible(DllInterfaceMgr::GetServerModle_GetLastFrameCount());
}
void GeRaceData::SetViewReplaySpeed(float speed) { DllInterfaceMgr::GeServerModle_SetViewReplaySpeed(speed); }

void GeRaceData::SetAgentState(std::string_view text)
{
    const auto parts = Split(text, ';');
    if (parts.size() != 2) return;
    const auto teams = Split(parts[0], '|');
    // Teams are taken both or not at all, but heroes as far as they go: "a|b;c|d" sets both teams
    // and seats 0 and 1, and seats 2 to 19 keep their old text.
    if (teams.size() == m_teamAgent.size()) std::copy(teams.begin(), teams.end(), m_teamAgent.begin());
    const auto heroes = Split(parts[1], '|');
    std::copy_n(heroes.begin(), std::min(heroes.size(), m_heroAgent.size()), m_heroAgent.begin());
}

const std::string& GeRaceData::GetHeroAgentState(int seat) const
{
    // Static, because the method returns a reference and a bad seat has no text of its own to
    // refer to.
    static const std::string kNone;
    return CheckId(seat) ? m_heroAgent[Index(seat)] : kNone;
}

} // namespace zolt
