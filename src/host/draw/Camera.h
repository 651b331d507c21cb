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

/// Looks from its node along the node's z axis, and shows the picture on the screen or in a texture.
///
/// Points on the screen count in pixels from the lower left corner, points of the picture in shares of it.
/// Both carry their distance from the camera as z.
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
    float orthographicSize = 5; // half the height of what it sees
    float nearest = 0.3f;
    float farthest = 1000;

    enum class Clear
    {
        Color,
        Depth,
        Nothing
    };
    Clear clear = Clear::Color; // what goes before it draws
    Color clearColor{0.2f, 0.3f, 0.45f, 1};

    /// Shows the UI's space, where one unit is a pixel of the screen, with its canvases. Where there is no
    /// such camera the canvases are drawn over everything else.
    bool showsUi = false;

    /// Materials that change its whole picture, one after the other. Each has the picture as main texture.
    std::vector<std::shared_ptr<Material>> effects;

    /// In place of the screen.
    std::shared_ptr<RenderTexture> target;
    /// The pixels that are drawn, as a share of those that are shown.
    Vector2 resolution{1, 1};
    bool isSmooth = true; // at the edges of what it shows

    /// The first enabled camera that is marked as the main one, or null.
    static Camera* Main();
    /// The enabled ones on active nodes, as they draw.
    static std::span<Camera* const> InDrawOrder();
    /// Whether there is one for the UI, enabled or not.
    static bool ExistsForUi();

    Vector2 PictureSize() const; // in pixels
    Matrix4 WorldToCamera() const;
    Matrix4 CameraToClip() const;
    Matrix4 WorldToClip() const { return CameraToClip() * WorldToCamera(); }
    /// How the UI's space is seen in a picture of so many pixels.
    static Matrix4 UiToClip(Vector2 size);

    Vector3 WorldToScreen(Vector3 point) const;
    Vector3 ScreenToWorld(Vector3 point) const;
    Vector3 WorldToViewport(Vector3 point) const;
    Vector3 ViewportToWorld(Vector3 point) const;
    Ray ScreenToRay(Vector2 point) const;

    /// Draws once in this frame, before the others, also while it is disabled. With a shader, everything is
    /// drawn with that.
    void Render(std::string_view shader = {});

    /// The renderers that it shows, as of the last frame.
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
