#pragma once

#include "base/math/Geometry.h"

#include <array>
#include <cstdint>
#include <vector>

namespace zolt::host {

struct UiVertex
{
    Vector3 position; // in the space of the graphic's rectangle
    Color color;
    Vector2 uv;
};

/// The triangles of a graphic, in plain lists that a MeshModifier may change freely.
struct MeshBuilder
{
    std::vector<UiVertex> vertices;
    std::vector<uint32_t> triangles; // three vertices each

    void Clear()
    {
        vertices.clear();
        triangles.clear();
    }

    void AddVertex(Vector3 position, Color color, Vector2 uv) { vertices.push_back({position, color, uv}); }

    void AddTriangle(uint32_t a, uint32_t b, uint32_t c)
    {
        for (const uint32_t vertex : {a, b, c})
            triangles.push_back(vertex);
    }

    /// Adds four corners, given in their order round the edge, as the triangles 0 1 2 and 2 3 0.
    void AddQuad(const std::array<UiVertex, 4>& corners)
    {
        const auto first = static_cast<uint32_t>(vertices.size());
        vertices.insert(vertices.end(), corners.begin(), corners.end());
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    void AddRect(const Rect& rect, Color color, const Rect& uv)
    {
        AddQuad({UiVertex{{rect.x, rect.y, 0}, color, {uv.x, uv.y}},
                 UiVertex{{rect.x, rect.YMax(), 0}, color, {uv.x, uv.YMax()}},
                 UiVertex{{rect.XMax(), rect.YMax(), 0}, color, {uv.XMax(), uv.YMax()}},
                 UiVertex{{rect.XMax(), rect.y, 0}, color, {uv.XMax(), uv.y}}});
    }
};

} // namespace zolt::host
