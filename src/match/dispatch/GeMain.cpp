#include "match/dispatch/GeMain.h"

#include "actors/materials/PlayShaderHelper.h"
#include "actors/table/FeActorManager.h"
#include "base/Log.h"
#include "base/containers/CommonObjPool.h"
#include "base/flow/CoroutineMgr.h"
#include "base/math/Numbers.h"
#include "base/probe/FPS.h"
#include "base/probe/ZoltProfiler.h"
#include "base/text/Ids.h"
#include "core/events/Raise.h"
#include "core/log/ProfilerReport.h"
#include "core/log/Q7Debug.h"
#include "feed/link/DllInterfaceMgr.h"
#include "feed/link/NetMgr.h"
#include "feed/model/GeDataMgr.h"
#include "feed/model/MapRow.h"
#include "feed/model/MatchFacts.h"
#include "feed/records/LoadSeats.h"
#include "host/store/Files.h"
#include "host/system/Input.h"
#include "match/MatchServices.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/dispatch/ShowDispatch.h"
#include "match/effects/GeChain.h"
#include "match/effects/GeEffectMgr.h"
#include "match/map/GeMapItemMgr.h"
#include "match/registry/GeUnitMgr.h"
#include "match/registry/MatchUnits.h"
#include "match/sounds/MatchSounds.h"
#include "platform/reports/OvraMgr.h"
#include "script/CallLuaFunctions.h"
#include "tables/TableMgr.h"
#include "tables/texts/TableTexts.h"

#include <filesystem>

namespace zolt {

namespace {

constexpr int kWatchRelinkTime = 3001; // when a spectator's relink ends, because no message ends it
constexpr int kReplayRace = 6;         // the library's race type for a match that starts by itself

MatchServices& Above() { return MatchServices::Instance(); }

bool IsState(GE_CLIENT_STATE state) { return GlobalData().GetClientState() == state; }

void LogTime(std::string_view format)
{
    Q7Debug::LogFormat(format, DLogType::Log, static_cast<float>(Clock::realtime));
}

/// Runs one step of an update. An exception in it doesn't stop the other steps.
template<class Work>
void Step(const char* name, Work work)
{
    const ProfilerSample sample(name);
    guarded(name, work);
}

void TakeSeat(const SeLoadSeat& seat)
{
    GeRaceData& race = RaceData();
    const int index = seat.iSeatIndex;
    if (!GeRaceData::CheckId(index)) return Q7Debug::LogErrorFormat("a match has no seat {0}", index);
    if (index >= race.GetRacePlayerCount()) race.SetRacePlayerCount(index);
    race.SetRacePlayerEquipScore(index, seat.iEquipScore);
    race.SetRacePlayerHeroTypeID(index, seat.dwHeroTypeID);
    race.SetRacePlayerHeroState(index, seat.dwHeroState);
    race.SetPlayerCamp(index, seat.eCamp);
    race.SetRacePlayerSeatFlag(index, seat.iSeatFlag);
    race.SetGameHealth(index, seat.fGameHeath);
    race.SetPlayerSkin(index, static_cast<uint32_t>(seat.iSkinTypeID));
    race.SetEquipItem(index, seat.akEquipItem);
    race.SetVipLevel(index, seat.iVipLevel);
    race.SetRaceShowInfo(index, seat.akRaceShowInfo);
    race.SetUnlockSkin(index, seat.dwUnlockSkin);
    race.SetShowLvl(index, seat.iShowLvl);
    race.SetMonthCard(index, seat.bMonthCard);
    race.SetAreaID(index, seat.byAreaID);
    race.SetRacePlayerHeroMasterPoint(index, seat.dwHeroMasterPoint);
    race.SetRacePlayerManorWarWinNum(index, seat.byManorWarWinNum);
    if (index == race.GetLocalPlayerIndex()) race.SetSelfCamp(seat.eCamp);
    Above().preload.addSeat(seat.dwHeroTypeID, static_cast<uint32_t>(seat.iSkinTypeID));
}

void BeginMap(const MapInfoTable& map)
{
    const int id = static_cast<int>(map.uiMapTypeID);
    Above().poolStatistics.onGameLoad(id);
    DllInterfaceMgr::SetGeMapData_CurMap(std::string(map.kMapInfoPath).c_str());
    DllInterfaceMgr::SetGeMapData_NoWarFog((map.uiProperty & MAPINFO_PROPERTY_NOFOG) != 0);
    RaceData().SetMapSize(DllInterfaceMgr::GetGeMapDataFloat(UDK_GEMAPDATA_WIDTH),
                          DllInterfaceMgr::GetGeMapDataFloat(UDK_GEMAPDATA_HEIGHT));
    CallLuaFunctions::OnGameLoad(id);
    PlayShaderHelper::enableSpecifyBrightnessOfGpuInstance(map.fLightRatio);
}

void FinishMap(const MapInfoTable& map)
{
    LogTime("init GeVisionMgr, time {0}");
    DllInterfaceMgr::GeVisionMgr_Initialize(std::string(map.kMapInfoPath).c_str());
    LogTime("init map fow, time {0}");
    Above().fog.init();
    FeGamera& camera = FeGamera::Instance();
    camera.SetCameraParamFromMap(map);
    CallLuaFunctions::InitCameraHeight(static_cast<int>(map.uiMapTypeID));
    camera.SetCameraLimitFormTable(
        static_cast<float>(map.iCameraLimitTop), static_cast<float>(map.iCameraLimitBottom),
        static_cast<float>(map.iCameraLimitLeft), static_cast<float>(map.iCameraLimitRight));
    LogTime("init for map finished, time {0}");
}

/// The data of the match is cleared by now, so this takes the map from the town's data.
void EndProfiler()
{
    const GeTownData& town = GeDataMgr::Instance().Town;
    const MapInfoTable* map = town.GetMapInfoRes();
    const std::string name =
        map ? Format("{0}({1}) {2}", map->uiMapTypeID, ID2String(map->uiMapTypeID), GetText(map->iName)) : "";
    ProfilerReport::OnGameOver({name, town.GetRaceID()});
}

std::string FindRecording(const std::string& name)
{
    for (const std::filesystem::path folder : {host::Files::streaming, host::Files::persistent})
        if (host::Files::Exists(folder / name)) return folder / name; // an absolute name stays as it is
    return "D:\\" + name;
}

} // namespace

GeMain::GeMain() : m_dispatch(std::make_unique<ShowDispatch>()) {}

GeMain::~GeMain() = default;

bool GeMain::Initialize()
{
    m_gameTime = 0;
    m_logicTimeMS = 0;
    m_canAddGameTime = false;
    m_dispatch->Windows().StopCaching();
    FPS::Instance().Init();
    return true;
}

void GeMain::OnGameLoad(int map, std::span<const uint8_t> raceId, std::span<const uint8_t> seats)
{
    GeRaceData& race = RaceData();
    Above().preload.forgetSkills();
    if (race.GetIsQuickReconRace() || IsState(GCS_RACE)) { // the match continues
        if (!race.IsWatching()) return;
        LogicReLinkBegin();
        m_watchRelinkBeginTime = m_logicTimeMS;
        return;
    }

    race.SetRaceID(raceId);
    Above().preload.release(); // a link that was lost while the match loaded sends the seats again
    for (const SeLoadSeat& seat : ReadLoadSeats(seats))
        TakeSeat(seat);
    if (!IsState(GCS_VIEW) || race.IsSingleGame() || race.IsWatching()) race.SetIsLoading(true);
    race.SetRaceMapID(map);
    if (const MapInfoTable* row = MapRow(map))
        BeginMap(*row);
    else
        Q7Debug::LogError("there is no map " + ID2String(static_cast<uint32_t>(map)));
    if (!IsState(GCS_RACE) && !IsState(GCS_VIEW)) GlobalData().SetClientState(GCS_LOAD);
    Raise(events::OnGameLoad);
}

void GeMain::OnLoadingEvent(float percent)
{
    if (percent >= 100 || GeDataMgr::Instance().GetUserData(UDK_CLOSECLIENTLOADING).iValue != 0) return;
    CallLuaFunctions::OnSendCRRaceLoadEnd(toInt(percent));
}

void GeMain::OnRaceLoadFinished()
{
    GeRaceData& race = RaceData();
    LogTime("loading is 100%, time {0}");
    if (Vector2 home; race.GetSelfHomePos(home))
        GeRaceCamera::Instance().PushCommand(std::make_shared<SetCameraCommand>(home.x, home.y));
    GeDataMgr::Instance().SetUserData(UDK_CLOSECLIENTLOADING, {});
    race.SetIsLoading(false);
    GeUnitMgr::Instance().Initialize();
    FeGamera::Instance().SetCameraLimitFormTable(0, 0, 0, 0);
    if (const MapInfoTable* map = MapRow(race.GetRaceMapID())) FinishMap(*map);
    CallLuaFunctions::OnSendCRRaceLoadEnd(100);
    if (DllInterfaceMgr::GeServerModle_GetRaceType() == kReplayRace) OnGameStart(0);
    LogTime("on loading 100% process finished, time {0}");
}

void GeMain::OnGameStart(int)
{
    m_dispatch->Windows().StartCaching();
    if (RaceData().GetIsQuickReconRace() || IsState(GCS_RACE)) RaceData().SetIsQuickReconRace(false);
    if (IsState(GCS_RACE)) return;

    GeUnitMgr::Instance().StartRace();
    GeEffectMgr::Instance().SaveLocalPlayerEffect();
    GlobalData().SetClientState(GCS_RACE);
    guarded("windows", [] { Above().windows.onGameStart(RaceData().GetRaceMapID()); });
    CallLuaFunctions::OnGameStart();
    m_canAddGameTime = true;
    OvraMgr::Instance().Start();
    Above().windows.recreateEventSystem();
    Above().cheats.reset();
    GCAll();
    ZoltProfiler::OnGameStart();
    Above().hotFrames.onGameStart();
}

void GeMain::OnGameOver(int map, bool showsStatistics)
{
    if (!m_dueEnd) m_dueEnd = {map, showsStatistics};
}

void GeMain::EndDueMatch()
{
    if (!m_dueEnd) return;
    guarded("OnGameOver", [this] { EndMatch(*m_dueEnd); });
    m_dueEnd.reset(); // scripts may have called OnGameOver again
}

void GeMain::EndMatch(End end)
{
    const GeRaceData& race = RaceData();
    const MatchServices& above = Above();
    above.preload.forgetSkills();
    ActorSettings::Instance().bDefaultUsePool = false;
    guarded("hot frames", above.hotFrames.onGameOver);
    IsWatchGameByCommand = false;
    if (fViewSpeed != 1) guarded("replay speed", [this] { SetViewSpeed(1); });
    m_dispatch->Windows().Clear();
    OvraMgr::Instance().Stop();
    if (!IsState(GCS_SELECTHERO)) guarded("pool statistics", above.poolStatistics.onGameOver);
    PlayShaderHelper::disableSpecifyBrightnessOfGpuInstance();
    if (race.IsWatching() || !race.IsContinueFightMap()) NetMgr::Instance().Disconnect(NET_RACESERVER);
    GlobalData().SetGameExitReOpenPanelMap(race.IsGameExitReOpenPanelMap() ? race.GetRaceMapID() : -1);
    GlobalData().SetClientState(GCS_STATICTIC);

    above.windows.onGameOver();
    above.fog.release();
    CommonObjPoolMgr<Ref<host::Node>>::Instance().Clear();
    above.preload.release();
    FeGamera::Instance().SetCameraLimitFormTable(0, 0, 0, 0);
    FinializeRace();
    if (end.map == 0) GeDataMgr::Instance().Town.FinializeSingleOverEnd();
    end.showsStatistics ? CallLuaFunctions::OnGameOver() : CallLuaFunctions::OnGameExit();

    above.windows.recreateEventSystem();
    above.preload.clear();
    GCAll();
    EndProfiler();
    CoroutineMgr::Instance().Race.StopAllCoroutines();
}

void GeMain::FinializeRace()
{
    GeEffectMgr::Instance().ClearData();
    GeMapItemMgr::Instance().FinializeRace();
    GeUnitMgr::Instance().FinializeRace();
    DllInterfaceMgr::FinilizeRace();
    GeRaceCamera::Instance().Clear();
    GeChain::Instance().Finialize();
    RaceData().Finialize();
    MatchSounds::Instance().FinializeRace();
    FeGamera::Instance().SetCameraLimitLock(0, 0, 0, 0, 0);
    RaceData().SetIsQuickReconRace(false);
    DllInterfaceMgr::GeVisionMgr_Finalize();
    m_watchRelinkBeginTime = kNever;
    m_dispatch->Windows().CancelPush();
}

void GeMain::Finialize()
{
    GeEffectMgr::Instance().ClearData();
    GeMapItemMgr::Instance().Finialize();
    GeUnitMgr::Instance().FinializeRace(); // while the actors and the library still exist
    GeChain::Instance().Finialize();
    m_gameTime = 0;
}

void GeMain::LogicReLinkBegin()
{
    RaceData().SetIsReLinkEnterRace(true);
    RaceData().ClearReconData();
    GeUnitMgr::Instance().PureReLinkBegin();
    GeEffectMgr::Instance().ClearData();
    GeMapItemMgr::Instance().FinializeRace();
    GeChain::Instance().Finialize();
    Above().minimap.onBeginReLink();
    Above().windows.onBeginReLink();
}

void GeMain::LogicReLinkEnd()
{
    m_canAddGameTime = true;
    GeUnitMgr::Instance().PureReLinkEnd();
    Above().minimap.onEndReLink();
    Above().windows.onEndReLink();
    CallLuaFunctions::OnGuanQiaCheat(1, 0, "REFRESHSTATUS");
}

void GeMain::UpdateLogicTime(float)
{
    m_logicTimeMS = RaceData().GetFrameCount() * kLogicFrame;
    m_lastLogicTimeMS = RaceData().GetLastFrameCount() * kLogicFrame;
}

void GeMain::UpdateFast(float milliseconds)
{
    Step("GeUnitMgr_ShowUpdate", [=] { GeUnitMgr::Instance().ShowUpdateUnit(milliseconds); });
    Step("GeRaceCamera_UpdateRaceCamera", [=] { GeRaceCamera::Instance().UpdateRaceCamara(milliseconds); });
    Step("GeEffectMgr_UpdateEffectShow", [=] { GeEffectMgr::Instance().UpdateEffectShow(milliseconds); });
    Step("GeChain_UpdateChain", [] { GeChain::Instance().UpdateChain(); });
}

void GeMain::Update(float milliseconds)
{
    Step("NetMgr_Update", [] { NetMgr::Instance().Update(); });
    Step("GeMapItemMgr_Update", [=] { GeMapItemMgr::Instance().Update(milliseconds); });
    if (!RaceData().IsNoFogMap()) Step("GeVisionMgr_Update", [] { DllInterfaceMgr::GeVisionMgr_Update(); });
    FPS::Instance().Update();
    if (m_canAddGameTime) m_gameTime += milliseconds;

    if (m_watchRelinkBeginTime == kNever || m_logicTimeMS - m_watchRelinkBeginTime < kWatchRelinkTime) return;
    m_watchRelinkBeginTime = kNever;
    LogicReLinkEnd();
}

void GeMain::SetAttackOperateType(AttackOperateType type)
{
    ForceSendAttackOperate = std::exchange(m_attackOperateType, type) != type;
}

void GeMain::PlayRaceRecord(const std::string& name)
{
    IsWatchGameByCommand = true;
    TableMgr::Instance().LoadTestDataTable();
    DllInterfaceMgr::GeServerModle_OnViewReplay(FindRecording(name).c_str());
}

void GeMain::SpeedPlayRaceRecord(int addSpeed)
{
    SetViewSpeed(std::clamp(fViewSpeed + static_cast<float>(addSpeed), 1.0f, 8.0f));
}

void GeMain::SetViewSpeed(float speed)
{
    fViewSpeed = speed;
    Clock::timeScale = speed;
    DllInterfaceMgr::GeServerModle_SetViewReplaySpeed(speed);
}

void GeMain::SwitchPlayRaceRecordPlayer(int addSeats)
{
    GeRaceData& race = RaceData();
    const int seat = clampToInt(int64_t{race.GetPlayerSeatByID(race.GetCurrentControlID())} + addSeats);
    const int hero = race.GetHeroIDBySeat(seat);
    if (hero <= 0) return;
    race.SetCurrentControlID(hero);
    race.SetLocalPlayerIndex(seat);
    race.SetSelfCamp(race.GetPlayerCamp(seat));
}

void GeMain::UpdateGameInteractiveOpr()
{
    if (host::Input::scroll.y != 0) FeGamera::Instance().OnDistance(host::Input::scroll.y < 0 ? -1 : 1);
}

MatchUnit* GeMain::GetUnitByID(int id) { return FindUnit(id); }

void GeMain::OnRecvGameShowData(int kind, std::span<const uint8_t> message)
{
    if (m_logicTimeMS == 0) UpdateLogicTime(0);
    m_dispatch->Dispatch(kind, message);
}

void GeMain::LogicUpdate(int milliseconds) { GeUnitMgr::Instance().LogicUpdate(milliseconds); }
void GeMain::LogicUpdate_UpdateOnce(int milliseconds)
{
    GeUnitMgr::Instance().LogicUpdate_UpdateOnce(milliseconds);
}
void GeMain::AdjustPosition(int frames) { GeUnitMgr::Instance().AdjustPosition(frames); }
void GeMain::UpdateVisionCallBack(int unit, void* vision) { Above().minimap.setVision(unit, vision); }

void GeMain::ParseCmdBeforSend(int link, std::span<const uint8_t> message)
{
    ByteReader in(message);
    GeRaceCmd command;
    Read(in, command);
    if (link != NET_RACESERVER || !in.IsOk() || !GetUnitByID(RaceData().GetLocalPlayerLogicID())) return;
    if (command.dwCmd == SRC_HERO_ATTACK_POS)
        m_attackRangeStartTime = HasAttackTargetNearby() ? 0 : m_logicTimeMS;
    if (command.dwCmd == SRC_HERO_ATTACK_UNIT) m_attackRangeStartTime = 0;
}

bool GeMain::HasAttackTargetNearby() const
{
    return GeUnitMgr::Instance().HasHeroAttackValidTargetInArea(m_attackOperateType == E_AT_ADVANCED_FANBU);
}

void GeMain::FollowUnit(int unit)
{
    GeRaceCamera::Instance().Clear();
    GeRaceCamera::Instance().PushCommand(std::make_shared<FollowUnitCameraCommand>(unit, true));
}

void GeMain::SetRollDegree(float radians) { FeGamera::Instance().SetRollDegree(radians); }
bool GeMain::IsRoll() { return FeGamera::Instance().IsRoll(); }

} // namespace zolt
