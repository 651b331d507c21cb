#include "host/controls/ScrollBar.h"

#include "host/controls/Slider.h"

#include <algorithm>

namespace zolt::host {

void ScrollBar::Describe(ComponentType& type)
{
    type.Add<&ScrollBar::view>("view").Add<&ScrollBar::handle>("handle");
    type.Add<&ScrollBar::isVertical>("isVertical");
}

/// Where the handle begins, as a share of its track.
float ScrollBar::Start() const
{
    return std::clamp(view->Position(GetAxis()), 0.0f, 1.0f) * (1 - view->VisibleShare(GetAxis()));
}

std::optional<float> ScrollBar::ShareAt(const PointerEvent& event) const
{
    const Node* track = handle && view ? handle->Owner().Parent() : nullptr;
    if (!track || !track->GetRect() || event.button != PointerButton::Primary) return {};
    const Slider::Towards towards = isVertical ? Slider::Towards::Top : Slider::Towards::Right;
    return Slider::ShareAt(*track->GetRect(), towards, event.position);
}

void ScrollBar::OnLateFrame()
{
    if (view && handle)
        Slider::ShowPart(*handle, GetAxis(), Start(), Start() + view->VisibleShare(GetAxis()));
}

void ScrollBar::OnPointerDown(PointerEvent& event)
{
    const std::optional<float> share = ShareAt(event);
    if (!share) return;
    const float length = view->VisibleShare(GetAxis());
    m_grip = *share - Start();
    if (m_grip < 0 || m_grip > length) m_grip = length / 2; // the middle of the handle moves to the finger
    OnDrag(event);
}

void ScrollBar::OnDrag(PointerEvent& event)
{
    const std::optional<float> share = ShareAt(event);
    if (!share) return;
    const float hidden = 1 - view->VisibleShare(GetAxis());
    if (hidden > 0) view->SetPosition(GetAxis(), std::clamp((*share - m_grip) / hidden, 0.0f, 1.0f));
}

} // namespace zolt::host
