#pragma once

#include "controls/sticks/MoveStick.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The window with the stick that moves the player's hero. A constant direction is sent ten times a second, a
/// changed one with the next update.
class GameJoyUI : public UIBase
{
public:
    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float milliseconds) override;
    void OnFocus(bool isFocus) override;
    void OnEndReLink() override;
    void OnSortingOrder(int sortingOrder) override { m_defaultSortingOrder = sortingOrder; }
    void SetVisible_Impl(bool isVisible) override;

    /// Releases the stick.
    void Reset();
    void StopMove(bool stops) { m_stick.hasStopped = stops; }
    /// Sends one of the stick's angles, or kStopAngle.
    void SyncMoveDir(float angle);

    const MoveStick& Stick() const { return m_stick; }
    float GetLastSendAngle() const { return m_lastSendAngle; }

private:
    struct View : UIView
    {
        Ref<host::Node> base = Child("BackStick");
        Ref<host::Node> knob = Child("BackStick/CenterStick");
        Ref<host::Node> arrow = Child("BackStick/ArrowStick");
        Ref<host::Node> touchArea = Child("TouchArea");
        Ref<host::Node> fixTouchArea = Child("FixTouchArea");
    };

    void OnJoyDown(host::PointerEvent& event);
    void OnJoyDrag(host::PointerEvent& event) { m_stick.Drag(event); }
    void OnJoyUp(host::PointerEvent& event);

    void ReleaseAtOnce();
    void ResetLastSendJoyTime() { m_sendTime = kLongAgo; }
    void StopMoveJoy();
    void OnSelfHeroDeadTime() { m_graphicRaycaster->SetEnabled(false); }
    void OnSelfHeroRelive();
    void OnTaoLinMapUnitCanNotRelive(int seat, bool cannotRelive);

    static constexpr double kLongAgo = -500;

    MoveStick m_stick;
    double m_sendTime = 0; // seconds
    float m_lastSendAngle = 0;
    int m_defaultSortingOrder = 0;
};

} // namespace zolt
