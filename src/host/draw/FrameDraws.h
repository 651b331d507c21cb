#pragma once

#include "base/Ref.h"
#include "host/art/Mesh.h"
#include "host/draw/Camera.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace zolt::host {

/// A group of a mesh that is drawn in one frame without a renderer, at one place or at many at a time.
struct MeshDraw
{
    std::shared_ptr<const Mesh> mesh;
    size_t group = 0;
    std::shared_ptr<const Material> material;
    std::vector<Matrix4> places;
    /// Values of this draw alone. A list gives each place its own.
    std::shared_ptr<const Material> values;
    int layer = Layers::kDefault;
    bool castsShadows = false;
};

/// A picture that is made before the cameras draw: what a camera sees, or a material over the whole of it.
struct PictureDraw
{
    Ref<Camera> camera{};
    std::string shader{}; // in place of those of the materials
    std::shared_ptr<const Material> material{};
    std::shared_ptr<RenderTexture> target{};
};

/// What was asked for in this frame, in order. Materials are read when the frame is drawn. The next frame
/// begins without any.
class FrameDraws
{
public:
    static void Draw(std::shared_ptr<const Mesh> mesh, const Matrix4& place,
                     std::shared_ptr<const Material> material, int layer = Layers::kDefault);
    /// With one draw for all places, where the device can.
    static MeshDraw& DrawInstances(std::shared_ptr<const Mesh> mesh, size_t group,
                                   std::shared_ptr<const Material> material, std::span<const Matrix4> places,
                                   std::shared_ptr<const Material> values = {});
    /// Fills a texture with a material.
    static void Fill(std::shared_ptr<RenderTexture> target, std::shared_ptr<const Material> material);

    static std::span<const MeshDraw> Meshes();
    static std::span<const PictureDraw> Pictures();

    static void Clear();

private:
    friend class Camera;
    static void Add(PictureDraw picture);
};

} // namespace zolt::host
