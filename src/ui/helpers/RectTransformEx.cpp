#include "ui/helpers/RectTransformEx.h"

#include "host/system/EngineLog.h"

namespace zolt {

using host::RectTransform;

Rect RectTransformEx::GetWorldRect(const RectTransform& rt)
{
    const std::array<Vector3, 4> corners = rt.WorldCorners();
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}

Vector2 RectTransformEx::GetWorldCenterPos(const RectTransform& rt) { return GetWorldRect(rt).Center(); }

bool RectTransformEx::IsPointHit(const RectTransform& rt, Vector2 point)
{
    const Rect rect = GetWorldRect(rt);
    return point.x >= rect.x && point.x <= rect.XMax() && point.y >= rect.y && point.y <= rect.YMax();
}

void RectTransformEx::UISetActive(RectTransform* rect, bool active)
{
    if (rect) rect->Owner().SetLocalScale(active ? Vector3{1, 1, 1} : Vector3{});
}

bool RectTransformEx::UIIsActive(const RectTransform& rect)
{
    const Vector3 scale = rect.Owner().LocalScale();
    return Dot(scale, scale) >= 1e-10f;
}

bool RectTransformEx::ChildRectTransformContainPoint(const RectTransform& ancestor,
                                                     const RectTransform& child, Vector2 point)
{
    Vector3 corner{child.LocalRect().x, child.LocalRect().y, 0};
    Vector2 size = child.Size();
    for (const host::Node* node = &child.Owner(); node != &ancestor.Owner();) {
        const Vector3 scale = node->LocalScale();
        corner = node->LocalPosition() + node->LocalRotation() * (corner * scale);
        size = size * Vector2{scale.x, scale.y};
        node = &need(node->Parent(), "ancestor of the rectangle");
        if (node->GetRect()) continue;
        host::EngineLog::Write(host::LogType::Log, "ChildRectTransform ");
        throw MissingObject("rectangle of a parent");
    }
    return point.x >= corner.x && point.x < corner.x + size.x && point.y >= corner.y &&
           point.y < corner.y + size.y;
}

Vector2 RectTransformEx::SwitchToRectTransform(const RectTransform& from, const RectTransform& to)
{
    const std::optional<Vector2> local = to.ScreenToLocal(GetWorldCenterPos(from));
    if (!local) return to.AnchoredPosition();
    const Vector2 way = *local - to.LocalRect().Center();
    const Vector3 inParent =
        to.Owner().LocalRotation() * (Vector3{way.x, way.y, 0} * to.Owner().LocalScale());
    return to.AnchoredPosition() + Vector2{inParent.x, inParent.y};
}

} // namespace zolt
