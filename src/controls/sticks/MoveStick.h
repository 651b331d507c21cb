#pragma once

#include "host/ui/Graphic.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/RectTransform.h"

#include <ClientDLL.h>

#include <optional>

namespace zolt {

/// In place of a direction: stand still.
constexpr float kStopAngle = STOP_DIRECTION;

/// The stick that a hero is walked with, by a finger or the gamepad: a base with a knob and an arrow. Its
/// angles are radians, anticlockwise from the screen's up. Its owner asks it where it points.
class MoveStick
{
public:
    /// Knob and arrow are children of the base, with their pivots in its middle.
    struct Parts
    {
        Ref<host::Node> base, knob, arrow;
        Ref<host::Node> touchArea; // in which a floating base stays
    };

    void Init(const Parts& parts);

    /// False when a finger holds it already.
    bool Press(const host::PointerEvent& event);
    void Drag(const host::PointerEvent& event);
    bool IsHeldBy(const host::PointerEvent& event) const { return m_pointer == event.id; }
    /// Lets the finger go. False when there was none.
    bool Reset();
    void PollGamepad();
    /// Counts as at rest until it is moved again.
    void Interrupt() { m_isFingerOut = m_isKeyDown = false; }

    bool IsPress() const { return m_pointer.has_value(); }
    /// The finger has left the dead zone.
    bool IsStartJoystick() const { return m_isFingerOut; }
    bool IsDeflected() const { return m_isFingerOut || m_isKeyDown; }

    /// Where a floating base goes for a touch.
    Vector2 GetRightPosition(Vector2 touch) const;
    void UpdateArrowPos(bool isShown);

    /// The direction on the ground for one of its angles.
    static float ToGround(float angle);

    float turnAngle = 0;
    // What has happened since the owner last cleared them
    bool hasStarted = false;
    bool hasStopped = false;

private:
    Vector2 Center() const;
    float Radius() const;
    void MoveKnob(Vector2 offset);

    Parts m_parts;
    Vector2 m_home; // of the base
    Vector2 m_knob; // from the middle of the base, in pixels
    std::optional<int> m_pointer;
    bool m_isFingerOut = false;
    bool m_isKeyDown = false;
};

} // namespace zolt
