#include "host/ui/GraphicRenderer.h"

#include "host/scene/Node.h"

namespace zolt::host {

void GraphicRenderer::Prepare()
{
    const RectTransform* rect = Owner().GetRect();
    m_graphic = rect ? rect->parts.graphic : nullptr;
    if (!m_graphic) return;
    if (SharedMaterial() != m_graphic->DrawnMaterial()) SetSharedMaterial(m_graphic->DrawnMaterial());
    if (m_mesh->version == m_graphic->MeshVersion()) return;
    m_mesh->version = m_graphic->MeshVersion();
    m_mesh->vertices.clear();
    for (const UiVertex& vertex : m_graphic->DrawnMesh().vertices) {
        MeshVertex& added = m_mesh->vertices.emplace_back();
        added.position = vertex.position;
        added.normal = {0, 0, -1};
        added.uv = vertex.uv;
        added.color = vertex.color;
    }
    m_mesh->groups.assign(1, m_graphic->DrawnMesh().triangles);
    m_mesh->UpdateBounds();
}

Bounds GraphicRenderer::WorldBounds() const { return Moved(m_mesh->bounds, Owner().LocalToWorld()); }

Shape GraphicRenderer::GetShape()
{
    if (!m_graphic) return {};
    return {.mesh = m_mesh, .place = Owner().LocalToWorld(), .texture = m_graphic->DrawnTexture()};
}

} // namespace zolt::host
