#include "host/controls/ScrollView.h"

#include "base/flow/Clock.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

/// The lower and upper end of a rectangle on one axis, in the content's units.
struct ScrollView::Span
{
    float low, high;

    float Length() const { return high - low; }
};

std::span<const std::string_view> NamesOf(ScrollView::Movement)
{
    static constexpr std::string_view kNames[] = {"Elastic", "Clamped"};
    return kNames;
}

void ScrollView::Describe(ComponentType& type)
{
    type.Add<&ScrollView::content>("content").Add<&ScrollView::viewport>("viewport");
    type.Add<&ScrollView::horizontal>("horizontal").Add<&ScrollView::vertical>("vertical");
    type.Add<&ScrollView::movement>("movement").Add<&ScrollView::inertia>("inertia");
    type.Add<&ScrollView::slowdown>("slowdown").Add<&ScrollView::returnTime>("returnTime");
    type.Add<&ScrollView::wheelDistance>("wheelDistance");
}

ScrollView::Span ScrollView::SpanOf(const RectTransform& rect, Axis axis) const
{
    const Rect bounds = rect.ScreenBounds();
    const float pixels = Along(View().ScreenBounds().Size(), axis);
    const float unitsPerPixel = pixels > 0 ? Along(View().Size(), axis) / pixels : 1;
    const float low = axis == Axis::Horizontal ? bounds.x : bounds.y;
    return {low * unitsPerPixel, (low + Along(bounds.Size(), axis)) * unitsPerPixel};
}

/// How far the content must move to fill the view again. A content smaller than the view is placed by its
/// pivot.
float ScrollView::WayBack(Axis axis) const
{
    const Span all = SpanOf(*content, axis);
    const Span view = SpanOf(View(), axis);
    const float spare = view.Length() - all.Length();
    const float back = spare > 0 ? view.low + spare * Along(content->Pivot(), axis) - all.low
                                 : std::min(view.low - all.low, 0.0f) + std::max(view.high - all.high, 0.0f);
    return std::abs(back) < 0.01f ? 0 : back; // not more than a rounding error
}

float ScrollView::Position(Axis axis) const
{
    if (!content) return 0;
    const Span all = SpanOf(*content, axis);
    const Span view = SpanOf(View(), axis);
    const float hidden = all.Length() - view.Length();
    return hidden > 0 ? (view.low - all.low) / hidden : view.low > all.low ? 1.0f : 0.0f;
}

void ScrollView::SetPosition(Axis axis, float share)
{
    if (!content) return;
    const Span all = SpanOf(*content, axis);
    const Span view = SpanOf(View(), axis);
    Vector2 position = content->AnchoredPosition();
    Along(position, axis) += view.low - all.low - share * (all.Length() - view.Length());
    content->SetAnchoredPosition(position);
}

float ScrollView::VisibleShare(Axis axis) const
{
    if (!content) return 1;
    const float all = SpanOf(*content, axis).Length();
    return all > 0 ? std::min(SpanOf(View(), axis).Length() / all, 1.0f) : 1;
}

void ScrollView::ShiftContent(Vector2 way)
{
    content->SetAnchoredPosition(content->AnchoredPosition() + way);
    m_contentStart += way;
    m_lastPosition += way;
}

void ScrollView::MoveContentTo(Vector2 position)
{
    const Vector2 before = content->AnchoredPosition();
    content->SetAnchoredPosition({horizontal ? position.x : before.x, vertical ? position.y : before.y});
}

void ScrollView::OnEnable()
{
    if (content) m_lastPosition = content->AnchoredPosition();
}

void ScrollView::OnDisable()
{
    m_isDragged = false;
    velocity = {};
}

void ScrollView::OnBeginDrag(PointerEvent& event)
{
    if (event.button != PointerButton::Primary || !content) return;
    m_isDragged = true;
    m_pointerStart = View().ScreenToLocal(event.position).value_or(Vector2());
    m_contentStart = content->AnchoredPosition();
}

void ScrollView::OnDrag(PointerEvent& event)
{
    const auto pointer = View().ScreenToLocal(event.position);
    if (!m_isDragged || !pointer || !content) return;
    MoveContentTo(m_contentStart + *pointer - m_pointerStart);
    Vector2 position = content->AnchoredPosition();
    for (const Axis axis : kBothAxes) {
        const float back = Moves(axis) ? WayBack(axis) : 0;
        const float room = Along(View().Size(), axis);
        // The further the content is pulled past its end, the less it follows, and never by more than the
        // view.
        const float allowed =
            movement == Movement::Elastic && room > 0 ? back / (1 + std::abs(back) / room) : 0;
        Along(position, axis) += back - allowed;
    }
    MoveContentTo(position);
}

void ScrollView::OnEndDrag(PointerEvent& event)
{
    if (event.button == PointerButton::Primary) m_isDragged = false;
}

void ScrollView::OnScroll(PointerEvent& event)
{
    if (!content) return;
    // One wheel scrolls vertical and horizontal lists; turned up it shows what is further up or left.
    const Vector2 way =
        vertical ? Vector2{-event.scroll.x, -event.scroll.y} : Vector2{event.scroll.y - event.scroll.x, 0};
    MoveContentTo(content->AnchoredPosition() + way * wheelDistance);
    const Vector2 back{horizontal ? WayBack(Axis::Horizontal) : 0, vertical ? WayBack(Axis::Vertical) : 0};
    MoveContentTo(content->AnchoredPosition() + back);
}

void ScrollView::OnLateFrame()
{
    const float seconds = Clock::realDeltaSeconds;
    if (!content || seconds <= 0) return;
    Vector2 position = content->AnchoredPosition();
    for (const Axis axis : kBothAxes) {
        if (!Moves(axis)) continue;
        float& speed = Along(velocity, axis);
        float& place = Along(position, axis);
        if (m_isDragged) {
            const float now = (place - Along(m_lastPosition, axis)) / seconds;
            speed = inertia ? std::lerp(speed, now, std::min(seconds * 10, 1.0f)) : 0;
            continue;
        }
        const float back = WayBack(axis);
        if (movement == Movement::Clamped && back != 0) speed = 0;
        speed *= std::pow(slowdown, seconds);
        const float eased =
            returnTime > 0 && movement == Movement::Elastic ? std::exp(-3 * seconds / returnTime) : 0;
        if (back != 0) speed *= eased;
        if (std::abs(speed) < 1) speed = 0;
        place += speed * seconds + (std::abs(back) < 0.1f ? back : back * (1 - eased));
    }
    if (!m_isDragged) MoveContentTo(position);
    position = content->AnchoredPosition();
    if (position == m_lastPosition) return;
    m_lastPosition = position;
    onValueChanged({Position(Axis::Horizontal), Position(Axis::Vertical)});
}

} // namespace zolt::host
