#pragma once

#include "host/scene/Component.h"
#include "host/scene/Node.h"
#include "host/ui/Axis.h"

#include <array>
#include <optional>

namespace zolt::host {

class Canvas;
class CanvasGroup;
class Graphic;
class LayoutGroup;
class Mask;
class Raycaster;
class SizeFitter;

/// The rectangle of a UI node. Its place and size follow from two anchors in the parent's rectangle, and the
/// node is placed at its pivot; moving the node moves the rectangle. It is always up to date, also on nodes
/// that were never active.
///
/// In the world, the UI has its lower left corner at (0, 0), and a unit is a pixel of the screen. So points
/// in the world and on the screen are the same.
class RectTransform final : public Component
{
public:
    static void Describe(ComponentType& type);

    // A parent lays out only its active rectangles, so these request a new layout.
    void OnEnable() override;
    void OnDisable() override;

    /// Creates a node with a rectangle of 100 by 100 in the middle of its parent's.
    static RectTransform& Create(std::string_view name, Node* parent);

    // The anchors are shares of the parent's rectangle, the pivot is a share of this one.

    Vector2 AnchorMin() const { return m_anchorMin; }
    Vector2 AnchorMax() const { return m_anchorMax; }
    Vector2 Pivot() const { return m_pivot; }
    /// The way to the pivot, from the point between the anchors at the pivot's share.
    Vector2 AnchoredPosition() const { return m_anchoredPosition; }
    Vector3 AnchoredPosition3D() const;
    /// The size minus the distance of the anchors: the size itself where the anchors coincide.
    Vector2 SizeDelta() const { return m_sizeDelta; }
    /// From the lower left anchor to the lower left corner.
    Vector2 OffsetMin() const { return m_anchoredPosition - m_sizeDelta * m_pivot; }
    /// From the upper right anchor to the upper right corner.
    Vector2 OffsetMax() const { return OffsetMin() + m_sizeDelta; }

    // Changing an anchor or the pivot keeps anchored position and size delta, so the rectangle moves.
    // Changing an offset moves only that corner.

    void SetAnchorMin(Vector2 anchor);
    void SetAnchorMax(Vector2 anchor);
    void SetPivot(Vector2 pivot);
    void SetAnchoredPosition(Vector2 position);
    void SetAnchoredPosition3D(Vector3 position);
    void SetSizeDelta(Vector2 size);
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    /// Sets the size whatever the anchors are.
    void SetSize(Axis axis, float size);
    /// Fixes one side to the parent's lower (left, bottom) or upper edge, with a distance and a size.
    void SetFromEdge(Axis axis, bool upperEdge, float distance, float size);

    /// Swaps the axes of this rectangle and of all below it. Its own place stays.
    void SwapAxes();
    /// Mirrors this rectangle and all below it along an axis. Its own place stays.
    void Mirror(Axis axis);

    /// The rectangle in the node's space, where the pivot is (0, 0).
    const Rect& LocalRect() const { return m_rect; }
    Vector2 Size() const { return m_rect.Size(); }

    /// Bottom left, top left, top right, bottom right.
    std::array<Vector3, 4> WorldCorners() const;
    /// The smallest upright rectangle on the screen that contains all corners.
    const Rect& ScreenBounds() const;
    /// Returns nothing when the rectangle is seen from its edge or scaled to nothing.
    std::optional<Vector2> ScreenToLocal(Vector2 screenPoint) const;
    /// Points on the edges count as inside.
    bool ContainsScreenPoint(Vector2 screenPoint) const;
    /// The box round another rectangle and all active ones below it, in this one's space.
    Bounds BoundsOf(const RectTransform& target) const;

    /// The enabled components of the node that the toolkit needs in every frame; the canvas also while it is
    /// disabled. The components enter and remove themselves.
    struct Parts
    {
        Canvas* canvas = nullptr;
        Graphic* graphic = nullptr;
        CanvasGroup* group = nullptr;
        Mask* mask = nullptr;
        Raycaster* raycaster = nullptr;
        LayoutGroup* layout = nullptr;
        SizeFitter* fitter = nullptr;
    };
    Parts parts;

private:
    friend class Node;

    void Fit();
    static void FitBelow(const Node& node);
    void NodeWasMoved();
    void TellRectChanged();
    Rect ParentRect() const;
    void SwapAxesBelow();
    void MirrorBelow(Axis axis);

    Vector2 m_anchorMin{0.5f, 0.5f};
    Vector2 m_anchorMax{0.5f, 0.5f};
    Vector2 m_pivot{0.5f, 0.5f};
    Vector2 m_anchoredPosition;
    Vector2 m_sizeDelta{100, 100};

    // Computed from the values above.
    bool m_isFitted = false;
    Rect m_rect;
    Vector2 m_reference; // the origin of the anchored position, in the parent's space

    mutable bool m_boundsAreOld = true;
    mutable uint32_t m_boundsVersion = 0;
    mutable Rect m_bounds;
};

} // namespace zolt::host
