#include "host/ui/Shadow.h"

#include <algorithm>

namespace zolt::host {

void Shadow::Describe(ComponentType& type)
{
    type.Add<&Shadow::m_color>("color").Add<&Shadow::m_distance>("distance");
}

void Shadow::SetColor(Color color)
{
    if (Change(m_color, color)) TellGraphic();
}

void Shadow::SetDistance(Vector2 distance)
{
    if (Change(m_distance, distance)) TellGraphic();
}

void Shadow::ModifyMesh(MeshBuilder& mesh) { AddCopies(mesh, {&m_distance, 1}); }

/// Appends the copies' vertices, so that the original ones keep their indices, but draws the copies first.
void Shadow::AddCopies(MeshBuilder& mesh, std::span<const Vector2> places) const
{
    const size_t count = mesh.vertices.size();
    const size_t corners = mesh.triangles.size();
    for (const Vector2 place : places) {
        const auto first = static_cast<uint32_t>(mesh.vertices.size());
        for (size_t i = 0; i < count; ++i) {
            const UiVertex vertex = mesh.vertices[i];
            mesh.AddVertex(vertex.position + Vector3{place.x, place.y, 0},
                           m_color * Color{1, 1, 1, vertex.color.a}, vertex.uv);
        }
        for (size_t i = 0; i < corners; ++i)
            mesh.triangles.push_back(first + mesh.triangles[i]);
    }
    std::ranges::rotate(mesh.triangles, mesh.triangles.begin() + static_cast<std::ptrdiff_t>(corners));
}

void Outline::ModifyMesh(MeshBuilder& mesh)
{
    const Vector2 corner = Distance();
    const Vector2 corners[] = {corner, {corner.x, -corner.y}, {-corner.x, corner.y}, -corner};
    AddCopies(mesh, corners);
}

} // namespace zolt::host
