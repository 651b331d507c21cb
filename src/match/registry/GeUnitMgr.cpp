#include "match/registry/GeUnitMgr.h"

#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/GeRaceCamera.h"

namespace zolt {

namespace {

Vector2 MapValues(int keyOfX, int keyOfY)
{
    return {DllInterfaceMgr::GetGeMapDataFloat(keyOfX), DllInterfaceMgr::GetGeMapDataFloat(keyOfY)};
}

void TakeOffMinimap(int logicId)
{
    Raise(events::UpdateMapUnit, {.iChangeFlag = BSMPCF_DELETE, .iID = logicId});
}

/// The player has come back while the hero is dead, and may not have seen it fall.
void ShowFallen(GeUnit& hero)
{
    GeRaceCamera::Instance().SetEngineCamera(hero.GetX(), hero.GetY()); // it doesn't follow a dead unit
    if (hero.m_iDeathStartTime != 0) return;
    hero.m_iDeathStartTime = std::max(hero.GetDeathBeginTime(), 1);
    RaceData().SetSelfLive(false, hero.m_iDeathStartTime);
}

template<class Condition>
GeUnit* FirstOf(const std::vector<GeUnit*>& units, Condition condition)
{
    const auto found = std::ranges::find_if(units, condition);
    return found == units.end() ? nullptr : *found;
}

} // namespace

void UnitCamp::PushUnit(GeUnit& unit)
{
    if (unit.IsHero()) m_heroes.push_back(&unit);
    if (unit.IsBuilding()) m_buildings.push_back(&unit);
}

void UnitCamp::RemoveUnit(GeUnit& unit)
{
    std::erase(m_heroes, &unit);
    std::erase(m_buildings, &unit);
}

GeUnit* UnitCamp::GetCampHeroAt(int index) const
{
    return index >= 0 && index < GetCampHerosSize() ? m_heroes[static_cast<size_t>(index)] : nullptr;
}

GeUnitMgr::GeUnitMgr() = default;
GeUnitMgr::~GeUnitMgr() = default;

bool GeUnitMgr::Initialize()
{
    RefreshUnitInArea();
    GeEntityMgr::Initialize(MapValues(UDK_GEMAPDATA_OFFX, UDK_GEMAPDATA_OFFY),
                            MapValues(UDK_GEMAPDATA_WIDTH, UDK_GEMAPDATA_HEIGHT));
    for (GeUnit* unit : AllUnits())
        Link(unit->GetX(), unit->GetY(), *unit);
    return true;
}

void GeUnitMgr::FinializeRace()
{
    ForEachBackwards([this](GeUnit& unit) { DeleteUnit(unit); });
    m_orbits.Clear();
    EndSearches();
    GeEntityMgr::Finialize();
}

/// The visitor may delete units.
template<class Visit>
void GeUnitMgr::ForEachBackwards(Visit visit)
{
    for (size_t i = AllUnits().size(); i-- > 0;)
        if (i < AllUnits().size()) visit(*AllUnits()[i]);
}

/// The visitor may add and delete units.
template<class Visit>
void GeUnitMgr::ForEach(Visit visit)
{
    for (size_t i = 0; i < AllUnits().size(); ++i)
        visit(*AllUnits()[i]);
}

void GeUnitMgr::PureReLinkBegin()
{
    const GeUnit* self = ControlledUnit();
    m_knownDeath = self && self->IsDead() ? std::optional(self->GetDeathBeginTime()) : std::nullopt;
    ForEachBackwards([](GeUnit& unit) { unit.OnRelinkBegin(); });
    m_reLinkShowUnitCache.reset();
}

void GeUnitMgr::PureReLinkEnd()
{
    ForEachBackwards([this](GeUnit& unit) {
        if (!m_reLinkShowUnitCache.test(static_cast<size_t>(unit.GetID()))) DeleteUnit(unit);
    });
    GeUnit* self = ControlledUnit();
    if (!self) return;
    if (!self->IsDead()) return Raise(events::SelfHeroRelive);
    if (m_knownDeath != self->GetDeathBeginTime()) ShowFallen(*self); // else the player may look elsewhere
}

void GeUnitMgr::LogicUpdateUnitDataWithContext(const UpdateUnitDataContext& context,
                                               const BeShareUnitData& record)
{
    GeUnit* known = GetUnitByID(record.iUnitLogicID);
    GeUnit* unit = known ? known : AddUnitOf(record);
    if (!unit) return;
    m_reLinkShowUnitCache.set(static_cast<size_t>(record.iUnitLogicID));
    unit->LogicUpdateUnitDataWithContext(context, record, !known);
    if (!known) Announce(*unit);
}

GeUnit* GeUnitMgr::AddUnitOf(const BeShareUnitData& record)
{
    GeUnit* unit = AddUnit(record.iUnitLogicID, record.iUnitTypeID, record.fPosX, record.fPosY, record.fPosZ,
                           record.iChangeFlag & BSUDCF_FACE ? record.fFace : record.fTarFace, record.iPlayer);
    // A spectator who joins late gets records that change units which don't exist here yet.
    if (!unit && !(RaceData().IsWatching() && record.iUnitTypeID == 0))
        Q7Debug::LogErrorFormat("Add unit failed, logic id {0}, type id {1}", record.iUnitLogicID,
                                record.iUnitTypeID);
    if (unit && unit->IsBuilding()) unit->Mover.isOnPath = false;
    return unit;
}

void GeUnitMgr::Announce(GeUnit& unit)
{
    const int id = unit.GetID();
    Raise(unit.HasProperty(UNIT_PROPERTY_FINALBOSS) ? events::AddBossUnit : events::AddUnit, unit);
    if (IsRegistered(unit) && (unit.IsShop() || unit.IsBuilding())) m_shopUnits.push_back(&unit);
    RaceData().WelcomeUnit(id);
}

GeUnit* GeUnitMgr::AddUnit(int logicId, uint32_t type, float x, float y, float z, float face, int player)
{
    if (logicId < 1 || logicId >= kIdLimit || GetUnitByID(logicId)) return nullptr;
    GeUnit& unit = m_units.TakeSpare();
    unit.Reuse(logicId);
    if (unit.AddNewActor(logicId, type, x, y, z, face, player)) {
        m_units.Add(logicId, unit);
        return &unit;
    }
    unit.Dispose();
    m_units.GiveBack(unit);
    return nullptr;
}

void GeUnitMgr::PureDelUnit(int logicId, bool deletes)
{
    GeUnit* unit = GetUnitByID(logicId);
    if (!unit) return TakeOffMinimap(logicId);
    if (deletes) DeleteUnit(*unit);
}

void GeUnitMgr::DeleteUnit(GeUnit& unit)
{
    TakeOffMinimap(unit.GetID());
    Raise(events::OnDeleteUnit, unit.GetID());
    if (!IsRegistered(unit)) return;

    if (unit.GetID() == RaceData().GetTargetUnitID(false)) RaceData().SetTargetUnitID(0, true, true);
    m_units.Remove(unit.GetID());
    RemoveUnitCamp(unit);
    std::erase(m_shopUnits, &unit);
    unit.Sight.ReleaseVision();
    unit.Dispose();
    m_units.GiveBack(unit);
}

void GeUnitMgr::LogicUpdate(int milliseconds)
{
    const UnitUpdateContext context = UnitUpdateContext::Init();
    ForEach([&](GeUnit& unit) { unit.LogicUpdateWithContext(context, milliseconds); });
}

void GeUnitMgr::LogicUpdate_UpdateOnce(int)
{
    const UnitUpdateContext context = UnitUpdateContext::Init();
    const Vector2 watchPoint = RaceData().GetCurWatchPoint();
    ForEach([&](GeUnit& unit) { unit.LogicUpdateWithContext_UpdateOnce(context, watchPoint); });
}

void GeUnitMgr::AdjustPosition(int frames)
{
    const int frame = RaceData().GetFrameCount();
    for (GeUnit* unit : AllUnits())
        if (unit->Mover.isOnPath) unit->Mover.UpdateUnitPosByFrame(frame, frames);
}

void GeUnitMgr::ShowUpdateUnit(float milliseconds)
{
    if (AllUnits().empty()) return;
    const UpdateUnitClientShowContext context = UpdateUnitClientShowContext::Init();
    ForEach([&](GeUnit& unit) { unit.ShowUpdate(context, milliseconds); });
    m_orbits.Update(milliseconds);
}

GeUnit* GeUnitMgr::GetUnitByTypeID(uint32_t type) const
{
    return FirstOf(AllUnits(),
                   [type](const GeUnit* unit) { return unit->GetTypeID() == type && unit->GetCurHp() > 0; });
}

GeUnit* GeUnitMgr::GetUnitByActorID(int actor) const
{
    if (actor == kNoActor) return nullptr;
    return FirstOf(AllUnits(), [actor](const GeUnit* unit) { return unit->Body.GetOrgActor() == actor; });
}

UnitCamp& GeUnitMgr::GetUnitCamp(int camp)
{
    if (!IsCamp(camp)) throw OutOfRange("camp");
    return m_unitCamps[static_cast<size_t>(camp)];
}

void GeUnitMgr::AddUnitCamp(GeUnit& unit)
{
    if (!IsCamp(unit.GetCamp()) || unit.HasFlag(BUF_ISSUMMONTEMP)) return;
    if (IsRegistered(unit)) GetUnitCamp(unit.GetCamp()).PushUnit(unit);
}

/// Removes the unit from all camps, since its camp or class may have changed after it was added.
void GeUnitMgr::RemoveUnitCamp(GeUnit& unit)
{
    for (UnitCamp& camp : m_unitCamps)
        camp.RemoveUnit(unit);
}

} // namespace zolt
