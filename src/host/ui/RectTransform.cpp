#include "host/ui/RectTransform.h"

#include "base/Log.h"
#include "host/ui/Layout.h"
#include "host/ui/UiComponent.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace zolt::host {

void RectTransform::Describe(ComponentType& type)
{
    type.Add<&RectTransform::m_anchorMin>("anchorMin").Add<&RectTransform::m_anchorMax>("anchorMax");
    type.Add<&RectTransform::m_pivot>("pivot").Add<&RectTransform::m_sizeDelta>("sizeDelta");
    type.Add<&RectTransform::m_anchoredPosition>("anchoredPosition");
}

void RectTransform::OnEnable() { LayoutChanged(*this); }

void RectTransform::OnDisable() { LayoutChanged(*this); }

RectTransform& RectTransform::Create(std::string_view name, Node* parent)
{
    return Node::Create(name, parent).Add<RectTransform>();
}

Vector3 RectTransform::AnchoredPosition3D() const
{
    return {m_anchoredPosition.x, m_anchoredPosition.y, Owner().LocalPosition().z};
}

void RectTransform::SetAnchorMin(Vector2 anchor)
{
    m_anchorMin = anchor;
    Fit();
}

void RectTransform::SetAnchorMax(Vector2 anchor)
{
    m_anchorMax = anchor;
    Fit();
}

void RectTransform::SetPivot(Vector2 pivot)
{
    m_pivot = pivot;
    Fit();
}

void RectTransform::SetAnchoredPosition(Vector2 position)
{
    m_anchoredPosition = position;
    Fit();
}

void RectTransform::SetAnchoredPosition3D(Vector3 position)
{
    const Vector3 local = Owner().LocalPosition();
    Owner().SetLocalPosition({local.x, local.y, position.z});
    SetAnchoredPosition({position.x, position.y});
}

void RectTransform::SetSizeDelta(Vector2 size)
{
    m_sizeDelta = size;
    Fit();
}

void RectTransform::SetOffsetMin(Vector2 offset)
{
    const Vector2 change = offset - OffsetMin();
    m_sizeDelta -= change;
    m_anchoredPosition += change * (Vector2{1, 1} - m_pivot);
    Fit();
}

void RectTransform::SetOffsetMax(Vector2 offset)
{
    const Vector2 change = offset - OffsetMax();
    m_sizeDelta += change;
    m_anchoredPosition += change * m_pivot;
    Fit();
}

void RectTransform::SetSize(Axis axis, float size)
{
    const float span = Along(m_anchorMax, axis) - Along(m_anchorMin, axis);
    Along(m_sizeDelta, axis) = size - Along(ParentRect().Size(), axis) * span;
    Fit();
}

void RectTransform::SetFromEdge(Axis axis, bool upperEdge, float distance, float size)
{
    const float pivot = Along(m_pivot, axis);
    Along(m_anchorMin, axis) = Along(m_anchorMax, axis) = upperEdge ? 1.0f : 0.0f;
    Along(m_sizeDelta, axis) = size;
    Along(m_anchoredPosition, axis) = upperEdge ? -distance - size * (1 - pivot) : distance + size * pivot;
    Fit();
}

void RectTransform::SwapAxes()
{
    std::swap(m_pivot.x, m_pivot.y);
    std::swap(m_sizeDelta.x, m_sizeDelta.y);
    Fit();
    SwapAxesBelow();
}

void RectTransform::SwapAxesBelow()
{
    for (const auto& child : Owner().Children()) {
        RectTransform* rect = child->GetRect();
        if (!rect) continue;
        for (Vector2* v : {&rect->m_anchorMin, &rect->m_anchorMax, &rect->m_anchoredPosition})
            std::swap(v->x, v->y);
        rect->SwapAxes();
    }
}

void RectTransform::Mirror(Axis axis)
{
    Along(m_pivot, axis) = 1 - Along(m_pivot, axis);
    Fit();
    MirrorBelow(axis);
}

void RectTransform::MirrorBelow(Axis axis)
{
    for (const auto& child : Owner().Children()) {
        RectTransform* rect = child->GetRect();
        if (!rect) continue;
        const float upper = Along(rect->m_anchorMax, axis);
        Along(rect->m_anchorMax, axis) = 1 - Along(rect->m_anchorMin, axis);
        Along(rect->m_anchorMin, axis) = 1 - upper;
        Along(rect->m_anchoredPosition, axis) *= -1;
        rect->Mirror(axis);
    }
}

Rect RectTransform::ParentRect() const
{
    const Node* parent = Owner().Parent();
    const RectTransform* rect = parent ? parent->GetRect() : nullptr;
    return rect ? rect->m_rect : Rect();
}

/// Computes the rectangle, places the node at its pivot, and updates the rectangles below when the size has
/// changed.
void RectTransform::Fit()
{
    const Rect parent = ParentRect();
    const Vector2 span = m_anchorMax - m_anchorMin;
    const Vector2 size = parent.Size() * span + m_sizeDelta;
    const Rect rect{-size.x * m_pivot.x, -size.y * m_pivot.y, size.x, size.y};
    m_reference = Vector2{parent.x, parent.y} + parent.Size() * (m_anchorMin + span * m_pivot);

    const Vector2 place = m_reference + m_anchoredPosition;
    Owner().PutAt({place.x, place.y, Owner().LocalPosition().z});
    if (m_isFitted && rect == m_rect) return;
    m_isFitted = true;
    m_rect = rect;
    m_boundsAreOld = true;
    for (const auto& child : Owner().Children())
        FitBelow(*child);
    TellRectChanged();
    LayoutChanged(*this);
}

/// Updates the nearest rectangles at or below a node.
void RectTransform::FitBelow(const Node& node)
{
    if (RectTransform* rect = node.GetRect()) return rect->Fit();
    for (const auto& child : node.Children())
        FitBelow(*child);
}

void RectTransform::NodeWasMoved()
{
    const Vector3 place = Owner().LocalPosition();
    m_anchoredPosition = Vector2{place.x, place.y} - m_reference;
}

void RectTransform::TellRectChanged()
{
    const auto components = Owner().Components();
    for (size_t i = 0; i < components.size(); ++i) {
        auto* component = dynamic_cast<UiComponent*>(components[i].get());
        if (component && component->IsActiveAndEnabled())
            guarded(component->Type().Name().c_str(), [=] { component->OnRectChanged(); });
    }
}

std::array<Vector3, 4> RectTransform::WorldCorners() const
{
    const Matrix4& place = Owner().LocalToWorld();
    return {place.Point({m_rect.x, m_rect.y, 0}), place.Point({m_rect.x, m_rect.YMax(), 0}),
            place.Point({m_rect.XMax(), m_rect.YMax(), 0}), place.Point({m_rect.XMax(), m_rect.y, 0})};
}

const Rect& RectTransform::ScreenBounds() const
{
    if (!m_boundsAreOld && m_boundsVersion == Owner().PlaceVersion()) return m_bounds;
    m_boundsAreOld = false;
    m_boundsVersion = Owner().PlaceVersion();
    const std::array<Vector3, 4> corners = WorldCorners();
    Vector2 low{corners[0].x, corners[0].y};
    Vector2 high = low;
    for (const Vector3& corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return m_bounds = {low.x, low.y, high.x - low.x, high.y - low.y};
}

std::optional<Vector2> RectTransform::ScreenToLocal(Vector2 screenPoint) const
{
    const std::array<float, 16>& m = Owner().LocalToWorld().m;
    const float area = m[0] * m[5] - m[4] * m[1];
    if (std::abs(area) < 1e-12f) return {};
    const Vector2 fromPivot = screenPoint - Vector2{m[12], m[13]};
    return Vector2{(fromPivot.x * m[5] - fromPivot.y * m[4]) / area,
                   (fromPivot.y * m[0] - fromPivot.x * m[1]) / area};
}

bool RectTransform::ContainsScreenPoint(Vector2 screenPoint) const
{
    const std::optional<Vector2> point = ScreenToLocal(screenPoint);
    return point && m_rect.Contains(*point);
}

Bounds RectTransform::BoundsOf(const RectTransform& target) const
{
    const Matrix4 toLocal = Owner().WorldToLocal();
    std::optional<Bounds> bounds;
    for (const RectTransform* rect : target.Owner().GetAllInChildren<RectTransform>()) {
        for (const Vector3& corner : rect->WorldCorners()) {
            const Vector3 point = toLocal.Point(corner);
            if (!bounds) bounds = Bounds{point, {}};
            bounds->Encapsulate(point);
        }
    }
    return bounds.value_or(Bounds());
}

} // namespace zolt::host
