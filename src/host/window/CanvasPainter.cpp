#include "host/window/CanvasPainter.h"

#include <array>
#include <cmath>
#include <cstddef>

namespace zolt::host {

CanvasPainter::CanvasPainter(Gpu& gpu) : m_gpu(gpu)
{
    glBindVertexArray(m_array);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_triangleBuffer);
    const auto input = [](GLuint place, GLint numbers, size_t offset) {
        glEnableVertexAttribArray(place);
        glVertexAttribPointer(place, numbers, GL_FLOAT, GL_FALSE, sizeof(UiVertex),
                              reinterpret_cast<const void*>(offset));
    };
    input(0, 3, offsetof(UiVertex, position));
    input(2, 2, offsetof(UiVertex, uv));
    input(4, 4, offsetof(UiVertex, color));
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
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(m_batches.Vertices().size_bytes()),
                 m_batches.Vertices().data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(m_triangles.size() * sizeof(uint32_t)),
                 m_triangles.data(), GL_STREAM_DRAW);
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
    const GpuPrograms::Entry& entry = m_gpu.programs.Of(batch.material->ShaderName(), *batch.material, {});
    entry.program->Use();
    entry.program->SetValues(std::array{&std::as_const(*batch.material), &std::as_const(Material::Globals()),
                                        &entry.shader->values, &std::as_const(m_gpu.view)},
                             batch.texture, m_gpu.textures);
    Gpu::UseBlending(*entry.shader);
    const auto pixel = [](float edge) { return static_cast<GLint>(std::lround(edge)); };
    const GLint left = pixel(batch.clip.x);
    const GLint low = pixel(batch.clip.y);
    glScissor(left, low, pixel(batch.clip.XMax()) - left, pixel(batch.clip.YMax()) - low);
    glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(batch.triangles.size()), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(start));
}

} // namespace zolt::host
