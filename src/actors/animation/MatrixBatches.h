#pragma once

#include "host/draw/FrameDraws.h"

#include <span>

namespace zolt {

/// Draws a mesh at many places, with a batch of them in each draw. It reuses its memory in every frame.
class MatrixBatches
{
public:
    using Materials = std::span<const std::shared_ptr<host::Material>>;

    explicit MatrixBatches(size_t batchSize) : m_batchSize(std::max<size_t>(batchSize, 1)) {}

    std::vector<Matrix4> places;
    bool castsShadows = false;

    /// Draws each group of the mesh once per batch, with the material of that group. setValues(values, first,
    /// count) can set the values that differ between the places of a batch.
    template<class SetValues>
    void Draw(const std::shared_ptr<host::Mesh>& mesh, Materials materials, SetValues setValues)
    {
        for (size_t first = 0; first < places.size(); first += m_batchSize) {
            const size_t count = std::min(m_batchSize, places.size() - first);
            const std::shared_ptr<host::Material>& values = ValuesOf(first / m_batchSize);
            setValues(*values, first, count);
            DrawGroups(mesh, materials, std::span(places).subspan(first, count), values);
        }
    }
    void Draw(const std::shared_ptr<host::Mesh>& mesh, Materials materials)
    {
        Draw(mesh, materials, [](host::Material&, size_t, size_t) {});
    }
    /// For devices without instancing: the mesh has as many copies as a batch has places, and the shader
    /// moves each copy by its entry of "_Matrices".
    void DrawCombined(const std::shared_ptr<host::Mesh>& copies, Materials materials);

private:
    const std::shared_ptr<host::Material>& ValuesOf(size_t batch);
    void DrawGroups(const std::shared_ptr<host::Mesh>& mesh, Materials materials,
                    std::span<const Matrix4> batch, const std::shared_ptr<host::Material>& values) const;

    size_t m_batchSize;
    std::vector<std::shared_ptr<host::Material>> m_values; // of each batch
    std::vector<Matrix4> m_filled;
};

/// A matrix that makes a mesh invisible.
inline constexpr Matrix4 kZeroMatrix{{}};

/// A mesh with `count` copies of another. Each vertex has the number of its copy as x of the second texture
/// coordinates.
std::shared_ptr<host::Mesh> RepeatMesh(const host::Mesh& mesh, size_t count);

} // namespace zolt
