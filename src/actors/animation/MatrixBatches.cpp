/*
 * Cuts the list of places into batches and draws a mesh once per batch and material group. The
 * draw methods walk places in steps of m_batchSize, fetch the batch's own values with ValuesOf and
 * end in DrawGroups. RepeatMesh builds the mesh that DrawCombined needs.
 */
#include "actors/animation/MatrixBatches.h"

namespace zolt {

void MatrixBatches::DrawCombined(const std::shared_ptr<host::Mesh>& copies, Materials materials)
{
    for (size_t first = 0; first < places.size(); first += m_batchSize) {
        const auto batch = std::span(places).subspan(first, std::min(m_batchSize, places.size() - first));
        m_filled.assign(batch.begin(), batch.end());
        // With a batch size of 4 and 5 places, the last batch has 1 place and 3 zero matrices,
        // which hide the copies left over.
        m_filled.resize(m_batchSize, kZeroMatrix);
        const std::shared_ptr<host::Material>& values = ValuesOf(first / m_batchSize);
        values->SetList<Matrix4>("_Matrices", m_filled);
        // One instance is enough, because the mesh already holds a copy for each place.
        DrawGroups(copies, materials, batch.first(1), values);
    }
}

const std::shared_ptr<host::Material>& MatrixBatches::ValuesOf(size_t batch)
{
    // A batch keeps its material between frames, so setting its values leaves those of other
    // batches alone.
    while (m_values.size() <= batch)
        m_values.push_back(std::make_shared<host::Material>());
    return m_values[batch];
}

void MatrixBatches::DrawGroups(const std::shared_ptr<host::Mesh>& mesh, Materials materials,
                               std::span<const Matrix4> batch,
                               const std::shared_ptr<host::Material>& values) const
{
    for (size_t group = 0; group < std::min(mesh->groups.size(), materials.size()); ++group)
        if (materials[group])
            host::FrameDraws::DrawInstances(mesh, group, materials[group], batch, values).castsShadows =
                castsShadows;
}

std::shared_ptr<host::Mesh> RepeatMesh(const host::Mesh& mesh, size_t count)
{
    const auto copies = std::make_shared<host::Mesh>();
    copies->name = mesh.name;
    copies->groups.resize(mesh.groups.size());
    for (size_t copy = 0; copy < count; ++copy) {
        // In a mesh of 100 vertices, index 5 becomes 205 in copy 2.
        const auto offset = static_cast<uint32_t>(copies->vertices.size());
        for (const host::MeshVertex& vertex : mesh.vertices)
            copies->vertices.emplace_back(vertex).uv2 = {static_cast<float>(copy), 0};
        for (size_t group = 0; group < mesh.groups.size(); ++group)
            for (const uint32_t index : mesh.groups[group])
                copies->groups[group].push_back(index + offset);
    }
    copies->bounds = mesh.bounds;
    return copies;
}

} // namespace zolt
