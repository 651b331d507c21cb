#pragma once

#include "feed/model/TownState.h"
#include "town/movement/TownMoveMgr.h"
#include "town/people/NearestNpc.h"
#include "town/people/TownNpcMgr.h"
#include "town/units/TownSurroundings.h"

namespace zolt {

namespace host {
class Camera;
}
struct MapInfoTable;

/// The town between matches. GeMapMgr loads it; the scripts add units to it, and end it.
class TownMgr : public Singleton<TownMgr>, public Living
{
public:
    int PlayerVisionGridR = 1; // cells
    int PlayerVisonR = 3;      // metres; the distance at which the player meets a person

    TownMgr();

    void LoadTown(const MapInfoTable& map);
    static bool IsLoadReady();
    void Dispose();

    /// Passes a map to the match library, and reads the map's size.
    static void SetCurMap(const MapInfoTable* map);
    static void SetTownMapInfo();
    static TownMapInfo GetTownMapInfo() { return TownSurroundings::Instance().teMapdata; }

    /// Finds or creates the room, and stores the two cameras.
    void LoadCamera();
    host::Camera* GetTownMainCamera() const { return m_townCamera.Get(); }
    host::Camera* GetTownRoomCamera() const { return m_roomCamera.Get(); }

    void SetTownState(GE_TOWN_STATE last, GE_TOWN_STATE current);
    GE_TOWN_STATE GetTownState() const { return m_townState; }

    /// Loads the people of the map, and removes the previous ones.
    void LoadNpc();
    TownNpcMgr::Unit GetNpcUnit(uint32_t id) const { return m_townNpcMgr.GetNpcUnitByID(id); }
    void ShowAllNpc() { m_townNpcMgr.SetAllNpcVisible(true); }
    void HideAllNpc() { m_townNpcMgr.SetAllNpcVisible(false); }
    void ShowNpc(uint32_t id) { m_townNpcMgr.SetNpcVisible(id, true); }
    void HideNpc(uint32_t id) { m_townNpcMgr.SetNpcVisible(id, false); }
    void OnPlayerMove(UnitBase& player);

    TownNpcMgr& People() { return m_townNpcMgr; }
    TownMoveMgr& Movement() { return m_townMoveMgr; }
    /// Null while no town is loaded.
    TownGrid* TownGridMgr() const { return m_townGrid.get(); }

private:
    TownGrid& Grid() const { return need(m_townGrid.get(), "loaded town"); }
    void Forget(UnitBase& unit);

    std::unique_ptr<TownGrid> m_townGrid;
    TownNpcMgr m_townNpcMgr;
    TownMoveMgr m_townMoveMgr;
    NearestNpc m_nearest;
    Ref<host::Camera> m_townCamera, m_roomCamera;
    Ref<host::Node> m_roomGo;
    GE_TOWN_STATE m_townState = GTS_TOWN;
    const MapInfoTable* m_mapInfoTable = nullptr;
};

} // namespace zolt
