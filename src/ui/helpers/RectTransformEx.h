#pragma once

#include "host/ui/RectTransform.h"

namespace zolt {

/// Measures rectangles of the UI, and shows and hides them by their scale, which leaves them active.
struct RectTransformEx
{
    /// Between the lower left and the upper right corner.
    static Rect GetWorldRect(const host::RectTransform& rt);
    static Vector2 GetWorldCenterPos(const host::RectTransform& rt);
    /// The edges count.
    static bool IsPointHit(const host::RectTransform& rt, Vector2 point);

    // These leave null alone.
    static void Show(host::RectTransform* rect) { UISetActive(rect, true); }
    static void Hide(host::RectTransform* rect) { UISetActive(rect, false); }
    static void UISetActive(host::RectTransform* rect, bool active);
    static bool UIIsActive(const host::RectTransform& rect);

    /// Whether a point in an ancestor's space lies in the child; its upper and right edge don't count. Throws
    /// unless rectangles lead all the way up to the ancestor.
    static bool ChildRectTransformContainPoint(const host::RectTransform& ancestor,
                                               const host::RectTransform& child, Vector2 point);
    /// The anchored position that puts the middle of `to` on the middle of `from`.
    static Vector2 SwitchToRectTransform(const host::RectTransform& from, const host::RectTransform& to);
};

} // namespace zolt
