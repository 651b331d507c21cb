#pragma once

#include "base/Ref.h"
#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"
#include "base/text/Ids.h"
#include "core/events/Subscriptions.h"
#include "hud/minimap/MonsterCamps.h"

namespace zolt {

struct UnitTable;

/// The class as which the minimap shows a unit: all bosses alike.
uint32_t MinimapClassOf(const UnitTable& row, uint32_t unitClass);

/// Decides what the minimap shows, where, and for how long: units of the scene, and the points that the
/// simulation sends for units that the scene doesn't have. It draws nothing.
class MinimapController : public Singleton<MinimapController>, public Living
{
public:
    /// The one monster that race maps show where it walks.
    static constexpr uint32_t kMuMaId = String2ID("Z002");

    /// When the windows of a match are there.
    void Init();
    /// Forgets the match.
    void DeInit();
    /// Keeps a view that it has already.
    void OnGameStart(MinimapView* view);
    void OnGameOver() { m_map = nullptr; }
    /// 15 times a second.
    void Update();
    /// Drops what is known only by points; the simulation sends them again.
    void RelinkBegin();
    void RelinkEnd();

    void AddUnit(GeUnit& unit);
    void UpdateMapUnit(const BeShareMapPointData& mapPointData);
    void UpdateVisionCallBack(int iUnitID, void* pkVoid) { m_otherUnitVision[iUnitID] = pkVoid; }

private:
    MinimapView& View() { return m_map ? *m_map : m_noView; }
    /// False when the id is listed already.
    bool Enlist(int id, bool isHero, bool isShop);
    bool AdmitMonster(const GeUnit& unit, const UnitTable& row);
    bool AddMapPoint(const BeShareMapPointData& point);
    void RemoveMapPoint(int id);
    void DelUnit(int unitID);

    void UpdateSlowly();
    void UpdateUnitInMiniMap(int unitID);
    void UpdateLivingUnit(const GeUnit& unit);
    void UpdateDeadUnit(const GeUnit& unit);
    void UpdateUnitVision(const BeShareMapPointData& point);
    void ReleaseUnitVision(int iUnitID);

    void UpdateTaskState(int unitID, int state) { View().UpdateTaskFlag(unitID, state); }
    void ClearTaskState(int unitID) { UpdateTaskState(unitID, 0); }
    void OnChangeCamp(GeUnit& kUnit) { View().UpdateCamp(kUnit); }
    void UpdateBackTypeID(GeUnit& kUnit);
    void UpdateLocalPlayer();

    Ref<MinimapView> m_map;
    MinimapView m_noView;
    std::vector<int> m_aHeroes, m_aOtherUnits, m_aStaticUnits;
    std::vector<int> m_walked; // a copy of the list that is being walked, which may change meanwhile
    OrderedMap<int, BeShareMapPointData> m_aOtherMapPoints;
    std::vector<int> m_aSodSoldierPoints;
    OrderedMap<int, void*> m_otherUnitVision; // the library's
    int m_updateVisionCount = 0;
    GameTimer m_slowUpdateTimer{0.5f};
    MonsterCamps m_monsters;
    Subscriptions m_events;
};

} // namespace zolt
