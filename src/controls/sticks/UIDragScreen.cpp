#include "controls/sticks/UIDragScreen.h"

#include "core/events/Events.h"
#include "core/settings/GameConfigMgr.h"
#include "feed/model/MatchFacts.h"

namespace zolt {

namespace {

void RectTranDataCopy(host::RectTransform& self, const host::RectTransform& target)
{
    self.SetAnchorMax(target.AnchorMax());
    self.SetAnchorMin(target.AnchorMin());
    self.SetPivot(target.Pivot());
    self.SetSizeDelta(target.SizeDelta());
    self.SetAnchoredPosition3D(target.AnchoredPosition3D());
}

} // namespace

void UIDragScreen::OnInit()
{
    using D = UIDragScreen;
    Bind(m_view);
    if (RaceData().IsWatching()) RectTranDataCopy(*m_view.area, *m_view.dead);
    UpdateDragPosOffset();

    m_events.Add(events::SelfHeroDeadTime, bind<&D::OnSelfHeroDeadTime>(this));
    m_events.Add(events::SelfHeroRelive, bind<&D::OnSelfHeroRelive>(this));
    m_events.Add(events::UpdateDragPosOffet, bind<&D::UpdateDragPosOffset>(this));
    if (RaceData().IsPeachForrestMap()) m_events.Add(events::CannotRelive, bind<&D::OnUnitRelive>(this));
}

void UIDragScreen::OnSelfHeroDeadTime() { RectTranDataCopy(*m_view.area, *m_view.dead); }

void UIDragScreen::OnSelfHeroRelive()
{
    GeRaceData& race = RaceData();
    if (!race.IsWatching()) RectTranDataCopy(*m_view.area, *m_view.alive);
    m_view.drag->OnResetIndex();
    if (!race.GetRaceOver() && !race.IsWatching()) race.SetCurrentControlCamera(race.GetSelfUnit());
}

void UIDragScreen::UpdateDragPosOffset()
{
    m_view.drag->SetDragMovePos(GameConfigMgr::Instance().mDragMovePos);
}

void UIDragScreen::OnUnitRelive(int seat, bool cannotRelive)
{
    if (seat == RaceData().GetLocalPlayerIndex()) m_view.drag->Owner().SetActive(!cannotRelive);
}

} // namespace zolt
