#include "host/window/CanvasBatches.h"

#include "host/scene/Node.h"

#include <algorithm>

namespace zolt::host {

namespace {

bool Overlap(const Rect& a, const Rect& b)
{
    return a.x < b.XMax() && b.x < a.XMax() && a.y < b.YMax() && b.y < a.YMax();
}

Rect Round(const Rect& a, const Rect& b)
{
    const float x = std::min(a.x, b.x);
    const float y = std::min(a.y, b.y);
    return {x, y, std::max(a.XMax(), b.XMax()) - x, std::max(a.YMax(), b.YMax()) - y};
}

Rect BoundsOf(std::span<const UiVertex> vertices)
{
    Vector2 low{1e30f, 1e30f};
    Vector2 high{-1e30f, -1e30f};
    for (const UiVertex& vertex : vertices) {
        low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
        high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

} // namespace

void CanvasBatches::Clear()
{
    m_vertices.clear();
    m_count = 0;
}

size_t CanvasBatches::Add(const Canvas& canvas, LayerMask layers)
{
    const size_t first = m_count;
    for (const DrawItem& item : canvas.Items())
        if (const Graphic* graphic = item.graphic.Get(); graphic && layers.Has(item.layer))
            Add(item, *graphic, first);
    return m_count;
}

void CanvasBatches::Add(const DrawItem& item, const Graphic& graphic, size_t firstOfCanvas)
{
    const MeshBuilder& mesh = graphic.DrawnMesh();
    const auto firstVertex = static_cast<uint32_t>(m_vertices.size());
    const Matrix4& place = graphic.Owner().LocalToWorld();
    for (const UiVertex& vertex : mesh.vertices)
        m_vertices.push_back({place.Point(vertex.position), vertex.color * item.color, vertex.uv});

    const Rect bounds = BoundsOf(std::span(m_vertices).subspan(firstVertex));
    if (!Overlap(bounds, item.clip)) {
        m_vertices.resize(firstVertex);
        return;
    }
    CanvasBatch& batch = FindBatch(graphic, item.clip, bounds, firstOfCanvas);
    for (const uint32_t vertex : mesh.triangles)
        if (vertex < mesh.vertices.size()) batch.triangles.push_back(firstVertex + vertex);
}

CanvasBatch& CanvasBatches::FindBatch(const Graphic& graphic, const Rect& clip, const Rect& bounds,
                                      size_t firstOfCanvas)
{
    // An earlier batch may take it as long as it lies over nothing that was drawn since.
    constexpr size_t kFarthest = 16;
    for (size_t i = m_count; i-- > firstOfCanvas && m_count - i <= kFarthest;) {
        CanvasBatch& batch = m_batches[i];
        if (batch.material == graphic.DrawnMaterial() && batch.texture == graphic.DrawnTexture() &&
            batch.clip == clip) {
            batch.bounds = Round(batch.bounds, bounds);
            return batch;
        }
        if (Overlap(batch.bounds, bounds)) break;
    }
    if (m_count == m_batches.size()) m_batches.emplace_back();
    CanvasBatch& batch = m_batches[m_count++];
    batch.material = graphic.DrawnMaterial();
    batch.texture = graphic.DrawnTexture();
    batch.clip = clip;
    batch.bounds = bounds;
    batch.triangles.clear();
    return batch;
}

} // namespace zolt::host
