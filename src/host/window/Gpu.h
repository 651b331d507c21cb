#pragma once

#include "host/window/GpuMesh.h"
#include "host/window/GpuPrograms.h"

#include <array>
#include <optional>

namespace zolt::host {

/// What all draws of a view have in common, laid out as the block "View" of the shaders' prelude.
struct ViewValues
{
    static constexpr size_t kMostPointLights = 4;

    Matrix4 worldToClip;
    Matrix4 worldToShadow; // to 0 .. 1 on each axis
    std::array<Vector4, kMostPointLights> pointLights;
    std::array<Color, kMostPointLights> pointLightColors;
    Vector3 cameraPosition;
    float time = 0;
    Vector3 cameraRight;
    float hasShadows = 0;
    Vector3 cameraUp;
    float shadowBlur = 0;
    Vector3 ambientLight;
    int32_t pointLightCount = 0;
    Vector4 sunDirection;
    Color sunColor;
};

/// Whether the processor does a graphics processor's work. Where it isn't said, the driver's name tells.
inline std::optional<bool> paintsInSoftware;

/// What the painters share: the copies of assets, the view, and the program that is in use.
class Gpu
{
public:
    Gpu();

    /// The processor does its work. That gets what is cheapest: plain edges, smaller, harder
    /// shadows, and one texture at a time.
    const bool isSoftware;
    GpuPrograms programs{isSoftware};
    GpuTextures textures;
    GpuCopies<Mesh, GpuMesh> meshes;
    ViewValues view;
    int drawCount = 0; // in this frame

    /// Where the next draws are seen from. They also get the rest of the view as it is now.
    void SetView(const Matrix4& worldToClip, Vector3 position = {}, Quaternion rotation = {});
    /// The next draws are made with this program and its shader's blending, and with these values: those of
    /// the draw alone, of its material, and what the painter tells of the surface. The first and last may be
    /// null.
    void Use(const GpuPrograms::Entry& entry, const Material* ofDraw, const Material& material,
             const Material* ofSurface, std::span<const std::shared_ptr<const Texture>> mainTextures);
    void DrawTriangles(const GpuMesh::Range& range, size_t places = 1);

    void DropUnused()
    {
        textures.DropUnused();
        meshes.DropUnused();
    }

private:
    GlBuffer m_viewBuffer;
    const GpuPrograms::Entry* m_inUse = nullptr;
    Material m_defaults; // what a material may leave out
    std::shared_ptr<const Texture> m_white;
};

constexpr Vector4 ToVector4(Vector3 v, float w = 0) { return {v.x, v.y, v.z, w}; }

} // namespace zolt::host
