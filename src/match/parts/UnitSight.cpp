#include "match/parts/UnitSight.h"

#include "feed/model/MatchFacts.h"
#include "match/MatchServices.h"
#include "match/units/GeUnit.h"

namespace zolt {

namespace {

constexpr int kLookAgainTime = 301;
constexpr uint32_t kHidden = GePureFlag::YinShen;
constexpr uint32_t kHalfTransparent = GePureFlag::SkillTouMing;
constexpr uint32_t kMarks = kHidden | GePureFlag::TouMing | kHalfTransparent;
/// The flags for each CampVisibility.
constexpr uint32_t kMarkFor[] = {kHidden, 0, GePureFlag::TouMing, kHalfTransparent};

} // namespace

CampVisibility UnitSight::IsVisibleToCamp(int camp) const
{
    const bool isDetected = m_unit->HasUnitInvisibleFlag(camp);
    if (m_unit->HasFlag(BUF_HASINVISIBLE))
        return camp == m_unit->GetCamp() || isDetected ? kHalfTransparentToCamp : kHiddenFromCamp;
    if (m_unit->HasUnitCarryFlag(BUCF_ISINVISIBLE) && !isDetected) return kTransparentToCamp;
    return m_unit->HasPureFlag(GePureFlag::NotInVision) ? kHiddenFromCamp : kVisibleToCamp;
}

bool UnitSight::IsInSightOf(int camp) const { return IsPointInSight(camp, m_unit->Mover.Shown()); }

bool UnitSight::IsInLocalSight() const
{
    return DllInterfaceMgr::GeVisionMgr_IsInSight1(RaceData().GetSelfCamp(), m_unit->GetCamp(),
                                                   m_unit->GetDisplayX(), m_unit->GetDisplayY());
}

void UnitSight::UpdateWithContext(const UnitUpdateContext& context, bool isForced)
{
    const int now = MatchTime();
    const bool isDue = m_unit->Mover.needsFiling || m_unit->IsHero() || IsPaused() ||
                       now - m_lastUpdateVisibleTime >= kLookAgainTime;
    if (isDue || isForced) {
        const bool isInFog = isDue && !MatchServices::Instance().fog.isInSight(context.iSelfCamp, *m_unit);
        m_lastIsVisibleToCamp = isInFog ? kHiddenFromCamp : IsVisibleToCamp(context.iSelfCamp);
        UpdateVisibleWithContext(context, false);
        m_lastUpdateVisibleTime = now;
        m_unit->Attachments.UpdateUnitAttach();
    }

    // A relink has reset the time of death.
    if (m_unit->GetID() == context.iLocalPlayerLogicID && m_unit->IsDead() && m_unit->m_iDeathStartTime == 0)
        m_unit->m_iDeathStartTime = RaceData().GetHeroLastDeathTime();
}

uint32_t UnitSight::DecideMarks(const UnitUpdateContext& context) const
{
    const GeUnit& unit = *m_unit;
    uint32_t marks = kMarkFor[m_lastIsVisibleToCamp];
    if (unit.HasPureFlag(GePureFlag::NotInVision))
        marks = kHidden;
    else if (unit.IsHide())
        marks = (unit.m_iPureFlag & kMarks) | kHidden;
    if (unit.HasFlag(BUF_DEAD | BUF_NODEATHACTION)) marks |= kHidden;

    if ((unit.IsBuilding() || unit.IsShop()) && !unit.IsHide()) return marks & ~kHidden;
    if (!context.bHasMapProperty_MAPINFO_PROPERTY_NOFOG && !IsInLocalSight()) marks |= kHidden;
    return marks;
}

void UnitSight::UpdateVisibleWithContext(const UnitUpdateContext& context, bool force)
{
    const bool wasShown = m_unit->IsShow(false);
    const uint32_t marks = DecideMarks(context);
    const uint32_t changed = (m_unit->m_iPureFlag & kMarks) ^ marks;
    m_unit->m_iPureFlag ^= changed;
    m_isShown = !(marks & kHidden);

    if (!m_isShown) m_unit->Marks.TouchUnSelected(UNIT_SELECTED_ALL);
    if (changed & kHalfTransparent) m_unit->Tint.SetHalfTransparent(marks & kHalfTransparent);
    if (changed & kHidden || force) m_unit->SetVisible(m_isShown);
    if (wasShown && !m_isShown) NoteDisappearance();
    if (!wasShown && m_unit->IsShow(false)) MarkTargetAgain();
}

/// The library only tells of a new target, and this one lost its mark while it was hidden.
void UnitSight::MarkTargetAgain() const
{
    GeRaceData& race = RaceData();
    if (race.GetAttackingUnitID(-1) != m_unit->GetID()) return;
    race.SetTargetUnitID(0, false, true);
    race.SetTargetUnitID(m_unit->GetID(), false, true);
}

void UnitSight::NoteDisappearance() const
{
    const GeUnit* self = ControlledUnit();
    if (!self || !m_unit->IsHero() || m_unit->IsGhost() || m_unit->IsDividMan()) return;
    const float radius = MatchServices::Instance().settings.enemyDisappearCheckRadius;
    if (m_unit->SquaredDistanceTo(*self) <= radius * radius) RaceData().SetEnemyDisappearTime(MatchTime());
}

int UnitSight::GetUnitVisionRadius() const
{
    if (m_unit->IsDeathOk()) return 0;
    if (m_unit->Data.iVisionRange > 0) return m_unit->Data.iVisionRange;
    return RaceData().IsNight() ? m_unit->Row().iNightVision : m_unit->Row().iDayVision;
}

void UnitSight::UpdateVision()
{
    if (RaceData().IsNoFogMap()) return;
    if (m_visionCamp != m_unit->GetCamp()) ReleaseVision();
    m_visionCamp = m_unit->GetCamp();
    if (!DllInterfaceMgr::GeVisionMgr_UpdateUnitVision(m_unit->GetID(), m_unit->GetDisplayX(),
                                                       m_unit->GetDisplayY(), m_visionCamp, m_vision,
                                                       GetUnitVisionRadius(), false))
        m_vision = nullptr;
}

void UnitSight::ReleaseVision()
{
    if (void* vision = std::exchange(m_vision, nullptr))
        DllInterfaceMgr::GeVisionMgr_ReleaseUnitVision(m_unit->GetID(), m_visionCamp, vision);
}

} // namespace zolt
