#include "host/draw/Mesh.h"

namespace zolt::host {

void Mesh::UpdateBounds()
{
    bounds = vertices.empty() ? Bounds() : Bounds{vertices[0].position, {}};
    for (const MeshVertex& vertex : vertices)
        bounds.Encapsulate(vertex.position);
}

} // namespace zolt::host
