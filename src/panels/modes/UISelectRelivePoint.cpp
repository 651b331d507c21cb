#include "panels/modes/UISelectRelivePoint.h"

#include "base/math/Random.h"
#include "core/events/Events.h"
#include "core/log/Q7Debug.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/Pictures.h"
#include "panels/modes/PeachForest.h"
#include "script/CallLuaFunctions.h"
#include "ui/touch/EventTriggerListener.h"

#include <ClientDLL.h>
#include <algorithm>

namespace zolt {

namespace {

constexpr int kOpensAt = 30000, kClosesAt = 45000; // milliseconds of the match
constexpr size_t kPlacesOfPoint = 3;
constexpr Vector3 kTappedPlace{0, 33, 0};

/// The seats of the own camp that have a hero: the leader's seat, then the others in their order.
std::vector<int> OwnTeam()
{
    std::vector<int> seats;
    for (int seat = 0; seat < GeRaceData::kSeats; ++seat)
        if (const GeUnit* hero = FindHero(seat); hero && IsOwnCamp(hero->GetCamp())) seats.push_back(seat);
    const auto leader = std::ranges::max_element(
        seats, {}, [](int seat) { return std::max(RaceData().GetRacePlayerEquipScore(seat), 0); });
    if (leader != seats.end()) std::rotate(seats.begin(), leader, leader + 1);
    return seats;
}

host::Node* FreePlaceOf(const host::Node& point)
{
    for (size_t i = 0; i < std::min(point.ChildCount(), kPlacesOfPoint); ++i)
        if (point.Child(i).ChildCount() == 0) return &point.Child(i);
    return nullptr;
}

void SendPoint(int point) { CallLuaFunctions::SendPlayerOperateUI(point, BHWD_SelectMapArea, 0); }

} // namespace

void UISelectRelivePoint::SlotView::SetUsed(bool isUsed) const
{
    headIconBg->SetEnabled(isUsed);
    item->SetActive(isUsed);
    doneMark->Owner().SetActive(isUsed);
}

void UISelectRelivePoint::SlotView::SetDone(bool isDone) const
{
    doneMask->SetEnabled(isDone);
    doneMark->SetEnabled(isDone);
    choosingMark->SetEnabled(!isDone);
}

void UISelectRelivePoint::OnInit()
{
    m_campSize = PeachForestCampSize().value_or(-1);
    if (m_campSize < 0) return;
    Bind(m_view);
    m_view.leaderSelectTitle->SetActive(false);
    MakeSlots();
    m_selfClickPoint = MakeMarker();
    BindPoints();
    OnClick(*m_view.ok.root, {this, [this] { OnClickOk(); }});
    OnClick(*m_view.follow.root, {this, [this] { OnClickFollow(); }});
    SetOpen(false);
    m_events.Add(events::AddUnit, bind<&UISelectRelivePoint::OnAddUnit>(this));
    m_events.Add(events::UpdateSelectPoint, bind<&UISelectRelivePoint::UpdateSelectPoint>(this));
}

void UISelectRelivePoint::OnInitAfter()
{
    if (m_campSize >= 0) Show();
}

void UISelectRelivePoint::MakeSlots()
{
    const bool fits = std::cmp_less_equal(m_campSize, kSlots);
    if (!fits) Q7Debug::LogErrorFormat("人数与选择数量不匹配{0}", m_campSize);
    for (size_t i = 0; i < kSlots; ++i) {
        Slot& slot = m_slots[i];
        slot = {SlotView{UIView(*m_view.bg), std::to_string(i)}, MakeMarker()};
        slot.view.headIcon->SetEnabled(false);
        slot.view.SetDone(false);
        slot.view.SetUsed(fits && std::cmp_less(i, m_campSize));
    }
}

auto UISelectRelivePoint::MakeMarker() const -> SelectPointItemUI
{
    host::Node& marker = m_view.markerModel->Clone(gameObject.Get());
    marker.SetActive(false);
    return BindView<SelectPointItemUI>(marker);
}

void UISelectRelivePoint::BindPoints()
{
    for (host::Node* node : m_view.points->Children()) {
        OnClick(*node, {this, [this, point = PointCount()] { OnClickPoint(point); }});
        m_pointTrans.emplace_back(&node->GetOrAdd<host::Image>());
    }
}

void UISelectRelivePoint::SetOpen(bool isOpen) const
{
    m_view.bg->SetActive(isOpen);
    m_view.clickBg->SetActive(isOpen);
}

void UISelectRelivePoint::OnUpdate(float)
{
    const int now = MatchTime();
    if (m_campSize < 0 || now < kOpensAt) return;
    SetOpen(now <= kClosesAt);
    if (now > kClosesAt) return Hide();
    const int seconds = (kClosesAt - now + 999) / 1000;
    m_view.title->SetText(m_title.Reset("(").Append(seconds).Append("S)").ToString());
}

void UISelectRelivePoint::OnAddUnit(GeUnit& unit)
{
    if (!unit.IsHero() || !IsOwnCamp(unit.GetCamp())) return;
    const std::vector<int> team = OwnTeam();
    if (team.empty() || std::ssize(team) < m_campSize) return;

    m_view.follow.root->SetActive(team.front() != RaceData().GetLocalPlayerIndex());
    for (size_t i = 0; i < std::min(team.size(), kSlots); ++i) {
        m_slots[i].seat = team[i];
        ShowPortrait(*m_slots[i].view.headIcon, *FindHero(team[i]));
        m_slots[i].view.headIcon->SetEnabled(true);
    }
}

void UISelectRelivePoint::OnClickPoint(int point)
{
    m_tappedPoint = point;
    host::Node& marker = *m_selfClickPoint.root;
    marker.SetParent(&m_pointTrans[point]->Owner(), false);
    marker.SetLocalPosition(kTappedPlace);
    if (const GeUnit* hero = FindLocalHero()) ShowPortrait(*m_selfClickPoint.head, *hero);
    marker.SetActive(true);
}

void UISelectRelivePoint::OnClickOk()
{
    const int point = m_tappedPoint >= 0 ? m_tappedPoint : Random::Range(0, PointCount());
    EndChoosing(point);
    Q7Debug::Log(Format("TaoLin发送点是{0}", point));
    SendPoint(point);
}

void UISelectRelivePoint::OnClickFollow()
{
    EndChoosing(-1);
    m_isFollowing = true;
    m_selfClickPoint.root->SetActive(false);
    if (m_leaderSelectPoint >= 0) return SendPoint(m_leaderSelectPoint);
    m_view.leaderSelectTitle->SetActive(true);
}

void UISelectRelivePoint::EndChoosing(int keptPoint) const
{
    m_view.ok.SetUsable(false);
    m_view.follow.SetUsable(false);
    for (int point = 0; point < PointCount(); ++point) {
        m_pointTrans[point]->touchable = false;
        m_pointTrans[point]->SetEnabled(point == keptPoint);
    }
}

void UISelectRelivePoint::UpdateSelectPoint(int seat, int point)
{
    if (point < 0 || point >= PointCount()) return Q7Debug::LogErrorFormat("下标不正确{0}", point);
    Q7Debug::Log(Format("TaoLin返回点是{0},座位号是{1}", point, seat));
    const bool isLeader = seat >= 0 && seat == m_slots.front().seat;
    if (isLeader) m_leaderSelectPoint = point;

    if (const GeUnit* hero = FindHero(seat)) {
        ShowChoice(seat, *hero, point);
        if (hero->GetID() == RaceData().GetLocalPlayerLogicID()) {
            m_selfClickPoint.root->SetActive(false);
            m_isFollowing = false;
            return Hide();
        }
    }
    if (m_isFollowing) {
        if (isLeader) SendPoint(point);
        m_view.leaderSelectTitle->SetActive(false);
    }
    if (std::ranges::all_of(m_slots, [](const Slot& slot) { return slot.marker.root->IsActive(); })) Hide();
}

void UISelectRelivePoint::ShowChoice(int seat, const GeUnit& hero, int point)
{
    const auto slot = std::ranges::find(m_slots, seat, &Slot::seat);
    const bool hasSlot = slot != m_slots.end();
    const SelectPointItemUI& marker = hasSlot ? slot->marker : m_slots.front().marker;
    if (hasSlot) {
        ShowPortrait(*marker.head, hero);
        slot->view.SetDone(true);
    }
    const host::Node& chosen = m_pointTrans[point]->Owner();
    if (marker.root->IsChildOf(chosen)) return; // all choices are told again after a lost link
    if (host::Node* place = FreePlaceOf(chosen)) {
        marker.root->SetParent(place, false);
        marker.root->SetActive(true);
    }
}

} // namespace zolt
