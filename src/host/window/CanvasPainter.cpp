#include "host/window/CanvasPainter.h"

#include <cmath>
#include <cstddef>

namespace zolt::host {

CanvasPainter::CanvasPainter(Gpu& gpu) : m_gpu(gpu), m_batches(!gpu.isSoftware)
{
    glBindVertexArray(m_array);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_triangleBuffer);
    const auto input = [](GLuint place, GLint numbers, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, numbers, GL_FLOAT, GL_FALSE, sizeof(CanvasVertex),
                              reinterpret_cast<const void*>(offset));
    };
    input(0, 3, offsetof(CanvasVertex, position));
    input(2, 2, offsetof(CanvasVertex, uv));
    input(3, 1, offsetof(CanvasVertex, texture));
    input(4, 4, offsetof(CanvasVertex, color));
}

void CanvasPainter::Take(std::span<Canvas* const> canvases, LayerMask layers)
{
    m_batches.Clear();
    m_canvases.clear();
    for (const Canvas* canvas : canvases) {
        const size_t from = m_batches.Batches().size();
        m_canvases.push_back({from, m_batches.Add(*canvas, layers)});
    }

    m_starts.clear();
    m_triangles.clear();
    for (const CanvasBatch& batch : m_batches.Batches()) {
        m_starts.push_back(m_triangles.size() * sizeof(uint32_t));
        m_triangles.insert(m_triangles.end(), batch.triangles.begin(), batch.triangles.end());
    }
    glBindVertexArray(m_array);
    Stream(GL_ARRAY_BUFFER, m_vertexBuffer, m_batches.Vertices());
    Stream(GL_ELEMENT_ARRAY_BUFFER, m_triangleBuffer, std::span(m_triangles));
}

void CanvasPainter::Paint(size_t canvas)
{
    glBindVertexArray(m_array);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_CULL_FACE);
    glEnable(GL_SCISSOR_TEST);
    for (GLuint column = 0; column < 4; ++column)
        glVertexAttrib4fv(8 + column, &Matrix4().m[size_t{column} * 4]);
    for (size_t i = m_canvases[canvas].from; i < m_canvases[canvas].to; ++i)
        Paint(m_batches.Batches()[i], m_starts[i]);
    glDisable(GL_SCISSOR_TEST);
}

void CanvasPainter::Paint(const CanvasBatch& batch, size_t start)
{
    m_gpu.Use(m_gpu.programs.Of(*batch.material, {}), nullptr, *batch.material, nullptr, batch.textures);
    const auto pixel = [](float edge) { return static_cast<GLint>(std::lround(edge)); };
    const GLint left = pixel(batch.clip.x);
    const GLint low = pixel(batch.clip.y);
    glScissor(left, low, pixel(batch.clip.XMax()) - left, pixel(batch.clip.YMax()) - low);
    m_gpu.DrawTriangles({static_cast<GLsizei>(batch.triangles.size()), start});
}

} // namespace zolt::host
