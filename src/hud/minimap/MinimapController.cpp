#include "hud/minimap/MinimapController.h"

#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/minimap/FeMapFow.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableLookup.h"

#include <ranges>

namespace zolt {

namespace {

constexpr int kVisionTurns = 60; // the vision of a point is updated once in so many passes

Vector2 PlaceOf(const BeShareMapPointData& point) { return {point.fPosX, point.fPosY}; }

BeShareMapPointData PointOf(const GeUnit& unit)
{
    return {0, unit.GetID(), static_cast<int>(unit.GetTypeID()), unit.GetCamp(), unit.GetX(), unit.GetY()};
}

bool IsBoss(const UnitTable& row)
{
    return row.uiProperty & (UNIT_PROPERTY_ISBOSS | UNIT_PROPERTY_FINALBOSS);
}

bool IsCreateSmallMap(const GeUnit& unit)
{
    return !unit.HasProperty(UNIT_PROPERTY_YINCANG) && !unit.HasUnitGuankaFlag(BUGF_HIDESMALLMAP) &&
           !unit.HasFlag(BUF_TEMPSUMMONNOTCONTROL) && !unit.HasFlag(BUF_TEMPGHOSTNOTCONTROL) &&
           !unit.IsDividMan() && !unit.IsGhost();
}

bool IsShowSmallMap(const GeUnit& unit)
{
    if (unit.IsHide()) return false;
    return !unit.HasFlag(BUF_HASINVISIBLE) ||
           unit.Sight.IsVisibleToCamp(RaceData().GetSelfCamp()) != kHiddenFromCamp;
}

/// Whether the unit's icon never moves or hides.
bool StandsStill(const GeUnit& unit)
{
    if (RaceData().IsGuanQiaMap()) return false;
    if (unit.IsBuilding() || unit.IsShop()) return true;
    return RaceData().IsRaceMap() && unit.IsMonster() && unit.GetTypeID() != MinimapController::kMuMaId;
}

} // namespace

uint32_t MinimapClassOf(const UnitTable& row, uint32_t unitClass)
{
    return IsBoss(row) ? uint32_t{UNIT_CLASSTYPE_BOSS} : unitClass;
}

void MinimapController::Init()
{
    using C = MinimapController;
    DeInit();
    m_events.Add(events::AddUnit, bind<&C::AddUnit>(this));
    m_events.Add(events::AddBossUnit, bind<&C::AddUnit>(this));
    m_events.Add(events::DelUnit, bind<&C::ClearTaskState>(this));
    m_events.Add(events::UpdateMapUnit, bind<&C::UpdateMapUnit>(this));
    m_events.Add(events::UpdateLocalPlayer, bind<&C::UpdateLocalPlayer>(this));
    if (RaceData().IsGuanQiaMap()) {
        m_events.Add(events::UpdateTaskState, bind<&C::UpdateTaskState>(this));
        m_events.Add(events::ClearTaskState, bind<&C::ClearTaskState>(this));
        m_events.Add(events::OnChangeCamp, bind<&C::OnChangeCamp>(this));
    }
    if (RaceData().IsShowHeroMap()) m_events.Add(events::UpdateBackTypeID, bind<&C::UpdateBackTypeID>(this));
}

void MinimapController::DeInit()
{
    m_events.Clear();
    m_map = nullptr;
    for (std::vector<int>* ids : {&m_heroes, &m_otherUnits, &m_staticUnits, &m_sodSoldierPoints})
        ids->clear();
    m_fallen.clear();
    m_otherMapPoints.Clear();
    m_otherUnitVision.Clear();
    m_updateVisionCount = 0;
    m_monsters = {};
}

void MinimapController::OnGameStart(MinimapView* view)
{
    if (!m_map) m_map = view;
}

bool MinimapController::Enlist(int id, bool isHero, bool isShop)
{
    std::vector<int>& ids = isHero ? m_heroes : isShop ? m_staticUnits : m_otherUnits;
    if (std::ranges::count(ids, id) > 0) return false;
    ids.push_back(id);
    return true;
}

void MinimapController::AddUnit(GeUnit& unit)
{
    if (!IsCreateSmallMap(unit)) return;
    const UnitTable* row = FindRowBeforeMorph(unit);
    if (!row) return Q7Debug::LogError(Format("单位配置为空:{0}", unit.GetTypeID()));

    FreeId(unit.GetID());
    const uint32_t ownClass = unit.Row().uiClassType;
    if (!Enlist(unit.GetID(), unit.IsHero(), ownClass == UNIT_CLASSTYPE_SHOP)) return;
    if (ownClass == UNIT_CLASSTYPE_MONST && !AdmitMonster(unit, *row)) return;
    View().AddObservationTarget(unit.GetID(), MinimapClassOf(*row, unit.GetClass()), unit.GetCamp(),
                                WorldPositionOf(unit.GetPosition()), row->kMapIcon);
    UpdateUnitInMiniMap(unit.GetID()); // it may be in the fog
}

/// Adds a monster, and returns whether it gets an icon.
bool MinimapController::AdmitMonster(const GeUnit& unit, const UnitTable& row)
{
    if (m_monsters.AddMonster(PointOf(unit)))
        m_monsters.DeleteMonster(unit.GetPosition(), bind<&MinimapController::DelUnit>(this));
    if (RaceData().IsRaceMap()) return IsBoss(row) || unit.GetTypeID() == kMuMaId;
    if (RaceData().IsZhanChangMap())
        View().AddMonsterFlag(unit.GetID(), unit.GetTypeID(), unit.GetX(), unit.GetY(), unit.GetX(),
                              unit.GetY());
    return true;
}

void MinimapController::UpdateMapUnit(const BeShareMapPointData& mapPointData)
{
    const BeShareMapPointData& point = mapPointData;
    if (point.iChangeFlag & BSMPCF_TYPEID) {
        if (!AddMapPoint(point)) return;
        View().UpdateTypeID(point);
    }
    if (point.iChangeFlag & BSMPCF_CAMP) View().UpdateCamp(point);
    if (point.iChangeFlag & BSMPCF_POS) {
        View().UpdateObservationTargetPos(point.iID, 0, WorldPositionOf(PlaceOf(point)),
                                          static_cast<uint32_t>(point.iTypeID));
        if (BeShareMapPointData* stored = m_otherMapPoints.Find(point.iID)) {
            stored->fPosX = point.fPosX;
            stored->fPosY = point.fPosY;
        }
    }
    if (point.iChangeFlag & BSMPCF_DELETE) RemoveMapPoint(point.iID);
}

/// Returns false when the caller must ignore the rest of the record.
bool MinimapController::AddMapPoint(const BeShareMapPointData& point)
{
    const UnitTable* row = GetUnitTable(static_cast<uint32_t>(point.iTypeID));
    if (!row) return true;

    FreeId(point.iID);
    const uint32_t kind = row->uiClassType;
    if (kind == UNIT_CLASSTYPE_BOSS) m_monsters.AddMonster(point); // keeps the flag of its camp
    if (kind == UNIT_CLASSTYPE_MONST) {
        m_monsters.AddMonster(point);
        if (RaceData().IsRaceMap()) return false;
    } else if (!Enlist(point.iID, kind == UNIT_CLASSTYPE_HERO, kind == UNIT_CLASSTYPE_SHOP)) {
        return false;
    }
    if (kind == UNIT_CLASSTYPE_SOLIDER || kind == UNIT_CLASSTYPE_MACHINE)
        m_sodSoldierPoints.push_back(point.iID);

    View().AddObservationTarget(point.iID, MinimapClassOf(*row, kind), point.iCamp,
                                WorldPositionOf(PlaceOf(point)), row->kMapIcon);
    if (!IsInOwnSight(PlaceOf(point))) View().SetObservationTargetActive(point.iID, false);
    m_otherMapPoints[point.iID] = point;
    return true;
}

void MinimapController::RemoveMapPoint(int id)
{
    const BeShareMapPointData* monster = m_monsters.GetMonsterData(id);
    if (!monster) return DelUnit(id);
    const UnitTable* row = GetUnitTable(static_cast<uint32_t>(monster->iTypeID));
    if (row && row->uiClassType == UNIT_CLASSTYPE_BOSS)
        DelUnit(id);
    else
        m_monsters.AddPendingDeletion(*monster);
    m_monsters.ForgetMonster(id);
    if (RaceData().IsRaceMap()) m_monsters.DeleteMonsterFlag(View());
}

void MinimapController::DelUnit(int unitID)
{
    for (std::vector<int>* ids : {&m_otherUnits, &m_heroes, &m_staticUnits})
        if (std::erase(*ids, unitID) > 0) break;
    m_otherMapPoints.Remove(unitID);
    std::erase(m_sodSoldierPoints, unitID);
    m_fallen.erase(unitID);
    View().DelObservationTarget(unitID);
    ReleaseUnitVision(unitID);
}

void MinimapController::FreeId(int id)
{
    if (m_monsters.EndPendingDeletion(id)) DelUnit(id);
}

void MinimapController::Update()
{
    if (!m_map) return;
    if (RaceData().IsRaceMap()) m_monsters.UpdateFlags(View());
    for (const int id : m_walked = m_heroes)
        UpdateUnitInMiniMap(id);
    if (m_slowUpdateTimer.bIsPassed() || IsPaused()) UpdateSlowly();
    m_monsters.DeleteSeenMonsters(View(), bind<&MinimapController::DelUnit>(this));

    m_updateVisionCount = (m_updateVisionCount + 1) % kVisionTurns;
    if (RaceData().IsNoFogMap()) return;
    for (const int id : m_sodSoldierPoints)
        if (const BeShareMapPointData* point = m_otherMapPoints.Find(id)) UpdateUnitVision(*point);
}

void MinimapController::UpdateSlowly()
{
    m_slowUpdateTimer.Reset();
    for (const int id : m_sodSoldierPoints)
        if (const BeShareMapPointData* point = m_otherMapPoints.Find(id))
            View().SetObservationTargetActive(id, IsInOwnSight(PlaceOf(*point)));

    m_walked = m_otherUnits;
    if (RaceData().IsGuanQiaMap())
        m_walked.insert(m_walked.end(), m_staticUnits.begin(), m_staticUnits.end());
    for (size_t i = m_walked.size(); i-- > 0;)
        UpdateUnitInMiniMap(m_walked[i]);
}

void MinimapController::UpdateUnitInMiniMap(int unitID)
{
    if (const GeUnit* unit = FindUnit(unitID))
        unit->IsDead() ? UpdateDeadUnit(*unit) : UpdateLivingUnit(*unit);
    else if (!m_otherMapPoints.Contains(unitID))
        DelUnit(unitID);
}

void MinimapController::UpdateLivingUnit(const GeUnit& unit)
{
    const bool standsAgain = m_fallen.erase(unit.GetID()) > 0;
    if (StandsStill(unit)) {
        if (standsAgain) View().SetObservationTargetActive(unit.GetID(), true);
        return;
    }
    const bool isSeen = IsInOwnSight(unit) && IsShowSmallMap(unit);
    View().SetObservationTargetActive(unit.GetID(), isSeen);
    if (isSeen)
        View().UpdateObservationTargetPos(unit.GetID(), unit.GetFace(), WorldPositionOf(unit.GetPosition()),
                                          unit.GetTypeID());
}

void MinimapController::UpdateDeadUnit(const GeUnit& unit)
{
    const int id = unit.GetID();
    if (unit.IsHero() || unit.HasProperty(UNIT_PROPERTY_REBORN)) {
        m_fallen.insert(id);
        return View().SetObservationTargetActive(id, false);
    }
    if (!unit.IsMonster()) return DelUnit(id);
    if (!IsInOwnSight(unit)) return m_monsters.AddPendingDeletion(PointOf(unit));

    if (RaceData().IsRaceMap()) {
        m_monsters.ForgetMonster(id);
        m_monsters.DeleteMonsterFlag(View());
    }
    m_monsters.EndPendingDeletion(id);
    DelUnit(id);
}

void MinimapController::UpdateUnitVision(const BeShareMapPointData& point)
{
    if (FindUnit(point.iID)) return ReleaseUnitVision(point.iID); // the unit has its own vision
    if (point.iID % kVisionTurns != m_updateVisionCount || point.iCamp != RaceData().GetSelfCamp()) return;

    void* const* vision = m_otherUnitVision.Find(point.iID);
    if (!DllInterfaceMgr::GeVisionMgr_UpdateUnitVision(point.iID, point.fPosX, point.fPosY, point.iCamp,
                                                       vision ? *vision : nullptr, -1, true))
        m_otherUnitVision.Remove(point.iID);
}

void MinimapController::ReleaseUnitVision(int unitId)
{
    void* const* vision = m_otherUnitVision.Find(unitId);
    if (!vision) return;
    DllInterfaceMgr::GeVisionMgr_ReleaseUnitVision(unitId, RaceData().GetSelfCamp(), *vision);
    m_otherUnitVision.Remove(unitId);
}

void MinimapController::RelinkBegin()
{
    m_walked = m_heroes;
    m_walked.insert(m_walked.end(), m_otherUnits.begin(), m_otherUnits.end());
    for (size_t i = m_walked.size(); i-- > 0;) {
        if (FindUnit(m_walked[i])) continue;
        DelUnit(m_walked[i]);
        m_monsters.ForgetMonster(m_walked[i]); // a boss may have fallen meanwhile
    }
}

void MinimapController::RelinkEnd()
{
    if (RaceData().IsRaceMap()) m_monsters.RefreshMonster(View());
    UpdateLocalPlayer(); // the own camp may have been set before the other units had icons
}

void MinimapController::UpdateBackTypeID(GeUnit& unit)
{
    View().UpdateTypeID(
        {.iID = unit.GetID(), .iTypeID = static_cast<int>(unit.GetUnitBeforeMorphUnitTypeId())});
}

void MinimapController::UpdateLocalPlayer()
{
    for (const std::vector<int>* ids : {&m_heroes, &m_staticUnits, &m_otherUnits})
        for (const int id : *ids)
            if (GeUnit* unit = FindUnit(id)) OnChangeCamp(*unit);
}

} // namespace zolt
