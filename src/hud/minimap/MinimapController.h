#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/text/Ids.h"
#include "core/events/Subscriptions.h"
#include "hud/minimap/MonsterCamps.h"

#include <set>

namespace zolt {

struct UnitTable;

/// The class that decides how the minimap shows a unit. All bosses look the same.
uint32_t MinimapClassOf(const UnitTable& row, uint32_t unitClass);

/// Decides what the minimap shows, where, and how long: the units of the scene, and the points that the
/// simulation sends for units which aren't in the scene. It passes all changes to a MinimapView.
class MinimapController : public Singleton<MinimapController>, public Living
{
public:
    /// The only monster whose icon moves with it on race maps.
    static constexpr uint32_t kMuMaId = String2ID("Z002");

    /// Called when the windows of a match have been created.
    void Init();
    /// Removes all data of the match.
    void DeInit();
    /// Sets the view, unless there already is one.
    void OnGameStart(MinimapView* view);
    void OnGameOver() { m_map = nullptr; }
    /// Called 15 times a second.
    void Update();
    /// Removes the points of units that aren't in the scene; the simulation sends them again.
    void RelinkBegin();
    void RelinkEnd();

    void AddUnit(GeUnit& unit);
    void UpdateMapUnit(const BeShareMapPointData& mapPointData);
    void UpdateVisionCallBack(int unitId, void* vision) { m_otherUnitVision[unitId] = vision; }

private:
    MinimapView& View() { return m_map ? *m_map : m_noView; }
    /// Returns false when the id is already in its list.
    bool Enlist(int id, bool isHero, bool isShop);
    bool AdmitMonster(const GeUnit& unit, const UnitTable& row);
    bool AddMapPoint(const BeShareMapPointData& point);
    void RemoveMapPoint(int id);
    void DelUnit(int unitID);
    /// Removes the icon of a monster that died unseen, because a new unit has its id.
    void FreeId(int id);

    void UpdateSlowly();
    void UpdateUnitInMiniMap(int unitID);
    void UpdateLivingUnit(const GeUnit& unit);
    void UpdateDeadUnit(const GeUnit& unit);
    void UpdateUnitVision(const BeShareMapPointData& point);
    void ReleaseUnitVision(int unitId);

    void UpdateTaskState(int unitID, int state) { View().UpdateTaskFlag(unitID, state); }
    void ClearTaskState(int unitID) { UpdateTaskState(unitID, 0); }
    void OnChangeCamp(GeUnit& unit) { View().UpdateCamp(unit); }
    void UpdateBackTypeID(GeUnit& unit);
    void UpdateLocalPlayer();

    Ref<MinimapView> m_map;
    MinimapView m_noView;
    std::vector<int> m_heroes, m_otherUnits, m_staticUnits;
    std::vector<int> m_walked; // a copy of the list for a loop that may change the list
    std::set<int> m_fallen;    // their icons are hidden until they stand again
    OrderedMap<int, BeShareMapPointData> m_otherMapPoints;
    std::vector<int> m_sodSoldierPoints;
    OrderedMap<int, void*> m_otherUnitVision; // the library's handles
    int m_updateVisionCount = 0;
    GameTimer m_slowUpdateTimer{0.5f};
    MonsterCamps m_monsters;
    Subscriptions m_events;
};

} // namespace zolt
