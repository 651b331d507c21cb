#include "controls/sticks/UIDragPos.h"

#include "controls/targets/Directions.h"
#include "core/events/Raise.h"
#include "feed/model/MatchFacts.h"
#include "match/camera/GeRaceCamera.h"
#include "match/registry/MatchUnits.h"
#include "script/CallLuaFunctions.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

namespace {

constexpr float kTapDistance = 10, kWakeDistance = 20; // pixels
constexpr int kTapTime = 999, kRestTime = 200;

/// The hero of a teammate's seat. Null for an empty seat, an enemy's and the player's own.
const GeUnit* TeamMate(const GeUnit& self, int seat)
{
    const GeUnit* hero = FindHero(seat);
    return hero && hero != &self && hero->GetCamp() == self.GetCamp() ? hero : nullptr;
}

const GeUnit* GetNearUnit(const GeUnit& self, Vector2 point)
{
    const auto distance = [point](const GeUnit* unit) { return SquaredDistance(unit->GetPosition(), point); };
    const GeUnit* nearest = nullptr;
    for (int seat = 0; seat < Seats::kSeats; ++seat)
        if (const GeUnit* mate = TeamMate(self, seat);
            mate && (!nearest || distance(mate) < distance(nearest)))
            nearest = mate;
    return nearest;
}

const GeUnit* GetNextUnit(const GeUnit& self, int seat)
{
    for (int step = 1; step <= Seats::kSeats; ++step)
        if (const GeUnit* mate = TeamMate(self, (seat + step) % Seats::kSeats); mate && !mate->IsDead())
            return mate;
    return nullptr;
}

void ClearWatchPoint()
{
    RaceData().SetCurWatchPoint(0, 0);
    CallLuaFunctions::SendWatchPoint(0, 0);
}

Vector2 Turned(Vector2 way, float radians)
{
    const Vector2 turn = Heading(radians);
    return {way.x * turn.x - way.y * turn.y, way.x * turn.y + way.y * turn.x};
}

} // namespace

void UIDragPos::OnCreate()
{
    EventTriggerListener& touches = EventTriggerListener::Get(Owner());
    touches.onDown = bind<&UIDragPos::OnClick>(this);
    touches.onUp = bind<&UIDragPos::OnClickEndPoint>(this);
    touches.onBeginDrag = bind<&UIDragPos::OnScreenDragBegin>(this);
    touches.onDrag = bind<&UIDragPos::OnDragScreen>(this);
    touches.onEndDrag = bind<&UIDragPos::OnScreenDragEnd>(this);
}

void UIDragPos::OnClick(host::PointerEvent& event)
{
    m_pressTime = MatchTime();
    m_pressPoint = event.position;
}

void UIDragPos::OnClickEndPoint(host::PointerEvent& event)
{
    const GeUnit* self = ControlledUnit();
    const bool isTap =
        Distance(event.position, m_pressPoint) <= kTapDistance && MatchTime() - m_pressTime <= kTapTime;
    if (isTap && !event.isCancelled && self && self->IsDead()) ChangePlayerCamera();
}

void UIDragPos::ChangePlayerCamera()
{
    const GeUnit* self = ControlledUnit();
    if (!self) return;
    const GeUnit* mate =
        m_watchedSeat == -1 ? GetNearUnit(*self, FocusPoint()) : GetNextUnit(*self, m_watchedSeat);
    if (!mate) return;

    const int id = mate->GetID();
    GeRaceCamera::Instance().RemoveCommandByPriority(CameraPriority::BindPosition);
    m_watchedSeat = RaceData().GetPlayerSeatByID(id);
    ClearWatchPoint();
    if (id != RaceData().GetFocusPlayerID()) CallLuaFunctions::SendSwitchHeroFocus(id);
}

void UIDragPos::OnResetIndex()
{
    m_watchedSeat = -1;
    if (const GeUnit* self = ControlledUnit(); self && !self->IsDead()) ClearWatchPoint();
}

void UIDragPos::OnScreenDragBegin(host::PointerEvent& event)
{
    if (m_drag) return;
    const Vector2 focus = FocusPoint();
    m_drag = Drag{event.id, event.position, focus};
    Raise(events::DragBeginMoveMap, focus.x, focus.y);
}

void UIDragPos::OnDragScreen(host::PointerEvent& event)
{
    if (!m_drag || event.id != m_drag->pointer) return;
    if (m_drag->rests && Distance(event.position, m_lastPoint) < kWakeDistance) return;
    m_drag->rests = false;
    const Vector2 way = event.position - m_drag->begin;
    if (Length(way) < kTapDistance || event.position == m_lastPoint) return;

    m_lastPoint = event.position;
    const Vector2 focus =
        m_drag->beginFocus + Turned(way * m_screenToWorld, RaceData().GetRaceRollCameraDegree());
    Raise(events::DragMoveMap, focus.x, focus.y);
}

void UIDragPos::OnScreenDragEnd(host::PointerEvent& event)
{
    if (!m_drag || event.id != m_drag->pointer) return;
    m_drag.reset();
    if (const GeUnit* self = ControlledUnit(); self && self->IsDead()) {
        OnResetIndex();
        RaceData().SetCurrentControlCamera(self);
    }
    Raise(events::DragEndMoveMap);
}

void UIDragPos::OnDisable()
{
    // A disabled component doesn't get the end of the drag.
    if (std::exchange(m_drag, std::nullopt)) Raise(events::DragEndMoveMap);
}

void UIDragPos::OnFrame()
{
    if (!m_drag || m_drag->rests) return;
    const int now = MatchTime();
    if (m_lastFocusTime == 0) m_lastFocusTime = now;

    const Vector2 focus = FocusPoint();
    if (focus.x == m_lastFocus.x || focus.y == m_lastFocus.y) {
        m_drag->rests = now > m_lastFocusTime + kRestTime;
        return;
    }
    m_lastFocusTime = now;
    m_lastFocus = focus;
}

} // namespace zolt
