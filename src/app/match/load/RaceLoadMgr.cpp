#include "app/match/load/RaceLoadMgr.h"

#include "actors/animation/SkinBatches.h"
#include "actors/map/FeMap.h"
#include "app/match/load/GePreLoadMgr.h"
#include "base/containers/CommonObjPool.h"
#include "base/text/Ids.h"
#include "core/frame/CoroutineToy.h"
#include "core/log/Q7Debug.h"
#include "core/pools/PoolConfig.h"
#include "core/resources/GameResource.h"
#include "feed/model/MapRow.h"
#include "feed/model/MatchFacts.h"
#include "host/scene/Scene.h"
#include "match/MatchServices.h"
#include "match/dispatch/GeMain.h"
#include "match/map/GeMapMgr.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

constexpr float kSteps = 7; // of the loading bar; the last one is for the scene

/// Reports the progress of a step, from 0 to 1, as its part of the whole.
Progress ProgressOf(int step)
{
    return [step](float done) {
        GeMain::Instance().OnLoadingEvent((static_cast<float>(step) / kSteps + 1 / kSteps * done) * 100);
    };
}

void ClearStage()
{
    SkinBatches::Clear();
    FeActorManager::ClearAll();
    FeMap::Instance().ClearPreLoad();
    ActorSettings::Instance().bDefaultUsePool = true;
    host::Scenes::Load("IntermediateScene");
}

} // namespace

void RaceLoadMgr::StartLoad(int map)
{
    Stop();
    if (RaceData().GetLastRaceContinue())
        ActorSettings::Instance().bDefaultUsePool = false;
    else
        ClearStage();
    StartLoadForEditor(map);
}

void RaceLoadMgr::StartLoadForEditor(int map)
{
    Stop();
    CurrLoadMapID = map;
    m_loadingCoroutine = &CoroutineToy::Create("RaceLoadMgrCoroutine");
    m_loadingCoroutine->Owner().SurviveSceneLoads();
    m_loadingCoroutine->StartCoroutine(DoPreLoadAsync());
}

void RaceLoadMgr::Clear()
{
    Stop();
    UIManager::Instance().OnGameOver(-1);
    SetPreloadFinished(true);
}

void RaceLoadMgr::SetPreloadFinished(bool isFinished)
{
    m_isPreloadFinished = isFinished;
    if (isFinished) IsPreloadStart = m_isAtWork = false;
}

Routine RaceLoadMgr::DoPreLoadAsync()
{
    IsPreloadStart = true;
    SetPreloadFinished(false);
    GeRaceData& race = RaceData();
    race.SetRaceMapID(CurrLoadMapID);
    const MapInfoTable* map = MapRow(CurrLoadMapID);
    if (!map) {
        Q7Debug::LogErrorFormat("load race map failed {0}", CurrLoadMapID);
        co_return;
    }
    CurrLoadMapName = std::string(map->kPath);
    m_isAtWork = true;
    if (race.GetLastRaceContinue())
        co_yield RemakeWindows();
    else
        co_yield PreloadAll();

    LogLoadTime("preload pool finished, time {0}");
    SetPreloadFinished(true);
    MatchServices::Instance().poolStatistics.isPreloadFinished = true;
    LogLoadTime("Load map success, end time {0}");
    Stop();
}

Routine RaceLoadMgr::PreloadAll()
{
    GePreLoadMgr& preloader = GePreLoadMgr::Instance();
    FeMap& map = FeMap::Instance();
    map.ClearPreLoad();
    CommonObjPoolMgr<Ref<host::Node>>::Instance().Clear();
    ProgressOf(1)(0);
    LogLoadTime("Load map success, start, time {0}");
    co_yield Wait::NextFrame();

    MatchServices::Instance().poolStatistics.isPreloadFinished = false;
    preloader.LoadObjectPoolConfigForRace(ID2String(static_cast<uint32_t>(CurrLoadMapID)));
    co_yield preloader.PreLoadSceneAsync(CurrLoadMapName, ProgressOf(1));
    co_yield PoolConfig::PreLoadPoolAsync(map.MapName(), ProgressOf(2));

    LogLoadTime("start init game ui, time {0}");
    co_yield UIManager::Instance().InitGameUIAsync(ProgressOf(3));

    m_isAtWork = false;
    while (preloader.akHeroList.empty())
        co_yield Wait::Seconds(1);
    m_isAtWork = true;
    co_yield preloader.PreloadHeroAsync(ProgressOf(4));
    co_yield PoolConfig::PreLoadPoolAsync(map.MapName(), ProgressOf(5));
}

/// Only creates the windows again. The scene is loaded already, so this also notifies the map's manager.
Routine RaceLoadMgr::RemakeWindows()
{
    co_yield UIManager::Instance().InitGameUIAsync(
        [](float done) { GeMain::Instance().OnLoadingEvent(done * 100); });
    SetPreloadFinished(true);
    const SceneLoadEventData loaded{100, CurrLoadMapName};
    GeMapMgr::Instance().OnMapLoadSuccess(EventData(EventType::SceneLoadEnd, loaded));
}

void RaceLoadMgr::Stop()
{
    if (CoroutineToy* runner = std::exchange(m_loadingCoroutine, nullptr).Get())
        CoroutineToy::Destroy(*runner);
}

} // namespace zolt
