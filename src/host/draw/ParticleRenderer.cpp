#include "host/draw/ParticleRenderer.h"

#include "base/math/Plane.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace zolt::host {

namespace {

constexpr size_t kUsualCount = 32; // memory for so many particles is reserved at the start

} // namespace

std::span<const std::string_view> NamesOf(ParticleRenderer::Mode)
{
    static constexpr std::array<std::string_view, 4> kNames{"Facing", "Flat", "Stretched", "Mesh"};
    return kNames;
}

void ParticleRenderer::Describe(ComponentType& type)
{
    Renderer::Describe(type);
    type.Add<&ParticleRenderer::mode>("mode").Add<&ParticleRenderer::mesh>("mesh");
    type.Add<&ParticleRenderer::stretch>("stretch").Add<&ParticleRenderer::sprite>("sprite");
}

void ParticleRenderer::Prepare()
{
    onPrepare(particles);
    m_bounds = {particles.empty() ? Owner().Position() : particles.front().position, {}};
    float reach = 0;
    for (const Particle& particle : particles) {
        m_bounds.Encapsulate(particle.position);
        reach = std::max(reach, ReachOf(particle));
    }
    m_bounds.extents += {reach, reach, reach};
}

float ParticleRenderer::ReachOf(const Particle& particle) const
{
    constexpr float kToCorner = 0.71f;
    if (mode == Mode::Mesh && mesh)
        return particle.size * (Length(mesh->bounds.center) + Length(mesh->bounds.extents));
    return particle.size * kToCorner + (mode == Mode::Stretched ? Length(particle.velocity) * stretch : 0);
}

Shape ParticleRenderer::GetShape()
{
    const bool isMesh = mode == Mode::Mesh;
    if (particles.empty() || (isMesh && !mesh)) return {};
    m_triangles->vertices.clear();
    m_triangles->groups.resize(1);
    m_triangles->groups[0].clear();
    m_triangles->vertices.reserve(4 * kUsualCount);
    m_triangles->groups[0].reserve(6 * kUsualCount);
    for (const Particle& particle : particles)
        isMesh ? AddMesh(particle) : AddQuad(particle);
    ++m_triangles->version;
    return {.mesh = m_triangles,
            .texture = sprite ? sprite->texture : nullptr,
            .facesCamera = !isMesh,
            .isStreamed = true};
}

void ParticleRenderer::AddQuad(const Particle& particle)
{
    const auto first = static_cast<uint32_t>(m_triangles->vertices.size());
    for (const uint32_t corner : {0, 1, 2, 2, 3, 0})
        m_triangles->groups[0].push_back(first + corner);

    const float angle = particle.degrees / kDegreesPerRadian;
    const Vector2 right = Vector2{std::cos(angle), std::sin(angle)} * particle.size;
    const Vector2 up{-right.y, right.x};
    const Rect area = sprite ? sprite->UvRect() : Rect{0, 0, 1, 1};
    const Vector3 heading = mode == Mode::Stretched ? Normalized(particle.velocity) : Vector3();
    for (const Vector2 corner : {Vector2{0, 0}, Vector2{0, 1}, Vector2{1, 1}, Vector2{1, 0}}) {
        MeshVertex& vertex = m_triangles->vertices.emplace_back();
        vertex.position = particle.position;
        vertex.color = particle.color;
        vertex.uv = PointIn(area, PointIn(particle.uv, corner));
        const Vector2 side = corner - Vector2{0.5f, 0.5f};
        const Vector2 offset = right * side.x + up * side.y;
        if (mode == Mode::Flat) {
            vertex.position += {offset.x, 0, offset.y};
        } else if (heading != Vector3()) {
            vertex.position +=
                heading * (side.y * particle.size) - particle.velocity * (stretch * (1 - corner.y));
            vertex.normal = heading;
            vertex.uv2 = {side.x * particle.size, 0};
        } else {
            vertex.uv2 = offset;
        }
    }
}

void ParticleRenderer::AddMesh(const Particle& particle)
{
    const auto first = static_cast<uint32_t>(m_triangles->vertices.size());
    for (const std::vector<uint32_t>& group : mesh->groups)
        for (const uint32_t corner : group)
            m_triangles->groups[0].push_back(first + corner);

    const Matrix4 place =
        Matrix4::Place(particle.position, Quaternion::AngleAxis(particle.degrees, {0, 1, 0}),
                       Vector3{1, 1, 1} * particle.size);
    for (const MeshVertex& model : mesh->vertices) {
        MeshVertex& vertex = m_triangles->vertices.emplace_back(model);
        vertex.position = place.Point(model.position);
        vertex.normal = place.Direction(model.normal);
        vertex.color = model.color * particle.color;
    }
}

} // namespace zolt::host
