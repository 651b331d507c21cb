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

    /// Reads the canvases in their present state, the lowest first.
    void Take(std::span<Canvas* const> canvases, LayerMask layers);
    /// Draws one canvas, by its index in the list that Take was given.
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
    std::vector<Range> m_canvases; // the batches of each canvas
    std::vector<size_t> m_starts;  // where each batch's triangles begin, in bytes
    std::vector<uint32_t> m_triangles;
    GlVertexArray m_array;
    GlBuffer m_vertexBuffer;
    GlBuffer m_triangleBuffer;
};

} // namespace zolt::host
