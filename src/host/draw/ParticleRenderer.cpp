#include "host/draw/ParticleRenderer.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

void ParticleRenderer::Prepare()
{
    onPrepare(particles);
    std::vector<MeshVertex>& vertices = m_mesh->vertices;
    if (particles.empty() && vertices.empty()) return;
    vertices.clear();
    float reach = 0;
    for (const Particle& particle : particles) {
        const float half = particle.size / 2;
        const float angle = particle.degrees / kDegreesPerRadian;
        const Vector2 right = Vector2{std::cos(angle), std::sin(angle)} * half;
        const Vector2 up{-right.y, right.x};
        const Rect& uv = particle.uv;
        MeshVertex vertex;
        vertex.position = particle.position;
        vertex.color = particle.color;
        const auto add = [&](Vector2 offset, Vector2 onTexture) {
            vertex.uv2 = offset;
            vertex.uv = onTexture;
            vertices.push_back(vertex);
        };
        add(-(right + up), {uv.x, uv.y});
        add(up - right, {uv.x, uv.YMax()});
        add(right + up, {uv.XMax(), uv.YMax()});
        add(right - up, {uv.XMax(), uv.y});
        reach = std::max(reach, half * 1.42f);
    }

    m_mesh->groups.resize(1);
    std::vector<uint32_t>& triangles = m_mesh->groups[0];
    triangles.clear();
    for (uint32_t i = 0; i < vertices.size(); i += 4)
        triangles.insert(triangles.end(), {i, i + 1, i + 2, i + 2, i + 3, i});

    m_mesh->UpdateBounds();
    m_mesh->bounds.extents += {reach, reach, reach};
    ++m_mesh->version;
}

Shape ParticleRenderer::GetShape()
{
    if (m_mesh->vertices.empty()) return {};
    return {.mesh = m_mesh, .facesCamera = true};
}

} // namespace zolt::host
