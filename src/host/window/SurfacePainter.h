#pragma once

#include "host/window/SurfaceList.h"

#include <string>

namespace zolt::host {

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
