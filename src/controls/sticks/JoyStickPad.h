#pragma once

#include "base/HandlerList.h"
#include "controls/sticks/MoveStick.h"

namespace zolt {

/// The direction on the ground in radians, and the seconds of the frame.
using JoyStickMoveEvent = HandlerList<float, float>;

/// The stick as a component for windows of the scripts: it reports its direction in every frame.
/// UI/Kit/StickPad is a template with all its parts.
class JoyStickPad : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    Ref<host::Node> m_kBackStickObject, m_kCenterStickObject, m_kArrowStickTransform;
    Ref<host::Node> m_kTouchAreaObject, m_kFixTouchAreaObject;

    JoyStickMoveEvent onJoyStickMove;
    HandlerList<> onJoyStickStop;

    void OnStart() override { Init(); }
    void OnFrame() override { Update(); }
    void OnDisable() override;

    void Init();
    void Update();
    /// Releases the stick.
    void Reset() { m_stick.Reset(); }

    void OnJoyDown(host::PointerEvent& event) { m_stick.Press(event); }
    void OnJoyDrag(host::PointerEvent& event) { m_stick.Drag(event); }
    void OnJoyUp(host::PointerEvent& event);
    Vector3 GetRightPosition(const host::PointerEvent& event) const;
    void UpdateArrowPos(bool isShown) { m_stick.UpdateArrowPos(isShown); }

    /// Calls the events for one of the stick's angles, or for kStopAngle.
    void SyncMoveDir(float angle, float seconds);
    float GetTurnAngle() const { return m_stick.turnAngle; }
    /// Whether onJoyStickStop is due in the next frame.
    bool IsStop() const { return m_stick.hasStopped; }
    void StopMove(bool stops) { m_stick.hasStopped = stops; }
    /// Has no effect: the pad reports in every frame, whatever the last angle was.
    void SetLastSendAngle(float) {}

private:
    MoveStick m_stick;
};

} // namespace zolt
