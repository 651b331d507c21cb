#pragma once

#include "base/Ref.h"
#include "host/art/Mesh.h"
#include "host/draw/Camera.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace zolt::host {

/// A group of a mesh that is drawn in one frame without a renderer, at one or many places.
struct MeshDraw
{
    std::shared_ptr<const Mesh> mesh;
    size_t group = 0;
    std::shared_ptr<const Material> material;
    std::vector<Matrix4> places;
    /// Material values for this draw only. A list has one value for each place.
    std::shared_ptr<const Material> values;
    int layer = Layers::kDefault;
    bool castsShadows = false;
};

/// A picture that is drawn before the cameras draw: what one camera sees, or a material that fills the whole
/// target.
struct PictureDraw
{
    Ref<Camera> camera{};
    std::string shader{}; // replaces those of the materials
    std::shared_ptr<const Material> material{};
    std::shared_ptr<RenderTexture> target{};
};

/// Meshes and pictures to draw in this frame only, in order. Their materials are read when the frame is
/// painted. Host::Step clears the list before each frame.
class FrameDraws
{
public:
    /// Draws a group of a mesh at all places, with a single call.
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
