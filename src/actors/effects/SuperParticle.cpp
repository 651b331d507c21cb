#include "actors/effects/SuperParticle.h"

#include <algorithm>

namespace zolt::SuperParticle {

namespace {

constexpr size_t kMostCopies = 4096;
constexpr size_t kMostVertices = 65535;

host::Mesh TwoSidedQuad()
{
    host::Mesh quad;
    for (const float side : {1.0f, -1.0f}) {
        for (const Vector2 corner : {Vector2{-side, 1}, {side, 1}, {-side, -1}, {side, -1}}) {
            host::MeshVertex& vertex = quad.vertices.emplace_back();
            vertex.position = {corner.x, corner.y, 0};
            vertex.normal = {0, 0, side};
            vertex.tangent = {side, 0, 0, 1};
            vertex.uv = (corner + Vector2{1, 1}) / 2;
        }
    }
    quad.groups = {{0, 1, 2, 3, 2, 1, 4, 5, 6, 7, 6, 5}};
    return quad;
}

} // namespace

void BulkMesh::Release()
{
    m_mesh = nullptr;
    m_copyCount = 0;
}

void BulkMesh::Rebuild(Shapes shapes)
{
    Release();
    const host::Mesh quad = TwoSidedQuad();
    const auto shapeOf = [&](size_t copy) -> const host::Mesh& {
        const host::Mesh* shape = shapes.empty() ? nullptr : shapes[copy % shapes.size()].get();
        return shape ? *shape : quad;
    };

    size_t count = 0;
    size_t vertices = 0;
    while (count < kMostCopies && vertices + shapeOf(count).vertices.size() <= kMostVertices)
        vertices += shapeOf(count++).vertices.size();
    if (vertices == 0) return;

    m_copyCount = count;
    m_mesh = std::make_shared<host::Mesh>();
    m_mesh->bounds = {{}, {500, 500, 500}}; // the shader may put a copy anywhere
    std::vector<uint32_t>& triangles = m_mesh->groups.emplace_back();
    for (size_t copy = 0; copy < count; ++copy) {
        const host::Mesh& shape = shapeOf(copy);
        if (!shape.groups.empty())
            for (const uint32_t index : shape.groups[0])
                triangles.push_back(index + static_cast<uint32_t>(m_mesh->vertices.size()));
        for (const host::MeshVertex& vertex : shape.vertices)
            m_mesh->vertices.emplace_back(vertex).uv2 = {static_cast<float>(copy) / static_cast<float>(count),
                                                         0};
    }
}

} // namespace zolt::SuperParticle
