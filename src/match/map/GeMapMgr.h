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

/// Changes between the scenes of the login, the town and matches, and finishes what a loaded scene needs.
class GeMapMgr : public Singleton<GeMapMgr>, public Living
{
public:
    GeMapMgr();

    /// To the map of a row of MapInfo. For a match this starts the preloading; the scripts ask for its scene.
    void ChangeMap(int mapTypeId, bool loadsBlocks, bool clears);
    /// To a scene, by way of an empty one.
    void ChangeMap(const std::string& scene, bool loadsBlocks, bool clears);
    void ChangeToEmtpy() { ChangeMap("Empty", false, true); }
    /// Adds the scene of a match to what there is.
    void ChangeToRaceMap(const std::string& scene, bool loadsBlocks);

    /// Null until a map was named by its id.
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
