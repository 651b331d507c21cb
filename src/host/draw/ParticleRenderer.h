#pragma once

#include "base/Handler.h"
#include "host/art/Sprite.h"
#include "host/draw/Renderer.h"

#include <vector>

namespace zolt::host {

/// A small picture or body.
struct Particle
{
    Vector3 position; // in the world
    float size = 1;
    float degrees = 0; // turned in its plane; a mesh about the upright axis
    Color color;
    Rect uv{0, 0, 1, 1}; // the part of the texture
    Vector3 velocity{};
};

/// Shows particles. Their triangles are made only when somebody draws them.
class ParticleRenderer : public Renderer
{
public:
    static void Describe(ComponentType& type);

    enum class Mode
    {
        Facing,    // the camera
        Flat,      // as on the ground
        Stretched, // along its way
        Mesh
    };
    Mode mode = Mode::Facing;
    std::shared_ptr<Sprite> sprite; // in place of the material's texture
    std::shared_ptr<Mesh> mesh;     // of a particle of size 1
    float stretch = 0.1f;           // a stretched one is longer by the way of so many seconds

    std::vector<Particle> particles;
    /// Brings them up to date, once a frame after all updates.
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
