#include "host/controls/Slider.h"

#include "base/math/Numbers.h"
#include "host/ui/Image.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

RectTransform* TrackOf(const Ref<RectTransform>& part)
{
    const Node* parent = part ? part->Owner().Parent() : nullptr;
    return parent ? parent->GetRect() : nullptr;
}

} // namespace

std::span<const std::string_view> NamesOf(Slider::Towards)
{
    static constexpr std::string_view kNames[] = {"Right", "Left", "Top", "Bottom"};
    return kNames;
}

void Slider::Describe(ComponentType& type)
{
    Selectable::Describe(type);
    type.Add<&Slider::m_minValue>("minValue").Add<&Slider::m_maxValue>("maxValue");
    type.Add<&Slider::m_value>("value").Add<&Slider::m_hasWholeNumbers>("wholeNumbers");
    type.Add<&Slider::m_towards>("towards").Add<&Slider::fill>("fill").Add<&Slider::handle>("handle");
}

void Slider::SetRange(float minValue, float maxValue)
{
    m_minValue = minValue;
    m_maxValue = maxValue;
    Set(m_value, true);
    ShowValue();
}

void Slider::SetWholeNumbers(bool whole)
{
    m_hasWholeNumbers = whole;
    Set(m_value, true);
}

void Slider::SetTowards(Towards towards)
{
    m_towards = towards;
    ShowValue();
}

float Slider::Allowed(float value) const
{
    value = std::max(m_minValue, std::min(value, m_maxValue));
    return m_hasWholeNumbers ? std::nearbyint(value) : value;
}

void Slider::Set(float value, bool tellListeners)
{
    if (!Change(m_value, Allowed(value))) return;
    ShowValue();
    if (tellListeners) onValueChanged(m_value);
}

float Slider::ShareOf(float value) const
{
    return std::clamp(ratio(value - m_minValue, m_maxValue - m_minValue), 0.0f, 1.0f);
}

void Slider::OnEnable()
{
    Selectable::OnEnable();
    Set(m_value, false);
    ShowValue();
}

void Slider::ShowValue()
{
    // A part that contains the slider would resize it, and this function would be called again without end.
    const auto isPart = [this](const Ref<RectTransform>& part) {
        return part && !Owner().IsChildOf(part->Owner());
    };
    if (isPart(fill)) ShowFill(*fill, m_towards, Share());
    if (isPart(handle)) ShowHandle(*handle, m_towards, Share());
}

void Slider::OnPointerDown(PointerEvent& event)
{
    if (event.button != PointerButton::Primary || !CanBeUsed()) return;
    Selectable::OnPointerDown(event);
    const bool isOnHandle = handle && handle->ContainsScreenPoint(event.position);
    m_grip = isOnHandle ? ShareAt(event).value_or(0) - Share() : 0;
    if (!isOnHandle) Follow(event);
}

void Slider::OnDrag(PointerEvent& event)
{
    if (event.button == PointerButton::Primary && CanBeUsed()) Follow(event);
}

std::optional<float> Slider::ShareAt(const PointerEvent& event) const
{
    const RectTransform* track = TrackOf(handle) ? TrackOf(handle) : TrackOf(fill);
    if (!track) return {};
    return ShareAt(*track, m_towards, event.position);
}

void Slider::Follow(const PointerEvent& event)
{
    if (const auto share = ShareAt(event)) SetShare(std::clamp(*share - m_grip, 0.0f, 1.0f));
}

bool Slider::IsAlong(Direction direction) const
{
    if (AxisOf(m_towards) == Axis::Horizontal)
        return direction == Direction::Left || direction == Direction::Right;
    return direction == Direction::Up || direction == Direction::Down;
}

void Slider::OnMove(PointerEvent& event)
{
    if (!IsAlong(event.direction) || !CanBeUsed()) return Selectable::OnMove(event);
    const bool isUpwards = event.direction == Direction::Right || event.direction == Direction::Up;
    const float step = m_hasWholeNumbers ? 1 : (m_maxValue - m_minValue) * 0.1f;
    SetValue(m_value + (isUpwards != IsReversed(m_towards) ? step : -step));
}

Axis Slider::AxisOf(Towards towards)
{
    return towards == Towards::Right || towards == Towards::Left ? Axis::Horizontal : Axis::Vertical;
}

void Slider::ShowPart(RectTransform& part, Axis axis, float low, float high)
{
    Vector2 anchorMin{0, 0};
    Vector2 anchorMax{1, 1};
    Along(anchorMin, axis) = low;
    Along(anchorMax, axis) = high;
    part.SetAnchorMin(anchorMin);
    part.SetAnchorMax(anchorMax);
}

void Slider::ShowFill(RectTransform& fill, Towards towards, float share)
{
    Image* image = fill.Owner().Get<Image>();
    const bool fillsItself = image && image->GetStyle() == Image::Style::Filled;
    if (fillsItself) image->SetFillAmount(share);
    const float length = fillsItself ? 1 : share;
    if (IsReversed(towards))
        ShowPart(fill, AxisOf(towards), 1 - length, 1);
    else
        ShowPart(fill, AxisOf(towards), 0, length);
}

void Slider::ShowHandle(RectTransform& handle, Towards towards, float share)
{
    const float place = IsReversed(towards) ? 1 - share : share;
    ShowPart(handle, AxisOf(towards), place, place);
}

std::optional<float> Slider::ShareAt(const RectTransform& track, Towards towards, Vector2 screenPoint)
{
    const Axis axis = AxisOf(towards);
    const std::optional<Vector2> point = track.ScreenToLocal(screenPoint);
    const Rect& rect = track.LocalRect();
    if (!point || Along(rect.Size(), axis) <= 0) return {};
    const float share = Along(*point - Vector2{rect.x, rect.y}, axis) / Along(rect.Size(), axis);
    return IsReversed(towards) ? 1 - share : share;
}

} // namespace zolt::host
