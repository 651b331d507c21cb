#pragma once

#include "base/Ref.h"
#include "host/art/Material.h"
#include "host/draw/Frustum.h"
#include "host/draw/Layers.h"
#include "host/scene/Component.h"

#include <memory>
#include <span>
#include <vector>

namespace zolt::host {

class Renderer;

struct Ray
{
    Vector3 origin;
    Vector3 direction; // of length 1

    Vector3 At(float distance) const { return origin + direction * distance; }
};

/// Shows what lies along its node's z axis, on the screen or in a texture.
///
/// Screen points are in pixels from the lower left corner, viewport points in shares of the picture. Both
/// have the distance from the camera as z.
class Camera : public Component
{
public:
    static void Describe(ComponentType& type);

    bool isMain = false;
    /// Cameras draw in this order, the lowest first.
    float depth = 0;
    LayerMask sees;

    float fieldOfView = 60; // degrees from the lower to the upper edge
    bool isOrthographic = false;
    float orthographicSize = 5; // half the height of the visible area
    float nearest = 0.3f;
    float farthest = 1000;

    enum class Clear
    {
        Color,
        Depth,
        Nothing
    };
    Clear clear = Clear::Color; // what is cleared before the camera draws
    Color clearColor{0.2f, 0.3f, 0.45f, 1};

    /// Shows the canvases of the UI, whose units are pixels of the screen. Without such a camera the canvases
    /// are drawn over everything else.
    bool showsUi = false;
    static constexpr float kUiDepth = 10000; // how far the UI reaches before its plane and behind it

    /// Materials that change the camera's whole picture, one after the other. Each gets the picture as its
    /// main texture.
    std::vector<std::shared_ptr<Material>> effects;

    /// The texture to draw into, in place of the screen.
    std::shared_ptr<RenderTexture> target;
    /// The number of pixels that are drawn, as a share of those that are shown, in width and height.
    Vector2 resolution{1, 1};
    bool isSmooth = true; // smooths the edges of what the camera shows

    /// The enabled camera that is marked as the main one, or null. Of several it is the one that draws over
    /// the others.
    static Camera* Main();
    /// The enabled cameras on active nodes, in the order in which they draw.
    static std::span<Camera* const> InDrawOrder();
    /// Whether a camera shows the UI, enabled or not.
    static bool ExistsForUi();

    Vector2 PictureSize() const; // in pixels
    Matrix4 WorldToCamera() const;
    Matrix4 CameraToClip() const;
    Matrix4 WorldToClip() const { return CameraToClip() * WorldToCamera(); }
    /// The projection of the UI to a picture of this size in pixels.
    static Matrix4 UiToClip(Vector2 size);

    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Vector3 WorldToViewport(Vector3 point) const;
    Vector3 ViewportToWorld(Vector3 point) const;
    Ray ScreenToRay(Vector2 point) const;

    /// Draws the camera's picture into its target once in this frame, before the other cameras draw, even if
    /// this one is disabled. Without a target nothing is drawn. A shader given here replaces those of all
    /// materials. The camera's effects aren't applied.
    void Render(std::string_view shader = {});

    /// The renderers that the camera showed in the last frame.
    const std::vector<Ref<Renderer>>& Seen() const { return m_seen; }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

private:
    friend void UpdateView();

    void Look();

    std::vector<Ref<Renderer>> m_seen;
};
std::span<const std::string_view> NamesOf(Camera::Clear);

} // namespace zolt::host
