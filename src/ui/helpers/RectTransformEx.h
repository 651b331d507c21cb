#pragma once

#include "host/ui/RectTransform.h"

namespace zolt {

/// Measures rectangles of the UI, and shows and hides them by their scale, so that they stay active.
struct RectTransformEx
{
    /// The area between the lower left and the upper right corner.
    static Rect GetWorldRect(const host::RectTransform& rt);
    static Vector2 GetWorldCenterPos(const host::RectTransform& rt);
    /// Whether the point is in the rectangle, edges included.
    static bool IsPointHit(const host::RectTransform& rt, Vector2 point);

    // These do nothing for null.
    static void Show(host::RectTransform* rect) { UISetActive(rect, true); }
    static void Hide(host::RectTransform* rect) { UISetActive(rect, false); }
    static void UISetActive(host::RectTransform* rect, bool active);
    static bool UIIsActive(const host::RectTransform& rect);

    /// Whether a point in an ancestor's space is inside the child, without the upper and right edge. Throws
    /// if a node between them has no rectangle, or there is no such ancestor.
    static bool ChildRectTransformContainPoint(const host::RectTransform& ancestor,
                                               const host::RectTransform& child, Vector2 point);
    /// The anchored position at which the middle of `to` is on the middle of `from`.
    static Vector2 SwitchToRectTransform(const host::RectTransform& from, const host::RectTransform& to);
};

} // namespace zolt
