#pragma once

#include "host/art/Sprite.h"
#include "host/ui/Graphic.h"

#include <functional>
#include <span>
#include <vector>

namespace zolt::host {

/// One graphic of a canvas that is to be drawn, at its node's place in the world.
struct DrawItem
{
    Ref<Graphic> graphic;
    Color color; // factor for the vertices' colours: the graphic's tint, faded by the groups above it
    Rect clip;   // on the screen; nothing outside is drawn
    int layer;   // of its node, or of the nearest one above that isn't on the default layer
};

/// Draws the graphics below its node. The outermost canvas fills the screen. An inner canvas is drawn as a
/// part of the outer one, unless it has a drawing order of its own.
class Canvas : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    /// The enabled canvases that aren't a part of another, as of the last frame, the topmost last. The
    /// painter draws the items of each in turn.
    static std::span<Canvas* const> InDrawOrder();
    std::span<const DrawItem> Items() const { return m_items; }

    bool overridesSorting = false; // has an order of its own, instead of the outer canvas's
    int sortingOrder = 0;

    /// The outermost canvas round this one, or itself.
    Canvas& Root() const;
    /// The number of pixels that one unit of the canvas takes.
    float ScaleFactor() const { return Root().Owner().LocalScale().x; }

    /// The topmost touchable graphic that passes a test, as shown in the last frame. The test is also given
    /// the part of the screen in which the graphic takes touches.
    static Graphic* FindTouchable(const std::function<bool(const Graphic&, const Rect& bounds)>& isMeant);
    static Graphic* FindGraphicAt(Vector2 screenPoint);
    /// Whether a touch in the middle of one of the graphics at or below a node would reach one of them.
    static bool CanBeTouched(const Node& node);

    /// Called once a frame, after all updates: FitAll fits the canvases to the screen, and ListAll lists what
    /// is to be drawn.
    static void FitAll();
    static void ListAll();

    void OnCreate() override { GetRect().parts.canvas = this; }
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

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

/// Scales the outermost canvas with the screen, so that its content always takes the same share of it.
class CanvasScaler : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    Vector2 referenceResolution{1280, 720};
    float matchHeight = 0; // 0 keeps the reference's width, 1 its height
    bool fitsBoth = false; // ignores matchHeight: shows the whole reference, and more along one axis

    float FactorFor(Vector2 screen) const;
};

/// Lets the graphics of the canvas on the same node receive touches.
class Raycaster : public UiComponent
{
public:
    void OnEnable() override { GetRect().parts.raycaster = this; }
    void OnDisable() override { GetRect().parts.raycaster = nullptr; }
};

/// Fades its node and everything below it.
class CanvasGroup : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    float alpha = 1;

    void OnEnable() override { GetRect().parts.group = this; }
    void OnDisable() override { GetRect().parts.group = nullptr; }
};

/// Cuts off everything below its node that is outside its rectangle, for drawing and for touches. Canvases
/// with an order of their own aren't cut.
class Mask : public UiComponent
{
public:
    static void Describe(ComponentType& type);

    /// Cuts along the outline of a sprite that is stretched over the rectangle; hollows count as inside. Of
    /// nested masks only the innermost shape counts. Touches are cut by the rectangles only.
    std::shared_ptr<Sprite> shape;

    void OnEnable() override { GetRect().parts.mask = this; }
    void OnDisable() override { GetRect().parts.mask = nullptr; }
};

/// Whether a node can be seen: it is active, on the screen and on an enabled canvas, neither scaled nor faded
/// to nothing, and its graphic, if it has one, is enabled and not transparent.
bool IsVisible(const Node& node);

} // namespace zolt::host
