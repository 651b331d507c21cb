#include "host/ui/Canvas.h"

#include "host/draw/Layers.h"
#include "host/scene/Node.h"
#include "host/system/Device.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

std::vector<Canvas*> s_enabled;
std::vector<Canvas*> s_inDrawOrder;

Rect Screen()
{
    return {0, 0, static_cast<float>(thisDevice.screenWidth), static_cast<float>(thisDevice.screenHeight)};
}

/// The size is negative when the rectangles don't overlap.
Rect Intersection(const Rect& a, const Rect& b)
{
    const float x = std::max(a.x, b.x);
    const float y = std::max(a.y, b.y);
    return {x, y, std::min(a.XMax(), b.XMax()) - x, std::min(a.YMax(), b.YMax()) - y};
}

bool IsScaledAway(const Node& node)
{
    const Vector3 scale = node.LocalScale();
    return std::abs(scale.x * scale.y) < 1e-10f;
}

Canvas* CanvasOn(const Node& node) { return node.GetRect() ? node.GetRect()->parts.canvas : nullptr; }

} // namespace

/// What a node inherits from the nodes above it.
struct Canvas::Surroundings
{
    Canvas* canvas = nullptr; // to which the graphics are added
    bool takesTouches = false;
    float alpha = 1;
    Rect clip;
    int layer = 0;
    Mask* shapedMask = nullptr;
};

void Canvas::Describe(ComponentType& type)
{
    type.Add<&Canvas::overridesSorting>("overridesSorting").Add<&Canvas::sortingOrder>("sortingOrder");
}

void Canvas::OnEnable()
{
    s_enabled.push_back(this);
    if (&Root() == this) FitScreen();
}

void Canvas::OnDisable()
{
    std::erase(s_enabled, this);
    std::erase(s_inDrawOrder, this);
}

void Canvas::OnDestroy()
{
    RectTransform::Parts& parts = GetRect().parts;
    parts.canvas = nullptr;
    for (Canvas* other : Owner().GetAll<Canvas>()) // scripts may add several
        if (other->IsCreated()) parts.canvas = other;
}

std::span<Canvas* const> Canvas::InDrawOrder() { return s_inDrawOrder; }

Canvas& Canvas::Root() const
{
    Canvas* root = GetRect().parts.canvas;
    for (const Node* node = Owner().Parent(); node; node = node->Parent())
        if (Canvas* outer = CanvasOn(*node)) root = outer;
    return need(root, "canvas");
}

void Canvas::FitAll()
{
    for (size_t i = 0; i < s_enabled.size(); ++i) // a component may close a canvas when it gets a new size
        if (&s_enabled[i]->Root() == s_enabled[i]) s_enabled[i]->FitScreen();
}

void Canvas::FitScreen()
{
    const Vector2 screen = Screen().Size();
    const CanvasScaler* scaler = Owner().Get<CanvasScaler>();
    const float factor = scaler && scaler->IsEnabled() ? scaler->FactorFor(screen) : 1;
    RectTransform& rect = GetRect();
    if (factor != Owner().LocalScale().x)
        for (Graphic* graphic : Owner().GetAllInChildren<Graphic>(true))
            graphic->VerticesChanged(); // texts are drawn for the pixels that they take
    Owner().SetLocalScale({factor, factor, factor});
    rect.SetSize(Axis::Horizontal, screen.x / factor);
    rect.SetSize(Axis::Vertical, screen.y / factor);
    const Vector2 place = screen * rect.Pivot();
    Owner().SetPosition({place.x, place.y, 0});
}

void Canvas::ListAll()
{
    s_inDrawOrder.clear();
    for (Canvas* canvas : s_enabled)
        if (&canvas->Root() == canvas) ListNode(canvas->Owner(), {.clip = Screen(), .layer = Layers::kUi});
}

void Canvas::ListNode(const Node& node, Surroundings around)
{
    if (!node.IsActiveInHierarchy() || IsScaledAway(node)) return;
    if (node.layer != 0) around.layer = node.layer;
    if (const RectTransform* rect = node.GetRect()) {
        const RectTransform::Parts& parts = rect->parts;
        if (parts.canvas) {
            if (!parts.canvas->IsEnabled()) return;
            parts.canvas->Enter(around);
        }
        if (parts.group) around.alpha *= std::clamp(parts.group->alpha, 0.0f, 1.0f);
        if (parts.mask) around.clip = Intersection(around.clip, rect->ScreenBounds());
        if (parts.mask && parts.mask->shape) around.shapedMask = parts.mask;
        if (parts.graphic) ListGraphic(*parts.graphic, *rect, around);
    }
    for (const auto& child : node.Children())
        ListNode(*child, around);
}

void Canvas::Enter(Surroundings& around)
{
    around.takesTouches = GetRect().parts.raycaster != nullptr;
    if (around.canvas && !overridesSorting) return;
    around.canvas = this;
    around.clip = Screen();
    around.shapedMask = nullptr;
    m_items.clear();
    m_touchItems.clear();
    const auto place = std::upper_bound(s_inDrawOrder.begin(), s_inDrawOrder.end(), sortingOrder,
                                        [](int order, Canvas* other) { return order < other->sortingOrder; });
    s_inDrawOrder.insert(place, this);
}

void Canvas::ListGraphic(Graphic& graphic, const RectTransform& rect, const Surroundings& around)
{
    if (around.clip.width <= 0 || around.clip.height <= 0) return;
    graphic.CutTo(around.shapedMask);
    Color color = graphic.tint;
    color.a *= around.alpha;
    if (color.a > 0 && !graphic.DrawnMesh().triangles.empty())
        around.canvas->m_items.push_back({&graphic, color, around.clip, around.layer});
    if (!around.takesTouches || !graphic.touchable) return;
    const Rect bounds = Intersection(around.clip, rect.ScreenBounds());
    if (bounds.width > 0 && bounds.height > 0) around.canvas->m_touchItems.push_back({bounds, &graphic});
}

Graphic* Canvas::FindTouchable(const std::function<bool(const Graphic&, const Rect&)>& isMeant)
{
    for (size_t i = s_inDrawOrder.size(); i-- > 0;) {
        const std::vector<TouchItem>& items = s_inDrawOrder[i]->m_touchItems;
        for (size_t k = items.size(); k-- > 0;) {
            Graphic* graphic = items[k].graphic.Get();
            if (graphic && isMeant(*graphic, items[k].bounds) && graphic->touchable &&
                graphic->IsActiveAndEnabled())
                return graphic;
        }
    }
    return nullptr;
}

Graphic* Canvas::FindGraphicAt(Vector2 screenPoint)
{
    return FindTouchable([screenPoint](const Graphic& graphic, const Rect& bounds) {
        return bounds.Contains(screenPoint) && graphic.GetRect().ContainsScreenPoint(screenPoint);
    });
}

bool Canvas::CanBeTouched(const Node& node)
{
    const auto isOwn = [&](const Graphic* graphic) { return graphic && graphic->Owner().IsChildOf(node); };
    for (const Canvas* canvas : s_inDrawOrder)
        for (const TouchItem& item : canvas->m_touchItems)
            if (isOwn(item.graphic.Get()) && isOwn(FindGraphicAt(item.bounds.Center()))) return true;
    return false;
}

void CanvasScaler::Describe(ComponentType& type)
{
    type.Add<&CanvasScaler::referenceResolution>("referenceResolution");
    type.Add<&CanvasScaler::matchHeight>("matchHeight").Add<&CanvasScaler::fitsBoth>("fitsBoth");
}

float CanvasScaler::FactorFor(Vector2 screen) const
{
    const float across = screen.x / referenceResolution.x;
    const float up = screen.y / referenceResolution.y;
    const float factor =
        fitsBoth ? std::min(across, up) : std::pow(across, 1 - matchHeight) * std::pow(up, matchHeight);
    return std::isfinite(factor) && factor > 0 ? factor : 1;
}

void CanvasGroup::Describe(ComponentType& type) { type.Add<&CanvasGroup::alpha>("alpha"); }

void Mask::Describe(ComponentType& type) { type.Add<&Mask::shape>("shape"); }

bool IsVisible(const Node& node)
{
    const Graphic* graphic = node.Get<Graphic>();
    if (graphic && (!graphic->IsEnabled() || graphic->GetColor().a <= 0)) return false;
    if (!node.IsActiveInHierarchy()) return false;

    Rect clip = Screen();
    bool isMasked = true;
    bool isOnCanvas = false;
    for (const Node* above = &node; above; above = above->Parent()) {
        if (IsScaledAway(*above)) return false;
        const RectTransform* rect = above->GetRect();
        if (!rect) continue;
        if (rect->parts.group && rect->parts.group->alpha <= 0) return false;
        if (rect->parts.mask && isMasked) clip = Intersection(clip, rect->ScreenBounds());
        const Canvas* canvas = rect->parts.canvas;
        if (!canvas) continue;
        if (!canvas->IsEnabled()) return false;
        isOnCanvas = true;
        if (canvas->overridesSorting) isMasked = false;
    }
    if (!isOnCanvas || !node.GetRect()) return false;
    const Rect seen = Intersection(clip, node.GetRect()->ScreenBounds());
    return seen.width >= 0 && seen.height >= 0;
}

} // namespace zolt::host
