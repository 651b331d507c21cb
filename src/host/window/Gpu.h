#pragma once

#include "host/window/GpuMesh.h"
#include "host/window/GpuPrograms.h"

#include <array>
#include <optional>

namespace zolt::host {

/// The values that all draws of a view share, in the layout of the block "View" in ShaderPrelude.h.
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

/// Whether the CPU does the work of a graphics processor. If this isn't set, the driver's name decides.
inline std::optional<bool> paintsInSoftware;

/// The state that the painters share: the copies of assets, the view, and the program in use.
class Gpu
{
public:
    Gpu();

    /// The CPU does the graphics work. To save time, edges aren't smoothed, shadows are smaller and harder,
    /// and each draw has one texture.
    const bool isSoftware;
    GpuPrograms programs{isSoftware};
    GpuTextures textures;
    GpuCopies<Mesh, GpuMesh> meshes;
    ViewValues view;
    int drawCount = 0; // in this frame

    /// Sets the point of view for the next draws, and sends them `view` as it is now.
    void SetView(const Matrix4& worldToClip, Vector3 position = {}, Quaternion rotation = {});
    /// The next draws use this program, its shader's blending, and these values: those of the draw alone,
    /// those of its material, and those that the painter sets for the surface. The first and last may be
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
    Material m_defaults; // values that a material may leave out
    std::shared_ptr<const Texture> m_white;
};

constexpr Vector4 ToVector4(Vector3 v, float w = 0) { return {v.x, v.y, v.z, w}; }

} // namespace zolt::host
