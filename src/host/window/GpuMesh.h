#pragma once

#include "host/art/Mesh.h"
#include "host/window/Gl.h"

#include <vector>

namespace zolt::host {

/// A mesh on the graphics processor.
class GpuMesh
{
public:
    explicit GpuMesh(const Mesh& mesh);
    void Update(const Mesh& mesh);

    struct Range
    {
        GLsizei count = 0;
        size_t start = 0; // in bytes
    };
    static constexpr size_t kAllGroups = SIZE_MAX;
    Range RangeOf(size_t group) const;

    /// Has the vertex inputs of ShaderPrelude.h, except those that differ between places; the painter sets
    /// these.
    GLuint VertexArray() const { return m_array; }

private:
    GlVertexArray m_array;
    GlBuffer m_vertices;
    GlBuffer m_triangles;
    std::vector<Range> m_groups;
    uint32_t m_version = 0;
};

} // namespace zolt::host
