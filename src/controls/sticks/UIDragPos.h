#pragma once

#include "host/ui/PointerEvent.h"

#include <optional>

namespace zolt {

/// The area in which a drag moves the camera. It raises events that the minimap handles. While the hero is
/// dead, a tap moves the camera to the next hero of the team.
class UIDragPos : public host::Component
{
public:
    void OnCreate() override;
    void OnFrame() override;
    void OnDisable() override;

    /// Centimetres per pixel.
    float GetScreenToWorldPos() const { return m_screenToWorld; }
    void SetDragMovePos(float factor) { m_screenToWorld = factor; }

    void ChangePlayerCamera();
    /// Resets the watched hero, so that the next tap starts with the nearest one.
    void OnResetIndex();

private:
    struct Drag
    {
        int pointer = 0;
        Vector2 begin;      // on the screen
        Vector2 beginFocus; // on the ground
        bool rests = false; // the camera has stopped following
    };

    void OnClick(host::PointerEvent& event);
    void OnClickEndPoint(host::PointerEvent& event);
    void OnScreenDragBegin(host::PointerEvent& event);
    void OnDragScreen(host::PointerEvent& event);
    void OnScreenDragEnd(host::PointerEvent& event);

    float m_screenToWorld = 1;
    std::optional<Drag> m_drag;
    Vector2 m_lastPoint;
    Vector2 m_lastFocus;
    int m_lastFocusTime = 0;
    Vector2 m_pressPoint;
    int m_pressTime = 0;
    int m_watchedSeat = -1;
};

} // namespace zolt
