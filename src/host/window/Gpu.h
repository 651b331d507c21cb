#pragma once

#include "host/window/GpuMesh.h"
#include "host/window/GpuProgram.h"

namespace zolt::host {

/// What the painters share: the copies of assets, and what the shaders' prelude tells of the view.
struct Gpu
{
    GpuPrograms programs;
    GpuTextures textures;
    GpuCopies<Mesh, GpuMesh> meshes;
    Material view;

    /// Where the next draws are seen from.
    void SetView(const Matrix4& worldToClip, Vector3 position = {}, Quaternion rotation = {});
    /// How a shader wants its pixels to meet those that are there.
    static void UseBlending(const Shader& shader);

    void DropUnused()
    {
        textures.DropUnused();
        meshes.DropUnused();
    }
};

constexpr Vector4 ToVector4(Vector3 v, float w = 0) { return {v.x, v.y, v.z, w}; }

} // namespace zolt::host
