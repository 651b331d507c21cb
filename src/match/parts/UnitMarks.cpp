#include "match/parts/UnitMarks.h"

#include "base/math/Numbers.h"
#include "feed/model/MatchFacts.h"
#include "match/effects/GeChain.h"
#include "match/registry/MatchUnits.h"
#include "platform/reports/OvraMgr.h"

namespace zolt {

namespace {

constexpr std::pair<int, IndicatorType> kIndicators[] = {{UNIT_SELECTED_ATTACKTARGET, E_CIRCLE_LOCK},
                                                         {UNIT_SELECTED_SKILLTARGET, E_SELECTE},
                                                         {UNIT_SELECTED_FORCETARGET, E_FORCE_LOCK}};
constexpr int kLineModel = 8000;
constexpr int kCircleUpdateTime = 60;
constexpr int kAlarmTime = 1000;
constexpr float kWarningDistance = 200; // beyond the tower's reach
constexpr float kSmallestMark = 100;
constexpr float kMarkPerCollision = 1.4f; // so that a building doesn't hide its mark

} // namespace

void UnitMarks::TouchSelected(int marks)
{
    for (const auto& [mark, type] : kIndicators) {
        const IndicatorObject& indicator = IndicatorMgr::Instance().Get(type);
        if (!(marks & mark) || !indicator.valid()) continue;
        indicator.SetPosition(m_unit->GetDisplayPosition());
        const float size = kMarkPerCollision * static_cast<float>(m_unit->GetCollision());
        indicator.SetScale(Vector3{1, 1, 1} * std::max(kSmallestMark, size));
        indicator.Attach(m_unit->Body.GetOrgActor());
        indicator.Show();
        if (mark == UNIT_SELECTED_FORCETARGET) LockFrom(ControlledUnit());
    }
    m_touchBits |= marks;
}

void UnitMarks::TouchUnSelected(int marks)
{
    marks &= m_touchBits; // the others may be at other units
    if (marks == 0) return;
    for (const auto& [mark, type] : kIndicators) {
        const IndicatorObject& indicator = IndicatorMgr::Instance().Get(type);
        if (!(marks & mark) || !indicator.valid()) continue;
        indicator.Hide();
        indicator.DelAttach(m_unit->Body.GetOrgActor());
        if (mark == UNIT_SELECTED_FORCETARGET) LockFrom(nullptr);
    }
    m_touchBits &= ~marks;
}

/// Draws the lock line from this unit, and no longer from the one before. Null for none.
void UnitMarks::LockFrom(GeUnit* unit)
{
    const int id = unit ? unit->GetID() : 0;
    if (id == m_lockedBy) return;
    if (GeUnit* before = FindUnit(std::exchange(m_lockedBy, id))) before->Marks.HideLockLine();
    if (unit) unit->Marks.ShowLockLine(m_unit->GetID());
}

void UnitMarks::UpdateLockLine()
{
    if (m_touchBits & UNIT_SELECTED_FORCETARGET) LockFrom(ControlledUnit());
}

void UnitMarks::UpdateTowerCircleWithContext(const UnitUpdateContext& context, int milliseconds)
{
    GeUnit& tower = *m_unit;
    const GeUnit* self = context.pkSelfUnit;
    if (!tower.IsBuilding() || tower.Row().uiAtkType == UNIT_ATKTYPE_NOATTACK || !self) return;
    if (self->IsDead() || tower.IsDead()) return HideTowerCircle();

    const bool hasShot = tower.HasPureFlag(GePureFlag::TowerDamageHero);
    m_lastDamageTime = clampToInt(int64_t{m_lastDamageTime} + milliseconds);
    m_lastUpdateTime = hasShot ? kCircleUpdateTime : clampToInt(int64_t{m_lastUpdateTime} + milliseconds);
    if (m_lastUpdateTime < kCircleUpdateTime) return;
    m_lastUpdateTime -= kCircleUpdateTime;
    if (tower.GetCamp() == context.iSelfCamp) return HideTowerCircle();

    tower.ClrPureFlag(GePureFlag::TowerDamageHero);
    if (hasShot) m_lastDamageTime = 0;
    const float reach = static_cast<float>(tower.GetCollision()) + static_cast<float>(self->GetCollision()) +
                        tower.Row().fAttackRange;
    if (Distance(tower.GetPosition(), self->GetPosition()) >= reach + kWarningDistance)
        return HideTowerCircle();

    const bool isAlarmed = m_lastDamageTime < kAlarmTime;
    if (!isAlarmed) OvraMgr::Instance().kOvraNewbieMap5v5.AddPhase(OvraNewbieMap5v5Phase::Phase6);
    ShowTowerCircle(tower.GetX(), tower.GetY(), reach, isAlarmed ? "#FF000080" : "#FFFFFF80");
}

void UnitMarks::ShowTowerCircle(float x, float y, float radius, std::string_view color)
{
    if (!m_selectedCircle.valid()) {
        m_selectedCircle = IndicatorObject(kAttackCirclePath);
        m_selectedCircle.SetScale(Vector3{2, 2, 2} * radius);
        m_selectedCircle.SetPosition({x, y, m_unit->GetZ()});
    }
    m_selectedCircle.SetColor(color);
    m_selectedCircle.Show();
}

void UnitMarks::UpdateTowerLine(const UnitUpdateContext& context)
{
    const GeUnit& tower = *m_unit;
    const GeUnit* self = context.pkSelfUnit;
    if (!self || !tower.IsBuilding() || tower.AIGetType() != BUAT_TOWER) return;
    if (tower.GetCamp() == context.iSelfCamp || tower.HasProperty(UNIT_PROPERTY_BINGYING)) return;

    const int now = MatchTime();
    if (tower.HasPureFlag(GePureFlag::TowerDamageHero)) {
        const float way = Distance(tower.GetPosition(), self->GetPosition()) + 600;
        m_lineExitTime = toInt(ratio(way, tower.Row().fMissileSpeed) * 1000);
        m_lineCurTime = now;
    }
    if (m_lineCurTime != 0 && now - m_lineCurTime <= m_lineExitTime && !self->IsDead())
        return ShowTowerLine();
    m_lineCurTime = 0;
    HideTowerLine();
}

void UnitMarks::ShowTowerLine()
{
    if (m_towerChainEffectID != 0) return;
    m_towerChainEffectID = GeChain::Instance().AddClientChainEffect(
        BCET_ATTACK_LINE, kLineModel, m_unit->GetID(), RaceData().GetCurrentControlID(), -1, 0);
}

void UnitMarks::HideTowerLine()
{
    if (const int line = std::exchange(m_towerChainEffectID, 0)) GeChain::Instance().DelChainEffect(line);
}

void UnitMarks::ShowLockLine(int target)
{
    GeChain& chains = GeChain::Instance();
    if (m_lockChainEffectID == 0)
        m_lockChainEffectID = chains.AddClientChainEffect(BCET_ATTACK_LINE, kLineModel, m_unit->GetID(),
                                                          target, -1, BSCEDCF_CLIENT_DEATH_NO_REMOVE);
    if (m_lockChainEffectID != 0) chains.UpdateChainData(m_lockChainEffectID, true, true, target);
}

void UnitMarks::HideLockLine()
{
    if (m_lockChainEffectID != 0) GeChain::Instance().UpdateChainData(m_lockChainEffectID, false, true, -1);
}

void UnitMarks::Clear()
{
    m_selectedCircle = {};
    HideTowerLine();
    HideLockLine();
    if (const int line = std::exchange(m_lockChainEffectID, 0)) GeChain::Instance().DelChainEffect(line);
}

} // namespace zolt
