#pragma once

#include "host/draw/Renderer.h"
#include "host/window/Gpu.h"

#include <span>
#include <string>

namespace zolt::host {

/// One group of a mesh with one material, as it is to be drawn.
struct Surface
{
    Shape shape{};
    size_t group = 0;
    const Material* material = nullptr;
    std::span<const Matrix4> places{}; // in place of the shape's, all with one draw
    const Material* values = nullptr;  // of this draw alone; its lists have a value for each place
    int lightMap = -1;
    Vector4 lightMapArea{1, 1, 0, 0};
    bool receivesShadows = false;

    // The order in which surfaces are drawn.
    int queue = 0;
    int sortingOrder = 0;
    float distance = 0; // from the camera
};

/// Draws meshes in the scene.
class SurfacePainter
{
public:
    explicit SurfacePainter(Gpu& gpu) : m_gpu(gpu) {}

    /// With another shader than the material's if one is named.
    void Paint(const Surface& surface, const std::string& shader = {});
    /// Leaves nothing but its distance.
    void PaintDepth(const Surface& surface);

private:
    void Paint(const Surface& surface, const std::string& shader, bool isDepthOnly);
    void SetSurfaceValues(const Surface& surface, bool hasLightMap);
    void DrawAtOnePlace(const Surface& surface, const GpuMesh::Range& range);
    void DrawAtManyPlaces(const Surface& surface, const GpuProgram& program, const GpuMesh::Range& range);

    Gpu& m_gpu;
    Material m_values; // what the prelude tells of a surface
    GlBuffer m_skeleton;
    GlBuffer m_places;
};

} // namespace zolt::host
