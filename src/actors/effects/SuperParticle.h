#pragma once

#include "host/art/Mesh.h"

#include <memory>
#include <span>

namespace zolt::SuperParticle {

/// As many copies of particle shapes, in turn, as one draw takes. The second texture coordinates tell the
/// shader which copy a vertex belongs to, as a share of all.
class BulkMesh
{
public:
    using Shapes = std::span<const std::shared_ptr<host::Mesh>>;

    /// A shape that is null, or none at all, stands for a square that is seen from both sides.
    explicit BulkMesh(Shapes shapes) { Rebuild(shapes); }

    /// Null when the shapes have no vertices.
    const std::shared_ptr<host::Mesh>& mesh() const { return m_mesh; }
    size_t copyCount() const { return m_copyCount; }

    void Rebuild(Shapes shapes);
    void Release();

private:
    std::shared_ptr<host::Mesh> m_mesh;
    size_t m_copyCount = 0;
};

} // namespace zolt::SuperParticle
