#include "controls/sticks/JoyStickPad.h"

#include "base/flow/Clock.h"
#include "ui/touch/EventTriggerListener.h"

namespace zolt {

void JoyStickPad::Describe(host::ComponentType& type)
{
    type.Add<&JoyStickPad::m_kBackStickObject>("base");
    type.Add<&JoyStickPad::m_kCenterStickObject>("knob");
    type.Add<&JoyStickPad::m_kArrowStickTransform>("arrow");
    type.Add<&JoyStickPad::m_kTouchAreaObject>("touchArea");
    type.Add<&JoyStickPad::m_kFixTouchAreaObject>("fixTouchArea");
}

void JoyStickPad::Init()
{
    m_stick.Reset();
    m_stick.Init({m_kBackStickObject, m_kCenterStickObject, m_kArrowStickTransform, m_kTouchAreaObject});
    for (const Ref<host::Node>& area : {m_kFixTouchAreaObject, m_kTouchAreaObject}) {
        EventTriggerListener& touches = EventTriggerListener::Get(*area);
        touches.onDown = bind<&JoyStickPad::OnJoyDown>(this);
        touches.onDrag = bind<&JoyStickPad::OnJoyDrag>(this);
        touches.onUp = bind<&JoyStickPad::OnJoyUp>(this);
    }
}

void JoyStickPad::Update()
{
    m_stick.PollGamepad();
    if (m_stick.IsDeflected()) SyncMoveDir(m_stick.turnAngle, Clock::deltaSeconds);
    if (std::exchange(m_stick.hasStopped, false)) SyncMoveDir(kStopAngle, 0);
}

/// There are no updates until the pad is shown again.
void JoyStickPad::OnDisable()
{
    Reset();
    if (std::exchange(m_stick.hasStopped, false) || m_stick.IsDeflected()) SyncMoveDir(kStopAngle, 0);
}

void JoyStickPad::OnJoyUp(host::PointerEvent& event)
{
    if (m_stick.IsHeldBy(event)) Reset();
}

Vector3 JoyStickPad::GetRightPosition(const host::PointerEvent& event) const
{
    const Vector2 point = m_stick.GetRightPosition(event.position);
    return {point.x, point.y, 0};
}

void JoyStickPad::SyncMoveDir(float angle, float seconds)
{
    if (angle == kStopAngle) return onJoyStickStop();
    onJoyStickMove(MoveStick::ToGround(angle), seconds);
}

} // namespace zolt
