#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "core/events/Subscriptions.h"

#include <string>

namespace zolt {

class CoroutineToy;
struct MapInfoTable;

/// Loads the scenes of login, town and matches, and begins a town or a match when its scene has come. That is
/// the scene that was requested last for the map, whatever its name; other scenes may come before or beside
/// it.
class GeMapMgr : public Singleton<GeMapMgr>, public Living
{
public:
    GeMapMgr();

    /// Changes to a map of the table MapInfo. For a match this only starts the preloading; the scripts load
    /// the scene, which is the next that they request.
    void ChangeMap(int mapTypeId, bool loadsBlocks, bool clears);
    /// Changes to a scene, through an empty one.
    void ChangeMap(const std::string& scene, bool loadsBlocks, bool clears);
    void ChangeToEmtpy() { ChangeMap("Empty", false, true); }
    /// Loads the scene of a match beside the current scene, always without blocks.
    void ChangeToRaceMap(const std::string& scene, bool loadsBlocks);

    /// The row of the last map that was loaded by its id, or null.
    const MapInfoTable* kMapInfoTableData() const { return m_mapInfoTableData; }
    uint32_t iMapTypeID() const;

    void OnMapLoading(const EventData& progress);
    /// Begins the current map, whose scene has come.
    void OnMapLoadSuccess(const EventData& loaded);

private:
    void Await(int sceneRequest);
    bool IsAwaited(const EventData& loaded) const;
    void LoadWantedScene(const std::string& scene, bool loadsBlocks);
    void OnSceneLoadEnd(const EventData& loaded);
    Routine BeginMap();
    static void BeginTown(const MapInfoTable& town);
    void EndLoad();
    void EndLoadingRoutine();

    const MapInfoTable* m_mapInfoTableData = nullptr;
    int m_awaitedRequest = 0;
    std::string m_raceScene; // of ChangeToRaceMap
    Ref<CoroutineToy> m_loadingCoroutine;
    Subscriptions m_events;
};

} // namespace zolt
