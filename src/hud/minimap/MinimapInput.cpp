#include "hud/minimap/MinimapInput.h"

#include "base/math/Numbers.h"
#include "controls/operates/GeUtility.h"
#include "controls/operates/RaceOperateMgr.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "hud/minimap/UIMinimap.h"
#include "match/camera/FeGamera.h"
#include "match/camera/GeRaceCamera.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "script/CallLuaFunctions.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIConfig.h"

#include <cstdlib>

namespace zolt {

namespace {

constexpr float kRuneRadius = 400;      // centimetres
constexpr float kSquaredWatchStep = 10; // square metres
constexpr int kRestMilliseconds = 1500;
constexpr float kTremblePixels = 20;

void ReportWatchPoint(Vector2 logicPoint)
{
    CallLuaFunctions::SendWatchPoint(std::trunc(logicPoint.x), std::trunc(logicPoint.y));
    RaceData().SetCurWatchPoint(logicPoint.x, logicPoint.y);
}

} // namespace

void MinimapInput::Init(host::Node& window)
{
    using I = MinimapInput;
    m_view = BindView<View>(window);
    LetTouchesThrough(m_view.selectImage->Owner());
    EventTriggerListener& picture = EventTriggerListener::Get(*m_view.jumpMapImage);
    picture.onDown = bind<&I::OnPointerDown_MapImage>(this);
    picture.onDrag = bind<&I::OnMapImageDrag>(this);
    picture.onUp = bind<&I::OnPointerUp_MapImage>(this);
    picture.onClickPointer = bind<&I::OnClick_MapImage>(this);

    m_events.Add(events::DragBeginMoveMap, bind<&I::DragBeginMoveMap>(this));
    m_events.Add(events::DragMoveMap, bind<&I::DragMoveMap>(this));
    m_events.Add(events::DragEndMoveMap, bind<&I::DragEndMoveMap>(this));
}

void MinimapInput::Update(float deltaTime)
{
    m_waitForNextSignal = std::max(m_waitForNextSignal - deltaTime, 0.0f);

    const Vector3 seen = FeGamera::Instance().GetFoucsPos();
    if (const Vector2 focus{seen.x, seen.y}; focus != m_lastFocus) {
        m_lastFocus = focus;
        m_isStaying = false;
        m_lastStayTime = MatchTime();
        PlaceAnew();
    } else if (m_isClicked && !m_isStaying) {
        if (m_lastStayTime == 0) m_lastStayTime = MatchTime();
        m_isStaying = m_lastStayTime + kRestMilliseconds < MatchTime();
    }
}

void MinimapInput::PlaceAnew() { UpdateSeleteImage(WithCurrentCamera(m_geometry).ToBox(m_lastFocus / 100)); }

Vector2 MinimapInput::BoxPointOf(const host::PointerEvent& event) const
{
    const std::optional<Vector2> point = m_view.mapBoxRect->ScreenToLocal(event.position);
    const Rect& box = m_view.mapBoxRect->LocalRect();
    return point ? *point - Vector2{box.x, box.YMax()} : Vector2();
}

Vector2 MinimapInput::GroundOf(const host::PointerEvent& event) const
{
    return WithCurrentCamera(m_geometry).ToGround(BoxPointOf(event));
}

bool MinimapInput::IsOnMap(const host::PointerEvent& event) const
{
    return m_view.mapBoxRect->ContainsScreenPoint(event.position);
}

void MinimapInput::OnPointerDown_MapImage(host::PointerEvent& event)
{
    const Vector2 ground = GroundOf(event);
    if (m_window.GetMapMode() == UIMM_Big) {
        const bool isRune = RaceData().FormulaInfo.IsInRuneArea(ground * 100, kRuneRadius);
        return Signal(isRune ? SignalMessageType::NoticeRune : SignalMessageType::Notice, 0, ground * 100);
    }
    m_isClicked = true;
    if (m_window.GetMapMode() == UIMM_Cast) event.usesDragThreshold = false; // an aim is finer than that
    OnMoveBegin(ground.x, ground.y);
    if (IsOnMap(event)) SetCameraFocus(ground.x, ground.y);
}

void MinimapInput::OnMapImageDrag(host::PointerEvent& event)
{
    const UIMapMode mode = m_window.GetMapMode();
    if (mode != UIMM_Small && mode != UIMM_Cast) return;
    if (mode == UIMM_Small && m_isClicked) {
        if (m_isStaying && Distance(event.position, m_lastDrag) < kTremblePixels) return;
        m_isStaying = false;
        m_lastDrag = event.position;
    }
    SetCameraFocus(event);
}

void MinimapInput::OnPointerUp_MapImage(host::PointerEvent& event)
{
    if (m_window.GetMapMode() != UIMM_Cast) return DragEndMoveMap();
    GeRaceCamera::Instance().UpdateRaceCamara(0); // the finger may have moved in this frame
    if (RaceOperate* aim = RaceOperateMgr::Instance().CurrentRaceOperate()) aim->Update();
    ClearWatchPoint();
    Raise(events::UI_Minimap_MapCastEvent, {.BoolParam = !event.isCancelled && IsOnMap(event)});
}

void MinimapInput::OnClick_MapImage(host::Node&, host::PointerEvent& event)
{
    if (std::exchange(m_clickMode, ClickMode::Normal) == ClickMode::Signal) ShowSignal(BoxPointOf(event));
}

void MinimapInput::OnClickIcon(host::Node& go)
{
    if (m_window.GetMapMode() == UIMM_Small) return;
    const GeUnit* unit = FindUnit(std::atoi(go.Name().c_str()));
    if (!unit) return Q7Debug::LogError("单位不存在");
    Signal(IsOwnCamp(*unit) ? SignalMessageType::Guard : SignalMessageType::AttackTarget, unit->GetID(), {});
}

void MinimapInput::Signal(SignalMessageType kind, int target, Vector2 logicPoint)
{
    if (m_waitForNextSignal == 0) {
        m_waitForNextSignal = UIConfig::Instance().MinimapSendMessageWaitNextTime;
        GeUtility::UISignalPanel_SendMapMessage(GPMT_SMALL_MAP, kind, target, toInt<int16_t>(logicPoint.x),
                                                toInt<int16_t>(logicPoint.y));
    }
    m_window.GotoSmallModel();
}

void MinimapInput::OnMoveBegin(float x, float y)
{
    m_lastWatchPoint = {}; // the hero's return may have ended the last look
    m_bindPos->SetPos(x * 100, y * 100);
    GeRaceCamera::Instance().PushCommand(std::make_shared<BindPosCameraCommand>(m_bindPos));
}

void MinimapInput::SetCameraFocus(const host::PointerEvent& event)
{
    const Vector2 ground = GroundOf(event);
    SetCameraFocus(ground.x, ground.y);
}

void MinimapInput::SetCameraFocus(float x, float y)
{
    m_bindPos->SetPos(x * 100, y * 100);
    const Vector2 focus{x, y}, step = focus - m_lastWatchPoint;
    if (Dot(step, step) <= kSquaredWatchStep) return;
    ReportWatchPoint(focus * 100);
    m_lastWatchPoint = focus;
}

void MinimapInput::DragEndMoveMap()
{
    m_isClicked = false;
    const MatchUnit* self = RaceData().GetSelfUnit();
    if (RaceData().IsWatching() || !self || self->IsDead()) return;
    GeRaceCamera::Instance().RemoveCommandByPriority(CameraPriority::BindPosition);
    ClearWatchPoint();
}

void MinimapInput::ClearWatchPoint()
{
    ReportWatchPoint({});
    m_lastWatchPoint = {}; // so that the same place is reported again the next time
}

} // namespace zolt
