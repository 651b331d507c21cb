#include "controls/sticks/MoveStick.h"

#include "controls/sticks/XiaoJiInput.h"
#include "feed/model/MatchFacts.h"
#include "host/system/Gamepad.h"

#include <numbers>

namespace zolt {

namespace {

constexpr float kDeadZone = 10; // pixels
constexpr float kRestingAlpha = 0.3f;
constexpr int kFloating = 1; // the value of the player's setting for a floating base
constexpr float kQuarterTurn = std::numbers::pi_v<float> / 2;

host::RectTransform& RectOf(const Ref<host::Node>& node) { return node->GetOrAdd<host::RectTransform>(); }
void MoveTo(host::Node& node, Vector2 point) { node.SetPosition({point.x, point.y, node.Position().z}); }

/// Clamps a value. If the limits overlap, the lower one wins.
float Limit(float value, float least, float most) { return std::max(std::min(value, most), least); }

} // namespace

void MoveStick::Init(const Parts& parts)
{
    m_parts = parts;
    m_home = RectOf(parts.base).AnchoredPosition();
    parts.arrow->SetActive(false);
    MoveKnob({});
}

bool MoveStick::Press(host::PointerEvent& event)
{
    if (IsPress()) return false;
    event.usesDragThreshold = false; // the stick has its own dead zone
    if (GlobalData().GetSettingSetJoyStic() == kFloating)
        MoveTo(*m_parts.base, GetRightPosition(event.position));
    m_pointer = event.id;
    Drag(event);
    return true;
}

void MoveStick::Drag(const host::PointerEvent& event)
{
    if (!IsHeldBy(event)) return;
    const Vector2 offset = event.position - Center();
    m_finger = Length(offset) > Radius() ? Normalized(offset) * Radius() : offset;
    MoveKnob(m_finger);

    const bool wasOut = std::exchange(m_isFingerOut, Length(offset) >= kDeadZone);
    if (!m_isFingerOut) hasStopped = true;
    if (m_isFingerOut && !wasOut) hasStarted = true;
    UpdateArrowPos(m_isFingerOut);
}

bool MoveStick::Reset()
{
    if (!std::exchange(m_pointer, std::nullopt)) return false;
    m_isFingerOut = false;
    m_finger = {};
    hasStopped = true;
    if (!m_parts.base) return true;
    RectOf(m_parts.base).SetAnchoredPosition(m_home);
    MoveKnob({});
    UpdateArrowPos(false);
    return true;
}

void MoveStick::PollGamepad()
{
    // An unplugged gamepad counts as released.
    const Vector2 push =
        XiaoJiInput::Instance().bIsXiaoJiActive() ? host::Gamepad::Instance().LeftStick() : Vector2();
    const bool wasDown = std::exchange(m_isKeyDown, push != Vector2());
    if (!m_isKeyDown && !wasDown) return;

    if (!wasDown) hasStarted = true;
    if (!m_isKeyDown) hasStopped = true;
    MoveKnob(m_isKeyDown ? Normalized(push) * Radius() : m_finger);
    UpdateArrowPos(IsDeflected());
}

Vector2 MoveStick::GetRightPosition(Vector2 touch) const
{
    const Rect& area = RectOf(m_parts.touchArea).ScreenBounds();
    const Vector2 half = RectOf(m_parts.base).ScreenBounds().Size() / 2;
    return {Limit(touch.x, area.x + half.x, area.XMax() - half.x),
            Limit(touch.y, area.y + half.y, area.YMax() - half.y)};
}

void MoveStick::UpdateArrowPos(bool isShown)
{
    if (m_parts.arrow->IsActive() != isShown) {
        m_parts.arrow->SetActive(isShown);
        host::Graphic& base = need(m_parts.base->Get<host::Graphic>(), "image of a stick");
        Color color = base.GetColor();
        color.a = isShown ? 1 : kRestingAlpha;
        base.SetColor(color);
        need(m_parts.knob->Get<host::Graphic>(), "image of a knob").SetColor(color);
    }
    if (!isShown || m_knob == Vector2()) return;

    turnAngle = std::atan2(-m_knob.x, m_knob.y);
    if (turnAngle < 0) turnAngle += 4 * kQuarterTurn;
    const Vector2 center = Center();
    const float turn = turnAngle * kDegreesPerRadian - m_parts.arrow->LocalDegrees().z;
    m_parts.arrow->RotateAround({center.x, center.y, m_parts.arrow->Position().z}, {0, 0, 1}, turn);
}

float MoveStick::ToGround(float angle) { return angle + kQuarterTurn + RaceData().GetRaceRollCameraDegree(); }

Vector2 MoveStick::Center() const { return RectOf(m_parts.base).ScreenBounds().Center(); }

float MoveStick::Radius() const
{
    return (RectOf(m_parts.base).ScreenBounds().width - RectOf(m_parts.knob).ScreenBounds().width) / 2;
}

void MoveStick::MoveKnob(Vector2 offset)
{
    m_knob = offset;
    MoveTo(*m_parts.knob, Center() + offset);
}

} // namespace zolt
