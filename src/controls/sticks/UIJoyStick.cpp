#include "controls/sticks/UIJoyStick.h"

#include "base/flow/Clock.h"
#include "base/math/SmoothDamp.h"
#include "host/ui/Canvas.h"
#include "ui/windows/UIConfig.h"
#include "ui/windows/UIManager.h"
#include "ui/windows/UIView.h"

namespace zolt {

namespace {

/// Limits the centre along one axis of the screen, in pixels.
float KeepOnScreen(float center, float radius, int screen, int margin)
{
    if (center + radius > static_cast<float>(screen)) center = static_cast<float>(screen - margin) - radius;
    return center - radius < 0 ? radius + static_cast<float>(margin) : center;
}

} // namespace

void UIJoyStick::InitUI() { m_stick = &ChildOf(Owner(), "stick"); }

void UIJoyStick::InitState()
{
    SetStickLocalPosition({});
    IsDrag = false;
    m_direction = {};
    m_radians = 0;
    m_radius = Owner().GetOrAdd<host::RectTransform>().Size().x / 2;
    SetActive(false);
}

void UIJoyStick::RigisterJoyStickHandler(const Listener& onBegin, const Listener& onDrag,
                                         const Listener& onEnd, const Listener& onHide)
{
    m_onBeginDrag.Add(onBegin);
    m_onDrag.Add(onDrag);
    m_onEndDrag.Add(onEnd);
    m_onHide.Add(onHide);
}

void UIJoyStick::UnRigisterJoyStickHandler(const Listener& onBegin, const Listener& onDrag,
                                           const Listener& onEnd, const Listener& onHide)
{
    m_onBeginDrag.Remove(onBegin);
    m_onDrag.Remove(onDrag);
    m_onEndDrag.Remove(onEnd);
    m_onHide.Remove(onHide);
}

void UIJoyStick::Show(IJoyStickOperate& button, LifeId life)
{
    IsShow = true;
    SetActive(true);
    m_operate = &button;
    m_operateLife = life;
    SetPosition(need(button.GetRectTransform(), "rectangle of a button").ScreenBounds().Center());
}

void UIJoyStick::Hide()
{
    m_onHide({});
    m_distance = m_radians = 0;
    m_direction = {};
    IsShow = false;
    SetStickLocalPosition({});
    SetActive(false);
    if (IJoyStickOperate* button = Operate()) button->JoyStickCancelOperate();
}

void UIJoyStick::SetPosition(Vector2 point)
{
    const UIManager& ui = UIManager::Instance();
    const UIConfig& config = UIConfig::Instance();
    const float radius = m_radius * ScaleFactor();
    Owner().SetPosition({KeepOnScreen(point.x, radius, ui.ScreenWidth(), config.UISkillJoyStickXOffsetPixel),
                         KeepOnScreen(point.y, radius, ui.ScreenHeight(), config.UISkillJoyStickYOffsetPixel),
                         0});
}

void UIJoyStick::SetStickLocalPosition(Vector2 position)
{
    if (m_stick) m_stick->SetLocalPosition({position.x, position.y, 0});
}

void UIJoyStick::OnBeginDrag(const host::PointerEvent& event)
{
    IsShow = IsDrag = true;
    m_beginDragPos = event.pressPosition; // at the screen's edge the stick lies away from it
    m_direction = {};
    m_radians = 0;
    Tell(m_onBeginDrag, event);
}

void UIJoyStick::OnDrag(const host::PointerEvent& event)
{
    const Vector2 offset = (event.position - m_beginDragPos) / ScaleFactor();
    IsDrag = Length(offset) >= 0.01f;
    m_distance = IsDrag ? std::min(Length(offset), m_radius) : 0;
    if (!IsDrag) return;

    const float smoothTime = UIConfig::Instance().UISkillJoyStickSmoothTime;
    float velocity = 0;
    m_direction.x = SmoothDamp(m_direction.x, offset.x, velocity, smoothTime, Clock::deltaSeconds);
    m_direction.y = SmoothDamp(m_direction.y, offset.y, velocity, smoothTime, Clock::deltaSeconds);
    m_radians = std::atan2(m_direction.y, m_direction.x);
    SetStickLocalPosition(Normalized(m_direction) * m_distance);
    Tell(m_onDrag, event);
}

void UIJoyStick::OnEndDrag(const host::PointerEvent& event) { Tell(m_onEndDrag, event); }

float UIJoyStick::ScaleFactor() const
{
    const host::Canvas* canvas = Owner().GetInParents<host::Canvas>();
    return canvas ? canvas->ScaleFactor() : 1;
}

void UIJoyStick::Tell(UISkillJoyStickEvent& listeners, const host::PointerEvent& event)
{
    listeners({Normalized(m_direction), &event, Operate()});
}

} // namespace zolt
