#pragma once

#include "base/math/Geometry.h"
#include "host/store/Asset.h"

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace zolt::host {

struct MeshVertex
{
    Vector3 position;
    Vector3 normal;
    Vector2 uv;
    Vector2 uv2; // on the light map. In a shape that faces the camera: how far the vertex stands off its
                 // position, to the right and up, or sideways of the normal if it has one
    Color color;
    Vector4 tangent;                // along the texture's x, with the side of its y
    std::array<uint8_t, 4> bones{}; // with the weights of each; no weight means not skinned
    std::array<float, 4> weights{};
};

/// A part of a skeleton that vertices hang on.
struct Bone
{
    std::string name;
    int parent = -1;    // in the mesh's list, before this one
    Matrix4 meshToBone; // as the bone stood when the mesh was made
};

/// Triangles, in groups that each take a material of their own.
struct Mesh : Asset
{
    std::vector<MeshVertex> vertices;
    std::vector<std::vector<uint32_t>> groups; // three vertices a triangle, clockwise from the front
    std::vector<Bone> bones;                   // of a skinned mesh

    Bounds bounds;
    uint32_t version = 1; // raise it after a change, so that the painter sees it

    /// Adds a flat, convex face with vertices of its own, which get its normal. The corners run clockwise.
    void AddFace(std::span<const MeshVertex> corners, size_t group = 0);

    void UpdateBounds();
    /// Each vertex looks where its triangles look on average.
    void UpdateNormals();
};

} // namespace zolt::host
