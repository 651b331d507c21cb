#include "host/ui/ShapeCut.h"

#include "base/math/Numbers.h"
#include "host/ui/Canvas.h"

namespace zolt::host {

bool ShapeCut::Update(const MeshBuilder& mesh, uint32_t meshVersion, const Node& node, const Mask& mask)
{
    const Matrix4& toWorld = node.LocalToWorld(); // place versions change only after the place was read
    mask.Owner().LocalToWorld();
    const Rect& rect = mask.GetRect().LocalRect();
    if (!Change(m_inputs,
                {meshVersion, node.PlaceVersion(), mask.Owner().PlaceVersion(), rect, mask.shape.get()}))
        return false;

    const Matrix4 toMask = mask.Owner().WorldToLocal() * toWorld;
    m_mesh.vertices = mesh.vertices;
    m_mesh.triangles.clear();
    for (size_t first = 0; first + 2 < mesh.triangles.size(); first += 3) {
        m_corners.clear();
        for (size_t i = first; i < first + 3; ++i) {
            const UiVertex& vertex = mesh.vertices.at(mesh.triangles[i]);
            const Vector3 point = toMask.Point(vertex.position);
            m_corners.push_back(
                {vertex, {ratio(point.x - rect.x, rect.width), ratio(point.y - rect.y, rect.height)}});
        }
        for (const Vector3 edge : mask.shape->Outline())
            CutCorners(edge);
        AddCorners();
    }
    return true;
}

void ShapeCut::CutCorners(Vector3 edge)
{
    const auto beyond = [&](const Corner& corner) { return Dot(corner.share, {edge.x, edge.y}) - edge.z; };
    m_kept.clear();
    for (size_t i = 0; i < m_corners.size(); ++i) {
        const Corner& from = m_corners[i];
        const Corner& to = m_corners[(i + 1) % m_corners.size()];
        if (beyond(from) <= 0) m_kept.push_back(from);
        if ((beyond(from) <= 0) == (beyond(to) <= 0)) continue;
        const float way = beyond(from) / (beyond(from) - beyond(to));
        const auto mix = [way](auto a, auto b) { return a + (b - a) * way; };
        m_kept.push_back({{mix(from.vertex.position, to.vertex.position),
                           mix(from.vertex.color, to.vertex.color), mix(from.vertex.uv, to.vertex.uv)},
                          mix(from.share, to.share)});
    }
    m_corners.swap(m_kept);
}

void ShapeCut::AddCorners()
{
    const auto first = static_cast<uint32_t>(m_mesh.vertices.size());
    for (const Corner& corner : m_corners)
        m_mesh.vertices.push_back(corner.vertex);
    for (uint32_t i = 2; i < m_corners.size(); ++i)
        m_mesh.AddTriangle(first, first + i - 1, first + i);
}

} // namespace zolt::host
