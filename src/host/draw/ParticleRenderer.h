#pragma once

#include "base/Handler.h"
#include "host/art/Sprite.h"
#include "host/draw/Renderer.h"

#include <vector>

namespace zolt::host {

/// A small picture or mesh in the air.
struct Particle
{
    Vector3 position; // in the world
    float size = 1;
    float degrees = 0; // turns the picture in its plane, a mesh about the upright axis
    Color color;
    Rect uv{0, 0, 1, 1}; // the part of the texture
    Vector3 velocity{};
};

/// Shows particles. Their triangles are made only when they are drawn.
class ParticleRenderer : public Renderer
{
public:
    static void Describe(ComponentType& type);

    enum class Mode
    {
        Facing,    // turned to the camera
        Flat,      // lying on the ground
        Stretched, // along its velocity
        Mesh
    };
    Mode mode = Mode::Facing;
    std::shared_ptr<Sprite> sprite; // replaces the material's texture
    std::shared_ptr<Mesh> mesh;     // as large as a particle of size 1
    float stretch = 0.1f;           // seconds of its way by which a stretched particle is longer

    std::vector<Particle> particles;
    /// Called once a frame after all updates, to bring the particles up to date.
    Handler<std::vector<Particle>&> onPrepare;

    Bounds WorldBounds() const override { return m_bounds; }
    void Prepare() override;
    Shape GetShape() override;

private:
    float ReachOf(const Particle& particle) const;
    void AddQuad(const Particle& particle);
    void AddMesh(const Particle& particle);

    Bounds m_bounds;
    std::shared_ptr<Mesh> m_triangles = std::make_shared<Mesh>();
};
std::span<const std::string_view> NamesOf(ParticleRenderer::Mode);

} // namespace zolt::host
