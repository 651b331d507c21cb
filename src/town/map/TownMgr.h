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

/// The town between matches. The change of map loads it; the scripts fill it, and dispose of it.
class TownMgr : public Singleton<TownMgr>, public Living
{
public:
    int PlayerVisionGridR = 1; // cells
    int PlayerVisonR = 3;      // metres, up to which a person is met

    TownMgr();

    void LoadTown(const MapInfoTable& map);
    static bool IsLoadReady();
    void Dispose();

    /// Hands a map to the library, and reads its measures.
    static void SetCurMap(const MapInfoTable* map);
    static void SetTownMapInfo();
    static TownMapInfo GetTownMapInfo() { return TownSurroundings::Instance().teMapdata; }

    /// Finds the room, or makes it, and takes the cameras.
    void LoadCamera();
    host::Camera* GetTownMainCamera() const { return m_townCamera.Get(); }
    host::Camera* GetTownRoomCamera() const { return m_roomCamera.Get(); }

    void SetTownState(GE_TOWN_STATE last, GE_TOWN_STATE current);
    GE_TOWN_STATE GetTownState() const { return m_townState; }

    /// In place of the people that there are.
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
