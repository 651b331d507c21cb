#pragma once

#include "base/Geometry.h"
#include "host/Asset.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace zolt::host {

struct MeshVertex
{
    Vector3 position;
    Vector3 normal;
    Vector2 uv;
    Vector2 lightMapUv;
    Color color;
    std::array<uint8_t, 4> bones{}; // with the weights of each; no weight means not skinned
    std::array<float, 4> weights{};
};

/// Triangles, in groups that each take a material of their own.
struct Mesh : Asset
{
    std::vector<MeshVertex> vertices;
    std::vector<std::vector<uint32_t>> groups; // three vertices a triangle, clockwise from the front

    // For skinned meshes: the bones by name, and where each stood when the mesh was made.
    std::vector<std::string> boneNames;
    std::vector<Matrix4> boneInverses;

    Bounds bounds;
    uint32_t version = 1; // raise it after a change, so that the painter sees it

    void UpdateBounds();
};

} // namespace zolt::host
