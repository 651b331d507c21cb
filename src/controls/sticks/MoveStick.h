#pragma once

#include "host/ui/Graphic.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/RectTransform.h"

#include <ClientDLL.h>

#include <optional>

namespace zolt {

/// The value for no direction: the hero stops.
constexpr float kStopAngle = STOP_DIRECTION;

/// The stick that moves a hero, controlled by a finger or the gamepad: a base with a knob and an arrow. Its
/// angles are radians, anticlockwise from the top of the screen. The owner reads its state in every update.
class MoveStick
{
public:
    /// Knob and arrow must be children of the base. The knob's pivot must be in its middle.
    struct Parts
    {
        Ref<host::Node> base, knob, arrow;
        Ref<host::Node> touchArea; // the area in which a floating base stays
    };

    void Init(const Parts& parts);

    /// Returns false when another finger already holds the stick.
    bool Press(host::PointerEvent& event);
    void Drag(const host::PointerEvent& event);
    bool IsHeldBy(const host::PointerEvent& event) const { return m_pointer == event.id; }
    /// Releases the stick. Returns false when no finger held it.
    bool Reset();
    void PollGamepad();
    /// The stick counts as centred until it is moved again.
    void Interrupt()
    {
        m_isFingerOut = m_isKeyDown = false;
        m_finger = {};
    }

    bool IsPress() const { return m_pointer.has_value(); }
    /// Whether the finger has left the dead zone.
    bool IsStartJoystick() const { return m_isFingerOut; }
    bool IsDeflected() const { return m_isFingerOut || m_isKeyDown; }

    /// The position of a floating base for a touch.
    Vector2 GetRightPosition(Vector2 touch) const;
    void UpdateArrowPos(bool isShown);

    /// Converts one of the stick's angles into a direction on the ground.
    static float ToGround(float angle);

    float turnAngle = 0;
    // Set when the stick starts and stops; the owner clears them
    bool hasStarted = false;
    bool hasStopped = false;

private:
    Vector2 Center() const;
    float Radius() const;
    void MoveKnob(Vector2 offset);

    Parts m_parts;
    Vector2 m_home;   // the original position of the base
    Vector2 m_knob;   // from the middle of the base, in pixels
    Vector2 m_finger; // the knob's place while no key is down
    std::optional<int> m_pointer;
    bool m_isFingerOut = false;
    bool m_isKeyDown = false;
};

} // namespace zolt
