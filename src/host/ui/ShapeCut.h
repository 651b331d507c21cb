#pragma once

#include "host/ui/MeshBuilder.h"

#include <cstdint>

namespace zolt::host {

class Mask;
class Node;
struct Sprite;

/// The part of a mesh that a mask with a shape leaves. Its triangles are cut, instead of faded by a texture,
/// so that this works with every material and needs no draw of its own. The original vertices keep their
/// indices.
class ShapeCut
{
public:
    /// Cuts the mesh of a node again if anything has changed since the last call, and returns whether it did.
    bool Update(const MeshBuilder& mesh, uint32_t meshVersion, const Node& node, const Mask& mask);
    const MeshBuilder& Mesh() const { return m_mesh; }

private:
    struct Inputs
    {
        uint32_t meshVersion = 0;
        uint32_t place = 0;
        uint32_t maskPlace = 0;
        Rect maskRect;
        const Sprite* shape = nullptr;
        bool operator==(const Inputs&) const = default;
    };
    struct Corner
    {
        UiVertex vertex;
        Vector2 share; // of the mask's rectangle
    };

    void CutCorners(Vector3 edge);
    void AddCorners();

    Inputs m_inputs;
    MeshBuilder m_mesh;
    std::vector<Corner> m_corners; // of the triangle that is being cut
    std::vector<Corner> m_kept;
};

} // namespace zolt::host
