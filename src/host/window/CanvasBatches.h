#pragma once

#include "host/draw/Layers.h"
#include "host/ui/Canvas.h"

#include <memory>
#include <span>
#include <vector>

namespace zolt::host {

/// Graphics that are drawn at once.
struct CanvasBatch
{
    std::shared_ptr<Material> material;
    std::shared_ptr<Texture> texture;
    Rect clip;
    Rect bounds; // what it may cover on the screen
    std::vector<uint32_t> triangles;
};

/// Puts the graphics of canvases together into as few draws as their order allows.
class CanvasBatches
{
public:
    void Clear();
    /// What lies on top of what was added before. Says how many batches there are then.
    size_t Add(const Canvas& canvas, LayerMask layers = {});

    /// In the world of the UI.
    std::span<const UiVertex> Vertices() const { return m_vertices; }
    std::span<const CanvasBatch> Batches() const { return {m_batches.data(), m_count}; }

private:
    void Add(const DrawItem& item, const Graphic& graphic, size_t firstOfCanvas);
    CanvasBatch& FindBatch(const Graphic& graphic, const Rect& clip, const Rect& bounds,
                           size_t firstOfCanvas);

    std::vector<UiVertex> m_vertices;
    std::vector<CanvasBatch> m_batches; // the used ones in front; the others keep their memory
    size_t m_count = 0;
};

} // namespace zolt::host
