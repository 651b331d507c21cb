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
    Vector2 uv2; // place on the light map. In a shape that faces the camera: how far the vertex is from its
                 // position, to the right and up, or sideways of the normal if it has one
    Color color;
    Vector4 tangent;                // direction of the texture's x axis; w is the side of its y axis
    std::array<uint8_t, 4> bones{}; // indices of bones; a vertex without weights isn't skinned
    std::array<float, 4> weights{};
};

/// A bone of a skeleton, which moves the vertices that refer to it.
struct Bone
{
    std::string name;
    int parent = -1;    // the parent's index in Mesh::bones, always lower; -1 for none
    Matrix4 meshToBone; // for the pose in which the mesh was made
};

/// A mesh of triangles. They are divided into groups, and each group has a material of its own.
struct Mesh : Asset
{
    std::vector<MeshVertex> vertices;
    std::vector<std::vector<uint32_t>> groups; // three vertices a triangle, clockwise from the front
    std::vector<Bone> bones;                   // of a skinned mesh

    Bounds bounds;
    uint32_t version = 1; // increase it after a change, so that the painter copies the mesh again

    /// Adds a flat, convex face with its own vertices, which get the face's normal. The corners run
    /// clockwise.
    void AddFace(std::span<const MeshVertex> corners, size_t group = 0);

    void UpdateBounds();
    /// Sets the normal of each vertex to the average of its triangles' normals.
    void UpdateNormals();
};

} // namespace zolt::host
