#include "hud/status/HUDPanel.h"

#include "base/text/Ids.h"
#include "core/events/Events.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/FeGamera.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "tables/lookup/TableLookup.h"

namespace zolt {

namespace {

constexpr uint32_t kEndsAnyCast = String2ID("T096");
constexpr float kShortestCast = 500, kShortestEffect = 750; // milliseconds
constexpr float kPeachForestDistance = 1300, kStageDistance = 1500;

bool IsTooShort(const BeShareUIWindowData& cast)
{
    const float length = static_cast<float>(cast.iRemoveTime) - cast.fValue3;
    if (cast.eWindowType == BWT_SPELL_CAST) return length < kShortestCast;
    return cast.eWindowType == BWT_SPELL_EFFECT && length < kShortestEffect;
}

} // namespace

void HUDPanel::OnInit()
{
    using H = HUDPanel;
    Bind(m_view);
    m_view.skillCastBar->Hide();
    m_view.bossHp->Init();
    HideBossBar();
    m_view.guanQiaProgress->Hide();

    m_events.Add(events::AddBossUnit, bind<&H::AddBossUnit>(this));
    m_events.Add(events::BossAnger, bind<&H::OnBossAnger>(this));
    m_events.Add(events::BossMorph, bind<&H::OnBossMorph>(this));
    m_events.Add(events::UpDataBossHpValue, bind<&H::SetHpValue>(this));
    if (RaceData().IsPeachForrestMap()) {
        m_distance = kPeachForestDistance;
        m_events.Add(events::CannotRelive, bind<&H::OnCannotRelive>(this));
    }
    if (RaceData().IsGuanQiaMap()) {
        m_distance = kStageDistance;
        m_view.guanQiaProgress->Init();
        m_events.Add(events::UpdateGuanQiaProgress,
                     bind<&GuanQiaProgress::UpdateGuanQiaProgress>(m_view.guanQiaProgress.Get()));
        m_events.Add(events::PlayLineAni, bind<&H::PlayLineAni>(this));
    }
}

void HUDPanel::OnUpdate(float deltaTime)
{
    if (m_view.skillCastBar->IsShow) m_view.skillCastBar->OnUpdate(deltaTime);
    if (m_view.guanQiaProgress->Owner().IsActive()) m_view.guanQiaProgress->OnUpdate();
    if (!m_taoLinWatch && !m_bossList.empty() && RaceData().GetSelfUnit()) UpdateBossBar();
}

bool HUDPanel::ProcessSkillBar(const BeShareUIWindowData& data)
{
    return data.bRemove ? EndCast(data) : BeginCast(data);
}

bool HUDPanel::BeginCast(const BeShareUIWindowData& data)
{
    if (IsTooShort(data) || !GetSkillTable(static_cast<uint32_t>(data.iSkillID))) return false;

    SkillCastBar& bar = *m_view.skillCastBar;
    bar.UpdateMapCastWindowData(data);
    if (bar.GetSkillTypeID() > 0 && bar.GetSkillTypeID() != data.iSkillID) return true;
    bar.begin(data.iSkillID, data.iUnitID, data.eWindowType == BWT_SPELL_EFFECT,
              static_cast<float>(data.iRemoveTime), data.fValue3);
    bar.Show();
    bar.OnUpdate(0); // else it shows the time of the last cast until the next update
    return true;
}

bool HUDPanel::EndCast(const BeShareUIWindowData& data)
{
    const MatchUnit* self = RaceData().GetSelfUnit();
    const bool isDead = self && self->IsDead();
    if (data.iSkillID == 0 && !isDead) return true;

    SkillCastBar& bar = *m_view.skillCastBar;
    const bool isThisCast = data.iSkillID == bar.GetSkillTypeID() || data.iSkillID == bar.GetSkillOldID();
    if (isDead || isThisCast || static_cast<uint32_t>(data.iSkillID) == kEndsAnyCast || data.iValue1 == 1)
        bar.Hide();
    bar.UpdateMapCastWindowData(data);
    return true;
}

void HUDPanel::AddBossUnit(GeUnit& unit) { AddHudItem(unit.GetID()); }

void HUDPanel::AddHudItem(int id)
{
    GeUnit* boss = FindUnit(id);
    if (!boss || !boss->ShowHp() || boss->IsDividMan() || !boss->HasProperty(UNIT_PROPERTY_FINALBOSS)) return;
    if (m_currBossID == 0) m_view.bossHp->SetHpValue(*boss);
    m_bossList.push_back(id);
}

bool HUDPanel::IsInView(const GeUnit* boss) const
{
    const Vector3 focus = FeGamera::Instance().GetFoucsPos();
    return boss && !boss->IsDead() &&
           Distance(boss->GetPosition(), Vector2{focus.x, focus.y}) <= m_distance &&
           boss->Sight.IsVisibleToCamp(RaceData().GetSelfCamp()) == kVisibleToCamp;
}

/// The newest boss in view. Removes dead and missing ones from the list on the way.
GeUnit* HUDPanel::FindBoss()
{
    for (size_t i = m_bossList.size(); i-- > 0;) {
        GeUnit* boss = FindUnit(m_bossList[i]);
        if (IsInView(boss)) return boss;
        if (boss && !boss->IsDead()) continue;
        m_angerMap.Remove(m_bossList[i]);
        m_bossList.erase(m_bossList.begin() + static_cast<ptrdiff_t>(i));
    }
    return nullptr;
}

void HUDPanel::UpdateBossBar()
{
    GeUnit* boss = m_currBossID != 0 ? FindUnit(m_currBossID) : FindBoss();
    if (!IsInView(boss)) return HideBossBar();

    m_currBossID = boss->GetID();
    UIBossHp& bar = *m_view.bossHp;
    if (!bar.IsShown()) {
        bar.Show(true);
        bar.SetName(*boss);
        boss->UserData.ClearUserData(UDK_LastHp);
    }
    bar.UpdateData(*boss);
    const float* anger = m_angerMap.Find(m_currBossID);
    bar.SetAnger(anger ? *anger : 0);
}

void HUDPanel::HideBossBar()
{
    m_currBossID = 0;
    m_view.bossHp->Show(false);
}

void HUDPanel::OnBossAnger(int id, float anger)
{
    m_angerMap[id] = anger;
    m_view.bossHp->SetAnger(anger);
}

void HUDPanel::OnBossMorph(GeUnit& unit)
{
    if (m_view.bossHp->IsShown()) m_view.bossHp->SetName(unit);
}

void HUDPanel::OnCannotRelive(int seat, bool cannotRelive)
{
    if (RaceData().GetHeroIDBySeat(seat) != RaceData().GetLocalPlayerLogicID()) return;
    m_taoLinWatch = cannotRelive;
    if (cannotRelive) HideBossBar();
}

} // namespace zolt
