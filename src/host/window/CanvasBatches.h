#pragma once

#include "host/draw/Layers.h"
#include "host/ui/Canvas.h"

#include <array>
#include <memory>
#include <span>
#include <vector>

namespace zolt::host {

struct CanvasVertex
{
    Vector3 position; // in the world of the UI
    Color color;
    Vector2 uv;
    float texture; // index into the batch's textures; -1 for none
};

/// Graphics that are drawn with one call.
struct CanvasBatch
{
    std::shared_ptr<Material> material;
    /// The used ones come first. Only a shader that mixes textures has more than one.
    std::array<std::shared_ptr<const Texture>, 4> textures;
    bool mixesTextures = false;
    Rect clip;
    Rect bounds; // the part of the screen that it may cover
    std::vector<uint32_t> triangles;

    /// Adds a texture to the batch unless it is there. False when there is no room.
    bool Take(const std::shared_ptr<Texture>& texture);
    /// The index of one of the batch's textures, for the vertices.
    float NumberOf(const std::shared_ptr<Texture>& texture) const;
};

/// Combines the graphics of canvases into as few draws as their order allows.
class CanvasBatches
{
public:
    /// `mixesTextures` allows batches with several textures, for shaders that support them.
    explicit CanvasBatches(bool mixesTextures = true) : m_mixesTextures(mixesTextures) {}

    void Clear();
    /// Adds a canvas on top of the previous ones, and returns the number of batches so far.
    size_t Add(const Canvas& canvas, LayerMask layers = {});

    std::span<const CanvasVertex> Vertices() const { return m_vertices; }
    std::span<const CanvasBatch> Batches() const { return {m_batches.data(), m_count}; }

private:
    void Add(const DrawItem& item, const Graphic& graphic, size_t firstOfCanvas);
    CanvasBatch& FindBatch(const Graphic& graphic, const Rect& clip, const Rect& bounds,
                           size_t firstOfCanvas);

    bool m_mixesTextures;
    std::vector<CanvasVertex> m_vertices;
    std::vector<CanvasBatch> m_batches; // the first m_count are used; the others keep their memory
    size_t m_count = 0;
};

} // namespace zolt::host
