#pragma once

#include "host/window/CanvasBatches.h"
#include "host/window/Gpu.h"

#include <vector>

namespace zolt::host {

/// Draws the canvases of the UI.
class CanvasPainter
{
public:
    explicit CanvasPainter(Gpu& gpu);

    /// Takes the canvases as they stand now, the lowest first.
    void Take(std::span<Canvas* const> canvases, LayerMask layers);
    /// Draws one of them, by its place in that list.
    void Paint(size_t canvas);

private:
    void Paint(const CanvasBatch& batch, size_t start);

    Gpu& m_gpu;
    CanvasBatches m_batches;
    struct Range
    {
        size_t from = 0;
        size_t to = 0;
    };
    std::vector<Range> m_canvases; // which batches belong to each
    std::vector<size_t> m_starts;  // of each batch's triangles
    std::vector<uint32_t> m_triangles;
    GlVertexArray m_array;
    GlBuffer m_vertexBuffer;
    GlBuffer m_triangleBuffer;
};

} // namespace zolt::host
