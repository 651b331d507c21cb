#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/flow/Routine.h"
#include "core/events/Subscriptions.h"

#include <optional>
#include <string>

namespace zolt {

class CoroutineToy;
struct MapInfoTable;

/// Loads the scenes of login, town and matches, and sets up a scene that has loaded.
class GeMapMgr : public Singleton<GeMapMgr>, public Living
{
public:
    GeMapMgr();

    /// Changes to a map of the table MapInfo. For a match this only starts the preloading; the scripts load
    /// the scene.
    void ChangeMap(int mapTypeId, bool loadsBlocks, bool clears);
    /// Changes to a scene, through an empty one.
    void ChangeMap(const std::string& scene, bool loadsBlocks, bool clears);
    void ChangeToEmtpy() { ChangeMap("Empty", false, true); }
    /// Loads the scene of a match beside the current scene.
    void ChangeToRaceMap(const std::string& scene, bool loadsBlocks);

    /// The row of the last map that was loaded by its id, or null.
    const MapInfoTable* kMapInfoTableData() const { return m_mapInfoTableData; }
    uint32_t iMapTypeID() const;

    void OnMapLoading(const EventData& progress);
    void OnMapLoadSuccess(const EventData& loaded);

private:
    void LoadWantedScene(const EventData&);
    Routine FinishLoad(std::optional<std::string> scene);
    void FinishTown() const;
    void EndLoadingRoutine();

    const MapInfoTable* m_mapInfoTableData = nullptr;
    std::string m_needLoadMapFileName;
    bool m_needLoadBlock = false;
    Ref<CoroutineToy> m_loadingCoroutine;
    Subscriptions m_events;
};

} // namespace zolt
