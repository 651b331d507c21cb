#include "host/art/Mesh.h"

namespace zolt::host {

void Mesh::AddFace(std::span<const MeshVertex> corners, size_t group)
{
    if (group >= groups.size()) groups.resize(group + 1);
    const auto first = static_cast<uint32_t>(vertices.size());
    Vector3 normal;
    for (uint32_t i = 2; i < corners.size(); ++i) {
        const Vector3 start = corners[0].position;
        normal += Cross(corners[i - 1].position - start, corners[i].position - start);
        groups[group].insert(groups[group].end(), {first, first + i - 1, first + i});
    }
    if (const float length = Length(normal); length > 0) normal = normal / length;
    for (const MeshVertex& corner : corners)
        vertices.emplace_back(corner).normal = normal;
}

void Mesh::UpdateBounds()
{
    bounds = vertices.empty() ? Bounds() : Bounds{vertices[0].position, {}};
    for (const MeshVertex& vertex : vertices)
        bounds.Encapsulate(vertex.position);
}

void Mesh::UpdateNormals()
{
    for (MeshVertex& vertex : vertices)
        vertex.normal = {};
    for (const std::vector<uint32_t>& group : groups)
        for (size_t i = 0; i + 2 < group.size(); i += 3) {
            MeshVertex& a = vertices.at(group[i]);
            MeshVertex& b = vertices.at(group[i + 1]);
            MeshVertex& c = vertices.at(group[i + 2]);
            const Vector3 normal =
                Cross(b.position - a.position, c.position - a.position); // longer for larger triangles
            for (MeshVertex* corner : {&a, &b, &c})
                corner->normal += normal;
        }
    for (MeshVertex& vertex : vertices)
        vertex.normal = Normalized(vertex.normal);
}

} // namespace zolt::host
