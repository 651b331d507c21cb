#pragma once

#include "base/HandlerList.h"
#include "host/ui/PointerEvent.h"
#include "host/ui/UiComponent.h"

#include <span>
#include <string_view>

namespace zolt::host {

/// Moves its content with the finger, and lets it slow down by itself after the finger has lifted.
class ScrollView : public UiComponent,
                   public PotentialDragHandler,
                   public BeginDragHandler,
                   public DragHandler,
                   public EndDragHandler,
                   public ScrollHandler
{
public:
    enum class Movement
    {
        Elastic, // can be pulled past its end, and comes back
        Clamped  // stops at its end
    };

    static void Describe(ComponentType& type);

    Ref<RectTransform> content;
    Ref<RectTransform> viewport; // the visible area; this component's own rectangle when null
    bool horizontal = true;
    bool vertical = true;
    Movement movement = Movement::Elastic;
    bool inertia = true;
    float slowdown = 0.135f;  // the share of the speed that is left after a second
    float returnTime = 0.1f;  // seconds for most of the way back from past the end
    float wheelDistance = 40; // for one notch of the wheel

    Vector2 velocity; // units a second

    /// The part of the content that is in view: 0 is its left or lower end, 1 its right or upper end.
    float Position(Axis axis) const;
    void SetPosition(Axis axis, float share);
    /// The share of the content that is in view, up to 1.
    float VisibleShare(Axis axis) const;

    /// Called with both positions in each frame in which the content has moved.
    HandlerList<Vector2> onValueChanged;

    // Overriding functions must call these.
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override;
    void OnPotentialDrag(PointerEvent&) override { velocity = {}; }
    void OnBeginDrag(PointerEvent& event) override;
    void OnDrag(PointerEvent& event) override;
    void OnEndDrag(PointerEvent& event) override;
    void OnScroll(PointerEvent& event) override;

protected:
    const RectTransform& View() const { return viewport ? *viewport : GetRect(); }
    /// Moves the content without an effect on the drag or the speed.
    void ShiftContent(Vector2 way);

private:
    struct Span;

    bool Moves(Axis axis) const { return axis == Axis::Horizontal ? horizontal : vertical; }
    Span SpanOf(const RectTransform& rect, Axis axis) const;
    float WayBack(Axis axis) const;
    void MoveContentTo(Vector2 position);

    bool m_isDragged = false;
    Vector2 m_pointerStart;
    Vector2 m_contentStart;
    Vector2 m_lastPosition;
};
std::span<const std::string_view> NamesOf(ScrollView::Movement);

} // namespace zolt::host
