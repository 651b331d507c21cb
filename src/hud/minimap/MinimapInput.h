#pragma once

#include "core/events/Subscriptions.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/RectTransform.h"
#include "hud/minimap/MinimapGeometry.h"
#include "match/camera/CameraCommands.h"
#include "match/dispatch/TeamSignal.h"
#include "ui/windows/UIView.h"

namespace zolt {

class UIMinimap;

enum class ClickMode
{
    Normal,
    Signal
};

/// Handles touches on the minimap: on the small map they move the camera, on the big one they send signals to
/// the team or aim a skill. Also moves the mark of the camera's focus. Points of the ground are metres.
class MinimapInput : public Living
{
public:
    MinimapInput(UIMinimap& window, const MinimapGeometry& geometry) : m_window(window), m_geometry(geometry)
    {
    }
    void Init(host::Node& window);
    /// The argument is the time since the last update in milliseconds.
    void Update(float deltaTime);

    // These move the camera from the hero to a point, move that point, and move the camera back.
    void OnMoveBegin(float x, float y);
    void SetCameraFocus(float x, float y);
    void SetCameraFocus(const host::PointerEvent& event);
    void DragEndMoveMap();
    // The same in logic centimetres
    void DragBeginMoveMap(float x, float y) { OnMoveBegin(x / 100, y / 100); }
    void DragMoveMap(float x, float y) { SetCameraFocus(x / 100, y / 100); }

    // The mark of the focus
    void PlaceAnew();
    void ShowSignal(Vector2 boxPoint)
    {
        PutOnMap(m_view.selectImage->Owner(), boxPoint + Vector2{0, MinimapGeometry::kHeight});
    }
    void UpdateSeleteImage(Vector2 boxPoint) { ShowSignal(LimitPos(boxPoint)); }
    Vector2 LimitPos(Vector2 boxPoint) const
    {
        return m_geometry.LimitPos(boxPoint, m_view.selectImage->Size());
    }

    const host::RectTransform& MapBox() const { return *m_view.mapBoxRect; }

    // Touches on the picture
    void OnPointerDown_MapImage(host::PointerEvent& event);
    void OnMapImageDrag(host::PointerEvent& event);
    void OnPointerUp_MapImage(host::PointerEvent& event);
    void OnClick_MapImage(host::Node& go, host::PointerEvent& event);
    void OnClickIcon(host::Node& go);
    void OnClck_BtnSignal() { m_clickMode = ClickMode::Signal; }

private:
    struct View : UIView
    {
        Ref<host::RectTransform> mapBoxRect = Child("MapBox");
        Ref<host::Node> jumpMapImage = Child("MapBox/JumpImage");
        Ref<host::RectTransform> selectImage = Child("MonsterNode/SelectImage");
    };

    Vector2 BoxPointOf(const host::PointerEvent& event) const;
    Vector2 GroundOf(const host::PointerEvent& event) const;
    bool IsOnMap(const host::PointerEvent& event) const;
    void ClearWatchPoint();
    void Signal(SignalMessageType kind, int target, Vector2 logicPoint);

    UIMinimap& m_window;
    const MinimapGeometry& m_geometry;
    View m_view;
    const std::shared_ptr<CameraBindPosition> m_bindPos = std::make_shared<CameraBindPosition>();
    ClickMode m_clickMode = ClickMode::Normal;

    bool m_isClicked = false;
    bool m_isStaying = false; // the finger rests, so small movements don't count
    int m_lastStayTime = 0;
    Vector2 m_lastFocus, m_lastDrag, m_lastWatchPoint;
    float m_waitForNextSignal = 0; // milliseconds
    Subscriptions m_events;
};

} // namespace zolt
