#include "host/window/CanvasBatches.h"

#include "base/math/Plane.h"
#include "host/art/Shader.h"
#include "host/draw/Renderer.h"
#include "host/scene/Node.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

bool Overlap(const Rect& a, const Rect& b)
{
    return a.x < b.XMax() && b.x < a.XMax() && a.y < b.YMax() && b.y < a.YMax();
}

/// The box round a graphic on the screen.
Rect BoundsOf(const Graphic& graphic, const Matrix4& place)
{
    const Bounds box = Moved(graphic.MeshBounds(), place);
    return {box.Min().x, box.Min().y, 2 * box.extents.x, 2 * box.extents.y};
}

bool MixesTextures(const Material& material)
{
    constexpr uint64_t kMainTexture = KeyOfName("_MainTex");
    return material.GetShader() && material.GetShader()->mixesTextures && !material.FindOwn(kMainTexture);
}

} // namespace

bool CanvasBatch::Take(const std::shared_ptr<Texture>& texture)
{
    if (!mixesTextures) return texture == textures[0];
    if (!texture) return true;
    for (std::shared_ptr<const Texture>& own : textures) {
        if (!own) own = texture;
        if (own == texture) return true;
    }
    return false;
}

float CanvasBatch::NumberOf(const std::shared_ptr<Texture>& texture) const
{
    if (mixesTextures && !texture) return -1;
    return static_cast<float>(std::ranges::find(textures, texture) - textures.begin());
}

void CanvasBatches::Clear()
{
    for (CanvasBatch& batch : std::span(m_batches).first(m_count)) {
        batch.material = nullptr;
        batch.textures = {};
    }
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
    Matrix4 place = graphic.Owner().LocalToWorld();
    if (graphic.StandsOnPixels())
        for (const size_t axis : {12u, 13u})
            place.m[axis] = std::round(place.m[axis]);
    const Rect bounds = BoundsOf(graphic, place);
    if (!Overlap(bounds, item.clip)) return;

    const MeshBuilder& mesh = graphic.DrawnMesh();
    const auto firstVertex = static_cast<uint32_t>(m_vertices.size());
    for (const UiVertex& vertex : mesh.vertices)
        m_vertices.push_back({place.Point(vertex.position), vertex.color * item.color, vertex.uv, 0});
    CanvasBatch& batch = FindBatch(graphic, item.clip, bounds, firstOfCanvas);
    const float texture = batch.NumberOf(graphic.DrawnTexture());
    for (CanvasVertex& vertex : std::span(m_vertices).subspan(firstVertex))
        vertex.texture = texture;
    for (const uint32_t vertex : mesh.triangles)
        if (vertex < mesh.vertices.size()) batch.triangles.push_back(firstVertex + vertex);
}

CanvasBatch& CanvasBatches::FindBatch(const Graphic& graphic, const Rect& clip, const Rect& bounds,
                                      size_t firstOfCanvas)
{
    // An earlier batch can take the graphic if none that is drawn after it covers the same place.
    constexpr size_t kFarthest = 16;
    for (size_t i = m_count; i-- > firstOfCanvas && m_count - i <= kFarthest;) {
        CanvasBatch& batch = m_batches[i];
        if (batch.material == graphic.DrawnMaterial() && batch.clip == clip &&
            batch.Take(graphic.DrawnTexture())) {
            batch.bounds = Enclosing(batch.bounds, bounds);
            return batch;
        }
        if (Overlap(batch.bounds, bounds)) break;
    }
    if (m_count == m_batches.size()) m_batches.emplace_back();
    CanvasBatch& batch = m_batches[m_count++];
    batch.material = graphic.DrawnMaterial();
    batch.textures = {graphic.DrawnTexture()};
    batch.mixesTextures = m_mixesTextures && MixesTextures(*batch.material);
    batch.clip = clip;
    batch.bounds = bounds;
    batch.triangles.clear();
    return batch;
}

} // namespace zolt::host
