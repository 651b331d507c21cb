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
    m_view.m_kSkillCastBar->Hide();
    m_view.m_BossHp->Init();
    HideBossBar();
    m_view.m_GuanQiaProgress->Hide();

    m_events.Add(events::AddBossUnit, bind<&H::AddBossUnit>(this));
    m_events.Add(events::BossAnger, bind<&H::OnBossAnger>(this));
    m_events.Add(events::BossMorph, bind<&H::OnBossMorph>(this));
    m_events.Add(events::UpDataBossHpValue, bind<&H::SetHpValue>(this));
    if (RaceData().IsPeachForrestMap()) {
        m_Distance = kPeachForestDistance;
        m_events.Add(events::CannotRelive, bind<&H::OnCannotRelive>(this));
    }
    if (RaceData().IsGuanQiaMap()) {
        m_Distance = kStageDistance;
        m_view.m_GuanQiaProgress->Init();
        m_events.Add(events::UpdateGuanQiaProgress,
                     bind<&GuanQiaProgress::UpdateGuanQiaProgress>(m_view.m_GuanQiaProgress.Get()));
        m_events.Add(events::PlayLineAni, bind<&H::PlayLineAni>(this));
    }
}

void HUDPanel::OnUpdate(float fDeltaTime)
{
    if (m_view.m_kSkillCastBar->IsShow) m_view.m_kSkillCastBar->OnUpdate(fDeltaTime);
    if (m_view.m_GuanQiaProgress->Owner().IsActive()) m_view.m_GuanQiaProgress->OnUpdate();
    if (!mTaoLinWatch && !m_BossList.empty() && RaceData().GetSelfUnit()) UpdateBossBar();
}

bool HUDPanel::ProcessSkillBar(const BeShareUIWindowData& kData)
{
    return kData.bRemove ? EndCast(kData) : BeginCast(kData);
}

bool HUDPanel::BeginCast(const BeShareUIWindowData& kData)
{
    if (IsTooShort(kData) || !GetSkillTable(static_cast<uint32_t>(kData.iSkillID))) return false;

    SkillCastBar& bar = *m_view.m_kSkillCastBar;
    bar.UpdateMapCastWindowData(kData);
    if (bar.GetSkillTypeID() > 0 && bar.GetSkillTypeID() != kData.iSkillID) return true;
    bar.begin(kData.iSkillID, kData.iUnitID, kData.eWindowType == BWT_SPELL_EFFECT,
              static_cast<float>(kData.iRemoveTime), kData.fValue3);
    bar.Show();
    return true;
}

bool HUDPanel::EndCast(const BeShareUIWindowData& kData)
{
    const MatchUnit* self = RaceData().GetSelfUnit();
    const bool isDead = self && self->IsDead();
    if (kData.iSkillID == 0 && !isDead) return true;

    SkillCastBar& bar = *m_view.m_kSkillCastBar;
    const bool isThisCast = kData.iSkillID == bar.GetSkillTypeID() || kData.iSkillID == bar.GetSkillOldID();
    if (isDead || isThisCast || static_cast<uint32_t>(kData.iSkillID) == kEndsAnyCast || kData.iValue1 == 1)
        bar.Hide();
    bar.UpdateMapCastWindowData(kData);
    return true;
}

void HUDPanel::AddBossUnit(GeUnit& unit) { AddHudItem(unit.GetID()); }

void HUDPanel::AddHudItem(int id)
{
    GeUnit* boss = FindUnit(id);
    if (!boss || !boss->ShowHp() || boss->IsDividMan() || !boss->HasProperty(UNIT_PROPERTY_FINALBOSS)) return;
    if (m_CurrBossID == 0) m_view.m_BossHp->SetHpValue(*boss);
    m_BossList.push_back(id);
}

bool HUDPanel::IsInView(const GeUnit* boss) const
{
    const Vector3 focus = FeGamera::Instance().GetFoucsPos();
    return boss && !boss->IsDead() &&
           Distance(boss->GetPosition(), Vector2{focus.x, focus.y}) <= m_Distance &&
           boss->Sight.IsVisibleToCamp(RaceData().GetSelfCamp()) == kVisibleToCamp;
}

/// The newest in view. Forgets those on the way that are dead or gone.
GeUnit* HUDPanel::FindBoss()
{
    for (size_t i = m_BossList.size(); i-- > 0;) {
        GeUnit* boss = FindUnit(m_BossList[i]);
        if (IsInView(boss)) return boss;
        if (boss && !boss->IsDead()) continue;
        m_AngerMap.Remove(m_BossList[i]);
        m_BossList.erase(m_BossList.begin() + static_cast<ptrdiff_t>(i));
    }
    return nullptr;
}

void HUDPanel::UpdateBossBar()
{
    GeUnit* boss = m_CurrBossID != 0 ? FindUnit(m_CurrBossID) : FindBoss();
    if (!IsInView(boss)) return HideBossBar();

    m_CurrBossID = boss->GetID();
    UIBossHp& bar = *m_view.m_BossHp;
    if (!bar.IsShown()) {
        bar.Show(true);
        bar.SetName(*boss);
        boss->UserData.ClearUserData(UDK_LastHp);
    }
    bar.UpdateData(*boss);
    const float* anger = m_AngerMap.Find(m_CurrBossID);
    bar.SetAnger(anger ? *anger : 0);
}

void HUDPanel::HideBossBar()
{
    m_CurrBossID = 0;
    m_view.m_BossHp->Show(false);
}

void HUDPanel::OnBossAnger(int id, float anger)
{
    m_AngerMap[id] = anger;
    m_view.m_BossHp->SetAnger(anger);
}

void HUDPanel::OnBossMorph(GeUnit& unit)
{
    if (m_view.m_BossHp->IsShown()) m_view.m_BossHp->SetName(unit);
}

void HUDPanel::OnCannotRelive(int seat, bool cannotRelive)
{
    if (RaceData().GetHeroIDBySeat(seat) != RaceData().GetLocalPlayerLogicID()) return;
    mTaoLinWatch = cannotRelive;
    if (cannotRelive) HideBossBar();
}

} // namespace zolt
