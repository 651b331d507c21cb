#include "controls/sticks/GameJoyUI.h"

#include "base/flow/Clock.h"
#include "controls/sticks/UIDragScreen.h"
#include "core/events/Events.h"
#include "feed/link/ClientCommand.h"
#include "feed/model/MatchFacts.h"
#include "host/ui/EventSystem.h"
#include "ui/touch/EventTriggerListener.h"
#include "ui/windows/UIManager.h"
#include "ui/windows/UISystem.h"

namespace zolt {

namespace {

constexpr double kSendStep = 0.1; // seconds
constexpr float kNoticedTurn = 0.1f;

/// Gives the hero back to the player when auto-play controls it, but not while the match loads.
void CancelTuoGuan()
{
    const GeRaceData& race = RaceData();
    if (race.IsCanTuoGuanMap() && race.GetSelfUnit() && race.GetControlType(-1) == BACT_BOT)
        ClientCommand::SendPlayerTuoGuan(race.GetLocalPlayerIndex());
}

} // namespace

void GameJoyUI::OnInit()
{
    const View view = BindView<View>(*gameObject);
    m_stick.Init({view.base, view.knob, view.arrow, view.touchArea});

    EventTriggerListener& touches = EventTriggerListener::Get(*view.fixTouchArea);
    touches.onDown = bind<&GameJoyUI::OnJoyDown>(this);
    touches.onDrag = bind<&GameJoyUI::OnJoyDrag>(this);
    touches.onUp = bind<&GameJoyUI::OnJoyUp>(this);
    m_graphicRaycaster = view.fixTouchArea->GetInParents<host::Raycaster>(); // the area may have its own
    m_graphicRaycaster->SetEnabled(true);

    m_events.Add(events::ResetLastSendJoyTime, bind<&GameJoyUI::ResetLastSendJoyTime>(this));
    m_events.Add(events::StopMoveJoy, bind<&GameJoyUI::StopMoveJoy>(this));
    m_events.Add(events::SelfHeroDeadTime, bind<&GameJoyUI::OnSelfHeroDeadTime>(this));
    m_events.Add(events::SelfHeroRelive, bind<&GameJoyUI::OnSelfHeroRelive>(this));
    m_events.Add(events::CannotRelive, bind<&GameJoyUI::OnTaoLinMapUnitCanNotRelive>(this));
}

void GameJoyUI::OnUpdate(float)
{
    const bool wasDeflected = m_stick.IsDeflected();
    m_stick.PollGamepad();
    if (!wasDeflected && m_stick.IsDeflected()) CancelTuoGuan();
    if (std::exchange(m_stick.hasStarted, false)) ResetLastSendJoyTime();
    // Comes first, since the finger may have crossed the middle and already push the other way.
    if (std::exchange(m_stick.hasStopped, false)) SyncMoveDir(kStopAngle);

    const bool isDue = Clock::time - m_sendTime > kSendStep;
    const bool hasTurned = std::abs(m_lastSendAngle - m_stick.turnAngle) > kNoticedTurn;
    if (m_stick.IsDeflected() && (isDue || hasTurned)) SyncMoveDir(m_stick.turnAngle);
}

void GameJoyUI::SyncMoveDir(float angle)
{
    m_sendTime = Clock::time;
    m_lastSendAngle = angle;
    const bool walks = angle != kStopAngle;
    const float direction = walks ? MoveStick::ToGround(angle) : kStopAngle;
    RaceData().SetSelfJoyFace(direction, walks);
    ClientCommand::SendUnitDirectMove(RaceData().GetCurrentControlID(), direction);
}

void GameJoyUI::OnJoyDown(host::PointerEvent& event)
{
    if (!m_stick.Press(event)) return; // a second finger would switch auto-play on again
    CancelTuoGuan();
    SetCanvasSortingOrder(UISystem::MaxDepth());
}

void GameJoyUI::OnJoyUp(host::PointerEvent& event)
{
    if (m_stick.IsHeldBy(event)) Reset();
}

void GameJoyUI::OnFocus(bool isFocus)
{
    if (!isFocus) ReleaseAtOnce(); // the phone may stop the program before the next update
}

void GameJoyUI::OnEndReLink()
{
    // The match may have missed that the stick was released.
    if (!IsVisible() || !m_stick.IsDeflected()) SyncMoveDir(kStopAngle);
}

void GameJoyUI::SetVisible_Impl(bool isVisible)
{
    if (!isVisible) ReleaseAtOnce(); // a hidden window gets no updates, and no touches
    UIBase::SetVisible_Impl(isVisible);
}

void GameJoyUI::ReleaseAtOnce()
{
    Reset();
    if (std::exchange(m_stick.hasStopped, false) || m_stick.IsDeflected()) SyncMoveDir(kStopAngle);
}

void GameJoyUI::Reset()
{
    if (m_stick.Reset()) SetCanvasSortingOrder(m_defaultSortingOrder);
}

void GameJoyUI::StopMoveJoy()
{
    m_stick.Interrupt();
    SyncMoveDir(kStopAngle);
}

void GameJoyUI::OnSelfHeroRelive()
{
    m_graphicRaycaster->SetEnabled(true);
    if (RaceData().GetControlType(-1) == BACT_BOT) return; // which a press on the stick would end
    // A thumb that has waited for this holds the area in which the dead look round.
    if (const UIDragScreen* screen = RaceUI<UIDragScreen>())
        host::EventSystem::MovePresses(screen->Area(), ChildOf(*gameObject, "FixTouchArea"));
}

void GameJoyUI::OnTaoLinMapUnitCanNotRelive(int seat, bool cannotRelive)
{
    const GeRaceData& race = RaceData();
    if (!race.IsPeachForrestMap() || race.IsWatching() || seat != race.GetLocalPlayerIndex()) return;
    cannotRelive ? Hide() : Show();
}

} // namespace zolt
