#include "host/controls/Selectable.h"

#include "host/ui/Canvas.h"
#include "host/ui/EventSystem.h"

namespace zolt::host {

namespace {

std::vector<Selectable*> s_enabled;

Vector2 Towards(Direction direction)
{
    switch (direction) {
    case Direction::Left:
        return {-1, 0};
    case Direction::Right:
        return {1, 0};
    case Direction::Up:
        return {0, 1};
    case Direction::Down:
        return {0, -1};
    case Direction::None:
        break;
    }
    return {};
}

} // namespace

void Selectable::Describe(ComponentType& type)
{
    type.Add<&Selectable::m_isInteractable>("interactable").Add<&Selectable::target>("target");
    type.Add<&Selectable::pressedTint>("pressedTint").Add<&Selectable::disabledTint>("disabledTint");
    type.Add<&Selectable::navigates>("navigates").Add<&Selectable::pressedScale>("pressedScale");
}

void Selectable::SetInteractable(bool interactable)
{
    if (Change(m_isInteractable, interactable)) ShowState();
}

void Selectable::OnEnable()
{
    s_enabled.push_back(this);
    ShowState();
}

void Selectable::OnDisable()
{
    std::erase(s_enabled, this);
    SetPressed(false);
    if (EventSystem::Selected() == &Owner()) EventSystem::Select(nullptr);
}

void Selectable::OnPointerDown(PointerEvent& event)
{
    if (event.button != PointerButton::Primary || !CanBeUsed()) return;
    SetPressed(true);
    ShowState();
}

void Selectable::OnPointerUp(PointerEvent& event)
{
    if (event.button != PointerButton::Primary) return;
    SetPressed(false);
    ShowState();
}

void Selectable::SetPressed(bool pressed)
{
    if (!Change(m_isPressed, pressed) || pressedScale == 1) return;
    Node& node = Owner();
    if (pressed) {
        m_restingScale = node.LocalScale();
        node.SetLocalScale(m_restingScale * pressedScale);
    } else if (node.LocalScale() == m_restingScale * pressedScale) { // unless other code has changed it
        node.SetLocalScale(m_restingScale);
    }
}

void Selectable::OnMove(PointerEvent& event)
{
    if (Selectable* next = FindNeighbour(event.direction)) EventSystem::Select(&next->Owner());
}

/// The nearest control in this direction. Controls to the side of it count as farther away.
Selectable* Selectable::FindNeighbour(Direction direction) const
{
    if (!navigates) return nullptr;
    const Vector2 from = GetRect().ScreenBounds().Center();
    Selectable* nearest = nullptr;
    float best = 0;
    for (Selectable* other : s_enabled) {
        const Vector2 way = other->GetRect().ScreenBounds().Center() - from;
        const float ahead = Dot(way, Towards(direction));
        if (other == this || !other->m_isInteractable || !other->navigates || ahead <= 0) continue;
        const float nearness = ahead / Dot(way, way);
        if (nearness <= best || !Canvas::CanBeTouched(other->Owner())) continue;
        best = nearness;
        nearest = other;
    }
    return nearest;
}

void Selectable::ShowState()
{
    if (Graphic* picture = Picture())
        picture->tint = !m_isInteractable ? disabledTint : m_isPressed ? pressedTint : Color();
}

} // namespace zolt::host
