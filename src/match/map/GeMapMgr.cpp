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

namespace zolt {

namespace {

constexpr std::string_view kIntermediateScene = "IntermediateScene";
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
    FeMap::Instance(); // must hear of the end of a load first: then a town is ready when the scripts get it
    m_events.Add(EventType::SceneLoading, [this](const EventData& event) { OnMapLoading(event); });
    m_events.Add(EventType::SceneLoadEnd, [this](const EventData& event) { OnMapLoadSuccess(event); });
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
    if (IsTown(*m_mapInfoTableData))
        ChangeMap(std::string(m_mapInfoTableData->kPath), loadsBlocks, clears);
    else
        MatchServices::Instance().preload.start(mapTypeId);
    RaceData().SetLastRaceContinue(false);
}

void GeMapMgr::ChangeMap(const std::string& scene, bool loadsBlocks, bool clears)
{
    FeActorManager::ClearAll();
    FeMap::Instance().ClearPreLoad();
    Q7Debug::Log(m_loadingCoroutine ? "***************** change map, clear loading coroutine"
                                    : "----------------- change map, not need clear loading coroutine");
    EndLoadingRoutine();
    m_needLoadMapFileName = scene;
    m_needLoadBlock = loadsBlocks;
    FeMap::Instance().LoadMap(kIntermediateScene, false, {}, bind<&GeMapMgr::LoadWantedScene>(this), false,
                              clears);
}

void GeMapMgr::LoadWantedScene(const EventData&)
{
    GCAll();
    const std::string scene = std::exchange(m_needLoadMapFileName, {});
    const bool loadsBlocks = std::exchange(m_needLoadBlock, false);
    if (!scene.empty()) FeMap::Instance().LoadMap(scene, loadsBlocks, {}, {}, false, false);
}

void GeMapMgr::ChangeToRaceMap(const std::string& scene, bool loadsBlocks)
{
    m_needLoadMapFileName = scene;
    m_needLoadBlock = loadsBlocks;
    FeMap::Instance().LoadMap(scene, false, {}, {}, true, false);
}

void GeMapMgr::OnMapLoading(const EventData& event)
{
    const float* progress = event.Get<float>();
    if (!m_mapInfoTableData || !progress) return;
    const bool isTown = IsTown(*m_mapInfoTableData);
    float percent = *progress * 100;
    if (isTown) CallLuaFunctions::OnTownLoadProgressChanged(percent);

    const std::string& scene = FeMap::Instance().MapName();
    if (!RaceData().IsLoading() || scene != m_needLoadMapFileName) return;
    if (IsMapScene(scene) && !isTown) percent *= kShareOfMatchScene;
    Q7Debug::LogFormat("{0} load progress {1}", DLogType::Log, scene, percent);
    GeMain::Instance().OnLoadingEvent(percent);
}

void GeMapMgr::OnMapLoadSuccess(const EventData& event)
{
    const SceneLoadEventData* loaded = event.Get<SceneLoadEventData>();
    if (!loaded) Q7Debug::LogError("Error,The SceneLoadEventData is null");
    EndLoadingRoutine();
    m_loadingCoroutine = &CoroutineToy::Create("CoroutineToy");
    m_loadingCoroutine->StartCoroutine(FinishLoad(loaded ? std::optional(loaded->MapName) : std::nullopt));
}

Routine GeMapMgr::FinishLoad(std::optional<std::string> scene)
{
    if (scene == kIntermediateScene) co_return;
    const GeRaceData& race = RaceData();
    if (scene && IsMapScene(*scene)) {
        if (!m_mapInfoTableData || m_mapInfoTableData->kPath != *scene) co_return; // another map is loading
        if (IsTown(*m_mapInfoTableData)) {
            guarded("load of the town", [this] { FinishTown(); });
        } else {
            const MatchServices& above = MatchServices::Instance();
            above.preload.onSceneLoaded(race.GetRaceMapID());
            while (!above.preload.isFinished())
                co_yield Wait::Seconds(1);
            above.windows.onGameLoad(race.GetRaceMapID());
            ApplyQuality();
        }
    }
    EndLoadingRoutine();
    if (race.IsLoading()) GeMain::Instance().OnRaceLoadFinished();
}

void GeMapMgr::FinishTown() const
{
    const MapInfoTable& town = *m_mapInfoTableData;
    FeGamera::Instance().SetCameraParamFromMap(town);
    CallLuaFunctions::InitCameraHeight(static_cast<int>(town.uiMapTypeID));
    MatchServices::Instance().town.load(town);
    ApplyQuality();
}

void GeMapMgr::EndLoadingRoutine()
{
    if (CoroutineToy* runner = std::exchange(m_loadingCoroutine, nullptr).Get())
        CoroutineToy::Destroy(*runner);
}

} // namespace zolt
