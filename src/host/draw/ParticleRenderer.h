#pragma once

#include "base/Handler.h"
#include "host/draw/Renderer.h"

#include <vector>

namespace zolt::host {

/// A small picture that always faces the camera.
struct Particle
{
    Vector3 position; // in the world
    float size = 1;
    float degrees = 0; // turned in the plane of the screen
    Color color;
    Rect uv{0, 0, 1, 1}; // the part of the texture
};

/// Shows particles.
class ParticleRenderer : public Renderer
{
public:
    std::vector<Particle> particles;
    /// Brings them up to date, once a frame after all updates.
    Handler<std::vector<Particle>&> onPrepare;

    Bounds WorldBounds() const override { return m_mesh->bounds; }
    void Prepare() override;
    Shape GetShape() override;

private:
    std::shared_ptr<Mesh> m_mesh = std::make_shared<Mesh>();
};

} // namespace zolt::host
