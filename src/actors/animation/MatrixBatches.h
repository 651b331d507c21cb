#pragma once

#include "host/draw/FrameDraws.h"

#include <span>

namespace zolt {

/// Draws one mesh at many places, so many of them with each draw. It keeps its memory from frame to frame.
class MatrixBatches
{
public:
    using Materials = std::span<const std::shared_ptr<host::Material>>;

    explicit MatrixBatches(size_t batchSize) : m_batchSize(std::max<size_t>(batchSize, 1)) {}

    std::vector<Matrix4> places;
    bool castsShadows = false;

    /// One draw for each batch and each group of the mesh, with the material of that group. For each batch
    /// setValues(values, first, count) may set what differs from place to place.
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
    /// For a device without instancing: the mesh holds as many copies as a batch has places, and the shader
    /// moves each by its entry of "_Matrices".
    void DrawCombined(const std::shared_ptr<host::Mesh>& copies, Materials materials);

private:
    const std::shared_ptr<host::Material>& ValuesOf(size_t batch);
    void DrawGroups(const std::shared_ptr<host::Mesh>& mesh, Materials materials,
                    std::span<const Matrix4> batch, const std::shared_ptr<host::Material>& values) const;

    size_t m_batchSize;
    std::vector<std::shared_ptr<host::Material>> m_values; // of each batch
    std::vector<Matrix4> m_filled;
};

/// A matrix under which nothing is seen.
inline constexpr Matrix4 kZeroMatrix{{}};

/// So many copies of a mesh in one, each with its number as x of the second texture coordinates.
std::shared_ptr<host::Mesh> RepeatMesh(const host::Mesh& mesh, size_t count);

} // namespace zolt
