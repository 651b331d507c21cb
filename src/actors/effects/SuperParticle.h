#pragma once

#include "host/art/Mesh.h"

#include <memory>
#include <span>

namespace zolt::SuperParticle {

/// A mesh with as many copies of particle shapes, in turn, as fit into one draw. The second texture
/// coordinates have the copy of a vertex, as a share of all copies.
class BulkMesh
{
public:
    using Shapes = std::span<const std::shared_ptr<host::Mesh>>;

    /// A null shape, or an empty list, stands for a square with two sides.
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
