#pragma once

#include "host/art/Sprite.h"
#include "host/ui/Graphic.h"

#include <span>
#include <vector>

namespace zolt::host {

/// One graphic of a canvas as it is to be drawn: its mesh at its node's place in the world.
struct DrawItem
{
    Ref<Graphic> graphic;
    Color color; // times that of the vertices: the graphic's tint, faded with the groups round it
    Rect clip;   // on the screen; nothing outside is seen
    int layer;   // of its node, or of the nearest one above that isn't on the default layer
};

/// Draws the graphics below its node. The outermost one fills the screen. One inside another is a part
/// of that, unless it has an order of its own.
class Canvas : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    /// The enabled canvases with an order of their own, as of the last frame: what comes later lies on
    /// top. A painter draws the items of each in turn.
    static std::span<Canvas* const> InDrawOrder();
    std::span<const DrawItem> Items() const { return m_items; }

    bool overridesSorting = false; // of the canvas that it lies in
    int sortingOrder = 0;

    /// The outermost canvas round this one, or itself.
    Canvas& Root() const;
    /// The pixels that one unit of the canvas takes.
    float ScaleFactor() const { return Root().Owner().LocalScale().x; }

    /// The topmost touchable graphic at a point of the screen, as the last frame showed it.
    static Graphic* FindGraphicAt(Vector2 screenPoint);
    /// Whether a touch in the middle of one of the graphics at or below a node would have met one of them.
    static bool CanBeTouched(const Node& node);

    /// Once a frame, after all updates: fits the canvases to the screen and lists what there is to draw.
    static void FitAll();
    static void ListAll();

    void OnCreate() override { GetRect().parts.canvas = this; }
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override { GetRect().parts.canvas = nullptr; }

private:
    struct Surroundings;
    struct TouchItem
    {
        Rect bounds; // on the screen, cut by the masks
        Ref<Graphic> graphic;
    };

    static void ListNode(const Node& node, Surroundings around);
    static void ListGraphic(Graphic& graphic, const RectTransform& rect, const Surroundings& around);
    void Enter(Surroundings& around);
    void FitScreen();

    std::vector<DrawItem> m_items;
    std::vector<TouchItem> m_touchItems; // the topmost last
};

/// Scales the outermost canvas with the screen, so that its content keeps its share of it.
class CanvasScaler : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    Vector2 referenceResolution{1280, 720};
    float matchHeight = 0; // 0 keeps the reference's width, 1 its height
    bool fitsBoth = false; // in place of that: all of the reference is seen, and more along one axis

    float FactorFor(Vector2 screen) const;
};

/// Lets the graphics of the canvas on the same node take touches.
class Raycaster : public UiComponent
{
public:
    void OnEnable() override { GetRect().parts.raycaster = this; }
    void OnDisable() override { GetRect().parts.raycaster = nullptr; }
};

/// Fades everything from its node downwards.
class CanvasGroup : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    float alpha = 1;

    void OnEnable() override { GetRect().parts.group = this; }
    void OnDisable() override { GetRect().parts.group = nullptr; }
};

/// Cuts off what lies outside its rectangle below its node, for the eye and for touches, up to the next
/// canvas with an order of its own.
class Mask : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    /// Cuts to the outline of a sprite that is stretched over the rectangle; hollows count as inside. Of
    /// masks within each other only the innermost shape counts, and touches go by the rectangles.
    std::shared_ptr<Sprite> shape;

    void OnEnable() override { GetRect().parts.mask = this; }
    void OnDisable() override { GetRect().parts.mask = nullptr; }
};

/// Whether a node can be seen: active, on an enabled canvas, scaled to something, faded to something,
/// on the screen, and its graphic, if it has one, enabled and not transparent.
bool IsVisible(const Node& node);

} // namespace zolt::host
