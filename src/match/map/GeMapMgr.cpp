#include "match/map/GeMapMgr.h"

#include "actors/map/FeMap.h"
#include "base/Log.h"
#include "core/frame/CoroutineToy.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "core/settings/GameConfigMgr.h"
#include "core/settings/QualityControllerMgr.h"
#include "feed/model/MapRow.h"
#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/camera/FeGamera.h"
#include "match/dispatch/GeMain.h"
#include "script/CallLuaFunctions.h"
#include "tables/TableMgr.h"

namespace zolt {

namespace {

constexpr std::string_view kIntermediateScene = "IntermediateScene";
constexpr int kNoRequest = 0;
constexpr float kShareOfMatchScene = 0.3f; // its share of the loading bar

bool IsMapScene(std::string_view scene)
{
    return scene != "Login" && scene != "Empty" && scene != kIntermediateScene;
}

bool IsTown(const MapInfoTable& map) { return map.uiType == 0; }

void ApplyQuality()
{
    GameConfigMgr::Instance().GameQualitySetItem(static_cast<int>(QualityControllerMgr::GetGameQuality()));
}

} // namespace

GeMapMgr::GeMapMgr()
{
    m_events.Add(EventType::SceneLoading, bind<&GeMapMgr::OnMapLoading>(this));
    m_events.Add(EventType::SceneLoadEnd, bind<&GeMapMgr::OnSceneLoadEnd>(this));
}

uint32_t GeMapMgr::iMapTypeID() const
{
    return m_mapInfoTableData ? m_mapInfoTableData->uiMapTypeID : 0xFFFFFFFF;
}

void GeMapMgr::ChangeMap(int mapTypeId, bool loadsBlocks, bool clears)
{
    m_mapInfoTableData = MapRow(mapTypeId);
    if (!m_mapInfoTableData)
        return Q7Debug::LogErrorFormat("Load map failed, can not find map type id {0}", mapTypeId);
    if (IsTown(*m_mapInfoTableData)) {
        ChangeMap(std::string(m_mapInfoTableData->kPath), loadsBlocks, clears);
    } else {
        Await(GameResource::LastSceneRequest() + 1);
        MatchServices::Instance().preload.start(mapTypeId);
    }
    RaceData().SetLastRaceContinue(false);
}

void GeMapMgr::ChangeMap(const std::string& scene, bool loadsBlocks, bool clears)
{
    FeActorManager::ClearAll();
    FeMap::Instance().ClearPreLoad();
    Q7Debug::Log(m_loadingCoroutine ? "***************** change map, clear loading coroutine"
                                    : "----------------- change map, not need clear loading coroutine");
    const auto goOn = [this, scene, loadsBlocks](const EventData& intermediate) {
        if (IsAwaited(intermediate)) LoadWantedScene(scene, loadsBlocks);
    };
    FeMap::Instance().LoadMap(kIntermediateScene, false, {}, {this, goOn}, false, clears);
    Await(GameResource::LastSceneRequest());
}

void GeMapMgr::LoadWantedScene(const std::string& scene, bool loadsBlocks)
{
    GCAll();
    FeMap::Instance().LoadMap(scene, loadsBlocks, {}, {}, false, false);
    if (IsMapScene(scene)) Await(GameResource::LastSceneRequest());
}

void GeMapMgr::ChangeToRaceMap(const std::string& scene, bool)
{
    m_raceScene = scene;
    FeMap::Instance().LoadMap(scene, false, {}, {}, true, false);
    const bool isInTown = m_mapInfoTableData && IsTown(*m_mapInfoTableData);
    if (!isInTown && RaceData().IsLoading()) Await(GameResource::LastSceneRequest());
}

/// The map begins at the end of this request, and of no other.
void GeMapMgr::Await(int sceneRequest)
{
    EndLoadingRoutine();
    m_awaitedRequest = sceneRequest;
}

bool GeMapMgr::IsAwaited(const EventData& loaded) const
{
    const auto* scene = loaded.Get<SceneLoadEventData>();
    return !scene || scene->request == m_awaitedRequest;
}

void GeMapMgr::OnMapLoading(const EventData& event)
{
    const float* progress = event.Get<float>();
    if (!m_mapInfoTableData || !progress) return;
    const bool isTown = IsTown(*m_mapInfoTableData);
    float percent = *progress * 100;
    if (isTown) CallLuaFunctions::OnTownLoadProgressChanged(percent);

    const std::string& scene = FeMap::Instance().MapName();
    if (!RaceData().IsLoading() || scene != m_raceScene) return;
    if (IsMapScene(scene) && !isTown) percent *= kShareOfMatchScene;
    Q7Debug::LogFormat("{0} load progress {1}", DLogType::Log, scene, percent);
    GeMain::Instance().OnLoadingEvent(percent);
}

void GeMapMgr::OnSceneLoadEnd(const EventData& event)
{
    if (IsAwaited(event)) OnMapLoadSuccess(event);
}

void GeMapMgr::OnMapLoadSuccess(const EventData& event)
{
    const SceneLoadEventData* loaded = event.Get<SceneLoadEventData>();
    if (!loaded) {
        Q7Debug::LogError("Error,The SceneLoadEventData is null");
        return EndLoad();
    }
    if (loaded->MapName == kIntermediateScene || !m_mapInfoTableData) return;
    Await(kNoRequest); // it begins once, also when it has kept its last scene
    m_loadingCoroutine = &CoroutineToy::Create("CoroutineToy");
    m_loadingCoroutine->StartCoroutine(BeginMap());
}

Routine GeMapMgr::BeginMap()
{
    if (!TableMgr::Instance().IsTableDataInited)
        Q7Debug::LogWarning("the tables have no indexes: scripts that leave the login screen at once "
                            "must run TableMgr.Instance:InitAsyncStepLogin()");
    const GeRaceData& race = RaceData();
    const MapInfoTable& map = *m_mapInfoTableData;
    if (IsTown(map)) {
        guarded("load of the town", [&] { BeginTown(map); });
        const bool isMapOfMatch = race.GetMapInfoRes() == &map;
        if (!isMapOfMatch) co_return EndLoadingRoutine(); // while a match may be loading
    } else {
        const MatchServices& above = MatchServices::Instance();
        above.preload.onSceneLoaded(race.GetRaceMapID());
        while (!above.preload.isFinished())
            co_yield Wait::Seconds(1);
        above.windows.onGameLoad(race.GetRaceMapID());
        ApplyQuality();
    }
    EndLoad();
}

void GeMapMgr::BeginTown(const MapInfoTable& town)
{
    FeGamera::Instance().SetCameraParamFromMap(town);
    CallLuaFunctions::InitCameraHeight(static_cast<int>(town.uiMapTypeID));
    MatchServices::Instance().town.load(town);
    ApplyQuality();
}

void GeMapMgr::EndLoad()
{
    EndLoadingRoutine();
    if (RaceData().IsLoading()) GeMain::Instance().OnRaceLoadFinished();
}

void GeMapMgr::EndLoadingRoutine()
{
    if (CoroutineToy* runner = std::exchange(m_loadingCoroutine, nullptr).Get())
        CoroutineToy::Destroy(*runner);
}

} // namespace zolt
