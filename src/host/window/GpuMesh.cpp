#include "host/window/GpuMesh.h"

#include <cstddef>

namespace zolt::host {

GpuMesh::GpuMesh(const Mesh& mesh)
{
    glBindVertexArray(m_array);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_triangles);
    const auto input = [](GLuint place, GLint count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, count, type, GL_FALSE, sizeof(MeshVertex),
                              reinterpret_cast<void*>(offset));
    };
    input(0, 3, GL_FLOAT, offsetof(MeshVertex, position));
    input(1, 3, GL_FLOAT, offsetof(MeshVertex, normal));
    input(2, 2, GL_FLOAT, offsetof(MeshVertex, uv));
    input(3, 2, GL_FLOAT, offsetof(MeshVertex, uv2));
    input(4, 4, GL_FLOAT, offsetof(MeshVertex, color));
    input(5, 4, GL_FLOAT, offsetof(MeshVertex, tangent));
    input(6, 4, GL_UNSIGNED_BYTE, offsetof(MeshVertex, bones));
    input(7, 4, GL_FLOAT, offsetof(MeshVertex, weights));
    Update(mesh);
}

void GpuMesh::Update(const Mesh& mesh)
{
    if (m_version == mesh.version) return;
    m_version = mesh.version;
    m_groups.clear();
    size_t size = 0;
    for (const std::vector<uint32_t>& group : mesh.groups) {
        m_groups.push_back({static_cast<GLsizei>(group.size()), size});
        size += group.size() * sizeof(uint32_t);
    }
    glBindVertexArray(m_array);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertices);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(mesh.vertices.size() * sizeof(MeshVertex)),
                 mesh.vertices.data(), GL_STATIC_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(size), nullptr, GL_STATIC_DRAW);
    for (size_t i = 0; i < mesh.groups.size(); ++i)
        glBufferSubData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLintptr>(m_groups[i].start),
                        static_cast<GLsizeiptr>(mesh.groups[i].size() * sizeof(uint32_t)),
                        mesh.groups[i].data());
}

GpuMesh::Range GpuMesh::RangeOf(size_t group) const
{
    if (group != kAllGroups) return group < m_groups.size() ? m_groups[group] : Range();
    Range all;
    for (const Range& range : m_groups)
        all.count += range.count;
    return all;
}

} // namespace zolt::host
